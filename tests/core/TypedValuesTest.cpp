/*
 * Checks that encodeTypedValues changes a request's pairs in place, choosing by action number and
 * key which values to encode and how, and leaves the others and the order alone.
 */
#include "core/net/TypedValues.h"

#include <gtest/gtest.h>

TEST(TypedValues, AreEncodedAndNothingElse) {
    Pairs chat = {{"Name", "张 三"}, {"Content1", "a&b=c"}, {"Channel", "1 2"}, {"", ""}, {"Content", ""}};
    encodeTypedValues(30001, chat);
    EXPECT_EQ(chat, (Pairs{{"Name", "%E5%BC%A0+%E4%B8%89"},
                           {"Content1", "a%26b%3Dc"},
                           {"Channel", "1 2"},
                           {"", ""},
                           {"Content", ""}}));

    // Newpwd already holds an escape, which a second encoding would turn into a%252b.
    Pairs code = {{"VC", "7 1"}, {"Newpwd", "a%2b"}};
    encodeTypedValues(3607, code);
    EXPECT_EQ(code, (Pairs{{"VC", "7+1"}, {"Newpwd", "a%2b"}}));
    encodeTypedValues(3604, code = {{"VC", "7 1"}});
    EXPECT_EQ(code, (Pairs{{"VC", "7 1"}})) << "typed in other requests only";

    // In these fields a space becomes %20, not a plus, because a plus may stand for itself.
    Pairs account = {{"Pid", "+86138_a@b.c 张&#%"}};
    encodeTypedValues(20004, account);
    EXPECT_EQ(account, (Pairs{{"Pid", "+86138_a@b.c%20%E5%BC%A0%26%23%25"}}));
    Pairs device = {{"Udid", "my phone&#1"}};
    encodeTypedValues(20004, device);
    EXPECT_EQ(device, (Pairs{{"Udid", "my%20phone%26%231"}}));
}
