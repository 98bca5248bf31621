/*
 * Describes a role and lets it spend points and wear titles. The role's own values are kept as a
 * Hero in Self, modelled on the player's first hero, so that what is computed for heroes works for
 * it too. The functions here reach it through selfOf, which first brings its level up to the
 * player's. Titles are a part of their own, and reply 1006 joins them with rank, sect and rating.
 */
#include "sample/server/role.h"

#include "core/data/CRoleInfoData.h"
#include "heroes/role/records.h"
#include "sample/server/ranks.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"

/** The role itself: its attributes and its titles. */
namespace sample {

namespace {

constexpr int FirstTitle = 2001;
constexpr int LevelsLeftToSpend = 2;                                         // of a veteran's points
constexpr const char* Epithets[] = {"青锋客", "红袖客", "逐星客", "山中客"}; // by sect

struct Self {
    Hero hero;

    void begin(Player& player) {
        // Made two levels too low, but never below 0. A veteran of level 40 follows the plan as if
        // at level 38; selfOf then sets 40, and the points of the last two levels remain to be
        // spent.
        hero = newHero(heroesOf(player).front().kindId, std::max(0, player.main.level - LevelsLeftToSpend));
        hero.id = 0;
        if (!player.isVeteran) return;
        hero.planId = hero.advisedPlan();
        hero.followPlan();
    }
};

CRoleInfoData attributes(const Request& request) {
    Player& player = lookedAt(request);
    const CMainSceneInfo& main = player.main;
    const Hero& self = selfOf(player);
    const BaseAttributes base = self.attributes();
    const HeroValues values = valuesOf(self);
    const int rating = ratingOf(player);
    // Two different things are called strength: the attribute in `base`, and `main.strength`,
    // which is sent as stamina. Life fills both hp and hpMax, so the role is shown in full health.
    return {.userId = main.userId,
            .name = main.roleName,
            .sect = uint16_t(sectOf(player)),
            .level = uint16_t(main.level),
            .exp = main.exp,
            .expNext = roleExperienceNeeded(main.level),
            .hp = values.life,
            .hpMax = values.life,
            .strength = uint16_t(base.strength),
            .constitution = uint16_t(base.physique),
            .intellect = uint16_t(base.intelligence),
            .agility = uint16_t(base.agility),
            .freePoints = uint16_t(self.freePoints()),
            .physicalAttack = values.physAttack,
            .magicAttack = values.magAttack,
            .physicalDefence = values.physDefence,
            .magicDefence = values.magDefence,
            .criticalRate = uint16_t(values.critical),
            .blockRate = uint16_t(5 * base.physique),
            .dodgeRate = uint16_t(values.dodge),
            .stamina = uint16_t(main.strength),
            .staminaMax = uint16_t(main.strengthMax),
            .rating = rating,
            .ratingText = verdictOn(rating),
            .titleId = player.part<Titles>().worn,
            .rankId = rankOf(player),
            .speed = values.speed,
            .text = Epithets[sectOf(player) - 1]};
}

RoleChanged spendPoints(const Request& request) {
    constexpr std::pair<const char*, int16_t BaseAttributes::*> keys[] = {
        {"AddStrengthPoint", &BaseAttributes::strength},
        {"AddHealthPoint", &BaseAttributes::physique},
        {"AddIntellectPoint", &BaseAttributes::intelligence},
        {"AddDexterityPoint", &BaseAttributes::agility}};
    Hero& self = selfOf(playerOf(request));
    // The points are added up in a copy that is stored only at the end, so one bad number refuses
    // the whole request and changes nothing.
    BaseAttributes points = self.points;
    int left = self.freePoints();
    for (const auto& [key, attribute] : keys) {
        const int added = request.number(key);
        // `left` shrinks with each attribute, so the sum is limited too: with 5 free points, 3 and
        // 3 fail at the second, where 2 are left. A negative number is refused because it would
        // take points back from one attribute for use in another.
        if (added < 0 || added > left) return {0};
        left -= added;
        points.*attribute += added;
    }
    self.points = points;
    return {1};
}

CTitleInfoData listTitles(const Request& request) {
    const Titles& titles = playerOf(request).part<Titles>();
    CTitleInfoData reply = {int(titles.earned.size()), request.pageIndex(),
                            pageCount(titles.earned, request)};
    for (int id : pageOf(titles.earned, request)) reply.titles.push_back({id, id == titles.worn});
    return reply;
}

RoleChanged wearTitle(const Request& request) {
    Titles& titles = playerOf(request).part<Titles>();
    const int id = request.number("magicTypeID");
    // 0 takes the title off and needs no check; any other must have been earned.
    if (id != 0 && std::ranges::count(titles.earned, id) == 0) return {0};
    titles.worn = id;
    return {1};
}

const Answer answers[] = {{1006, attributes}, {1007, spendPoints}, {2502, wearTitle}, {2503, listTitles}};

} // namespace

int rankOf(Player& player) { return player.part<Ranks>().government; }

/** The youth, the maiden, the scholar and the archer. */
int sectOf(const Player& player) {
    constexpr int SectsOfLooks[] = {1, 2, 4, 3};
    // The hundreds digit of lookFace picks the sect: 1300 gives 3, and so sect 4. Digits outside 1
    // to 4 are moved to the nearest of them, so the result can be used as an index after
    // subtracting 1, as for the epithets.
    return SectsOfLooks[std::clamp(player.main.lookFace / 100 % 10, 1, 4) - 1];
}

Hero& selfOf(Player& player) {
    Hero& self = player.part<Self>().hero;
    // Copied on every call, since the player's level can change while the stored hero's would stay
    // behind, and the free points with it.
    self.level = player.main.level;
    return self;
}

void Titles::begin(Player& player) {
    earned = {FirstTitle};
    if (!player.isVeteran) return;
    earned.insert(earned.end(), {2003, 2010});
    worn = FirstTitle;
}

} // namespace sample
