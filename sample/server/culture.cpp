/*
 * Changes the attributes of a hero or of the role by paid rolls of the dice. A roll is kept apart
 * from the values as a pending change on the pupil; the player then saves it or gives it up, and
 * either way it is gone. Showing, rolling and deciding all find their pupil through pupilOf, so
 * they work on the same pending change.
 */
#include "core/data/StatusMessage.h"
#include "core/text/strFormat.h"
#include "heroes/CCultureData.h"
#include "sample/server/rewards.h"
#include "sample/server/role.h"
#include "sample/world/belongings.h"
#include "sample/world/dice.h"

/** Culture: a roll changes the four values of a hero or of the role, once it is saved. */
namespace sample {

namespace {

/** The dearer, the better the odds. */
const struct CultureType {
    Bundle price;
    // The cheapest roll draws from -3 to 4 and may do harm; the two dearest can't lower a value.
    int least, most; // of a change
} cultureTypes[] = {{{.gold = 200}, -3, 4},
                    {{.premium = 2}, -2, 5},
                    {{.premium = 10}, -1, 6},
                    {{.premium = 20}, 1, 8},
                    {{.premium = 50}, 4, 12}};

Hero& pupilOf(const Request& request) {
    Player& player = playerOf(request);
    // Without a PetID the pupil is the role's own entry, which the code below tells by its id of
    // 0.
    if (const int heroId = request.number("PetID")) return heroOf(player, heroId);
    return selfOf(player);
}

CultureValues told(const BaseAttributes& values) {
    return {values.strength, values.agility, values.physique, values.intelligence};
}

CCultureData culture(const Request& request) {
    const Hero& pupil = pupilOf(request);
    CCultureData reply = {.values = told(pupil.culture),
                          .maximum = pupil.cultureMaximum(),
                          .pending = told(pupil.cultureRoll.value_or(BaseAttributes{}))};
    // Types are numbered from 1 in the order of the table, which roll turns back into an index.
    for (const CultureType& type : cultureTypes)
        reply.types.push_back({int16_t(reply.types.size() + 1), "(" + type.price.text() + ")"});
    if (pupil.id) reply.card = cardOf(playerOf(request), pupil);
    return reply;
}

CCultureResult roll(const Request& request) {
    Player& player = playerOf(request);
    Hero& pupil = pupilOf(request);
    // The index is unsigned, so a type of 0 wraps round to a huge number and the one comparison
    // below refuses it as well.
    const size_t index = request.number("CultureType") - 1;
    if (index >= std::size(cultureTypes)) return {0, "没有这种培养方式"};
    const CultureType& type = cultureTypes[index];
    if (auto lack = lackOf(player, type.price)) return {0, lack.message};
    if (request.number("Type") == 0) return {1, "花费" + type.price.text() + "培养一次吗？"};
    if (auto lack = pay(player, type.price)) return {0, lack.message};
    countActivity(player, Activity::Culture);

    // The client asks whether to roll again after a hero's first roll only.
    const bool offersAnother = pupil.id && !pupil.cultureRoll;
    // Replaces a roll that was never saved. It must follow the line above, which asks whether
    // there was one.
    BaseAttributes& changes = pupil.cultureRoll.emplace();
    for (const auto attribute : eachAttribute) {
        // Stores the change that really fits, not the roll: at 98 of 100, a roll of 6 becomes 2.
        // What the player is told is then what saving adds.
        const int now = pupil.culture.*attribute;
        changes.*attribute =
            int16_t(std::clamp(now + dice().roll(type.least, type.most), 0, pupil.cultureMaximum()) - now);
    }
    const std::string outcome = strFormat("力量%+d  体质%+d  智力%+d  敏捷%+d", changes.strength,
                                          changes.physique, changes.intelligence, changes.agility);
    return {1,
            offersAnother ? outcome + "\n再花费" + type.price.text() +
                                "重新培养一次吗？\n点击取消，再决定是否保存这次的结果。"
                          : outcome,
            told(changes)};
}

StatusMessage decide(const Request& request) {
    Hero& pupil = pupilOf(request);
    // Takes the roll out before anything is decided, so it can't be saved twice.
    const auto changes = std::exchange(pupil.cultureRoll, std::nullopt);
    if (!changes) return {0, "还没有培养的结果"};
    if (request.number("Type") != 0) return {1, "已放弃这次培养"};
    // No limit is needed here, as the changes were fitted to the maximum when they were rolled.
    for (const auto attribute : eachAttribute) pupil.culture.*attribute += *changes.*attribute;
    return {1, pupil.id ? "已保存" : "已保存，英雄们也跟着长进了一些"};
}

const Answer answers[] = {{5400, culture}, {5401, roll}, {5402, decide}};

} // namespace

} // namespace sample
