/*
 * Drives the arena, lineup and skill windows of the fair against a sample server and checks what
 * they show and which requests they send. FairTest enters a player, finds the fair team and lends
 * helpers that open a window, tap in page coordinates and plant a reply for an action. A reply has
 * to be planted before the step that makes the page ask for it. The plain tests check record
 * reading, bracket lines and picture lists without a window.
 */
#include "GameUIs/windows/ModelUI.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "battle/fair/FairSkillLayer.h"
#include "battle/fair/bracket.h"
#include "battle/fair/fairPopups.h"
#include "core/data/SharedValues.h"
#include "core/text/strFormat.h"
#include "sample/server/fairTeams.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int Arenas = 30, Lineup = 31, Skills = 32;

class FairTest : public GameTest {
protected:
    FairTest() {
        sample::tables::load();
        FATypeID = 2;
    }
    void open(int window, const std::string& tab = "") {
        make<ModelUI>(2, window);
        play(tab.empty() ? "settle" : "settle\ntap \"" + tab + "\"\nsettle");
    }
    // Scales a place on the page by 0.93, shifts it and cuts it to whole numbers for the script.
    // {30, 120} becomes 50.9 and 130.1, so the script taps 50 130.
    void tapOnPage(Point place) {
        const Point point = Point{23, 18.5f} + place * 0.93f;
        play(strFormat("tap %d %d\nsettle", int(point.x), int(point.y)));
    }
    template <class Record>
    void answer(int action, const Record& record) {
        server.mishap(action, {.body = replyOf(action, record)});
    }
    bool hasSent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }
    // Counts from zero in the order of heroesOf and does not check the end, so index must be below
    // the number of heroes.
    sample::Hero& hero(int index) { return *std::next(sample::heroesOf(team).begin(), index); }

    const std::string agree = "settle\ntap \"确定\"\nsettle\ntap 240 160\nsettle\n";
    // Members are set up in the order written, and team is looked up from me, so me has to stay
    // above it.
    sample::Player& me = enter("one");
    sample::Player& team = sample::fairTeamOf(me, 2);
};

CFairArenaData tournamentOf(const std::vector<CFairArenaInfo>& matches) {
    CFairArenaData tournament;
    tournament.matches = matches;
    return tournament;
}

} // namespace

TEST(FairRecords, AreReadFieldByField) {
    ByteArray packet =
        packetOf("17 07 00 00  02 00 41 00  05 00 00 00  06 00 00 00  07 00 00 00  02 00 42 00  01 00 "
                 "02 0F  02 00 43 00  08 00 00 00  09 00 00 00  02 00 44 00 "
                 "0A 00 00 00  0B 00 00 00  02 00 45 00 "
                 "01 00  01  0C 00 00 00  02 00 46 00  01 00 EE  02 00 EE EE  01");
    const auto arena = readReply<CFairArenaData>(packet);
    const CFairArenaInfo& match = arena.matches.at(0);
    EXPECT_EQ(std::tie(arena.caption, arena.countdown, arena.championId, arena.championName, arena.signedUp),
              std::tuple("A", 5, 7, "B", 1));
    EXPECT_EQ(std::tie(match.winnerSide, match.number, match.entrants[0].userId, match.entrants[0].name,
                       match.entrants[1].userId, match.entrants[1].name, match.battles.at(0).winnerSide,
                       match.battles.at(0).battleId),
              std::tuple(2, 15, 8, "D", 10, "E", 1, "F"));

    packet = packetOf("1E 07 00 00  02 00 41 00  01 00 00 00  02 00 00 00  02 00 42 00  02 00 43 00");
    const auto lineup = readReply<FairLineup>(packet);
    EXPECT_EQ(std::tie(lineup.name, lineup.portrait, lineup.rating, lineup.server, lineup.pictures),
              std::tuple("A", 1, 2, "B", "C"));

    packet = packetOf("1F 07 00 00  01 00  02 00 41 00  02 00 42 00  FF  02 00 43 00  01 00 EE  02 00 44 00");
    const auto own = readReply<CMyFairBattleData>(packet);
    const CMyFairBattleDetail& battle = own.battles.at(0);
    // The won flag has to come out as 255, where a signed read of its byte would give -1.
    EXPECT_EQ(std::tie(battle.round, battle.opponent, battle.isWon, battle.battleId, own.footer),
              std::tuple("A", "B", 255, "C", "D"));

    packet = packetOf("4C 1F 00 00  01 00  02 00 00 00  02 00 41 00  03 00 00 00  01 00 EE "
                      "01 00  04 00 00 00  00  01  01 00 EE  05 00 00 00  06 00 00 00  04");
    const auto skills = readReply<FairSkills>(packet);
    EXPECT_EQ(std::tie(skills.heroes.at(0).heroId, skills.heroes.at(0).name, skills.skills.at(0).skillId,
                       skills.skills.at(0).lockState, skills.openSlots, skills.rerollPrice,
                       skills.rerollCurrency),
              std::tuple(2, "A", 4, 1, 5, 6, 4));
}

