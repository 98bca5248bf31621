/*
 * Checks that, without Java, phone number, device id and quitting go through platformAnswers,
 * which is global and therefore restored, and that opening pages gives -1.
 */
#include "core/JavaBridge.h"

#include "core/Platform.h"

#include <gtest/gtest.h>

TEST(JavaBridgeTest, TheHostAnswersWhereNoJavaRuns) {
    const PlatformAnswers before = platformAnswers;
    bool finished = false;
    platformAnswers = {"13800000000", "device-1", [&] { finished = true; }};
    EXPECT_EQ(getMNumber(), "13800000000");
    EXPECT_EQ(getMDeviceID(), "device-1");
    EXPECT_EQ(openPasswordUrl(), -1);
    EXPECT_EQ(openBRPayURL("a"), -1);
    EXPECT_FALSE(finished);
    finishGame();
    EXPECT_TRUE(finished);
    platformAnswers = before;
}
