#pragma once

#include <string>
#include <string_view>

/** Converts between the UTF-8 of the client and the UTF-16 of the wire, and writes typed text into URLs. */
class CUnicodeConverter {
public:
    /** Up to the first zero unit. An unpaired surrogate makes the whole result empty. */
    static std::string UTF16Str_To_UTF8Str(std::u16string_view text);
    /** At most `maxUnits` units (0: no limit), never half a surrogate pair. A sequence that runs past the
     *  end is left out; continuation bytes aren't checked. */
    static std::u16string UTF8StrToUnicode(std::string_view text, size_t maxUnits = 0);
    static std::u16string UTF8Str_To_UTF16Str(std::string_view text) { return UTF8StrToUnicode(text); }

    /** These return how many units or bytes they have read; 0 means that the text doesn't start with a
     *  character. */
    static int UTF16_To_UCS4(std::u16string_view text, char32_t& character);
    static int UTF8_To_UCS4(std::string_view text, char32_t& character);
    /** These append one character and return how many units or bytes they have written; 0: there is no such
     *  one. */
    static int UCS4_To_UTF8(char32_t character, std::string& out);
    static int UCS4_To_UTF16(char32_t character, std::u16string& out);
    static int UniCharToUTF8(char16_t character, std::string& out) { return UCS4_To_UTF8(character, out); }

    /** Letters and digits stay, a blank becomes "+", every other byte "%" and two upper-case digits.
     *  Returns whether there was any text. */
    static bool ConvertStringToURLCoding(std::string& out, std::string_view text);
};
