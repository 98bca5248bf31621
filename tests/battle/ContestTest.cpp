/*
 * Checks the contest between servers: how its records are read, its small helper functions, and
 * the window with its bets, rankings and battles. Most window tests prepare a table of seasons,
 * rounds and pairings for action 1803 and prepare further answers just before the tap that asks
 * for them. Two tests instead let the sample server play, moving its clock or its gold. Scripts
 * also check the requests, since a bet must name the right season, pairing and player.
 */
#include "GameUIs/windows/Windows.h"
#include "battle/crossServer/contestPopups.h"
#include "core/data/StatusMessage.h"
#include "host/Screen.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/people.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

class ContestTest : public GameTest {
protected:
    // The member me is initialised before this body runs, so the player has entered by the time
    // the tables are loaded.
    ContestTest() { sample::tables::load(); }
    void open(const std::string& tab) {
        openWindow("crossServer");
        play("settle\ntap \"" + tab + "\"\nsettle");
    }
    template <class Record>
    void answer(int action, const Record& record) {
        server.mishap(action, {.body = replyOf(action, record)});
    }
    bool hasSent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }

    // Opens the list of seasons, from which a script then picks one by its number.
    const std::string chooseSeason = "tap 230 228\n";
    sample::Player& me = enter("one");
};

/** Two rounds, the last with two pairings. */
CServerPkData twoRounds() {
    // Both contestants are taken by value, so giving them a portrait changes only these copies.
    const auto pairing = [](const char* id, Contestant first, Contestant second) {
        first.picture = second.picture = sample::people.front().portrait;
        return CServerPkCountInfo{.players = {first, second}, .id = id};
    };
    CServerPkData table;
    table.seasons = {{8}, {7}};
    table.rounds = {{{pairing("p1", {1, "甲"}, {2, "乙"})}, 1},
                    {{pairing("p2", {3, "丙"}, {4, "丁"}), pairing("p3", {5, "戊"}, {6, "己"})}, 2}};
    // Player 5 wins three of the four and player 6 only the second, so the page must show 3:1 and
    // name 己 as the winner of battle b.
    table.rounds[1].pairings[1].battles = {{1, 5, "a"}, {2, 6, "b"}, {3, 5, "c"}, {4, 5, "d"}};
    return table;
}

} // namespace

