/*
 * Formats text at run time with arguments whose types are known, so that a format from elsewhere
 * can't make snprintf read a wrong type. formatText walks through the format, placeholderAt takes
 * a placeholder apart, and fill checks it against the next argument and has append print it alone.
 * Two helpers split strings and replace within them.
 */
#include "core/text/strFormat.h"

#include <algorithm>
#include <cstdio>

namespace {

constexpr size_t longest = 1023;

bool isOneOf(char c, std::string_view set) { return set.find(c) != std::string_view::npos; }

/** One placeholder as written, taken apart. Length marks ("ld") say nothing here. */
struct Placeholder {
    size_t size = 0; // of the whole placeholder; 0: there is none
    std::string options;
    char conversion = 0;
};

// `start` is the place of the "%". For "%-5ld" the size is 5, the options are "-5" and the
// conversion is 'd'. A "*" isn't accepted, as it would make snprintf read a further argument.
Placeholder placeholderAt(std::string_view format, size_t start) {
    size_t at = start + 1;
    auto skip = [&](std::string_view set, int most) {
        for (; most > 0 && at < format.size() && isOneOf(format[at], set); --most) ++at;
    };
    // More digits would only cost memory: no result is that long.
    skip("-+0#", 4);
    skip("0123456789", 3);
    if (format.substr(at, 1) == ".") {
        ++at;
        skip("0123456789", 3);
    }
    // The options end before the length marks, because fill puts in the mark that suits the value
    // it passes.
    size_t options = at;
    skip("hlLqjzt", 2);
    if (at == format.size() || !isOneOf(format[at], "sdiuoxXcfFeEgGaA")) return {};
    return {at + 1 - start, std::string(format.substr(start + 1, options - start - 1)), format[at]};
}

template <class Value>
void append(std::string& out, const std::string& format, Value value) {
    char buffer[2 * longest];
    int length = std::snprintf(buffer, sizeof buffer, format.c_str(), value);
    // snprintf returns the length the whole result would have, or a negative number on failure.
    // The clamp keeps the copy within what was written.
    out.append(buffer, std::clamp<int>(length, 0, sizeof buffer - 1));
}

/** False when the argument doesn't fit. */
bool fill(const Placeholder& placeholder, const FormatArgument& argument, std::string& out) {
    char conversion = placeholder.conversion;
    if (argument.isText != (conversion == 's')) return false;
    const std::string start = "%" + placeholder.options;
    // Each branch passes just the type that its conversion reads. A text is copied to get a
    // closing zero, and cut one byte above the limit, so that formatText still notices that it is
    // too long.
    if (argument.isText)
        append(out, start + "s", std::string(argument.text.substr(0, longest + 1)).c_str());
    else if (isOneOf(conversion, "fFeEgGaA"))
        append(out, start + conversion, argument.real);
    else if (conversion == 'c')
        append(out, start + "c", int(argument.integer));
    else if (argument.isNarrow && isOneOf(conversion, "uoxX"))
        append(out, start + conversion, uint32_t(argument.integer));
    else
        append(out, start + "ll" + conversion, static_cast<long long>(argument.integer));
    return true;
}

} // namespace

std::string formatText(std::string_view format, const std::vector<FormatArgument>& arguments) {
    std::string out;
    auto next = arguments.begin();
    for (size_t at = 0; at < format.size() && out.size() <= longest;) {
        if (format[at] != '%') {
            size_t end = std::min(format.find('%', at), format.size());
            out += format.substr(at, end - at);
            at = end;
        } else if (format.substr(at, 2) == "%%") {
            out += '%';
            at += 2;
        } else {
            Placeholder found = placeholderAt(format, at);
            // A "%" that starts no placeholder is copied alone, and the scan goes on right behind
            // it: "50% of %s" with "x" gives "50% of x". With a text as its argument, "%d %s"
            // keeps the "%d" and fills the "%s".
            size_t size = std::max<size_t>(found.size, 1);
            if (found.size && next != arguments.end() && fill(found, *next, out))
                ++next;
            else
                out += format.substr(at, size);
            at += size;
        }
    }
    if (out.size() > longest) {
        // Steps back while the first byte to be dropped continues a character. One that takes up
        // bytes 1022 to 1024 goes as a whole, and 1022 bytes remain.
        size_t end = longest;
        while (end > 0 && (out[end] & 0xC0) == 0x80) --end;
        out.resize(end);
    }
    return out;
}

// Empty pieces in the middle count: "a,,b" gives three, "a," only one, and an empty text none.
std::vector<std::string> SplitString(const std::string& text, char separator) {
    std::vector<std::string> pieces;
    for (size_t start = 0; start < text.size();) {
        size_t end = std::min(text.find(separator, start), text.size());
        pieces.push_back(text.substr(start, end - start));
        start = end + 1;
    }
    return pieces;
}

std::string& Replace_all_distinct(std::string& text, std::string_view from, std::string_view to) {
    if (from.empty()) return text;
    // Going on behind the inserted text makes the loop end even when `to` contains `from`.
    for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
        text.replace(at, from.size(), to);
    return text;
}
