#pragma once

#include <map>
#include <string>

/** The Chinese wording of a text key, from the asset "Localized_zh"; the key itself when it has none. What
 *  it returns stays valid for ever. The second argument only tells readers of the code what the text is
 *  for. */
const std::string& CCLocalizedString(const std::string& key, const char* comment = nullptr);

/** The entries of all folders that have such an asset. What the first lacks comes from the next: the app's own
 *  table has none of the keys that only this client knows. */
std::map<std::string, std::string> readAllTexts();

/** The entries of such an asset, one a line: "KEY" = "text"; The first of two with the same key counts. */
std::map<std::string, std::string> readTexts(const std::string& asset);
