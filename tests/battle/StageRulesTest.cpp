/*
 * Checks the rules for stages and tower floors as plain functions and the reading of their replies
 * from bytes, with no screen or server. The rules run through tables of cases in which a string of
 * marks stands for a stage list. The replies go through readWhole with hand-written packets, whose
 * values differ so that swapped fields would show.
 */
#include "battle/adventures/stageRules.h"
#include "battle/adventures/CAdventTowerData.h"
#include "battle/adventures/CRaidsSysData.h"
#include "battle/adventures/challenges.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>

namespace {

/** An x for each passed one. Their ids count from 1. */
StageList listOf(std::string_view marks) {
    // The size is taken before the push, so the first stage gets id 1, and an empty string gives
    // an empty list.
    StageList stages;
    for (const char mark : marks) stages.push_back({int(stages.size()) + 1, mark == 'x'});
    return stages;
}

} // namespace

// A target beyond the first stage not yet passed is brought back to it: with one passed, 5 becomes
// 2, and with none passed, 9 becomes 1. A target of 0 stays 0, and 99, which is not in the list,
// comes back unchanged.
TEST(StageRules, FirstPageAndReachableTarget) {
    const struct {
        const char* marks;
        int target, page, towerPage, reachable;
    } cases[] = {
        {"", 0, 0, 0, 0},          {"--", 0, 0, 0, 0},        {"---", 0, 0, 0, 0},
        {"xxxx--", 0, 1, 0, 0},    {"xxxxxx-", 0, 1, 1, 0},   {"xxxxxxxxx", 0, 2, 2, 0},
        {"xxx------", 0, 1, 1, 0}, {"xxxx-----", 2, 0, 1, 2}, {"x--------", 5, 1, 1, 2},
        {"---------", 9, 2, 1, 1}, {"xxx------", 4, 1, 1, 4}, {"x--------", 99, 0, 0, 99},
    };
    for (const auto& [marks, target, page, towerPage, reachable] : cases) {
        // The parentheses make the right side a std::string first; marks + " " would try to add
        // two pointers and not compile.
        SCOPED_TRACE(marks + (" " + std::to_string(target)));
        EXPECT_EQ(startPage(listOf(marks), target), page);
        EXPECT_EQ(towerStartPage(listOf(marks), target), towerPage);
        EXPECT_EQ(reachableTarget(listOf(marks), target), reachable);
    }
}

// Both ends of the range are included. Reached area 0 of 6 gives 0 to 1, so one area beyond the
// reached one is shown. At most three fit: 3 of 6 gives 2 to 4, and at the end 5 gives 3 to 5.
TEST(StageRules, ButtonsOfTheStrip) {
    const struct {
        int chosen, reached, count;
        AreaRange shown;
    } cases[] = {{0, 0, 1, {0, 0}}, {0, 0, 6, {0, 1}}, {0, 3, 6, {0, 2}},
                 {3, 3, 6, {2, 4}}, {5, 5, 6, {3, 5}}, {1, 1, 2, {0, 1}}};
    for (const auto& [chosen, reached, count, shown] : cases)
        EXPECT_EQ(shownAreas(chosen, reached, count), shown) << chosen << reached << count;
}

// Both results fit a price for each minute left plus one more, rounded down: 2 * 90 / 60 + 2 = 5,
// and 3 * 119 / 60 + 3 = 8.95, which gives 8.
TEST(StageRules, PriceOfFinishingASweep) {
    EXPECT_EQ(finishingPrice(2, 90), 5);
    EXPECT_EQ(finishingPrice(3, 119), 8);
}

// A StageBattle with status 0 ends after its message, while one with status 1 goes on to the
// battle's id. TowerBattles carries its list even with status 0.
TEST(StageRules, RepliesOfStagesAndTower) {
    EXPECT_EQ(readWhole<StageBattle>("01  02 00 61 00  02 00 62 00").battleId, "b");
    EXPECT_EQ(readWhole<StageBattle>("00  02 00 61 00").message, "a");

    const auto tower = readWhole<CAdventTowerData>(
        "01 00  07 00 00 00  02 00 61 00  0C 00 00 00  01  02 00 62 00  01 00 EE  05 00 00 00");
    const CAdventTowerDetail& floor = tower.floors.at(0);
    EXPECT_EQ(std::tie(floor.floorId, floor.name, floor.picture, floor.passed, tower.stamina),
              std::tuple(7, "a", 12, 1, 5));
    EXPECT_EQ(
        readWhole<TowerBattles>("00  00 00  01 00  09 00 00 00  02 00 62 00  00 00").battles.at(0).battleId,
        "b");
    // Copied by value, because the reply is a temporary and a reference into its list would dangle
    // after this statement.
    const auto win = readWhole<CAdventTowerHisData>(
                         "01 00  03 00 00 00  02 00 61 00  04 00 00 00  01 00  02 00 62 00  01 00 EE  00 00")
                         .wins.at(0);
    EXPECT_EQ(std::tie(win.name, win.level, win.battles.at(0).battleId), std::tuple("a", 4, "b"));
}

// The same record bytes end two different replies. The first monster carries a block of four EE
// bytes, so the second one's name comes out right only if the block's length is respected.
TEST(StageRules, RepliesOfSweeps) {
    const std::string records = "01 00  08 00 00 00  02 00 74 00  01 00  02 00 6C 00  01 00 EE  00 00";
    const auto sweep = readWhole<CRaidsSysData>(
        "02 00 00 00  01  09 00 00 00  5A 00 00 00  03 00 00 00  04 00 00 00  02 "
        "02 00  01 00 00 00  02 00 61 00  04 00 EE EE EE EE  02 00 00 00  02 00 62 00  00 00 " +
        records);
    EXPECT_EQ(std::tie(sweep.price, sweep.sweeping, sweep.secondsLeft, sweep.roundsLeft, sweep.freePlaces),
              std::tuple(2, 1, 90, 3, 4));
    EXPECT_EQ(sweep.monsters.at(1).name, "b");
    EXPECT_EQ(sweep.records.at(0).lines.at(0).text, "l");
    EXPECT_EQ(readWhole<SweepSwitched>("01").status, 1);
    EXPECT_EQ(readWhole<SweepFinished>("01  00 00 " + records).records.at(0).text, "t");
    EXPECT_EQ(readWhole<SweepFinished>("00  02 00 61 00").message, "a");
}
