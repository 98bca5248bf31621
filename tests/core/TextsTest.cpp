/*
 * Checks how the game's wordings are read from their table, looked up, formatted and split. Small
 * tables written inside the tests pin the syntax, and two temporary folders pin which folder wins.
 * Two further tests go over the real table and the project's own sources: keysIn picks the keys
 * out of the code, with isLookedUp deciding on plain words, and the keys are then compared with
 * what readTexts finds in assets/Localized_zh. The paths are relative, so these tests need a
 * working directory that holds the assets and source folders.
 */
#include "core/game.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"

#include <filesystem>
#include <fstream>
#include <set>

namespace {

std::string wholeFile(const std::filesystem::path& file) {
    return Files::instance().read(std::filesystem::absolute(file)).value();
}

/** Whether a place in the code lies between the brackets of a call of CCLocalizedString. */
bool isLookedUp(std::string_view code, size_t place) {
    // Takes the last call that starts at or before the place and counts brackets from 1. In
    // CCLocalizedString(ok() ? "TIPS" : "ERROR") the depth goes to 2 and back to 1 at ok(), so
    // both words are inside. The loop ends as soon as the depth is 0, or the bracket of a later
    // g("POST") would open it again.
    const std::string_view call = "CCLocalizedString(";
    const size_t start = code.rfind(call, place);
    if (start == code.npos) return false;
    int depth = 1;
    for (size_t i = start + call.size(); i < place && depth > 0; i++)
        depth += (code[i] == '(') - (code[i] == ')');
    return depth > 0;
}

/** Literals in capitals: those like "M_X_SCHU" wherever they stand, those like "TIPS" where looked up. */
std::vector<std::string> keysIn(std::string_view code) {
    std::vector<std::string> keys;
    // The search moves on by one quote at a time and tries closing quotes as opening ones too. A
    // literal that is no key therefore can't shift the pairing of those behind it.
    for (size_t quote = code.find('"'); quote != code.npos; quote = code.find('"', quote + 1)) {
        const size_t end = code.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_", quote + 1);
        if (end == code.npos || code[end] != '"') continue;
        const std::string_view word = code.substr(quote + 1, end - quote - 1);
        // A word that ends in an underscore, like "A_", is the front part of a key put together at
        // run time, so it can't be looked for in the table.
        if (word.empty() || !std::isupper(word.front()) || word.back() == '_') continue;
        if (word.find('_') != word.npos || isLookedUp(code, quote)) keys.emplace_back(word);
    }
    return keys;
}

TEST(Texts, ReadsTheTable) {
    // The lines are one case apiece. A second entry for a key is ignored, a backslash with n
    // becomes a line break, and the text ends at its own closing quote even if a remark with more
    // quotes follows. A missing semicolon does no harm.
    const auto texts = readTexts("\"E_TISHI1\" = \"a\\nb\";\n"
                                 "\t\"E_TISHI1\"  =  \"the first one counts\";\n"
                                 "\"URL\" = \"http://x\";\r\n"
                                 "\"NOTED\" = \"x\"; // as on the button\n"
                                 "\"QUOTED\" = \"x\"; // not \"y\"; \n"
                                 "\"OPEN\" = \"x\"\n"
                                 "/* \"OLD\" = \"x\"; */\n"
                                 "  // \"OLDER\" = \"x\";\n"
                                 "ABC=\"x\";\n"
                                 " = \"no key\";\n"
                                 "=\n"
                                 "no entry\n"
                                 "\"EQUALS\" = \"1 = 1; 100%\";\n");
    // Lines without a key or without an entry add nothing, not even an empty key. The unquoted ABC
    // is expected as AB, because the key loses its last character whether or not that is a quote.
    const std::map<std::string, std::string> expected = {
        {"E_TISHI1", "a\nb"}, {"URL", "http://x"}, {"NOTED", "x"},           {"QUOTED", "x"},
        {"OPEN", "x"},        {"AB", "x"},         {"EQUALS", "1 = 1; 100%"}};
    EXPECT_EQ(texts, expected);
}

TEST(Texts, WhatOneFolderLacksComesFromTheNext) {
    const TempFolder app, own;
    // The stream is a temporary, so the file is closed and complete at the end of the statement,
    // before readAllTexts opens it.
    std::ofstream(app.path + "Localized_zh") << "\"BOTH\" = \"app\";\n\"EMPTY\" = \"\";\n";
    std::ofstream(own.path + "Localized_zh")
        << "\"BOTH\" = \"own\";\n\"EMPTY\" = \"own\";\n\"NEW\" = \"own\";\n";
    // The order decides: for BOTH the first folder wins. An empty wording counts as lacking, so
    // EMPTY comes from the second.
    const AssetFolders assets{app.path, own.path};
    EXPECT_EQ(readAllTexts(),
              (std::map<std::string, std::string>{{"BOTH", "app"}, {"EMPTY", "own"}, {"NEW", "own"}}));
}

TEST(Texts, AMissingKeyIsItsOwnText) {
    const std::string* text;
    {
        // The key dies at the closing brace while the pointer lives on, so the text returned must
        // not refer to the caller's string. A short key could sit inside the string object itself
        // and hide the mistake.
        std::string key = "重 登, a key long enough to live outside its string";
        text = &CCLocalizedString(key);
    }
    EXPECT_EQ(*text, "重 登, a key long enough to live outside its string");
}

/** Every text key that the code names has a wording. */
TEST(Texts, NoKeyLacksItsWording) {
    // These have an underscore and would pass for keys in keysIn. A new notice named in this way
    // has to be added here.
    const std::set<std::string> others = {"ALERT_WILL_SHOW", "BUTTON_CLICK", "FORCE_KEYBOARD_HIDE",
                                          "LOG_OUT"}; // notices, not texts
    // This must hold before the loop below means anything: if keysIn found nothing, no key could
    // be missing. "GET" and "POST" have no underscore and stand outside a lookup, so they are left
    // out.
    ASSERT_EQ(keysIn(R"(f("A_B1", "GET", "A_"); CCLocalizedString(ok() ? "TIPS" : "ERROR"); g("POST");)"),
              (std::vector<std::string>{"A_B1", "TIPS", "ERROR"}));
    const auto texts = readTexts(wholeFile("assets/Localized_zh"));
    for (const char* folder : {"core", "SkeletonFramework", "GameUIs", "login", "world", "items", "battle",
                               "heroes", "guild", "social", "commerce"}) {
        // With an error code the iterator doesn't throw for a folder that can't be opened; it is
        // at its end at once, and the folder adds no keys.
        std::error_code missing;
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder, missing)) {
            if (file.path().extension() != ".cpp" && file.path().extension() != ".h") continue;
            for (const std::string& key : keysIn(wholeFile(file)))
                EXPECT_TRUE(texts.count(key) || others.count(key)) << key << " in " << file.path();
        }
    }
}

