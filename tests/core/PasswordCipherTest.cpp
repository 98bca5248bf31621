#include "core/net/PasswordCipher.h"

#include <cstdlib>
#include <gtest/gtest.h>

// The expected texts were worked out from the server's rules, apart from this code.

TEST(PasswordCipher, EncodesForUrls) {
    setenv("GAME_PASSWORDKEY", "kEy4Game", 1);
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"a", "QEY4gBCU5r4%7e"},
        {"abc", "t2%2b56bn0k6Y%7e"},
        {"密码", "xKzFJ2LidpY%7e"},
        {"12345678", "4pWuYGTQStE%7e"},
        {"123456789", "4pWuYGTQStFW6NYTGt2eNQ%7e%7e"},
    };
    for (const auto& [password, encoded] : cases) EXPECT_EQ(DES_String(password), encoded) << password;
    unsetenv("GAME_PASSWORDKEY");
}

TEST(PasswordCipher, AHundredTimesOver) {
    std::string text = "12345678";
    for (int i = 0; i < 100; ++i) text = Des_Go(text, "kEy4Game", false);
    EXPECT_EQ(base64_encode(text), "KridikE6NZk~");
}

TEST(PasswordCipher, ReadsWhatItWrote) {
    std::string text;
    for (int i = 0; i < 200; ++i) text += char(i);
    for (const char* key : {"kEy4Game", "kEy4Gamesecond-1"})
        EXPECT_EQ(Des_Go(base64_decode(base64_encode(Des_Go(text, key, false))), key, true), text);
    // Two keys: there with the first, back with the second, there with the first.
    EXPECT_EQ(Des_Go("12345678", "kEy4Gamesecond-1", false), "\x27\xad\xf0\x86\x9c\xac\x66\xde");
    EXPECT_EQ(base64_decode("not base64!"), "");
}
