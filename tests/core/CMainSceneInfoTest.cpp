/*
 * Checks how the main scene reply 1005 fills the scene record and the shared state beside it.
 * mainSceneReply builds the packet and readMainScene turns it into a scene; the test then looks
 * into CPublicData for the news and into SkippedGuide for the guide to be left out. Later blocks
 * rely on what earlier ones left in these singletons, so their order matters.
 */
#include "core/data/CPublicData.h"
#include "core/data/SkippedGuide.h"

#include <gtest/gtest.h>

/** Reply 1005 with this many news, written out as it comes over the wire. */
static ByteArray mainSceneReply(int news) {
    ByteArray packet;
    // The packet goes straight to readMainScene and not through NetService, so the tag is set here
    // as well as written into the bytes.
    packet.tag = 1005;
    const auto ints = [&](int first, int last) {
        while (first <= last) packet.write_int(first++);
    };
    // Two spare bytes with their length in front. A reader that did not skip them would take them
    // for the next field.
    const auto tail = [&] {
        packet.write_short(2);
        packet.write_short(-1);
    };
    packet.write_short(1005);
    packet.write_short(0);
    ints(1, 7);
    packet.write_wstring("张三");
    ints(9, 12);
    packet.write_uchar(13);
    ints(14, 15);
    packet.write_short(news);
    for (int i = 0; i < news; ++i) {
        packet.write_wstring("消息");
        tail();
    }
    packet.write_short(1); // statuses
    ints(101, 105);
    tail();
    ints(18, 26);
    packet.write_uchar(1);
    packet.write_wstring("P1");
    packet.write_uchar(21);
    packet.write_int(22);
    packet.write_short(1); // tasks: quest 7, step 2, state 1, progress 5
    for (int value : {7, 2, 1, 5}) packet.write_int(value);
    tail();
    packet.write_uchar(24);
    packet.write_int(25);
    packet.write_short(1); // the team
    packet.write_wstring("李四");
    ints(201, 203);
    packet.write_uchar(204);
    tail();
    ints(27, 29);
    packet.write_wstring("功能");
    return packet;
}

TEST(CMainSceneInfoTest, ReadsTheMainSceneReply) {
    // A fresh state has an empty news list and the flag for clearing the tips switched on.
    CPublicData::freeInstance();
    ByteArray packet = mainSceneReply(2);
    const CMainSceneInfo* scene = readMainScene(packet);
    EXPECT_EQ(packet.length(), 0u);
    EXPECT_EQ(scene->level, 7);
    EXPECT_EQ(scene->roleName, "张三");
    EXPECT_EQ(scene->statusList.at(0).seconds, 105);
    EXPECT_EQ(scene->guideIndex, 24);
    EXPECT_EQ(scene->passportId, "P1");
    const CMainTaskInfo& task = scene->taskList.at(0);
    EXPECT_EQ((std::array{task.questId, task.stepId, task.questState, task.progress}),
              (std::array{7, 2, 1, 5}));
    EXPECT_EQ(scene->teamList.at(0).value4, 204);
    EXPECT_EQ(scene->mainSceneId, 27);
    EXPECT_EQ(scene->keptText2, "功能");

    // A guide equal to the skipped one comes out as 0. With 23 skipped, guide 24 passes and the
    // skipped index goes back to 0.
    const auto guideAfterSkipping = [](int index) {
        SkippedGuide::instance()->index = index;
        ByteArray next = mainSceneReply(0);
        return readMainScene(next)->guideIndex;
    };
    EXPECT_EQ(guideAfterSkipping(24), 0);
    EXPECT_EQ(guideAfterSkipping(23), 24);
    EXPECT_EQ(SkippedGuide::instance()->index, 0) << "that one may come again";

    CPublicData* state = CPublicData::instance();
    EXPECT_EQ(state->getMainSceneList().size(), 2u);
    EXPECT_FALSE(state->getIsClearTipsInfo());

    // A reply without news does not use up the flag, and the two old news stay listed.
    state->setIsClearTipsInfo(true);
    ByteArray quiet = mainSceneReply(0);
    readMainScene(quiet);
    EXPECT_EQ(state->getMainSceneList().size(), 2u);
    EXPECT_TRUE(state->getIsClearTipsInfo());
}