TEST(FairBracket, TheWayOfAWinnerIsBright) {
    using Ends = std::vector<std::array<float, 4>>;
    // A winner's way is a level piece and then an upright one, as from 70 to 95 at height 228 and
    // on to height 213 for match 1; match 15 has the level piece only. A winner other than 1 or 2,
    // or a match outside 1 to 15, leaves every line dark.
    const struct {
        uint8_t match, winner;
        Ends bright;
    } cases[] = {
        {1, 1, {{70, 228, 95, 228}, {95, 228, 95, 213}}},
        {8, 2, {{355, 27, 330, 27}, {330, 27, 330, 42}}},
        {11, 2, {{330, 156, 295, 156}, {295, 156, 295, 184.5f}}},
        {13, 1, {{130, 184.5f, 175, 184.5f}, {175, 184.5f, 175, 127.5f}}},
        {15, 2, {{250, 127.5f, 212.5f, 127.5f}}},
        {3, 0, {}},
        {3, 3, {}},
        {0, 1, {}},
        {16, 1, {}},
    };
    for (const auto& [match, winner, expected] : cases) {
        Ends bright;
        for (const auto& [from, to, isBright] : bracket::linesOf(tournamentOf({{winner, match}})))
            if (isBright) bright.push_back({from.x, from.y, to.x, to.y});
        EXPECT_EQ(bright, expected) << int(match);
    }
}

TEST(FairBracket, APictureNeedsItsBarUnlessItIsAlone) {
    // A bar ends a picture, and what follows the last bar is dropped, so "1|2" gives only 1.
    // Without any bar the whole text is one picture, and an empty text gives none.
    const std::pair<std::string, std::vector<std::string>> cases[] = {
        {"1|2|", {"1", "2"}}, {"1", {"1"}}, {"1|2", {"1"}}, {"", {}}};
    for (const auto& [list, pictures] : cases) EXPECT_EQ(picturesIn(list), pictures) << list;
}

TEST_F(FairTest, TheCountdownAsksAgainAndNothingOfTheOldTournamentStays) {
    CFairArenaData old = tournamentOf({{.number = 6, .entrants = {{{901, 0, "甲"}, {902, 0, "乙"}}}}});
    old.countdown = 30;
    old.championName = "丙";
    old.championId = 903;
    answer(1815, old);
    open(Arenas);
    tapOnPage(bracket::namePlace(6, 1));
    play("sent ActionId=1822 FATypeID=1 LookUserID=902\ntap 220 120\ntap \"丙\"\nsettle\nsent ActionId=1822 "
         "LookUserID=903\ntap 220 120");
    // The empty reply has to be planted before the 30 seconds are over, because the page then asks
    // again by itself; the wait runs one second past that.
    answer(1815, CFairArenaData{});
    play("wait 31\nsettle\nsent ActionId=1815 FATypeID=1\nrefuse \"乙\"\nrefuse \"丙\"");

    // A name, the champion and a match stood here before. Taps on them may now neither ask for a
    // lineup nor offer a battle, and a countdown of zero may not cause another request.
    for (const Point place : {bracket::namePlace(6, 1), Point{212, 162}, bracket::matchPlace(6)})
        tapOnPage(place);
    play("refuse \"观看\"\nwait 5");
    EXPECT_FALSE(hasSent(1822));
    EXPECT_FALSE(hasSent(1815));
}

TEST_F(FairTest, AHiddenPageLetsItsCountdownEnd) {
    open(Arenas, "兰亭会");
    play("tap \"较艺台\"\nsettle\nsent ActionId=1815 FATypeID=2\nsent ActionId=1815 FATypeID=1\nwait 601");
    EXPECT_FALSE(hasSent(1815));
}

TEST_F(FairTest, ListsOfBattlesLeadToTheBattleOfTheirRow) {
    // Side 2 won two battles and the undecided one counts for nobody, hence 0 : 2. The second
    // button must lead to battle b, the id of its own row.
    answer(1815, tournamentOf({{.number = 10,
                                .entrants = {{{901, 0, "甲"}, {902, 0, "乙"}}},
                                .battles = {{2, 0, "a"}, {0, 0, "b"}, {2, 0, "c"}}}}));
    open(Arenas);
    tapOnPage(bracket::matchPlace(10));
    play(R"(expect "甲 对 乙　0 : 2"
            expect "第3场：乙获胜"
            tap "查看" 2
            settle
            sent ActionId=8300 BaID=b
            refuse "第3场"
            tap "确定")");

    // The last battle of the record stands on top of the list, so the first picture leads to
    // battle 9, and opponent 1 is out of sight.
    CMyFairBattleData own;
    for (int i = 1; i <= 9; ++i)
        own.battles.push_back({"轮", "对手" + std::to_string(i), 1, std::to_string(i)});
    answer(1823, own);
    play(R"(tap "我的战绩"
            settle
            expect "对手9"
            refuse "对手1"
            tap picture 60849 1
            settle
            sent ActionId=8300 BaID=9
            refuse "对手9")");
}

