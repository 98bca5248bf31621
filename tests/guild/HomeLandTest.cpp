/*
 * Plays the home land scene through scripted taps and checks what is on the screen, which requests
 * went out and what the sample server now holds. The first test stands apart: it feeds
 * hand-written packets to the record readers. The others share a fixture with a stopped clock,
 * fresh areas and one entered player, and apart from the function window's test they go through
 * arrive(). Lost, late or odd answers are staged per action with server.mishap and lifted with an
 * empty one, so the moment of each call decides which request is hit.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/windows/ModelUI.h"
#include "core/data/CPublicData.h"
#include "guild/home/FamilyScene.h"
#include "guild/home/ManorSysData.h"
#include "host/Screen.h"
#include "sample/server/homes.h"
#include "sample/world/clock.h"
#include "sample/world/heroes.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int Neighbour = 909;
// Picture numbers for countOf(), by which the tests tell how many plots are in which state without
// looking into the scene's nodes.
constexpr int MissingField = 100, Seed = 117, Marker = 60006, Buy = 60358, FieldUpgrade = 60437;

/** On the screen the first plot is tapped at 104 165, and the fifth, which grows, at 243 164. */
class HomeLandTest : public GameTest {
protected:
    HomeLandTest() {
        // From here on the sample world's time passes only when a test calls moveClock, so how
        // fast a test runs can't ripen a plot there.
        sample::stopClock();
        sample::tables::load();
        // Only the two areas added next can be entered. The battle is a bare ModelLayer and does
        // not become the current area, which the plunderer's way back at the end relies on.
        clearAreas();
        addAreas({{.id = SceneId::Battle, .create = make<ModelLayer>, .becomesCurrent = false},
                  {.id = SceneId::HomeLand, .create = make<FamilyScene>}});
    }
    // Also serves as the way back from a battle, not just as the first entry.
    void arrive() {
        MainSceneController::instance()->replaceMainScene(SceneId::HomeLand, true);
        play("settle");
    }
    // Leaves the seed page open for the first plot, with the server's answer already shown. The
    // plot must be free when this is called.
    void openSeed(const std::string& kind) {
        play("tap 104 165\ntap \"" + kind + "\"\ntap \"确定\"\nsettle");
    }
    /** Agrees to the question that is on its way, and waits until the notice has gone. */
    void agree() { play("settle\ntap \"确定\"\nsettle\nwait 4"); }
    // The server's own record, so tests can set up conditions the player couldn't reach quickly,
    // and can check results apart from what the scene shows.
    sample::Home& home() { return homeOf(me); }
    // A request that was matched is not found a second time; the loop that drains 2917 further
    // down would never end otherwise.
    bool hasSent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }
    static size_t countOf(int picture) { return inReadingOrder(showsPicture(picture)).size(); }

    // Initialised before the constructor's body runs, so the player has already entered when the
    // clock stops and the tables load.
    sample::Player& me = enter("one");
};

} // namespace

