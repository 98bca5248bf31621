/*
 * Checks how help and activity packets are read, then plays the help window against the sample
 * server. Topics come with action 2601, an article with 2602 and the bulletin with 3401. Several
 * tests replace or drop one of these answers with mishap and lift that again with an empty one, to
 * see whether the window recovers. The rest follow links out of an article and watch which scene
 * or request they lead to.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "commerce/help/records.h"
#include "core/data/CPublicData.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

using HelpTest = GameTest;

TEST(HelpRecords, AreReadFieldByField) {
    // The leading four bytes are the action number with the low byte first: 29 0A is 0x0A29, or
    // 2601. The numbers checked below differ from each other, so swapped fields cannot pass.
    ByteArray packet = packetOf(
        "29 0A 00 00  01 00 00 00  02 00 00 00  03 00 00 00  01 00  04 00 00 00  02 00 41 00  01 00 EE");
    const auto page = readReply<CHelpInfoData>(packet);
    EXPECT_EQ(std::tie(page.pageCount, page.topics.at(0).topicId, page.topics.at(0).name),
              std::tuple(3, 4, "A"));

    packet = packetOf("2A 0A 00 00  01 00 00 00  02 00 41 00  01 00  02 00 00 00  02 00 42 00 "
                      "02 00  03 00 00 00  01 00 EE  04 00 00 00  00 00  00 00");
    const auto article = readReply<CHelpGetData>(packet);
    EXPECT_EQ(
        std::tie(article.markup, article.entries.at(0).name, article.entries.at(0).places.at(1).sceneId),
        std::tuple("A", "B", 4));

    packet = packetOf("49 0D 00 00  01 00  02 00 41 00  02 00 42 00  02 00 43 00  02 00 44 00  02 00 45 00 "
                      "02 00 46 00  00 00");
    const CActivityDetail event = readReply<CActivityData>(packet).activities.at(0);
    // Joining the six texts checks their order at once; a lost or exchanged field would break the
    // run from A to F.
    EXPECT_EQ(event.name + event.time + event.content + event.reward + event.hints + event.limits, "ABCDEF");
}

TEST_F(HelpTest, KeepsItsStartTopicForTheFirstListAndStartsEachArticleAnew) {
    enter("one");
    sample::tables::load();
    // The window opens on the sign-in tab, so topic 2 has to wait until the help tab has its list;
    // only then may HelpID=2 be asked for.
    play(R"(open help 2
            settle
            expect "每月签到"
            tap "帮助"
            settle
            sent ActionId=2602 HelpID=2
            tap picture 60155 4
            expect "尘封宝箱")");
    // The part that was leafed to must still be in view after a second look. The next list page,
    // PageIndex=1, then brings article 52, which has to show its beginning.
    lookAgain();
    play(R"(expect "尘封宝箱"
            tap picture 60155 2
            settle
            sent ActionId=2601 PageIndex=1
            sent ActionId=2602 HelpID=52
            expect "拜访邻居")");

    // Of the two places in this forged article 77777 gets no link, so the single link picture must
    // lead to 4001.
    server.mishap(2602, {.body = replyOf(2602, CHelpGetData{1, "", {{1, "无处", {{77777}, {4001}}}}})});
    play(R"(tap "家园"
            settle
            expect "无处"
            tap picture 60234 # the only link
            settle)");
    EXPECT_EQ(CPublicData::instance()->getReplaceId(), 4001);
}

TEST_F(HelpTest, ASecondLookBringsALostArticle) {
    enter("one");
    server.mishap(2602, {.drop = true});
    play("open help\nsettle\ntap \"帮助\"\nsettle\ntap \"忽 略\"");
    // Lifted before the second look, or the repeated request would be lost as well.
    server.mishap(2602, {});
    lookAgain();
    play("expect \"九位画师\"");
}

TEST_F(HelpTest, TheBulletinIsAskedForUntilItHasCome) {
    enter("one");
    server.mishap(3401, {.drop = true});
    play(R"(open help 52
            settle
            tap "活动"
            settle
            sent ActionId=3401)");
    // From here the answer arrives. The tab must ask once more because the first try brought
    // nothing, and from then on keep what it has.
    server.mishap(3401, {});
    play(R"(tap "忽 略"
            wait 0.5
            tap "帮助"
            settle
            tap "活动"
            expect "开卷有礼"
            settle
            tap "帮助"
            settle
            sent ActionId=2601
            sent ActionId=3401
            tap "活动"
            settle)");
    // The script's own check has already taken up the second request, so this one speaks only of
    // the last visit to the tab.
    EXPECT_FALSE(server.sent({{"ActionId", "3401"}}));
}

TEST_F(HelpTest, LinksLeadToACityAndFromTheWorldMapToAnAdventure) {
    // Opens the window anew each time, because a followed link closes it.
    const auto follow = [this](const std::string& link) {
        play("settle\nwait 1\nopen help 52\nsettle\ntap \"材料出处\"\nsettle\ntap \"" + link + "\"");
    };
    start("one");
    play("include shared/login.play");
    follow("霜叶城");
    play("expect \"醉枫轩\"\nsettle\nrefuse \"材料出处\"");
    MainSceneController::instance()->replaceMainScene(SceneId::WorldMap, false);
    follow("听竹林");
    play("settle\nsent ActionId=5003 TransmitID=6003\nrefuse \"材料出处\"");
    // From the world map the adventure is entered at once, and the request carries the same number
    // as the scene that is then current.
    EXPECT_EQ(MainSceneController::instance()->getArea()->getCutSceneID(), 6003);
    EXPECT_TRUE(CPublicData::instance()->getIsModalShow());

    MainSceneController::instance()->replaceMainScene(2015, false); // from where the map comes first
    follow("听竹林");
    play("settle\nsent ActionId=5003 TransmitID=6003\nexpect \"万籁谷\"");
}

TEST_F(HelpTest, TheGuideMarksATabOnlyForItsFeatureAndLetsGoOfIt) {
    enter("one");
    BeginnersGuide::setGuideIndex(11);
    // With guide index 11 the first tap on the activity tab must not open it. Once the tab of
    // extra rewards has been pressed, the same tap works.
    play(R"(open help 52
            settle
            tap "活动"
            settle
            refuse "近期活动"
            tap "额外奖励"
            settle
            tap "活动"
            expect "近期活动")");
}
