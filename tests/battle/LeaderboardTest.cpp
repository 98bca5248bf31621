/*
 * Checks the leaderboards: the reading of their record, the page kept for each board, and the
 * columns each board shows. Replies to action 8010 are planted with mishap before the tap that
 * asks for them.
 */
#include "GameUIs/windows/ModelUI.h"
#include "battle/boards/CPetSortData.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

using LeaderboardTest = GameTest;

TEST(LeaderboardRecord, IsReadInItsOrder) {
    ByteArray packet =
        packetOf("FF 00 00 00  02 00 00 00  FF 00 00 00  01 00 "
                 "FF 00 00 00  02 00 41 00  FF 00 00 00  FF 00 00 00  02 00 42 00 "
                 "03 00 00 00  04 00 00 00  02 00 43 00  02 00 44 00  05 00 00 00  06 00 00 00  00 00");
    CPetSortData board;
    readRecord(packet, board);
    const CPetSortDetail& row = board.rows.at(0);
    EXPECT_EQ(row.name + row.owner + row.value + row.previousValue, "ABCD");
    EXPECT_EQ(std::tie(board.pageCount, row.portrait, row.place, row.rank, row.previousRank),
              std::tuple(2, 3, 4, 5, 6));
}

TEST_F(LeaderboardTest, EachBoardKeepsItsPageAndAnEmptyOneSaysSo) {
    enter("one");
    play(R"(open boards
            settle
            tap picture 60155 2
            sent ActionId=8010 Type=1 pageSize=5 pageIndex=1
            expect "江有汜"
            settle)");
    server.mishap(8010, {.body = replyOf(8010, CPetSortData{})});
    play(R"(tap "英雄排行"
            sent ActionId=8010 Type=2 pageIndex=0
            expect "榜上还没有人"
            settle)");
    // An empty mishap takes the planted reply away again, so board 1 gets rows once more. It has
    // to ask for page index 1, where it was left, although board 2 asked for 0 in between.
    server.mishap(8010, {});
    play(R"(tap "人物排行"
            sent ActionId=8010 Type=1 pageIndex=1
            refuse "榜上还没有人")");
}

TEST_F(LeaderboardTest, HeroAndOwnerAlternateAndFameHasOnlyRanks) {
    enter("three");
    // The same row answers every board, so any difference is the page's doing: name and owner take
    // turns, and the hall of fame leaves the value out.
    const CPetSortDetail row = {.name = "甲", .owner = "乙", .value = "丙"};
    server.mishap(8010, {.body = replyOf(8010, CPetSortData{.pageCount = 1, .rows = {row}})});
    make<ModelUI>(2, 5);
    play(R"(settle
            tap picture 55005
            tap "英雄榜"
            expect "乙"
            refuse "甲"
            expect "丙"
            expect "甲"
            refuse "乙"
            refuse "主人"
            tap "名人堂"
            sent ActionId=8010 Type=4
            expect "昨日排名"
            refuse "丙")");
}
