/*
 * Shows a player's formations and changes them: one can be upgraded or enabled, and heroes can be
 * placed, swapped or taken out. Requests name a formation by its row id, which `indexOf` turns
 * into its index in `rowIds`. Each hero keeps its places under that index, so the order of
 * `rowIds` must stay as it is.
 */
#include "core/data/StatusMessage.h"
#include "heroes/lineup/records.h"
#include "sample/server/fairTeams.h"
#include "sample/world/fight.h"
#include "sample/world/formations.h"

/** The formations, and who stands where in them. */
namespace sample {

namespace {

/** Of the formation that a request names. */
int indexOf(const Formations& formations, const Request& request) {
    const auto found = std::ranges::find(formations.rowIds, request.number("BaID"));
    // The refusal ends the request here, so callers can use the index unchecked.
    if (found == formations.rowIds.end()) throw Refusal{"你还没有学会这个阵法"};
    return int(found - formations.rowIds.begin());
}

CMatrixUIData formationList(const Request& request) {
    const Formations& formations = formationsOf(teamOf(request));
    CMatrixUIData reply;
    for (int index = 0; index < std::ssize(formations.rowIds); ++index)
        reply.formations.push_back({formations.rowIds[index], index == formations.enabled});
    return reply;
}

CMatrixSysData lineup(const Request& request) {
    Player& player = teamOf(request);
    CMatrixSysData reply;
    for (const Hero& hero : heroesOf(player))
        reply.heroes.push_back({.petId = hero.id, .name = hero.name, .picture = hero.row().heroValue2});
    for (const auto& [formationId, isInUse] : formationList(request).formations) {
        // The size before the push is the index of this formation, because `formationList` keeps
        // the order of `rowIds`.
        const int index = int(reply.formations.size());
        reply.formations.push_back({formationId, isInUse});
        for (const Hero* hero : heroesIn(player, index))
            reply.formations.back().placements.push_back({.petId = hero->id,
                                                          .place = uint8_t(hero->places.at(index)),
                                                          .picture = hero->row().heroValue2,
                                                          .name = hero->name});
    }
    // Counts only the fighters that `lineupOf` yields, not all the heroes listed above.
    for (const Fighter& each : lineupOf(player)) reply.rating += each.values.rating();
    return reply;
}

StatusMessage upgrade(Player& player, Formations& formations, int index) {
    // A row describes its own upgrade: `matrixValue2` is the next row's id (0 at the top),
    // `matrixValue4` the level needed, `matrixValue3` the gold, and 8 and 9 the goods and their
    // count, if any.
    const CMatrixInfoDetail& row = formations.row(index);
    if (!row.matrixValue2) return {0, "这个阵法已经练到顶了"};
    if (player.main.level < row.matrixValue4)
        return {0, "达到" + std::to_string(row.matrixValue4) + "级才能升级"};
    Bundle price = {.gold = row.matrixValue3};
    if (row.matrixValue8) price.goods = {{row.matrixValue8, row.matrixValue9}};
    if (auto lack = pay(player, price)) return {0, lack.message};
    // The new row takes the old one's index, so the heroes keep their places.
    formations.rowIds[index] = row.matrixValue2;
    return {1, row.matrixName + "升级了"};
}

StatusMessage change(const Request& request) {
    Player& player = teamOf(request);
    Formations& formations = formationsOf(player);
    const int index = indexOf(formations, request);
    if (request.number("Type") == UpgradeFormation) return upgrade(player, formations, index);
    formations.enabled = index;
    return {1, "已启用" + formations.row(index).matrixName};
}

/** Whoever stands on the place changes places with the hero. */
StatusMessage place(const Request& request) {
    Player& player = teamOf(request);
    const Formations& formations = formationsOf(player);
    const int index = indexOf(formations, request), point = request.number("Point");
    Hero& hero = heroOf(player, request.number("ID"));
    const std::vector<Hero*> standing = heroesIn(player, index);
    // Point 0 takes the hero out. The enabled formation can't lose its only hero, but the others
    // may be emptied.
    if (point == 0) {
        if (index == formations.enabled && standing == std::vector{&hero}) return {0, "阵中至少要留一位英雄"};
        hero.places.erase(index);
        return {1, ""};
    }
    if (!formations.isOpen(index, point)) return {0, "这个位置还没有开启"};
    for (Hero* other : standing) {
        if (other->places[index] != point) continue;
        // A hero from outside the formation can't push anybody out. One already inside swaps:
        // moving from 2 to an occupied 5 sends the other to 2. This has to happen before the
        // hero's own place is overwritten below.
        if (!hero.places.contains(index)) return {0, "这个位置已经有人了"};
        other->places[index] = hero.places[index];
    }
    hero.places[index] = point;
    return {1, ""};
}

const Answer answers[] = {{1301, lineup}, {1302, change}, {1303, formationList}, {1304, place}};

} // namespace

} // namespace sample
