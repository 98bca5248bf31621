/*
 * Plays visits to the townspeople: the task list, the talk line by line, acceptance and payment,
 * battles in the middle of a talk, and the trades that open pages, windows or an area. The talk is
 * a PopNPCSayLayer in the running scene, its lines come from the shared CDramaTalkInfo table, and
 * CPublicData keeps the line to go on with behind a battle. Tests change table rows or server
 * answers first and start the script afterwards, because the talk takes them up as it runs.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CGeneralSceneData.h"
#include "core/data/CPublicData.h"
#include "core/data/StatusMessage.h"
#include "core/data/TaskTalk.h"
#include "core/findBy.h"
#include "core/tables/WorldTables.h"
#include "core/text/CCLocalizedString.h"
#include "sample/server/tasks.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"
#include "world/npc/NpcVisit.h"
#include "world/npc/PopNPCSayLayer.h"
#include "world/npc/TalkBattle.h"

namespace {

TEST(NpcLayout, TheScenesPeopleAreReadAsTheyAreSent) {
    ByteArray packet = packetOf("01  00 00  02 00 "
                                "05 00 00 00  01 00  65 00 00 00  02 00 61 00  03  01 00 EE  02 00 EE EE "
                                "06 00 00 00  00 00  00 00   01 00 00 00");
    CGeneralSceneData scene;
    readRecord(packet, scene);
    const CGeneralNPCTask& task = scene.npcs.at(0).tasks.at(0);
    EXPECT_EQ(std::tie(task.taskId, task.name, task.state), std::tuple(101, "a", 3));
    EXPECT_EQ(scene.npcs.at(1).npcId, 6);
    // A field read too short or too long would shift the second person's id and leave a remainder
    // here, so the whole packet must be used up.
    EXPECT_EQ(packet.length(), 0);

    // A refusal ends after its text. Reading has to stop there and not go on to the list of
    // people, or it would run past the end.
    ByteArray refusal = packetOf("00  02 00 6E 00");
    readRecord(refusal, scene);
    EXPECT_EQ(scene.message, "n");
    EXPECT_FALSE(refusal.ranPastEnd());
}

constexpr int Guard = 6;

class NpcTest : public GameTest {
protected:
    NpcTest() {
        sample::tables::load();
        CPublicData::instance()->setCurId(2014);
    }
    // Packs the record as a reply to the very action that is asked for. Call it before the step
    // that sends the request.
    template <class Record>
    void answer(int action, const Record& record) {
        server.mishap(action, {.body = replyOf(action, record)});
    }
    // Leaves the talk at the line that carries the accept and refuse buttons, two taps behind the
    // choice of the task.
    void readUpToTheOffer() {
        play("open npc 1\nsettle\ntap \"炉火将熄（可接取）\"\nsettle");
        play("tap 240 200\ntap 240 200\nexpect \"替我把桥清出来\"");
    }
    // Returns the table's own row, so writing to it changes talks that are read later. The id must
    // exist, since the result is dereferenced at once.
    static CDramaTalkDetail& line(int id) {
        return *findBy(CDramaTalkInfo::instance()->dramas, &CDramaTalkDetail::dramaId, id);
    }
    // Looks at the direct children of the running scene; a layer nested deeper would not be found.
    static bool isOpen() {
        return std::ranges::any_of(
            Director::instance().runningScene()->children(),
            [](const Ref<Node>& node) { return dynamic_cast<PopNPCSayLayer*>(node.get()) != nullptr; });
    }
    /** The guard, who has no tasks, takes up this trade. */
    void meetGuardOffering(int type) {
        // The row in the shared table is changed, so a second call within a test replaces the
        // trade set by the first.
        findBy(CNpcCfgInfoData::instance()->npcs, &CNpcCfgDetail::npcId, Guard)->npcValue4 = int16_t(type);
        play("open npc 6\nsettle\nexpect \"是" + player.main.roleName + "。\"");
    }

    sample::Player& player = enter("one");
};