/** A merge keeps the lines of both sides, and the game would silently take the first. */
TEST(Texts, NoKeyIsWordedTwice) {
    std::set<std::string> keys;
    // Lines are read singly because a map made from the whole table would already have dropped the
    // second entry. A key that comes back from another line makes insert return false.
    for (const std::string& line : SplitString(wholeFile("assets/Localized_zh"), '\n'))
        for (const auto& [key, text] : readTexts(line))
            EXPECT_TRUE(keys.insert(key).second) << key << " stands twice in assets/Localized_zh";
}

TEST(Texts, FormatsWithoutTrustingTheFormat) {
    const std::string name = "张三";
    // A directive that doesn't fit the next argument stays as written and leaves that argument to
    // the next one: in "%d %s" with "x" and 5, %d stays and %s takes "x". Numbers are converted,
    // so -1 as %u is 4294967295 and 3.9 as %d is 3. The result holds at most 1023 bytes and no
    // half character: after 1022 bytes a character of three is dropped whole, and nothing behind
    // it is added though it might fit.
    const struct {
        std::string result, expected;
    } cases[] = {
        {strFormat("100% %s %d", name), "100% 张三 %d"},
        {strFormat("%d %s", "x", 5), "%d x"},
        {strFormat("%s %d", 5, "x"), "%s 5"},
        {strFormat("%d%%", 50), "50%"},
        {strFormat("%u/%u %ld %2d|%-4s|", -1, 7, 1234567890123, 3, "ab"),
         "4294967295/7 1234567890123  3|ab  |"},
        {strFormat("%1.0f %-0.2f%% %f", 2.6, 12.345f, 12.5), "3 12.35% 12.500000"},
        {strFormat("%d %.1f %d", 3.9, 2, uint8_t(200)), "3 2.0 200"},
        {strFormat("%n %*d %99999999d %", 1, 2, 3), "%n %*d %99999999d %"},
        {strFormat("%s", std::string(2000, 'x')), std::string(1023, 'x')},
        {strFormat("%s", std::string(1022, 'x') + name), std::string(1022, 'x')},
        {strFormat(std::string(1022, 'x') + "中%d", 1), std::string(1022, 'x')},
        {strFormat("%s%s", static_cast<const char*>(nullptr), "x"), "x"},
    };
    for (const auto& [result, expected] : cases) EXPECT_EQ(result, expected);
}

TEST(Texts, SplitsAndReplaces) {
    using Pieces = std::vector<std::string>;
    // An empty piece between two separators is kept, while a separator at the end opens no further
    // piece.
    EXPECT_EQ(SplitString("a//b/", '/'), (Pieces{"a", "", "b"}));
    EXPECT_EQ(SplitString("", '/'), Pieces{});
    std::string text = "a+b+";
    // What was put in is not searched again, or replacing "+" by "++" would never end.
    EXPECT_EQ(Replace_all_distinct(text, "+", "++"), "a++b++");
}

} // namespace
