#pragma once

#include <string>
#include <string_view>

/** How a password travels: enciphered block by block under a key that the game server shares, then written in
 *  characters that can stand in a URL as they are. An empty password stays empty. */
std::string DES_String(std::string_view text);

/** The cipher itself: 8-byte blocks, the last one filled up with zero bytes. A longer key counts as
 *  two, used in turn. Empty without a text or a key. */
std::string Des_Go(std::string_view text, std::string_view key, bool decrypt);

/** Base64 with "~" where others write "=". */
std::string base64_encode(std::string_view data);
std::string base64_decode(std::string_view text);

/** "+", "/" and "~" as URL escapes. */
std::string charReplace(std::string text);
