/*
 * Percent-encodes, in place, the values of a request that the table lists by action number and
 * key. Account and device keys are encoded byte by byte here, the other listed ones by
 * CUnicodeConverter. Pairs outside the table keep their value.
 */
#include "core/net/TypedValues.h"

#include "core/text/CUnicodeConverter.h"
#include "core/text/strFormat.h"

#include <algorithm>

// A key counts only together with its action: "Name" is typed in 1004 but not in 2201.
static constexpr std::pair<int, std::string_view> typedValues[] = {
    {1004, "Name"},       {2201, "Data1"},     {2302, "Name"},       {2302, "Theme"},
    {2302, "Message"},    {2705, "ShopName"},  {2707, "Name"},       {2801, "Name"},
    {2803, "Param2"},     {3301, "KEY"},       {3602, "Value"},      {3603, "VC"},
    {3605, "VC"},         {3607, "VC"},        {4002, "FriendName"}, {4005, "Words"},
    {5002, "SearchName"}, {8005, "NewName"},   {8103, "Spell"},      {30001, "Name"},
    {30001, "Content"},   {30001, "Content1"}, {1002, "Pid"},        {1004, "SPassportId"},
    {20004, "Pid"},       {20005, "Pid"},      {20007, "Pid"},       {1004, "EquipmentID"},
    {20004, "Udid"},      {20006, "Udid"},     {20007, "Udid"},
};

bool isTyped(int actionId, std::string_view key) {
    return std::ranges::find(typedValues, std::pair(actionId, key)) != std::end(typedValues);
}

bool isAccount(std::string_view key) {
    return key == "Pid" || key == "SPassportId" || key == "Udid" || key == "EquipmentID";
}

bool breaksQuery(char c) {
    constexpr char Last = 0x7F;
    // Where char is signed, bytes from 0x80 up are negative; without c >= 0 they would pass as
    // control characters.
    return (c >= 0 && c <= ' ') || c == Last || c == '&' || c == '#' || c == '%';
}

// Must run only once per value, since "%" is escaped too: "a b" becomes "a%20b", a second pass
// would make it "a%2520b".
static std::string encodedAccount(const std::string& account) {
    std::string out;
    for (const char c : account)
        out += c < 0 || breaksQuery(c) ? strFormat("%%%02X", uint8_t(c)) : std::string(1, c);
    return out;
}

void encodeTypedValues(int actionId, Pairs& pairs) {
    for (auto& [key, value] : pairs) {
        if (!isTyped(actionId, key)) continue;
        if (isAccount(key))
            value = encodedAccount(value);
        else
            CUnicodeConverter::ConvertStringToURLCoding(value, std::string(value));
    }
}
