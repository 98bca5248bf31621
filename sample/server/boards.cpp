/*
 * Builds a leaderboard from scratch for each request. `board` has `enlist` turn the asking player
 * and then the sample people into entries, each holding today's value and an invented one for
 * yesterday. It sorts by yesterday's to number the former ranks, then by today's for the current
 * ones, and cuts out the page at the end.
 */
#include "battle/boards/CPetSortData.h"
#include "core/findBy.h"
#include "sample/world/people.h"
#include "sample/world/stages.h"

/** The leaderboards: the people and whoever asks, by what they have reached. */
namespace sample {

constexpr int LevelOfFame = 45;

namespace {
struct Entry {
    CPetSortDetail row;
    int value = 0, yesterday = 0;
};
} // namespace

static int floorsOf(Player& player) {
    const auto isFloor = [](int id) { return stageOf(id).mode == Stage::Tower; };
    return int(std::ranges::count_if(player.part<Progress>().passed, isFloor));
}

/** The world keeps no history: yesterday, each had a little less. */
static void enlist(Player& player, int type, std::vector<Entry>& entries) {
    const CMainSceneInfo& role = player.main;
    const auto* person = findBy(people, &CFriendDetailData::userId, role.userId);
    // Somebody who is not among the people has no portrait there, so it is derived from the face
    // of the role.
    const CPetSortDetail row = {.name = role.roleName,
                                .portrait = person ? person->portrait : role.lookFace - 10000};
    // 0, 1 or 2, fixed by the user id, so yesterday's value doesn't jump between requests. A hero
    // rated 1000 with a gain of 2 had 1000 - 2000 / 25 = 920.
    const int gain = role.userId % 3;
    if (type == BoardType::Heroes) {
        const Hero& hero = heroesOf(player).front();
        const int rating = valuesOf(player, hero).rating();
        entries.push_back({{.name = hero.name, .owner = role.roleName, .portrait = fighter(hero, 1).head},
                           rating,
                           rating - rating * gain / 25});
    } else if (type == BoardType::Tower) {
        // Who has passed no floor is left off the board.
        if (const int floors = floorsOf(player)) entries.push_back({row, floors, std::max(0, floors - gain)});
    } else if (type == BoardType::Levels || (type == BoardType::Fame && role.level >= LevelOfFame)) {
        entries.push_back({row, role.level, std::max(1, role.level - gain)});
    }
}

static CPetSortData board(const Request& request) {
    std::vector<Entry> entries;
    enlist(playerOf(request), request.number("Type"), entries);
    for (const CFriendDetailData& person : people)
        enlist(*findPlayer(person.userId), request.number("Type"), entries);

    // Both sorts put the highest first. The order matters: former ranks must be written before the
    // second sort, which then leaves equal values in yesterday's order.
    std::ranges::stable_sort(entries, std::greater(), &Entry::yesterday);
    for (int rank = 0; Entry & entry : entries) entry.row.previousRank = ++rank;
    std::ranges::stable_sort(entries, std::greater(), &Entry::value);
    std::vector<CPetSortDetail> rows;
    for (const Entry& entry : entries) {
        CPetSortDetail& row = rows.emplace_back(entry.row);
        // The size after adding the row is its rank, counted from 1 over the whole list, so a
        // later page goes on where the former ended.
        row.place = row.rank = int(rows.size());
        row.value = std::to_string(entry.value);
        row.previousValue = std::to_string(entry.yesterday);
    }
    return {.pageCount = pageCount(rows, request), .rows = pageOf(rows, request)};
}

static const Answer answers[] = {{8010, board}};

} // namespace sample
