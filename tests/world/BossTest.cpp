/*
 * Plays the fights against the world's and the guild's bosses, with the game talking to the sample
 * server. Scripts tap, wait and look for texts, while the tests reach into the server's fight to
 * set a wait for revival or read the damage done. Mishaps change, delay or drop single replies to
 * reach states that ordinary play would seldom show. Kind 0 is the world's fight with actions 3501
 * to 3503, kind 1 the guild's with actions from 2829 on.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "core/data/HistoryData.h"
#include "core/net/WaitLayer.h"
#include "sample/server/bosses.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"
#include "world/boss/WorldBossScene.h"

namespace {

class BossTest : public GameTest {
protected:
    BossTest() {
        // The server's clock stands still from here on and moves only when a test moves it,
        // whereas the countdown on the screen runs on with the frames.
        sample::stopClock();
        sample::tables::load();
        clearAreas();
        addAreas({{.id = SceneId::Battle, .create = make<ModelLayer>, .becomesCurrent = false},
                  {.id = SceneId::WorldBoss, .create = make<WorldBossScene>},
                  {.id = SceneId::GuildBoss, .create = make<WorldBossScene>}});
    }
    void arrive(int scene = SceneId::WorldBoss) {
        // Forced, so that coming again builds the area anew even if the player is already there,
        // as after a battle.
        MainSceneController::instance()->replaceMainScene(scene, true);
        play("settle");
    }
    sample::BossFight::Attacker& attacker(int kind = 0) {
        return sample::bossFight(kind).attackers[me.main.userId];
    }
    // A request that is found is used up: the loops below call this until it fails to get rid of
    // older requests.
    bool hasSent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }

    // Initialized ahead of the constructor's body, so the player has entered before the clock
    // stops and the areas are replaced.
    sample::Player& me = enter("one");
};

} // namespace

TEST(BossRecords, AreReadFieldByField) {
    ByteArray packet =
        packetOf("AD 0D 00 00  01 00  01 00 00 00  02 00 00 00  03 00 00 00  04  01 00 EE "
                 "01 00  05 00 00 00  06 00 00 00  02 00 4E 00  07 00 00 00  08 00 00 00  00 00 "
                 "09 00 00 00  0A 00 00 00  0B 00 00 00  0C 00 00 00");
    const auto fight = readReply<CWBossData>(packet);
    const CWBossDetail& boss = fight.bosses.at(0);
    const CWBossCountDetail& line = fight.damages.at(0);
    // The expected numbers all differ, so two fields read in the wrong order would show.
    EXPECT_EQ((std::vector{boss.bossId, boss.maxLife, boss.life, line.damage, line.rank, fight.coolDown,
                           fight.ownDamage, fight.totalDamage}),
              (std::vector{1, 2, 3, 7, 8, 9, 11, 12}));
    EXPECT_EQ(line.name, "N");
}

// Up to 1000 the number is written out; 1001 is already shortened to 1.0k. The share of 1000 in
// 8000 is 12.5%, and a total of 0 gives 0.0% where a division would have no result.
TEST(DamageText, CountsInThousandsAndDividesByNoZero) {
    EXPECT_EQ(damageText(1000, 8000), "1000(12.5%)");
    EXPECT_EQ(damageText(1001, 1001), "1.0k(100.0%)");
    EXPECT_EQ(damageText(0, 0), "0(0.0%)");
}

TEST_F(BossTest, TheMessageWaitsForTheEndOfTheBattleAndComesOnce) {
    arrive();
    const int life = sample::bossFight(0).bosses[0].life;
    play(R"(tap picture 15001
            settle
            sent ActionId=3502 Type=0 DoType=1 BossID=1
            sent ActionId=8300
            wait 3
            refuse "点伤害")");
    EXPECT_GT(attacker().damage, 0);
    EXPECT_EQ(sample::bossFight(0).bosses[0].life, life - attacker().damage);
    arrive();
    // Back from the battle the message appears. Asking for the state again must not repeat it, and
    // a new attack during the wait for revival is turned down before any battle is requested.
    play("expect \"造成了" + std::to_string(attacker().damage) + R"(点伤害"
         tap "确定"
         tap picture 60483
         settle
         refuse "点伤害"
         tap picture 15001
         expect "你还在等待复活"
         settle)");
    EXPECT_FALSE(hasSent(8300));
    EXPECT_EQ(HistoryData::instance()->bossMessage, "");
}

TEST_F(BossTest, WithoutABattleTheMessageOfAnAttackComesAtOnce) {
    // No battle at all, a battle that the server does not know, and one whose reply is lost. The
    // last two leave a box of their own, which otherBox closes.
    const struct {
        const char *battleId, *otherBox;
        bool isLost;
    } cases[] = {{"", "", false}, {"unknown", "tap \"确定\"", false}, {"1", "tap \"忽 略\"", true}};
    arrive();
    for (const auto& [battleId, otherBox, isLost] : cases) {
        SCOPED_TRACE(battleId);
        server.mishap(3502, {.body = replyOf(3502, BossAttack{1, "造成了7点伤害", battleId})});
        server.mishap(8300, {.drop = isLost});
        play("tap picture 15001\nexpect \"7点伤害\"\nsettle\ntap \"确定\"\nwait 0.5\n" +
             std::string(otherBox) + "\nwait 0.5");
        // Coming back must not show the message a second time, as it would if it were still kept
        // for the end of a battle.
        arrive();
        play("refuse \"7点伤害\"");
    }
}

TEST_F(BossTest, ThePlayerWaitsOnlyForAStateThatTheyWantToSee) {
    // Old requests for the state are used up first, so the one found after the steps is the one
    // they caused. Whether the wait window is open is read before settling, while the reply is
    // still on its way.
    const auto keepsWaiting = [&](const std::string& steps) {
        while (hasSent(3501)) {
        }
        play(steps);
        while (!hasSent(3501)) play("wait 0.1");
        const bool isWaiting = waitLayer.isOpen();
        play("settle");
        return isWaiting;
    };
    arrive();
    // A reply held back for a second leaves time for a wait window to show. The regular requests,
    // roughly 20 seconds apart, must come without one; the player's own tap brings it.
    server.mishap(3501, {.delay = 1});
    EXPECT_FALSE(keepsWaiting("wait 19.5"));
    EXPECT_FALSE(keepsWaiting("wait 19.5"));
    EXPECT_TRUE(keepsWaiting("tap picture 60483"));
}

TEST_F(BossTest, CountdownAndButtonsFollowEveryState) {
    // Both buttons are tapped, and neither a revival nor an attack may reach the server.
    const auto areOff = [&] {
        play("wait 0.5\ntap picture 60449\ntap picture 60451\nsettle");
        return !hasSent(3503) && !hasSent(3502);
    };
    arrive();
    EXPECT_TRUE(areOff());
    // Only the server knows of this wait at first; within 20 seconds the next regular state brings
    // it to the screen. The text looked for stops before the last digit, since the countdown is
    // running.
    attacker().revival = sample::now() + 10 * sample::Minute;
    play(R"(wait 20
            expect "00:09:5"
            tap picture 60449
            tap "确定"
            expect "复活成功"
            settle
            sent ActionId=3503 DoType=1
            tap 240 160
            expect "00:00:00")");
    EXPECT_TRUE(areOff());

    attacker().revival = sample::now() + 3;
    play("tap picture 60483\nsettle");
    // The server's clock is moved by the same three seconds that the screen counts down. When the
    // count ends the game asks for the state by itself, and just once, as the last check shows.
    sample::moveClock(3);
    while (hasSent(3501)) {
    }
    play("wait 4\nsettle\nsent ActionId=3501");
    EXPECT_TRUE(areOff());
    EXPECT_FALSE(hasSent(3501));
}

TEST_F(BossTest, TheGuildPaysToAttackTheFirstBossThatLives) {
    // The first boss is dead, so the paid attack has to go to BossID 2, and tapping the dead one
    // only brings a message. The wait of an hour is what makes the player pay to attack.
    sample::bossFight(1).bosses[0].life = 0;
    attacker(1).revival = sample::now() + sample::Hour;
    const int premium = me.main.premium;
    arrive(SceneId::GuildBoss);
    play(R"(expect "600000/600000"
            tap picture 25003
            expect "已经被击败了"
            tap 240 160
            tap picture 60483
            settle
            tap picture 60450 1
            tap "确定"
            expect "鼓舞成功"
            settle
            sent ActionId=2832 Type=0 DoType=1
            tap 240 160
            tap picture 60451
            tap "确定"
            settle
            sent ActionId=2830 Type=1 DoType=0 BossID=2
            sent ActionId=2830 Type=1 DoType=1 BossID=2
            sent ActionId=8300)");
    // One encouragement and one attack are paid for, 18 in total. The question before the attack,
    // DoType=0, costs nothing extra.
    EXPECT_EQ(me.main.premium, premium - 10 - 8);
}

TEST_F(BossTest, ARevivalForTheGuildLeavesTheWaitForTheWorldAlone) {
    // The player waits in both fights. The guild's revival must end only the guild's wait, so the
    // world's is still set at the end.
    for (const int kind : {0, 1}) attacker(kind).revival = sample::now() + sample::Hour;
    arrive(SceneId::GuildBoss);
    play(R"(tap picture 60449
            tap "确定"
            expect "复活成功"
            settle
            sent ActionId=2831 DoType=0
            sent ActionId=2831 DoType=1
            sent ActionId=2829
            tap 240 160
            expect "00:00:00")");
    EXPECT_NE(attacker(0).revival, 0);
}

TEST_F(BossTest, ShowsNoBarWithoutALivingBossOfTheTable) {
    // Life 5 with a maximum of 0: the numbers are still written as they came, though no share can
    // be worked out for a bar.
    server.mishap(3501, {.body = replyOf(3501, CWBossData{.bosses = {{1, 0, 5}}})});
    arrive();
    play("expect \"5/0\"\nexpect \"0(0.0%)\"");
    // Boss 9 is not in the table and boss 1 has no life left, so neither may show its life, and
    // the 5/0 from before has to go too.
    server.mishap(3501, {.body = replyOf(3501, CWBossData{.bosses = {{9, 7, 7}, {1, 7, 0}}})});
    play(R"(tap picture 60483
            settle
            expect "朱砂魇"
            refuse "5/0"
            refuse "/7")");
}
