/*
 * Answers a key with its wording from a table that is built on first use. readAllTexts goes
 * through the folders of the search path, readTexts cuts each asset into lines, and readLine adds
 * what a line holds. Entries go in with emplace, which keeps the first one of a key.
 */
#include "core/text/CCLocalizedString.h"

#include "core/game.h"
#include "core/text/strFormat.h"

#include <set>

namespace {

using Texts = std::map<std::string, std::string>;

// A text of nothing but such characters becomes empty, since npos + 1 is 0. An empty set takes
// nothing off.
std::string trimmed(std::string text, const char* atStart, const char* atEnd) {
    text.erase(0, text.find_first_not_of(atStart));
    text.erase(text.find_last_not_of(atEnd) + 1);
    return text;
}

constexpr const char* Blanks = " \t\r"; // the last ends lines that were written on Windows

/** The character before the "=" is part of the format and never of the key. */
void readLine(std::string line, Texts& texts) {
    line = trimmed(line, Blanks, "");
    const size_t equals = line.find('=');
    if (equals == line.npos || equals == 0) return;
    const size_t end = line.find("\";", line.find('"', equals) + 1); // a note may follow
    // Without a closing quote and semicolon, a note is looked for behind the last quote, so that a
    // "//" inside the quotes stays.
    line = line.substr(0, end != line.npos ? end + 1 : line.find("//", std::max(equals, line.rfind('"'))));
    if (line.find("/*") != std::string::npos || line.starts_with("//")) return;
    std::string key = trimmed(trimmed(line.substr(0, equals - 1), Blanks, Blanks), "\"", "\"");
    std::string text = trimmed(trimmed(line.substr(equals + 1), Blanks, Blanks), "\"", ";");
    text = trimmed(text, "", "\"");
    if (!key.empty()) texts.emplace(key, Replace_all_distinct(text, "\\n", "\n"));
}

// Tries again while nothing was found. Once filled, the map no longer changes, so references into
// it hold.
const Texts& table() {
    static Texts texts;
    if (texts.empty()) texts = readAllTexts();
    return texts;
}

} // namespace

Texts readAllTexts() {
    Texts texts;
    // An empty wording is passed over, so a later folder can still supply the key.
    for (const std::string& folder : Files::instance().searchPath())
        for (const auto& [key, text] :
             readTexts(Files::instance().read(folder + "Localized_zh").value_or("")))
            if (!text.empty()) texts.emplace(key, text);
    return texts;
}

Texts readTexts(const std::string& asset) {
    Texts texts;
    for (const std::string& line : SplitString(asset, '\n')) readLine(line, texts);
    return texts;
}

const std::string& CCLocalizedString(const std::string& key, const char*) {
    auto found = table().find(key);
    if (found != table().end()) return found->second;
    // Holds one copy of each unknown key, because the caller's string may be gone before the
    // returned reference is.
    static std::set<std::string> withoutText;
    return *withoutText.insert(key).first;
}