TEST_F(NpcTest, ATaskIsRefusedThenAcceptedAndPaidWhenItIsDone) {
    readUpToTheOffer();
    // Refusing closes the talk and asks for the scene again, while the task stays open on the
    // server and can be offered a second time.
    play(R"(sent ActionID=1203 QuestID=106 NpcID=1
            tap 240 200
            tap "拒绝"
            sent ActionId=5001 TransmitID=2014)");
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(sample::taskState(player, 106), sample::TaskState::Open);

    readUpToTheOffer();
    play(R"(tap "接受"
            sent ActionID=1205 GuideIndex=1
            sent ActionID=1202 QuestID=106 DID=1064
            expect "头一炉好铁"
            refuse "接受"
            settle
            tap 240 50)");
    EXPECT_FALSE(isOpen());

    // Three victories over 600107 complete the task, so the list then names it as done.
    for (int victory = 0; victory < 3; ++victory) sample::advanceTasks(player, 600107);
    // Taken before the talk, because the payment falls within it. The reward text is held back
    // until the last line has been tapped away.
    const int gold = player.main.gold;
    play(R"(open npc 1
            settle
            tap "炉火将熄（已完成）"
            settle
            expect "好样的"
            refuse "任务完成"
            tap 240 200
            expect "任务完成，获得800金币")");
    EXPECT_EQ(player.main.gold, gold + 800);
}

TEST_F(NpcTest, ATaskThatWasHandedInUnheardIsOffTheList) {
    ASSERT_FALSE(sample::acceptTask(player, 106));
    for (int victory = 0; victory < 3; ++victory) sample::advanceTasks(player, 600107);
    // The server still acts on the request and just its answer is lost. The task is handed in
    // there without the game knowing, so the list shown after 忽 略 must no longer have it.
    server.mishap(1203, {.drop = true});
    play(R"(open npc 1
            settle
            tap "炉火将熄（已完成）"
            settle
            tap "忽 略"
            settle
            refuse "炉火将熄"
            expect "失窃的墨锭")");
}

TEST_F(NpcTest, ATaskThatWasAcceptedUnheardIsOfferedNoMore) {
    readUpToTheOffer();
    server.mishap(1205, {.drop = true}); // then the acceptance doesn't leave
    play("tap \"接受\"\nsettle\ntap \"忽 略\"\nsettle\nwait 0.5\nexpect \"接受\"");
    // An empty mishap gives 1205 its usual answer back, so 1202 is sent this time and loses its
    // answer instead. The server has accepted by then, so the button must go and a tap leads on to
    // the next line.
    server.mishap(1205, {});
    server.mishap(1202, {.drop = true});
    play(R"(tap "接受"
            settle
            tap "忽 略"
            settle
            refuse "接受"
            tap 240 200
            expect "头一炉好铁")");
}

TEST_F(NpcTest, ARefusedAcceptanceAndALineThatNamesItselfEndTheTalk) {
    readUpToTheOffer();
    // Status 0 marks the refusal; its text is shown and the next tap ends the talk.
    answer(1202, StatusMessage{0, "任务已满"});
    play("tap \"接受\"\nexpect \"任务已满\"\nsettle\ntap 240 20");
    EXPECT_FALSE(isOpen());

    // Followed as it stands, a line that names itself would repeat without end, so a single tap
    // has to close the talk.
    line(1016).nextDramaId = 1016;
    play("wait 4\nopen npc 1\nsettle\ntap \"失窃的墨锭（进行中）\"\nsettle");
    EXPECT_TRUE(isOpen());
    play("tap 240 200");
    EXPECT_FALSE(isOpen());
}

