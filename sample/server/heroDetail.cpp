/*
 * Shows one hero with its values, lets the player rename, release, extend or train their heroes,
 * and lists the creatures of the handbook. `heroDetail` reads from the team that `teamOf` names,
 * while requests that change a hero go through `playerOf`. Simple changes answer with 1 or 0;
 * buying places and choosing a plan ask first when their type is 0 and act on the next request.
 * Spent points are checked on a copy before the hero is touched.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "heroes/detail/records.h"
#include "sample/server/fairTeams.h"
#include "sample/world/fight.h"
#include "sample/world/heroPlaces.h"

/** All about one hero, how its points are spent, and the handbook of creatures. */
namespace sample {

constexpr int PlacesAtOnce = 2, PlacesPrice = 20, MostPlaces = 100;
// In UTF-8 a common Chinese character takes three bytes, so a name can have six of them.
constexpr size_t LongestName = 18; // in bytes

// --- One hero

static CPetDetailData detailOf(Player& owner, const Hero& hero) {
    const HeroValues values = valuesOf(owner, hero);
    const HeroTalents& talents = hero.talents;
    const Cultivation& cultivation = hero.cultivationReached();
    const Lineup lineup = lineupOf(owner);
    // `life` and `cardLife` carry the same value. The critical and dodge values are divided by 100
    // in whole numbers, so 1250 is sent as 12.
    return {.heroId = hero.id,
            .name = hero.name,
            .planClass = hero.advisedPlan(),
            .qualityBadge = hero.qualityBadge(),
            .kindId = hero.kindId,
            .level = int16_t(hero.level),
            .experience = hero.experience,
            .experienceNeeded = hero.experienceNeeded(),
            .life = values.life,
            .isFighter = findBy(lineup, &Fighter::heroId, hero.id) != nullptr,
            .attributes = hero.attributes(),
            .freePoints = int16_t(hero.freePoints()),
            .physAttack = values.physAttack,
            .magAttack = values.magAttack,
            .physDefence = values.physDefence,
            .magDefence = values.magDefence,
            .cardLife = values.life,
            .speed = values.speed,
            .talents = {talents.physAttack, talents.speed, talents.physDefence, talents.magAttack,
                        talents.life, talents.speed},
            .criticalRate = int16_t(values.critical / 100),
            .dodgeRate = int16_t(values.dodge / 100),
            .rating = values.rating(),
            .hasCultivation = cultivation.stage > 0,
            .cultivationLevel = cultivation.level,
            .cultivationStage = cultivation.stage,
            .potential = hero.potential,
            .growth = hero.starText()};
}

/** One who isn't there gives way to the first. */
static CPetData heroDetail(const Request& request) {
    Player& owner = teamOf(request);
    CPetData reply;
    for (const Hero& each : heroesOf(owner))
        reply.heroes.push_back({each.id, each.kindId, 0, owner.part<FairLocks>().heroes.contains(each.id)});
    // Has to come before the fallback below, as `front` of an empty list is undefined.
    if (reply.heroes.empty()) return reply;

    const Hero* named = findHero(owner, request.number("ID"));
    const Hero& hero = named ? *named : heroesOf(owner).front();
    // Null for a hero whose points are spent by hand; the text below then says so.
    const PointPlan* plan = findBy(pointPlans, &PointPlan::id, hero.planId);
    reply.detail = detailOf(owner, hero);
    reply.resonances = cardOf(owner, hero).resonances;
    reply.planText = "加点方案：" + (plan ? plan->name : "手动");
    reply.evolutionLevel = int16_t(hero.evolution);
    // Outside the fair the two fields keep their defaults.
    if (isFair(request)) {
        reply.rerollPrice = FairHeroPrice;
        reply.rerollCurrency = uint8_t(Currency::Gold);
    }
    return reply;
}

static HeroChanged setFighter(const Request& request) {
    Hero& hero = heroOf(playerOf(request), request.number("ID"));
    // This request can only take a hero out of the lineup; it carries no position to put one in.
    if (request.number("FighterFlag") != 0) throw Refusal{"请在布阵中为英雄选一个位置"};
    hero.places.clear();
    return {1};
}

static HeroChanged release(const Request& request) {
    return {useUp(playerOf(request), request.number("ID"))};
}

static HeroChanged rename(const Request& request) {
    const std::string name = request.text("NewName");
    // Checked before the hero is looked up, so a bad name changes nothing and is answered with 0.
    if (name.empty() || name.size() > LongestName) return {0};
    heroOf(playerOf(request), request.number("ID")).name = name;
    return {1};
}

static StatusMessage addPlaces(const Request& request) {
    Player& player = playerOf(request);
    // A reference, so the increase below is kept with the player.
    int& places = player.part<HeroPlaces>().count;
    const Bundle price = {.premium = PlacesPrice};
    // Worked out before `places` grows, since the question and the final message both name the new
    // total: 40 becomes 42 in both.
    const std::string then = std::to_string(places + PlacesAtOnce);
    // From 98 the count can still grow to 100, and after that the request is refused without a
    // price being named.
    if (places >= MostPlaces) return {0, "英雄栏已经扩充到顶了"};
    if (request.number("Type") == 0)
        return {1, "花费" + price.text() + "，把英雄栏从" + std::to_string(places) + "位扩充到" + then +
                       "位吗？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    places += PlacesAtOnce;
    return {1, "英雄栏已扩充到" + then + "位"};
}

// --- Points

static HeroChanged spendPoints(const Request& request) {
    // The order must match `eachAttribute`, as one index serves both.
    constexpr const char* Keys[] = {"AddStrengthPoint", "AddAgilityPoint", "AddPhysicalPoint",
                                    "AddIntelligencePoint"};
    Hero& hero = heroOf(playerOf(request), request.number("ID"));
    // A copy, so that a bad number in a later key leaves the earlier ones unspent.
    BaseAttributes points = hero.points;
    int left = hero.freePoints();
    for (size_t i = 0; i < std::size(Keys); ++i) {
        const int added = request.number(Keys[i]);
        // `left` shrinks with each key, so the sum stays within the free points: with 5 free, 3
        // and then 3 again is refused, as only 2 are left. Negative numbers would take points back
        // and are refused too.
        if (added < 0 || added > left) return {0};
        left -= added;
        points.*eachAttribute[i] += added;
    }
    hero.points = points;
    return {1};
}

static CAutoAddDotData plans(const Request&) {
    CAutoAddDotData reply;
    for (const PointPlan& plan : pointPlans) reply.plans.push_back({plan.id, plan.name});
    return reply;
}

static StatusMessage choosePlan(const Request& request) {
    Hero& hero = heroOf(playerOf(request), request.number("EudID"));
    const int id = request.number("AssignID");
    const PointPlan* plan = findBy(pointPlans, &PointPlan::id, id);
    // Id 0 means spending by hand and has no plan, so a null `plan` is an error only for other
    // ids.
    if (id != 0 && !plan) return {0, "没有这个加点方案"};
    if (id == hero.planId) return {0, plan ? "已经在用这个方案了" : "还没有开启自动加点"};
    if (request.number("OptionType") == 0)
        return {1, plan ? hero.name + "现有和今后的属性点都按“" + plan->name + "”分配吗？"
                        : "今后改为手动加点吗？"};
    // Set before `followPlan`, which takes no argument and has only the hero to go by. As the
    // question says, points that are already free are spent as well.
    hero.planId = id;
    hero.followPlan();
    return {1, plan ? "已开启自动加点" : "已关闭自动加点"};
}

// --- The handbook

using enum CPetMapSysDetail::Kind;
// Only level and kind are stored; the fighting values are worked out for each request, so they
// follow any change to `monsterValues`.
constexpr struct {
    const char* name;
    int animation, level;
    CPetMapSysDetail::Kind kind;
} creatures[] = {
    {"迷路书生", 20103, 2, Normal},  {"采莲女", 20102, 6, Normal},   {"竹林猎手", 20106, 12, Normal},
    {"落拓剑客", 20107, 18, Normal}, {"守山老人", 20104, 24, Elite}, {"夜行巫女", 20105, 30, Elite},
    {"镇关将军", 20101, 36, Elite},  {"赭石牛王", 20109, 45, Boss},  {"飞白女帝", 20108, 60, Boss},
};

static CPetMapSysData handbook(const Request& request) {
    std::vector<CPetMapSysDetail> all;
    for (const auto& [name, animation, level, kind] : creatures) {
        // The kind is used as a number here, and each step up in it raises the second argument by
        // two.
        const HeroValues values = monsterValues(level, 2 * kind - 1);
        all.push_back({.name = name,
                       .animation = animation,
                       .life = values.life,
                       .physAttack = values.physAttack,
                       .magAttack = values.magAttack,
                       .physDefence = values.physDefence,
                       .magDefence = values.magDefence,
                       .speed = values.speed,
                       .kind = kind});
    }
    return {.pageCount = pageCount(all, request), .creatures = pageOf(all, request)};
}

// Pairs the number of a request with the function that answers it; the replies differ in type, and
// `Answer` takes them all.
static const Answer answers[] = {{8001, heroDetail},  {8002, setFighter}, {8003, release},
                                 {8004, spendPoints}, {8005, rename},     {8029, addPlaces},
                                 {3800, plans},       {3801, choosePlan}, {8008, handbook}};

} // namespace sample
