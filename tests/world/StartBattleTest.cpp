/*
 * Tests how a series of battles is started and how single records are fetched through action 8300.
 * A start must leave HistoryData, CFightData and the flags in CPublicData alone until a whole
 * record has arrived; then the windows close and the battle takes over. The fixture leaves an
 * older series and an open window behind, which lets expectNoChange tell a start that failed from
 * one that went through.
 */
#include "GameUIs/areas/startBattle.h"

#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/ViewControl.h"
#include "GameUIs/windows/WayBack.h"
#include "core/data/CFightData.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "sample/world/fight.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

/** The player has a window open, and an earlier series is left over. */
class StartBattleTest : public GameTest {
protected:
    void SetUp() override {
        sample::Player& player = enter("one");
        // Both battles are really fought on the server: ids[0] is against 山魈 and ids[1] against
        // 水鬼, so the enemy's name tells which record has arrived.
        for (const char* enemy : {"山魈", "水鬼"})
            ids.push_back(sample::fight(lineupOf(player), {sample::monster(enemy, 20109, 5, 2)}).battleId);
        clearAreas();
        addAreas({{.id = SceneId::Battle, .create = make<ModelLayer>, .becomesCurrent = false}});
        make<ModelUI>(2, 7);
        play("settle");
        // A total of 3 with two records differs from what the tests start, so a series that was
        // replaced by mistake shows.
        history().battleTotal = 3;
        history().battleIdList = {"a", "b", "c"};
        history().fightList = {std::make_shared<CFightData>(), std::make_shared<CFightData>()};
    }
    static HistoryData& history() { return *HistoryData::instance(); }
    static CPublicData& state() { return *CPublicData::instance(); }
    static std::string enemyOf(const CFightData& battle) { return battle.defenders.at(0).name; }
    void expectNoChange() {
        EXPECT_FALSE(state().getIsInBattle() || state().getIsJump());
        EXPECT_TRUE(ViewControl::instance()->getModelUI());
        EXPECT_EQ(history().battleTotal, 3);
        EXPECT_EQ(history().fightList.size(), 2u);
    }

    std::vector<std::string> ids;
};

} // namespace

TEST_F(StartBattleTest, TheLastCallReplacesTheSeriesAndNoWindowStaysOverTheBattle) {
    server.mishap(8300, {.tail = 3});
    state().setIsJump(true);
    state().setLookZhanKuang(true);
    state().setSecondCurInterface(state().getCurInterface());
    state().setWindowsID(WindowId::Challenge);
    std::string heard;
    // The next call follows before an answer can come, so this one's function must not run and its
    // skip must not reach the battle.
    startBattle({ids[1]}, {.skip = true, .then = [&] { heard += "replaced"; }});
    // The function runs in between: the windows are already closed, but the battle has not yet
    // been marked as begun.
    startBattle(ids, {.challenge = true, .then = [&] {
                          heard += "then";
                          EXPECT_FALSE(ViewControl::instance()->getModelUI() || state().getIsInBattle());
                      }});
    play("settle");

    EXPECT_EQ(heard, "then");
    EXPECT_TRUE(state().getIsInBattle());
    EXPECT_EQ(std::tuple(state().getIsJump(), state().getIsChallengeOthers(), state().getIsLookZhanKuang()),
              std::tuple(false, true, true));
    EXPECT_EQ(history().battleTotal, 2);
    EXPECT_EQ(history().battleIdList, ids);
    // The series has two ids, yet just the first record is there at the start. It is the same
    // object that CFightData gives out, not a copy.
    ASSERT_EQ(history().fightList.size(), 1u);
    EXPECT_EQ(history().fightList[0].get(), CFightData::instance());
    EXPECT_EQ(enemyOf(*CFightData::instance()), "山魈");
}

TEST_F(StartBattleTest, WithoutAWholeRecordNothingChanges) {
    // Reaching the function at all fails the test, since no case here gets a whole record.
    const BattleFlags flags = {.skip = true, .then = [] { ADD_FAILURE(); }};
    // No ids, or a blank one, are passed over without a message.
    for (const auto& none : {std::vector<std::string>{}, {""}}) startBattle(none, flags);
    play("settle\nrefuse 操作失败");
    // These characters would alter the request they are put into, so the id is turned down with a
    // message and nothing is sent.
    for (const char* wrong : {"a&b=1", "a#", "a%", "a b", "a\n"}) {
        startBattle({wrong}, flags);
        play("expect 操作失败\ntap 确定\nsettle\nrefuse 操作失败");
    }
    EXPECT_FALSE(server.sent({{"ActionId", "8300"}}));

    // An odd id without such characters does reach the server, which cannot find it. A record cut
    // short and a lost answer have messages of their own, and all three leave the old series in
    // place.
    const struct {
        std::string id;
        sample::Mishap mishap;
        std::string told;
    } cases[] = {
        {"战:{7,+}", {}, "找不到"}, {ids[0], {.cut = 60}, "操作失败"}, {ids[0], {.drop = true}, "网络"}};
    for (const auto& each : cases) {
        server.mishap(8300, each.mishap);
        startBattle({each.id}, flags);
        play("settle\nexpect \"" + each.told + "\"");
        expectNoChange();
    }
}

TEST_F(StartBattleTest, TheSceneHearsOfEveryRecordThatItFetches) {
    std::string heard;
    const auto fetch = [&](const std::string& id) {
        fetchBattle(Director::instance().runningScene(), id,
                    [&](const auto& battle) { heard += battle ? enemyOf(*battle) : "-"; });
        play("settle");
    };
    // The function is called for failures too, with nothing in hand, which adds a "-". These four
    // give 水鬼, -, - and 水鬼.
    for (const std::string& id : {ids[1], std::string("unknown"), std::string("a&b"), ids[1]}) fetch(id);
    const std::string record =
        replyOf(8300, CFightData{.status = 1, .defenders = {{.name = "甲"}}, .steps = {{}}});
    // A record that lacks its last two bytes is still taken and adds 甲; with three missing it
    // counts as broken and adds "-".
    for (const int lacking : {2, 3}) {
        server.mishap(8300, {.cut = int(record.size()) - lacking, .body = record});
        fetch(ids[0]);
    }
    server.mishap(8300, {.drop = true});
    fetch(ids[1]);
    EXPECT_EQ(heard, "水鬼--水鬼甲--");
    // Fetching hands the record to the caller and starts nothing.
    expectNoChange();
}
