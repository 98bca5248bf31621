/*
 * Plays whole battles in the running game and checks what the player sees, hears and can touch.
 * Battles arrive in two ways: startSeries lets the sample server fight three and fetches them by
 * id, while the base fixture's watch puts a handmade record straight into HistoryData. Text
 * scripts tap and look, and frames steps time where seconds matter. Settings and records live in
 * singletons that the test and the scene share.
 */
#include "GameUIs/areas/startBattle.h"
#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "core/tables/InterfaceTables.h"
#include "sample/world/monsters.h"
#include "tests/battle/BattleTest.h"
#include "tests/engine/SoundTest.h"

namespace {

class BattleSceneTest : public BattleTest {
protected:
    /** From the city into a series against the first three monsters. */
    void startSeries() {
        MainSceneController::instance()->replaceMainScene(player->main.mainSceneId, false);
        play("settle");
        // The fights pay 100, 101 and 102 gold, so the reward on a result tells whose it is: +102
        // belongs to the third.
        for (int i = 0; i < 3; ++i)
            ids.push_back(sample::fight(lineupOf(*player), {monster(sample::monsterKinds()[i], 5, 2)},
                                        {.gold = 100 + i})
                              .battleId);
        startBattle(ids);
        play("expect 苍狼\nsettle\nsent ActionId=8300");
    }
    /** A battle of about a minute. */
    static CFightData longBattle() {
        CFightData battle = sides(1, 1);
        // 150 steps in about a minute make roughly 0.4 seconds a step, so a result within the
        // first ten seconds cannot be the battle's own end.
        battle.steps.resize(150);
        return battle;
    }
    /** How many seconds of game time pass in one. */
    static float speed() {
        float passed = 0;
        // The callback writes to a local variable, so it must not run after this function has
        // returned.
        Director::instance().runningScene()->schedule(
            "clock", 0, [&](float seconds) { passed += seconds; }, 60);
        frames(61);
        // Rounding to tenths lets the tests compare exactly: 1.5002 becomes 15 and then 1.5.
        return std::round(passed * 10) / 10;
    }

    std::vector<std::string> ids;
};

} // namespace

TEST_F(BattleSceneTest, ASeriesIsFetchedOneByOneAndReplayedWithoutAWord) {
    startSeries();
    EXPECT_FALSE(server.sent({{"BaID", ids[1]}}));
    play("expect 山彘\nsent BaID=" + ids[1] +
         "\nsettle\ntap 跳过\nexpect 山贼\nsettle\ntap 跳过\nexpect +102");
    play("sent BaID=" + ids[2]);
    // The replay runs through all three battles from the records already fetched, so no further
    // 8300 may go out.
    play("tap 回放\nexpect 苍狼\ntap 跳过\nexpect 山彘\ntap 跳过\nexpect 山贼\ntap 跳过\nexpect +102");
    EXPECT_FALSE(server.sent({{"ActionId", "8300"}}));

    play("tap 确定\nexpect 百炼坊\nrefuse 回放");
    EXPECT_TRUE(HistoryData::instance()->fightList.empty());
    EXPECT_EQ(HistoryData::instance()->battleTotal, 0);
    EXPECT_EQ(CPublicData::instance()->getReplaceId(), player->main.mainSceneId);
}

TEST_F(BattleSceneTest, AfterARefusedRecordSkipEndsTheSeries) {
    CEmailCfgData::instance()->secondSetting = 999;
    player->main.flags = 0;
    startSeries();
    // Only the client's list changes, so the server is asked for a battle it does not have. The
    // result then shows the first fight's +100, and the replay ends there too.
    HistoryData::instance()->battleIdList[1] = "forgotten";
    play("expect 找不到\ntap 确定\nrefuse 回放\ntap 跳过\nexpect +100\nsent BaID=forgotten");
    play("tap 回放\nexpect 苍狼\ntap 跳过\nexpect +100");
    EXPECT_FALSE(server.sent({{"ActionId", "8300"}}));
}

TEST_F(BattleSceneTest, SkipIsLockedForTenSecondsUnlessSomethingOpensIt) {
    // Level 20, flag 1 and isJump each open the button alone; level 19 with flag 2 does not.
    const struct {
        int level;
        uint32_t flags;
        bool isJump, isLocked;
    } cases[] = {{19, 2, false, true}, {20, 0, false, false}, {1, 1, false, false}, {1, 0, true, false}};
    for (const auto& [level, flags, isJump, isLocked] : cases) {
        CMainSceneInfo::instance()->level = level;
        CMainSceneInfo::instance()->flags = flags;
        CPublicData::instance()->setIsJump(isJump);
        watch(longBattle());
        // At 60 frames a second, 590 frames are 9.8 seconds and the 30 below make it 10.3, so the
        // two touches fall on either side of the lock's end.
        frames(590);
        touch(Skip);
        EXPECT_EQ(all<FightResult>().empty(), isLocked) << level;
        frames(30);
        touch(Skip);
        EXPECT_EQ(all<FightResult>().size(), 1u);
    }
}

