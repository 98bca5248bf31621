#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

/** What can fill a placeholder: a text or a number. */
struct FormatArgument {
    FormatArgument(std::string_view text) : isText(true), text(text) {}
    FormatArgument(const std::string& text) : isText(true), text(text) {}
    FormatArgument(const char* text) : isText(true), text(text ? text : "") {}
    template <class Number>
        requires std::is_arithmetic_v<Number> || std::is_enum_v<Number>
    FormatArgument(Number number) : real(double(number)), isNarrow(sizeof(Number) <= 4) {
        if constexpr (!std::is_floating_point_v<Number>)
            integer = int64_t(number);
        else if (real > -9e18 && real < 9e18)
            integer = int64_t(real);
    }

    bool isText = false;
    std::string_view text;
    int64_t integer = 0;
    double real = 0;
    bool isNarrow = false; // at most 32 bits: -1 is 4294967295 where no sign is wanted
};

std::string formatText(std::string_view format, const std::vector<FormatArgument>& arguments);

/** Fills the placeholders of `format` in order: %s with texts, all others with any number. A placeholder
 *  that the next argument doesn't fit stays as it is, and the argument waits for the one after it. So a
 *  text from a table or the server may hold any "%". The result ends with the last whole character within
 *  1023 bytes. */
template <class... Arguments>
std::string strFormat(std::string_view format, const Arguments&... arguments) {
    return formatText(format, {FormatArgument(arguments)...});
}

/** The pieces between separators; an empty one at the end doesn't count. */
std::vector<std::string> SplitString(const std::string& text, char separator);
/** What is inserted isn't searched again. */
std::string& Replace_all_distinct(std::string& text, std::string_view from, std::string_view to);