TEST_F(NpcTest, ABattleThatDoesNotComeLetsTheTalkGoOn) {
    line(1064).npcSpeaks = 3; // straight behind the offer, which holds the taps
    line(1064).nextDramaId = 1017;
    answer(1204, TalkBattle{""});
    readUpToTheOffer();
    play(R"(tap "接受"
            sent ActionID=1204 Type=1 Data=600103
            settle
            tap 240 200
            expect "一眨眼就不见了")");
    EXPECT_EQ(CPublicData::instance()->getTalkID(), 0);
}

// The reward text arrives with the answer to 1203, before the battle starts. It has to outlast the
// battle and appear after the last line, not when the battle is skipped.
TEST_F(NpcTest, ABattleKeepsWhatTheTalkHasToTellInTheEnd) {
    answer(1203, TaskTalk{1016, "任务完成，获得800金币"}); // the second line leads into a battle
    play(R"(open npc 1
            settle
            tap "失窃的墨锭（进行中）"
            expect "跳过"
            settle
            tap "跳过"
            refuse "获得800金币"
            tap "确定"
            expect "真不让人省心"
            settle
            tap 240 200
            expect "任务完成，获得800金币")");
}

TEST_F(NpcTest, ATalkIsTakenUpOnceBehindItsBattle) {
    // Plays the scene behind the talk and records which picture it is told to show and how often
    // it is refreshed.
    struct Place : NpcScene {
        void reLoadBackGround(int picture) override { background = picture; }
        void update5001() override { ++updates; }
        int background = 0, updates = 0;
    } place;
    CGeneralSceneData::instance()->npcs = {{1, {{101}}}};
    CPublicData::instance()->setNpcID(1);
    // This is the state that a battle leaves behind: the person, and the line at which the talk
    // goes on.
    CPublicData::instance()->setTalkID(1017);
    PopNPCSayLayer::getLastTalk(&place, nullptr);
    play("expect \"真不让人省心\"");
    EXPECT_EQ(place.background, 2001001);
    play("tap 240 200");
    // Closing the talk passes -1 as the picture and refreshes the scene once.
    EXPECT_EQ(std::tie(place.background, place.updates), std::tuple(-1, 1));
    // The noted line was used up by the first call, so the same call now opens nothing.
    PopNPCSayLayer::getLastTalk(&place, nullptr);
    EXPECT_FALSE(isOpen());
}

TEST_F(NpcTest, TheFirstTasksGuideMarksTheWayAndLetsGo) {
    play("open npc 1\nsettle\nrefuse \"跳过\"");
    // Without a running guide there is no 跳过 in the talk. Index 1 brings it up at the offer, and
    // accepting sets the index back to 0.
    BeginnersGuide::setGuideIndex(1);
    readUpToTheOffer();
    play(R"(expect "跳过"
            tap "接受"
            settle
            expect "头一炉好铁"
            refuse "跳过")");
    EXPECT_EQ(BeginnersGuide::getGuideIndex(), 0);
}

