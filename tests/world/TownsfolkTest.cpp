/*
 * Plays the townspeople's windows for exchanging goods, resetting heroes and learning skills.
 * Exchanges and resets go in two steps, a request that asks and a second one that carries it out
 * after a yes, and the scripts check that both name the same thing. The server's player and the
 * game's own CMainSceneInfo are separate states, which UIViewControll brings together as answers
 * arrive.
 */
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int Teacher = 4, Collector = 5;

class TownsfolkTest : public GameTest {
protected:
    TownsfolkTest() {
        sample::tables::load();
        UIViewControll::instance(); // it keeps the gold
    }
    // Sends the bytes as they stand, so a test can give fields that the sample server would not
    // send.
    void answer(int action, const std::string& hex) {
        server.mishap(action, {.body = std::string(packetOf(hex).written())});
    }
    // The game's own count, not player.main.gold on the server.
    static int gold() { return CMainSceneInfo::instance()->gold; }

    sample::Player& player = enter("one");
};

TEST_F(TownsfolkTest, AnExchangeAsksHowManyAndThenForAYes) {
    OtherUIModel::showGhostExchange(Collector);
    // The field starts at 1, so typing 01 makes 101; confirming that brings a text with 100 and
    // sends no exchange. Three deletes clear the field for a 2. Type=0 then asks and Type=1
    // carries it out, and two exchanges bring 8 pieces of ore.
    play(R"(sent ActionId=5301 NpcID=5 Type=1
            expect "+25"
            tap picture 60155 2
            expect "千里传音螺"
            refuse "+25"
            tap "兑换" 1
            tap "1"
            type 01
            key enter
            tap "确定"
            expect "100"
            tap "101"
            key delete
            key delete
            key delete
            type 2
            key enter
            wait 0.5
            tap "确定"
            sent ActionId=5302 ID=7 Type=0 Num=2
            expect "铁矿石×8？"
            tap "确定"
            sent ActionId=5302 ID=7 Type=1 Num=2
            expect "获得铁矿石×8")");
}

TEST_F(TownsfolkTest, TheReplyTellsWhetherAnExchangeIsAQuestion) {
    answer(5301,
           "B5 14 00 00  01 00  09 00 00 00  70 9C 00 00  01 00 00 00  5F 9C 00 00  0C 00 00 00  01 00 FF");
    OtherUIModel::showGhostExchange(Collector);
    play("expect \"兵书残页\"\nexpect \"铁矿石\"\nexpect \"+12\"");
    // Just the last head makes the reply a question, recognised by its 取消 button. The first two
    // are plain news, although they differ from each other.
    for (const auto& [head, isQuestion] :
         {std::pair{"01 00 01", false}, {"00 00 00", false}, {"00 00 01", true}}) {
        answer(5302, std::string("B6 14 00 00 ") + head + " 02 00 7D 59");
        play(R"(wait 4
                tap "兑换"
                tap "确定"
                sent ActionId=5302 ID=9
                expect "好")");
        play(isQuestion ? "expect \"取消\"" : "refuse \"取消\"");
    }
}

TEST_F(TownsfolkTest, EveryResetAsksFirstForItsOwnHero) {
    const std::string last = std::to_string(sample::heroesOf(player).back().id);
    // With nothing to pay, the reset stops at its yes. Below, 45 is exactly the price and leaves
    // 0.
    player.main.premium = 0;
    OtherUIModel::showClearAtt();
    play(R"(settle
            tap "洗点" 2
            expect "重置藏山翁"
            tap "确定"
            expect "晶币不足"
            wait 4)");
    player.main.premium = 45;
    // On the next page the last hero has the first button, so the request must carry that hero's
    // id and not one counted from the first page. Type2=0 asks, Type2=1 resets.
    play(R"(tap picture 60155 2
            refuse "藏山翁"
            tap "洗点"
            sent ActionId=2401 Type=2 Type2=0 Data=)" +
         last);
    play("tap \"确定\"\nsent ActionId=2401 Type=2 Type2=1 Data=" + last + "\nexpect \"已经重置\"");
    EXPECT_EQ(player.main.premium, 0);
    EXPECT_EQ(sample::heroesOf(player).back().freePoints(), 3 * 35) << "all that its levels have brought";
}

TEST_F(TownsfolkTest, OnlyASkillThatIsLearntCostsGold) {
    const int before = gold();
    OtherUIModel::showSkill(Teacher);
    // After learning, the list is asked for again and no longer has the skill. The long wait lets
    // the message with its name go too, or the refuse would still find it.
    play(R"(tap picture 41002
            expect "霜花落处"
            tap "学习" 3
            sent ActionID=7002 MagicTypeID=1201
            sent ActionID=7001 NPCID=4
            expect "学会了惊雷诀"
            wait 11
            refuse "惊雷诀")");
    EXPECT_EQ(gold(), before - 500);
    // Changes the server's side alone. The refusal must not touch the game's count, which stays
    // 500 below the start.
    player.main.gold = 0;
    play(R"(tap "学习" 1
            sent ActionID=7002 MagicTypeID=1101
            sent ActionID=7001 NPCID=4
            expect "金币不足")");
    EXPECT_EQ(gold(), before - 500);
}

TEST_F(TownsfolkTest, ASkillWithoutARowTakesNoCellAndTheGuideMarksTheFirst) {
    // The reply names two skills, and the one that the tables lack must not leave an empty cell.
    answer(7001, "59 1B 00 00  02 00  07 00 00 00  00 00  01 00 00 00  00 00 00 00  01 00 FF"
                 "                    09 07 00 00  03 00  4D 00 00 00  05 00 00 00  00 00");
    OtherUIModel::showSkill(Teacher);
    play("expect \"泼墨山河\"\nrefuse \"跳过\"\ntap picture 60160");

    const int before = gold();
    // Index 11 starts the guide for the second opening. Its mark sits at the first cell and goes
    // once that skill is learnt; the price of 77 comes from the reply.
    CMainSceneInfo::instance()->guideIndex = 11;
    OtherUIModel::showSkill(Teacher);
    play(R"(expect "跳过"
            settle
            tap "学习"
            expect "学会了泼墨山河"
            refuse "跳过")");
    EXPECT_EQ(gold(), before - 77);
}

} // namespace