TEST(ContestRecords, AreReadFieldByField) {
    // The lists are nested: seasons, then rounds, pairings, players and their heroes. Several
    // records end in 01 00 EE, a length of one and a byte that no expectation mentions; the next
    // field is read right after it. The round's own number, 0B, comes only after its pairings.
    ByteArray packet = packetOf("0B 07 00 00  01 00  08 00 00 00  01 00 EE  01 00  01 00 "
                                "01 00 00 00  02 00 41 00  02 00 00 00  03 00 00 00  02 00 42 00 "
                                "01 00  04 00 00 00  05 00 00 00  01 00 EE "
                                "06 00 00 00  02 00 43 00  07 00 00 00  09 00 00 00  02 00 44 00  00 00 "
                                "01 00  0A 00 00 00  06 00 00 00  02 00 45 00  01 00 EE "
                                "02 00 46 00  02 00 47 00  02 00 48 00  01 00 EE  0B 00 00 00  01 00 EE "
                                "01 00 00 00  02 00 49 00  0C 00 00 00  0D 00 00 00  02 00 4A 00");
    const auto table = readReply<CServerPkData>(packet);
    const CServerPkCountInfo& pairing = table.rounds.at(0).pairings.at(0);
    const Contestant& first = pairing.players[0];
    const CServerPkBaDetail& battle = pairing.battles.at(0);
    EXPECT_EQ(std::tie(table.seasons.at(0).season, table.rounds[0].number, table.hasChampion,
                       table.championName, table.championPicture, table.countdown, table.caption),
              std::tuple(8, 11, 1, "I", 12, 13, "J"));
    EXPECT_EQ(std::tie(first.userId, first.name, first.picture, first.rating, first.server,
                       first.heroes.at(0).picture, pairing.players[1].server),
              std::tuple(1, "A", 2, 3, "B", 4, "D"));
    EXPECT_EQ(std::tie(battle.number, battle.winnerId, battle.battleId, pairing.id, pairing.values[0],
                       pairing.values[1]),
              std::tuple(10, 6, "E", "F", "G", "H"));

    packet = packetOf("09 07 00 00  01 00 00 00  02 00 00 00");
    const auto entry = readReply<ContestEntry>(packet);
    EXPECT_EQ(std::tie(entry.rewardId, entry.signedUp), std::tuple(1, 2));

    // FF must come out as 255 and not as -1, so the byte is read without a sign.
    packet = packetOf("0C 07 00 00  01 00  02 00 41 00  02 00 42 00  FF  02 00 43 00  00 00");
    const OwnContestBattle own = readReply<OwnContestBattles>(packet).battles.at(0);
    EXPECT_EQ(std::tie(own.opponent, own.isWon, own.battleId), std::tuple("B", 255, "C"));

    packet = packetOf("0D 07 00 00  02  02 00 41 00  03 00 00 00  04 00 00 00  02 00 42 00");
    const auto terms = readReply<BetTerms>(packet);
    EXPECT_EQ(std::tie(terms.status, terms.message, terms.mostVotes, terms.value, terms.explanation),
              std::tuple(2, "A", 3, 4, "B"));

    packet = packetOf("0E 07 00 00  01 00  01 00 00 00  02 00 00 00  02 00 41 00  03 00 00 00  04 "
                      "05 00 00 00  06 00 00 00  07 00 00 00  00 00");
    const CServerMyPollDetail bet = readReply<CServerMyPollData>(packet).bets.at(0);
    EXPECT_EQ(std::tie(bet.area, bet.round, bet.name, bet.votes, bet.isSettled, bet.gold, bet.goodsId,
                       bet.goodsCount),
              std::tuple(1, 2, "A", 3, 4, 5, 6, 7));

    packet = packetOf("0F 07 00 00  01 00  01 00 00 00  02 00 41 00  02 00 42 00  00 00");
    const CSocialStatusDetail place = readReply<CServerSocialStatusData>(packet).places.at(0);
    EXPECT_EQ(std::tie(place.name, place.value), std::tuple("A", "B"));
}

TEST(ContestVotes, EndWithTheMostThatAreAllowed) {
    // The steps are 1, 2, 5 and 10 as far as they are allowed, and then the limit itself, but not
    // twice: 4 gives 1, 2, 4, while 10 gives no second 10. A limit of 0 leaves no choice at all.
    const std::pair<int, std::vector<int>> cases[] = {
        {0, {}}, {1, {1}}, {2, {1, 2}}, {4, {1, 2, 4}}, {10, {1, 2, 5, 10}}, {11, {1, 2, 5, 10, 11}}};
    for (const auto& [most, choices] : cases) EXPECT_EQ(voteChoices(most), choices) << most;
}

TEST(ContestHeading, IsDividedByBlanksOfAnyWidth) {
    // The blanks are of the wide and the narrow kind, and two in a row must not produce an empty
    // title.
    EXPECT_EQ(columnTitles("名次　侠客 　身价"), (std::vector<std::string>{"名次", "侠客", "身价"}));
}