// Every field gets its own number, so two swapped fields or a wrong width show up in the
// comparison.
TEST(HomeLandRecords, AreReadFieldByField) {
    // The packet starts with the action in four bytes, low byte first: 65 0B is 0x0B65, or 2917.
    // Texts are a two-byte length in bytes and then UTF-16, so 02 00 4E 00 is "N". A plot's row
    // ends with a two-byte count of further bytes; here that is one, EE, and pictureBase comes out
    // as 13 only if the reader passes over it.
    ByteArray packet =
        packetOf("65 0B 00 00  02 00 4E 00  01 00 00 00  02 00 00 00  03 00 00 00  04 00 00 00 "
                 "05 00 00 00  06 00 00 00  01 00  07 00  08 00  09 00 00 00  0A 00  0B 00  0C "
                 "01 00 EE  0D 00 00 00  0E 0F 10");
    const auto manor = readReply<ManorSysData>(packet);
    const ManorSysDetail& plot = manor.plots.at(0);
    EXPECT_EQ((std::vector<int>{manor.level, manor.upgradeSeconds, manor.spiritLimit, manor.spirit,
                                manor.materialCost, manor.heroCost, plot.place, plot.state, plot.seconds,
                                plot.kind, plot.seedLevel, plot.harvestsItself, manor.pictureBase,
                                manor.canUpgradeFields[0], manor.canUpgradeFields[1], manor.canRaiseLimit}),
              (std::vector{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16}));

    // Five yields of four bytes follow the count. Only the first and the last are filled, and with
    // level 7 right behind them they prove that all five places are read.
    packet = packetOf("66 0B 00 00  01 00  02  02 00 4D 00  03 00  04 00  05 00 00 00  00 00 00 00 "
                      "00 00 00 00  00 00 00 00  06 00 00 00  07 00  08 09");
    const auto seed = readReply<CGainFlashData>(packet);
    EXPECT_EQ(
        (std::vector<int>{seed.status, seed.asks, seed.seedType, seed.count, seed.yields[0], seed.yields[4],
                          seed.level, seed.allowsAutoHarvest, seed.allowsRolledHarvest}),
        (std::vector{1, 2, 3, 4, 5, 6, 7, 8, 9}));

    packet = packetOf("6D 0B 00 00  01 00  02  02 00 4D 00");
    const auto upgrade = readReply<FieldUpgradeResult>(packet);
    EXPECT_EQ(std::tuple(upgrade.phase, upgrade.status, upgrade.message), std::tuple(1, 2, "M"));
}

TEST_F(HomeLandTest, APlotLiesAtItsPlaceAndIsAskedForByItsRow) {
    // Place 9 lies beyond the nine plots, 0 to 8, and must draw nothing. That leaves one seed and
    // eight missing fields. The row for place 0 comes second, so a tap on the first plot has to
    // ask for Place=1, its index in the answer.
    const ManorSysData odd = {.plots = {{.place = 9, .state = 2}, {.place = 0, .state = 1, .kind = 7}}};
    server.mishap(2917, {.body = replyOf(2917, odd)});
    arrive();
    EXPECT_EQ((std::vector{countOf(Seed), countOf(Marker), countOf(MissingField)}),
              (std::vector<size_t>{1, 0, 8}));
    play(R"(tap 104 165
            settle
            sent ActionId=2912 Type=1 SubmitType=0 Place=1
            expect "这块田还没有种植")");
}

TEST_F(HomeLandTest, APlantedPlotIsHarvestedWhenItsCountdownEnds) {
    arrive();
    const int stock = home().materials[home().sect], spirit = home().spirit;
    openSeed("门派材料");
    EXPECT_FALSE(hasSent(2402));
    // The countdown is given without its last digit, so anything from 00:01:50 to 00:01:59 passes.
    play(R"(tap "种植" 2
            settle
            refuse "换一颗"
            wait 4
            expect "00:01:5")");
    EXPECT_EQ(home().spirit, spirit - sample::Home::MaterialCost);
    // Planting takes the marker off the plot and the harvest puts it back, hence 3 here and 4
    // below.
    EXPECT_EQ(countOf(Marker), 3);
    // The countdown on the screen runs apart from the stopped sample clock, so both are brought
    // two minutes on: the server by moveClock, the scene by the wait.
    sample::moveClock(2 * sample::Minute);
    play("wait 120\nsettle");
    EXPECT_EQ(countOf(Marker), 4);
    EXPECT_EQ(home().materials[home().sect], stock + 20);
}

