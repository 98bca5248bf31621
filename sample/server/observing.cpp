/*
 * Answers request 1601 with two players, the asker first and then the one looked at. playerOnShow
 * fills both halves alike, and calls heroOnShow for each of a player's heroes.
 */
#include "heroes/observing/records.h"
#include "sample/server/role.h"
#include "sample/world/belongings.h"

/** Two players' heroes side by side, with what they wear. */
namespace sample {

// The owner comes along because the card and the worn pieces are looked up with the player, not
// with the hero alone. That may be the other player, so the asker can't stand in here.
static CLookOthPet heroOnShow(Player& owner, const Hero& hero) {
    CLookOthPet told = {.heroId = hero.id,
                        .name = hero.name,
                        .pictureId = hero.row().heroValue2,
                        .kindId = hero.kindId,
                        .cultivationLevel = hero.cultivationReached().level,
                        .cultivationStage = hero.cultivationReached().stage,
                        .card = cardOf(owner, hero)};
    for (const Stack* piece : stacksOf(owner).wornBy(hero.id))
        told.equipment.push_back({piece->id, piece->goodsId, piece->row().goodsIcon, piece->place});
    return told;
}

static CLookOthPlayer playerOnShow(Player& player) {
    CLookOthPlayer told = {.userId = player.main.userId,
                           .name = player.main.roleName,
                           .level = player.main.level,
                           .rankId = rankOf(player)};
    for (const Hero& hero : heroesOf(player)) told.heroes.push_back(heroOnShow(player, hero));
    return told;
}

static CLookEquipInfo compareEquipment(const Request& request) {
    return {playerOnShow(playerOf(request)), playerOnShow(lookedAt(request))};
}

static const Answer answers[] = {{1601, compareEquipment}};

} // namespace sample