TEST_F(ContestTest, TheBestAndTheLatestStandOnTop) {
    // A larger y is higher on the screen. A text that is not shown has no value, which fails the
    // test.
    const auto height = [](const char* text) { return reachTopmost(showsText(text)).value().y; };
    answer(1803, twoRounds());
    open("天榜");
    // The better one comes last in the answer and must still stand first, level with the 1 of the
    // ranking.
    answer(1807, CServerSocialStatusData{{{0, "末", "八"}, {0, "首", "九"}}});
    play("tap \"身价排行\"\nsettle");
    EXPECT_GT(height("首"), height("末"));
    EXPECT_EQ(height("首"), height("1"));
    play("tap \"关闭\"\nwait 0.5");
    answer(1806, CServerMyPollData{{{.round = 1}, {.round = 2}}});
    play("tap \"我的下注\"\nsettle");
    EXPECT_GT(height("天榜第2轮"), height("天榜第1轮"));
}

TEST_F(ContestTest, ABetTellsWhatHasComeOfIt) {
    // Gold counts only once the bet is settled, so the first case still waits. Goods with a count
    // of 0 are not mentioned, and an unknown id shows the count without a name.
    const std::pair<CServerMyPollDetail, std::string> cases[] = {
        {{.gold = 5}, "等待结果"},
        {{.isSettled = 1, .goodsId = 40042}, ""},
        {{.isSettled = 1, .gold = 5}, "赢得5金币"},
        {{.isSettled = 1, .goodsId = 1, .goodsCount = 2}, "2个"},
        {{.isSettled = 1, .gold = 5, .goodsId = 40042, .goodsCount = 2}, "赢得5金币、2个培元丹"},
    };
    for (const auto& [bet, result] : cases) EXPECT_EQ(MyPollLayer::describe(bet), "押【】0票　" + result);
}

TEST_F(ContestTest, ThePlayerLeafsThroughPairingsRoundsAndSeasons) {
    CServerPkData table = twoRounds();
    answer(1803, table);
    open("人榜");
    // A script's sent uses up the request that it matches, so the check below finds out whether
    // there was a second one.
    play("sent ActionId=1803 Type=2 Year=0");
    EXPECT_FALSE(hasSent(1803));
    // The page opens on the latest round, hence 丙 from pairing p2; the arrow leads on to p3.
    // Coming back from a battle must return to the same pairing.
    play(R"(expect "丙"
            tap picture 60366
            refuse "丙"
            expect "3:1"
            expect "第2场：己获胜"
            tap "查看" 2
            settle
            sent ActionId=8300 BaID=b
            tap "确定"
            tap "第8届 第2轮"
            tap "第8届 第1轮"
            expect "甲"
            refuse "3:1"
            wait 0.5
            tap "第8届 第1轮"
            tap "第8届 第2轮"
            expect "丙")");

    // The earlier season has a single round. No pairing is shown after the change of season until
    // a round is chosen.
    table.rounds.pop_back();
    answer(1803, table);
    play(chooseSeason + R"(tap "7"
            settle
            sent ActionId=1803 Type=2 Year=7
            refuse "身价："
            tap "选择轮次"
            tap "第7届 第1轮"
            expect "甲")");
}

TEST_F(ContestTest, TheCountdownOutlastsLeafingAndAsksOnlyWhileItIsSeen) {
    CServerPkData table = twoRounds();
    table.countdown = 60;
    table.caption = "即将开赛";
    answer(1803, table);
    open("天榜");
    // 35 and 27 seconds make 62, just past the countdown of 60. Had leafing in between started it
    // afresh, only 27 would have run and nothing would be asked.
    play("sent ActionId=1803\nwait 35\ntap picture 60366\nwait 27\nsettle\nsent ActionId=1803 Type=0 Year=8");
    // The new answer brings another 60 seconds, but they end while a different tab is open, so no
    // request may follow.
    play("tap \"群英会\"\nsettle\nwait 62");
    EXPECT_FALSE(hasSent(1803));

    // Without seasons there is nothing to ask about, so the buttons must answer on the spot and
    // send neither 1806 nor 1807.
    answer(1803, CServerPkData{});
    play(R"(tap "天榜"
            settle
            sent ActionId=1803
            refuse "即将开赛"
            refuse "第8届"
            refuse "戊"
            tap "我的下注"
            expect "群英会还没有开赛"
            tap "身价排行"
            settle)");
    for (const int action : {1803, 1806, 1807}) EXPECT_FALSE(hasSent(action)) << action;
}

