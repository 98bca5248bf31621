#include "core/update/ResourceList.h"

#include <cctype>

bool isResourceName(const std::string& name) {
    std::string lower;
    for (const unsigned char c : name) {
        if (c < ' ' || c == 0x7F || c == '/' || c == '\\') return false;
        lower += char(std::tolower(c));
    }
    // The names of the tables' files depend on the area, so the whole ending is the game's; no asset has it.
    const bool isOwn = lower.ends_with(".bin") || lower.ends_with(".new") || lower == "device.txt";
    return !name.empty() && !name.starts_with('.') && !isOwn;
}

std::string resourceUrl(const std::string& baseUrl, const std::string& name) {
    constexpr std::string_view Digits = "0123456789ABCDEF", Reserved = " #%?";
    std::string url = baseUrl;
    for (const unsigned char c : name) {
        if (c < 0x80 && Reserved.find(char(c)) == Reserved.npos)
            url += char(c);
        else
            url += {'%', Digits[c / 16], Digits[c % 16]};
    }
    return url;
}