TEST_F(BattleSceneTest, SpeedLastsIntoTheNextBattleButNotOutsideOne) {
    // The setting counts ten-thousandths: 15000 plays 1.5 times as fast.
    CEmailCfgData::instance()->battleSpeed = 15000;
    watch(longBattle());
    play("tap 加速\nexpect 常速");
    EXPECT_EQ(speed(), 1.5f);
    MainSceneController::instance()->replaceMainScene(player->main.mainSceneId, true);
    EXPECT_EQ(speed(), 1);
    // Nothing is tapped this time; the speed chosen in the previous battle applies by itself.
    watch(longBattle());
    EXPECT_EQ(speed(), 1.5f);

    // Below 10000 there is nothing faster to offer, and even the remembered choice falls back to
    // 1.
    CEmailCfgData::instance()->battleSpeed = 9999;
    watch(longBattle());
    play("tap 加速\nrefuse 常速");
    EXPECT_EQ(speed(), 1);

    CEmailCfgData::instance()->battleSpeed = 15000;
    watch(longBattle());
    MainSceneController::purgeInstance();
    EXPECT_EQ(speed(), 1);
}

TEST_F(BattleSceneTest, DetailsFollowTheFightUntilTheNextTouch) {
    CFightData battle = longBattle();
    // Role 11 loses 250 of its 1000 HP in the seventh step, so details opened before it change
    // while they are open. State 99 has no name and is left out of the list.
    battle.steps[6].members = {{11, -250, 750, {{1}, {99}, {4}}}};
    watch(battle);
    play(R"(wait 1.5
            tap 300 260
            expect 1000/1000
            expect 750/1000
            expect 状态:灼烧、中毒
            tap 300 260
            refuse HP:
            tap 180 260
            expect HP:
            tap 440 100
            refuse HP:)");
}

TEST_F(BattleSceneTest, HasItsMusicItsBlowsAndATuneForEitherEnd) {
    // Sounds are told apart by level, and a mix by its sum: music at 8000 with a blow at 3000
    // gives 11000.
    constexpr int City = 1000, Victory = 4000, Defeat = 5000, Battle = 8000, Blow = 3000;
    MainSceneController::instance()->replaceMainScene(player->main.mainSceneId, false);
    play("settle");
    Listener ear;
    // Effects play at half their volume; 2 is the click of a button.
    for (const auto& [id, level] :
         {std::pair{0, City}, {2, 0}, {4, Victory}, {5, Defeat}, {6, Battle}, {7, 2 * Blow}})
        writeSound(ear.folder + std::to_string(70000000 + id) + ".mp3", int16_t(level));
    const AssetFolders sounds{ear.folder, std::filesystem::absolute("assets"), ArtFolder + "/iphone"};
    SoundController::purgeInstance();
    Audio::instance().open();

    using Deed = FightGuoChengDetail;
    CFightData battle = sides(1, 1);
    battle.steps = {{.actions = {{.actorId = 1, .effects = {{11, {}, {{.hpChange = -111, .hpLeft = 889}}}}},
                                 {.actorId = 11,
                                  .skillId = Deed::Shot,
                                  .effects = {{1, {}, {{.hpChange = -222, .hpLeft = 778}}}}}}}};
    watch(battle);
    // The music must be heard alone before each number, so the first blow has to fade before the
    // second lands.
    for (const std::string number : {"-111", "-222"}) {
        EXPECT_TRUE(ear.plays(Battle));
        play("expect " + number);
        EXPECT_TRUE(ear.plays(Battle + Blow)) << number;
    }
    play("expect 回放");
    EXPECT_TRUE(ear.plays(Victory));
    EXPECT_TRUE(ear.plays(0)) << "only once";

    // The replay reads the result again, so the same fight now ends with the other tune.
    CFightData::instance()->result = CFightData::Defeat;
    play("tap 回放");
    EXPECT_TRUE(ear.plays(Battle));
    play("tap 跳过\nexpect 回放");
    EXPECT_TRUE(ear.plays(Defeat));
    play("tap 确定\nsettle");
    EXPECT_TRUE(ear.plays(City));
}

TEST_F(BattleSceneTest, AllOfAResultStaysInItsWindowAndADefeatGivesAdvice) {
    CFightData battle = sides(9, 0);
    battle.rewards.assign(14, {FightPriceDetial::Goods, "", 40001, 3});
    watch(battle);
    play("expect 侠客9\nexpect 战利品\nwait 1");
    const Rect window = all<FightResult>()[0]->box();
    for (Label* text : all<Label>(all<FightResult>()[0])) {
        // The label's own rectangle is carried into window coordinates, where y grows upwards;
        // lines of experience must stay more than 100 above the lower edge.
        const Rect box = text->toWindow().bounds({{}, text->contentSize()});
        EXPECT_LT(box.right(), window.right()) << text->text();
        EXPECT_TRUE(!text->text().starts_with("经验") || box.y > window.y + 100);
    }

    // With this table empty, the advice below has to appear without it.
    CAllUIInfoData::instance()->uiTexts.clear();
    battle.result = CFightData::Defeat;
    watch(battle);
    play("expect 胜败乃兵家常事\nrefuse 经验");
    EXPECT_EQ(CPublicData::instance()->getIsGuideWin(), 1);
}