TEST_F(NpcTest, EachTradeOpensItsPageOrWindow) {
    // Pairs of a trade and the tag of the page it opens; trade 1, for example, must lead to a
    // window with a child tagged 78.
    const std::pair<int, int> pages[] = {{1, 78},  {3, 52},  {5, 44},  {6, 54},  {19, 56},
                                         {20, 51}, {21, 49}, {22, 55}, {24, 43}, {29, 58},
                                         {31, 50}, {32, 48}, {34, 79}, {35, 81}};
    // The button's text is found by its key, W_N_NPC21 for trade 21. The talk has to be gone once
    // the trade has opened.
    const auto press = [this](int type) {
        meetGuardOffering(type);
        play("tap \"" + std::string(CCLocalizedString("W_N_NPC" + std::to_string(type))) + "\"\nsettle");
        EXPECT_FALSE(isOpen()) << type;
    };
    for (const auto& [type, page] : pages) {
        press(type);
        const ModelUIView* window = ModelUIView::getModelUIViewByID(29);
        EXPECT_TRUE(window && window->childByTag(page)) << type;
        if (type == 21) play("sent ActionID=1205 GuideIndex=20");
        if (type == 34) play("sent ActionId=3005 NpcID=6");
        // The next round looks for a window by the same id 29, so the one from this round must be
        // closed before.
        ModelUIView::closeAllModelUI();
        play("wait 0.5");
    }

    const std::pair<int, std::string> windows[] = {
        {23, "officialRanks"}, {26, "campWar"},  {27, "ring"}, {28, "ranking"},
        {30, "achievements"},  {33, "giftCode"}, {36, "inlay"}};
    std::string opened;
    // Clearing also removes the entry that the script's "open npc" needs, so it is added again at
    // once.
    clearWindows();
    addWindows({{"npc", NpcVisit::open}});
    for (const auto& [type, name] : windows) {
        // Each name is added just before its trade is pressed, and the function keeps its own copy
        // of the name, so opened tells which window was asked for.
        addWindows({{name, [&opened, name = name](int) { opened = name; }}});
        press(type);
        EXPECT_EQ(opened, name);
    }

    // This trade leads to an area instead of a window, so the proof is the current id and not a
    // page's tag.
    clearAreas();
    addAreas({{.id = SceneId::Escort, .create = make<ModelLayer>}});
    press(25);
    EXPECT_EQ(CPublicData::instance()->getCurId(), SceneId::Escort);
}

TEST_F(NpcTest, OtherTradesHaveNoButtonAndOnlyATapAboveTheStripCloses) {
    // At x 420 a tap at height 30 falls on the strip and keeps the talk open, while one at 110
    // lies above it and closes the talk.
    for (const int type : {2, 18, 37}) {
        meetGuardOffering(type);
        play("tap 420 30");
        EXPECT_TRUE(isOpen()) << type;
        play("tap 420 110");
        EXPECT_FALSE(isOpen()) << type;
    }
}

TEST_F(NpcTest, AGiftCodeLeavesInCapitalsAndCountsOnce) {
    const auto redeem = [this](const std::string& code) {
        play("wait 2\nopen giftCode\ntap \"请输入礼包码\"\ntype " + code +
             "\nkey enter\nwait 0.5\ntap \"确定\"");
    };
    // Letters become capitals and the rest stays as typed: a&b礼1 leaves as A&B礼1, with the &
    // arriving inside the value instead of splitting the request.
    redeem("a&b礼1");
    play("expect \"没有这个礼包码\"");
    EXPECT_TRUE(server.sent({{"ActionId", "3301"}, {"KEY", "A&B礼1"}}));

    // It has to exist before the 1005 answer comes, since it takes the new premium over into
    // CMainSceneInfo.
    UIViewControll::instance();
    const int premium = player.main.premium;
    redeem("huajuan9");
    play("sent ActionId=1005\nsettle");
    EXPECT_EQ(CMainSceneInfo::instance()->premium, premium + 99);
    // Both spellings become HUAJUAN9 on the way out, so this counts as the same code and is
    // refused as used.
    redeem("HuaJuan9");
    play(R"(expect "已经用过了"
            sent ActionId=3301
            wait 2
            open giftCode
            tap "确定"
            settle
            wait 5
            expect "请输入礼包码"
            refuse "取消")");
    // The script has already accounted for the request of the second redeem, so another 3301 could
    // come just from confirming the empty field.
    EXPECT_FALSE(server.sent({{"ActionId", "3301"}}));
}

TEST_F(NpcTest, TheGiftCodeCanBeAskedForAgainAfterALostAnswer) {
    // Even without an answer the window must close and let itself be opened afresh, or the player
    // could not try again.
    server.mishap(3301, {.drop = true});
    play(R"(open giftCode
            tap "请输入礼包码"
            type x
            key enter
            wait 0.5
            tap "确定"
            settle
            refuse "请输入礼包码"
            open giftCode
            expect "请输入礼包码")");
}

} // namespace
