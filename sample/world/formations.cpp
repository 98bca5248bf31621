/*
 * Keeps which formation rows a player has and which heroes stand in them. The rows sit in
 * Formations but the places in each hero, so heroesIn goes through all heroes to find who stands
 * where. formationsOf is the way in that also fills an empty enabled formation.
 */
#include "sample/world/formations.h"

#include "core/findBy.h"
#include "sample/world/heroes.h"
#include "sample/world/players.h"
#include "sample/world/tables.h"

namespace sample {

/** So many of the first heroes take the open places of the enabled formation, from the front. */
static void fill(Player& player, const Formations& formations, size_t count) {
    std::list<Hero>& heroes = heroesOf(player);
    auto hero = heroes.begin();
    for (int place = 1; place <= Formations::Places && count > 0 && hero != heroes.end(); ++place) {
        // A closed place is passed over without using up a hero.
        if (!formations.isOpen(formations.enabled, place)) continue;
        (hero++)->places[formations.enabled] = place;
        --count;
    }
}

void Formations::begin(Player& player) {
    // rowIds must be filled first, since row, isOpen and fill all read it.
    for (const CMatrixInfoDetail& each : tables::formations)
        if (each.matrixValue1 == 1) rowIds.push_back(each.matrixId);
    if (!player.isVeteran) return;
    if (player.main.level >= row(0).matrixValue4) rowIds[0] = row(0).matrixValue2;
    fill(player, *this, Places);
}

const CMatrixInfoDetail& Formations::row(int index) const {
    return *findBy(tables::formations, &CMatrixInfoDetail::matrixId, rowIds.at(index));
}

bool Formations::isOpen(int index, int place) const {
    // Bit 0 stands for place 1: a value of 18 opens places 2 and 5. The range check keeps the
    // shift within 0 to 8.
    return place >= 1 && place <= Places && (row(index).matrixValue6 >> (place - 1) & 1);
}

Formations& formationsOf(Player& player) {
    Formations& formations = player.part<Formations>();
    if (heroesIn(player, formations.enabled).empty()) fill(player, formations, 1);
    return formations;
}

std::vector<Hero*> heroesIn(Player& player, int index) {
    std::vector<Hero*> standing;
    for (Hero& hero : heroesOf(player))
        if (hero.places.contains(index)) standing.push_back(&hero);
    return standing;
}

} // namespace sample