TEST_F(ContestTest, ABetNamesThePlayerWhoseButtonWasPressed) {
    answer(1803, twoRounds());
    open("天榜");
    // The first number decides what follows: 0 shows only the message, 1 offers neither votes nor
    // a button to confirm, and 2 lets the player choose.
    answer(1805, BetTerms{0, "封盘了", 5});
    play(R"(tap "下注" 1
            settle
            sent ActionId=1805 KFID=8 KFDID=p2 PUserID=3
            expect "封盘了"
            refuse "请选择票数"
            tap 240 160)");
    answer(1805, BetTerms{1});
    play("wait 0.5\ntap \"下注\" 1\nsettle\nrefuse \"请选择票数\"\nrefuse \"确定\"\ntap 240 160");

    // The price is rounded down to whole ten thousands, so 99999 reads as 9万. The limit of 7 is
    // itself among the choices.
    answer(1805, BetTerms{2, "", 7, 99999});
    answer(1808, StatusMessage{1, "好"});
    // The second button of pairing p3 stands for player 6. DoType=0 asks first and DoType=1 places
    // the bet, after which the table is fetched again for the season on display.
    play(R"(tap picture 60366
            tap "下注" 2
            settle
            expect "每票需要9万金币"
            tap "1"
            tap "7"
            tap "确定"
            settle
            sent ActionId=1808 KFID=8 KFDID=p3 PUserID=6 DoType=0 Num=7
            tap "确定"
            settle
            sent ActionId=1808 KFID=8 KFDID=p3 PUserID=6 DoType=1 Num=7
            sent ActionId=1803 Type=0 Year=8)");
}

TEST_F(ContestTest, ABetCostsGoldAndIsPaidOnceWhenTheFinalIsPlayed) {
    // Enough for exactly one vote at 10000: two are refused, one empties the purse, and another
    // bet on the same pairing is turned down.
    me.main.gold = 10000;
    open("地榜");
    const std::string bet = "tap \"下注\" 1\nsettle\n"; // on the stronger of the two
    play(bet + "tap \"1\"\ntap \"2\"\ntap \"确定\"\nsettle\nexpect \"金币不足\"\ntap 240 160");
    play(bet + "tap \"确定\"\nsettle\ntap \"确定\"\nsettle\ntap 240 160");
    EXPECT_EQ(me.main.gold, 0);
    play(bet + "expect \"已经下过注了\"\ntap 240 160");

    sample::moveClock(sample::Hour);
    // The winnings are paid when the bets are looked at. The second look must not pay again, so
    // the gold ends at 20000 and not at 40000.
    for (int look = 0; look < 2; ++look)
        play("tap \"我的下注\"\nsettle\nexpect \"地榜第3轮\"\nrefuse \"等待结果\"\ntap \"关闭\"\nwait 0.5");
    EXPECT_EQ(me.main.gold, 20000);
}

TEST_F(ContestTest, TheOwnBattlesAreThoseOfTheLatestAnswer) {
    open("天榜");
    play("tap \"我的战绩\"\nsettle\nexpect \"暂无战报\"\ntap 240 160\nwait 0.5");
    // The earlier empty answer must not be kept: each opening of the list has to show what the
    // server says now.
    answer(1804, OwnContestBattles{{{"", "甲", 1, "a"}}});
    play("tap \"我的战绩\"\nsettle\nexpect \"我对【甲】 胜\"\ntap picture 60160\nwait 0.5");
    answer(1804, OwnContestBattles{{{"", "乙", 0, "b"}, {"", "丙", 1, "c"}}});
    play("tap \"我的战绩\"\nsettle\ntap \"我对【乙】 败\"\nsettle\nsent ActionId=8300 BaID=b");
}
