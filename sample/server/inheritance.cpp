/*
 * Passes one hero's growth on to another and sets the giver back to level 1. `givers` and
 * `receivers` list who may take part, and `inherit` first quotes the price and then carries it
 * out. `receivers` and `inherit` share `canReceive` and `afterInheriting`, so the preview and the
 * deed follow the same rules.
 */
#include "core/data/StatusMessage.h"
#include "heroes/training/records.h"
#include "sample/world/belongings.h"

/** Inheritance: level, culture, cultivation and some potential pass to another hero; the giver begins anew. */
namespace sample {

namespace {

constexpr int Perfect = 2; // the other type passes on four fifths
// Tags the lines of attributes in the replies. Only `givers` adds a `Sum`.
enum Column : int16_t { Basic, Cultivated, Cultured, Sum };

bool canGive(const Hero& hero) { return hero.level > 1; }
// An heir of the giver's own level is allowed, as its culture, cultivation and potential can still
// grow.
bool canReceive(const Hero& hero, const Hero& giver) {
    return canGive(giver) && hero.id != giver.id && hero.level <= giver.level;
}

/** Nothing that the heir has gets worse. */
Hero afterInheriting(Hero heir, const Hero& giver, int type) {
    // Integer division rounds down: a giver of level 33 passes on 132 / 5 = 26, and an heir above
    // that keeps its own level.
    const auto passed = [type](int value) { return type == Perfect ? value : value * 4 / 5; };
    heir.level = std::max(heir.level, passed(giver.level));
    // Potential is added, not compared, and is rounded twice: 57 gives 5, of which the lesser type
    // passes on 4.
    heir.potential += passed(giver.potential / 10);
    for (const auto attribute : eachAttribute)
        heir.culture.*attribute = std::max<int>(heir.culture.*attribute, passed(giver.culture.*attribute));
    heir.cultureRoll.reset();
    // The entry for level n must lie at index n - 1 in the heir's list. Stages pass on whole with
    // either type; only a higher one replaces the heir's own.
    for (const Cultivation& given : giver.cultivations)
        if (Cultivation& own = heir.cultivations[given.level - 1]; given.stage > own.stage)
            own = {given.level, given.stage};
    return heir;
}

BaseAttributes minus(BaseAttributes values, const BaseAttributes& others) {
    for (const auto attribute : eachAttribute) values.*attribute -= others.*attribute;
    return values;
}

/** In this world cultivation adds only life. */
std::vector<InheritanceData> linesOf(const Hero& hero) {
    // Culture is taken out of the basic line because `attributes()` includes it; otherwise it
    // would count twice beside its own line.
    return {{Basic, minus(hero.attributes(), hero.culture)}, {Cultivated}, {Cultured, hero.culture}};
}

/** Level 0 is in no table, and so isn't named. */
std::pair<int16_t, int16_t> cultivationOf(const Hero& hero) {
    const Cultivation& reached = hero.cultivationReached();
    return {reached.stage > 0 ? reached.level : 0, reached.stage};
}

InheritancePetList givers(const Request& request) {
    InheritancePetList list;
    for (const Hero& hero : heroesOf(playerOf(request))) {
        if (!canGive(hero)) continue;
        const auto [level, stage] = cultivationOf(hero);
        list.givers.push_back({hero.id, hero.name, hero.kindId, int16_t(hero.level), int16_t(hero.potential),
                               level, stage, linesOf(hero)});
        list.givers.back().lines.push_back({Sum, hero.attributes()});
    }
    return list;
}

InheritanceEnabelList receivers(const Request& request) {
    Player& player = playerOf(request);
    const Hero& giver = heroOf(player, request.number("PetID"));
    InheritanceEnabelList list;
    for (const Hero& hero : heroesOf(player)) {
        if (!canReceive(hero, giver)) continue;
        // Worked out on a copy, so listing changes no hero. The type is called `InheritType` here,
        // but `InherType` in `inherit`.
        const Hero heir = afterInheriting(hero, giver, request.number("InheritType"));
        const auto [level, stage] = cultivationOf(heir);
        const std::vector<InheritanceData> changes = {{Cultivated},
                                                      {Cultured, minus(heir.culture, hero.culture)}};
        list.receivers.push_back({hero.id, hero.name, hero.kindId, int16_t(hero.level), int16_t(heir.level),
                                  int16_t(hero.potential), int16_t(heir.potential), level, stage,
                                  linesOf(hero), changes});
    }
    return list;
}

StatusMessage inherit(const Request& request) {
    Player& player = playerOf(request);
    Hero &heir = heroOf(player, request.number("MainPetID")),
         &giver = heroOf(player, request.number("VicePetID"));
    if (!canReceive(heir, giver)) return {0, "这两位英雄之间不能传承"};
    const int type = request.number("InherType");
    // Perfect inheritance has a fixed price; the other grows with the giver, so level 30 costs
    // 3000 gold.
    const Bundle price = type == Perfect ? Bundle{.premium = 50} : Bundle{.gold = 100 * giver.level};
    // `OptionType` 0 is the question before the deed: it checks the means with `lackOf`, takes
    // nothing and returns before either hero changes.
    const bool asks = request.number("OptionType") == 0;
    if (auto lack = asks ? lackOf(player, price) : pay(player, price)) return {0, lack.message};
    if (asks)
        return {1, "花费" + price.text() + "，把" + giver.name + "的修行传给" + heir.name + "吗？" +
                       giver.name + "将回到1级，失去培养和修为。"};

    // The heir comes first, since its new values are computed from those of the giver that the
    // lines below wipe out.
    heir = afterInheriting(heir, giver, type);
    heir.followPlan();
    giver.level = 1;
    giver.experience = 0;
    // The giver loses the full tenth with either type, even where the heir received only four
    // fifths of it.
    giver.potential -= giver.potential / 10;
    giver.points = giver.culture = {};
    giver.cultureRoll.reset();
    // Takes the list of a fresh hero instead of an empty one, because `afterInheriting` finds its
    // entries by index.
    giver.cultivations = Hero().cultivations;
    return {1, "传承成功"};
}

const Answer answers[] = {{5500, givers}, {5502, inherit}, {5503, receivers}};

} // namespace

} // namespace sample