TEST_F(HomeLandTest, TheChosenHeroGetsTheHarvestsThatTheBoxShows) {
    home().level = 3;
    // The second hero, because the page offers the first unasked and the test would then pass
    // without any choice. As a reference it shows the hero's new level later on.
    const sample::Hero& hero = *std::next(heroesOf(me).begin());
    const auto before = std::pair(hero.level, hero.experience);
    arrive();
    openSeed("英雄经验");
    play("tap \"" + heroesOf(me).front().name + "\"\ntap \"" + hero.name + R"("
         tap 60 40
         tap "种植" 2
         tap "1"
         tap "5"
         expect "花费420金币，共需250分钟"
         tap "普通收获"
         tap "神话收获"
         tap "确定"
         settle
         sent ActionId=2919 SeedType=0 AutoNum=5 SeedLv=1 SubmitType=0
         tap "取消"
         tap "种植" 2
         tap "确定")");
    agree();
    // The cancelled order of 5 harvests at level 1 is forgotten: the box opened anew starts with 1
    // and 0. Agreeing changes SubmitType from 0, which only asks, to 1.
    play("sent ActionId=2919 AutoNum=1 SeedLv=0 SubmitType=1 PetID=" + std::to_string(hero.id));
    play("expect \"自动收获中\"");
    sample::moveClock(sample::Hour);
    EXPECT_TRUE(home().plots[0].isFree());
    // Pairs compare by level first, so a rise in level counts as a gain even if the experience
    // starts again from a lower number.
    EXPECT_GT(std::pair(hero.level, hero.experience), before);
}

TEST_F(HomeLandTest, ARollDoesWhatWasAskedLastAndARefusalChangesNothing) {
    me.main.gold = 0;
    arrive();
    openSeed("门派材料");
    // Two questions in a row: the first is cancelled, the second agreed to. The request must then
    // carry type 0 of the second, not what the first one would have sent.
    play("tap \"换神话\"\nsettle\ntap \"取消\"\ntap \"换一颗\"\nsettle\ntap \"确定\"\nsettle");
    play(R"(sent ActionId=2918 UpqeadeType=0 Place=0 SubmitType=1
            expect "金币不足"
            wait 4
            refuse "100"
            tap "换神话")");
    agree();
    play("expect \"100\"");

    // Planting is refused for want of spirit, and the page has to stay open with its buttons.
    home().spirit = 0;
    play(R"(tap "种植" 2
            settle
            expect "灵气不足"
            expect "换一颗")");
}

TEST_F(HomeLandTest, InAFunctionWindowThePagePlantsTheFirstFreePlot) {
    constexpr int HomeWindow = 24;
    // There is no arrive() here: the page opens without the scene and so without a tapped plot. It
    // sends Place=-1 and leaves the choice to the server, which takes plot 0.
    make<ModelUI>(2, HomeWindow);
    play(R"(settle
            sent ActionId=2918 SeedType=1 Place=-1
            tap "种植" 1
            tap "英雄种植"
            settle
            sent ActionId=2918 SeedType=0 Place=-1
            expect "收获经验"
            tap 240 40
            settle)");
    EXPECT_EQ(home().plots[0].heroId, heroesOf(me).front().id);
}

TEST_F(HomeLandTest, PlotAndManorAreSpedUpEachByItself) {
    arrive();
    play("tap 243 164");
    agree();
    // Speeding up the plot frees it but must leave the manor's level alone; the manor's own
    // speeding up then raises the level to 3 and adds one more marker.
    EXPECT_EQ(countOf(Marker), 5);
    EXPECT_EQ(home().level, 2);

    play("tap picture 17530\nsettle\nexpect \"1天0\"\ntap picture 60234");
    agree();
    play("refuse \"家园等级\"");
    EXPECT_EQ(home().level, 3);
    EXPECT_EQ(countOf(Marker), 6);
}

TEST_F(HomeLandTest, TheManorWindowGoesWhenTheAnswerToItsSpeedingUpIsLost) {
    arrive();
    play("tap picture 17530\nsettle\ntap picture 60234\nsettle");
    // Staged only after the question has come, so that just the answer to the consent is lost.
    server.mishap(2912, {.drop = true});
    play("tap \"确定\"\ntap \"忽 略\"\nsettle\nrefuse \"家园等级\"");
}