TEST_F(FairTest, SigningUpLeadsToTheLineupAndIntoTheTournament) {
    open(Arenas);
    play("tap \"参战\"\nsettle\nexpect \"请等待下一届\"\ntap 240 160\ntap \"兰亭会\"\nsettle");
    play("tap \"参战\"\nsettle\ntap \"取消\"\nwait 0.5\nrefuse \"江有汜\"\ntap \"参战\"\n" + agree);
    play(R"(sent ActionId=1816 FATypeID=2 DoType=1
            sent ActionId=1301 BRType=1 FATypeID=2
            tap picture 60160
            settle
            expect "江有汜"
            tap "提交阵容"
            settle
            sent ActionId=1817 FATypeID=2
            tap 240 160)");
    // The sample clock moves first, so that the answer fetched when the page's countdown ends
    // already holds the next round.
    sample::moveClock(10 * sample::Minute);
    play("wait 601\nsettle\nexpect \"后八强开战\"\ntap \"我的战绩\"\nsettle\nexpect \"首轮第2场\"");
}

TEST_F(FairTest, ALockedHeroStaysWhenTheOthersAreDrawnAgain) {
    // Copied as plain numbers, because drawing again changes the heroes and the gold these are
    // read from.
    const int kept = hero(1).id, gone = hero(0).id, gold = me.main.gold;
    open(Lineup, "英雄");
    tapOnPage({30, 120}); // the second from below
    play(strFormat("sent ActionID=8001 ID=%d PetType=1 FATypeID=2", kept));
    tapOnPage({100, 112});
    play(strFormat("sent ActionId=1818 PetID=%d\nsent ActionID=8001 ID=%d\nexpect \"解锁\"", kept, kept));
    play("tap \"重选英雄\"\n" + agree + "sent ActionId=1819 FATypeID=2 DoType=1\nsent ActionID=8001 ID=0");
    EXPECT_EQ(hero(1).id, kept);
    EXPECT_NE(hero(0).id, gone);
    EXPECT_EQ(me.main.gold, gold - sample::FairHeroPrice);

    answer(8001, CPetData{});
    tapOnPage({30, 120});
    play("refuse \"锁定\"\nrefuse \"2000金币\"\ntap \"详细信息\"\nrefuse \"暴击率\"");
}

TEST_F(FairTest, ALockedSkillOfTheChosenHeroStays) {
    // Set before the window opens, so that the page is answered with these two. The second lock
    // button then belongs to 1202, which has to outlast the new draw while 1101 goes.
    hero(1).skills = {1101, 1202};
    open(Skills);
    const std::string choose = "tap \"" + hero(1).name + "\"\nsettle\n";
    play("tap \"" + hero(0).name + "\"\n" + choose + "tap \"锁定\" 2\nsettle");
    play(strFormat("sent ActionId=1820 PetID=%d SkillID=1202 SLock=2", hero(1).id));
    play("tap \"重选技能\"\n" + agree + "refuse \"朱砂掌\"\nexpect \"回风舞\"");
    // SLock is 2 to lock and 1 to unlock. Choosing the hero who is already chosen must not ask for
    // the skills again, so the two taps at the end leave no 8012 behind.
    play("tap \"解锁\"\nsettle\nsent ActionId=1820 SkillID=1202 SLock=1\nsent ActionID=8012\n" + choose +
         choose);
    EXPECT_FALSE(hasSent(8012));
}

TEST_F(FairTest, TheSkillPageTellsItsPriceAndTurnsSkillsOff) {
    // The page stands in the scene without its window, so the test sets the type and starts the
    // requests itself.
    auto* page = put(Director::instance().runningScene(), FairSkillLayer::create(), {20, 20});
    page->setFATypeID(2);
    page->startGameAction();
    play("settle");
    page->Action8013(hero(0).id, false, hero(0).skills[0]);
    play("settle\nexpect \"操作成功\"\nexpect \"锁定\"");
    EXPECT_TRUE(hero(0).skillsOff.contains(hero(0).skills[0]));
    CCButton* button = CCButton::buttonWithFiles({}, 0);
    page->btnCallBack(button);
    EXPECT_EQ(button->titleForState(CCButton::Normal), "返回");
    play("refuse \"锁定\"");

    // 10000 is written out, 25000 is cut down to 2W, and currency 3 adds no name to the number.
    const std::tuple<int, uint8_t, std::string> prices[] = {
        {10000, 1, "10000金币"}, {25000, 0, "2W晶币"}, {777, 3, "777"}};
    for (const auto& [price, currency, text] : prices) {
        answer(8012, FairSkills{.skills = {{9999}}, .rerollPrice = price, .rerollCurrency = currency});
        page->Action8012(0);
        play("settle\nexpect \"" + text + "\"");
    }
}