TEST_F(HomeLandTest, NoManorWindowOpensLaterWhenItsAnswerWasLost) {
    arrive();
    server.mishap(2917, {.drop = true});
    play("tap picture 17530\nsettle");
    server.mishap(2917, {});
    play("wait 4");
    // The reload uses the same action 2917 as the lost request. Its answer must not be taken for
    // the one the window was waiting for.
    FamilyScene::onScreen()->reload();
    play("settle\nrefuse \"家园等级\"");
}

TEST_F(HomeLandTest, ALateAnswerForTheOwnHomeShowsItInNoOther) {
    arrive();
    server.mishap(2917, {.delay = 1.5});
    FamilyScene::onScreen()->reload();
    // Lets the reload reach the server while the delay still holds. The own home's answer then
    // arrives after the neighbour's, which is asked for without delay.
    play("wait 0.3");
    server.mishap(2917, {});
    FamilyScene::onScreen()->Action2917(Neighbour, FamilyScene::Plunder);
    play("settle\nexpect \"拾光客的家园\"\ntap 104 165\nsettle\nsent ActionId=2909 OwnerUserID=909");
}

TEST_F(HomeLandTest, ALostWayToAnotherHomeLeavesThePlayerAtHome) {
    arrive();
    server.mishap(2917, {.drop = true});
    FamilyScene::onScreen()->Action2917(Neighbour, FamilyScene::Plunder);
    play("settle\ntap \"忽 略\"");
    server.mishap(2917, {});
    FamilyScene::onScreen()->reload();
    play("settle\nsent ActionId=2917 HomeID=" + std::to_string(me.main.userId));

    // Two journeys to the same home overlap, the first dropped and the second answered. Earlier
    // 2917 requests are drained first, so that the next match is surely the first journey's; only
    // then is the drop lifted. Dismissing the notice about the lost one must not send the player
    // home.
    const auto goThere = [] { FamilyScene::onScreen()->Action2917(Neighbour, FamilyScene::Plunder); };
    while (hasSent(2917)) continue;
    server.mishap(2917, {.drop = true});
    goThere();
    while (!hasSent(2917)) continue;
    server.mishap(2917, {});
    goThere();
    play("settle\ntap \"忽 略\"\nexpect \"拾光客的家园\"");
    FamilyScene::onScreen()->reload();
    play("settle\nexpect \"拾光客的家园\"");
}

TEST_F(HomeLandTest, TheOfferOfSpiritLeadsOnToMoreRoom) {
    arrive();
    play(R"(tap picture 17530
            settle
            expect "70/100"
            tap "补充灵气"
            settle
            refuse "家园等级"
            tap "提升上限"
            expect "把灵气上限提升"
            refuse "提升上限")");
    // Agrees to the higher limit; the second consent belongs to the Buy picture. Together they
    // turn 70/100 into 120/120.
    agree();
    play("tap picture 60358");
    agree();
    play("tap picture 17530\nsettle\nexpect \"120/120\"");
}

TEST_F(HomeLandTest, APlundererSeesNoControlsAndStandsThereAgainAfterTheBattle) {
    arrive();
    EXPECT_EQ(countOf(Buy) + countOf(FieldUpgrade), 3);
    FamilyScene::onScreen()->Action2917(Neighbour, FamilyScene::Plunder);
    play("settle");
    EXPECT_EQ(countOf(Buy) + countOf(FieldUpgrade), 0);
    play("tap picture 17530\nsettle\nrefuse \"家园等级\"\ntap 104 165");
    agree();
    EXPECT_TRUE(CPublicData::instance()->getIsInBattle());
    // The same call that led to the player's own home at first now has to lead back to the
    // neighbour's, where plot 0 counts as plundered.
    arrive();
    play(R"(expect "拾光客的家园"
            tap 104 165
            settle
            sent ActionId=2909 OwnerUserID=909 Place=0 SubmitType=0
            expect "你已经掠夺过这块田了")");
}
