/*
 * Recruits heroes by lot, for premium currency or in free tries, and turns cards into heroes with
 * raised talents. For recruiting, a row of `recruitings` sets the price, the range of levels and
 * the gifts, while `triesOf` keeps each player's free tries for that row and renews them. For
 * making heroes, `schools` decides who can be made and which skill they learn; `templates` lists
 * those the player has cards for, and `makeHeroes` takes the cards and creates them one by one.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "heroes/recruiting/records.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"
#include "sample/world/tables.h"

/** The hero city: recruiting, and making heroes from cards. */
namespace sample {

// --- Recruiting

const struct Recruiting {
    int id;
    const char *name, *note;
    int picture, price;
    int leastCardLevel, mostCardLevel;
    // A place that isn't filled is 0, as in the first row with its two gifts; `recruit` skips it.
    std::array<int32_t, 3> gifts;
    int16_t freeTries;
    int pause, renewal; // between two free tries, and after the last one
} recruitings[] = {
    {1, "江湖豪杰", "可招募一至二星的英雄", 17001, 10, 1, 2, {40039, 44103}, 3, 10 * Minute, 12 * Hour},
    {2, "一方名士", "可招募二至四星的英雄", 17002, 60, 2, 4, {40042, 40043, 44103}, 2, Hour, 20 * Hour},
    {3, "画中传奇", "必得四星或五星的英雄", 17003, 200, 4, 5, {40063, 40036, 44105}, 1, 0, 3 * Day},
};

struct FreeTries {
    int used = 0;
    // Zero, like any time that has passed, means that a free try may be used at once.
    int64_t nextAt = 0;
};

static FreeTries& triesOf(Player& player, const Recruiting& kind) {
    struct Recruits {
        std::map<int, FreeTries> byKind;
    };
    // A kind that the player has never tried gets a fresh entry here.
    FreeTries& tries = player.part<Recruits>().byKind[kind.id];
    // Once all tries are used, `nextAt` is the time of renewal, and passing it clears both fields.
    // Between two tries the count is kept.
    if (tries.used == kind.freeTries && tries.nextAt <= now()) tries = {};
    return tries;
}

static CHeroCityData kindsOfRecruiting(const Request& request) {
    CHeroCityData told;
    for (const Recruiting& kind : recruitings) {
        // Going through `triesOf` renews the tries before they are counted, so after the 12 hours
        // the first kind shows 3 left and not 0.
        const FreeTries& tries = triesOf(playerOf(request), kind);
        told.kinds.push_back({.kindId = kind.id,
                              .name = kind.name,
                              .gifts = kind.gifts,
                              .freeSeconds = secondsUntil(tries.nextAt),
                              .price = kind.price,
                              .note = kind.note,
                              .timesLeft = int16_t(kind.freeTries - tries.used),
                              .timesTotal = kind.freeTries,
                              .pictureId = kind.picture});
    }
    return told;
}

static const CPetResInfoDetail& pickHero(const Recruiting& kind) {
    // Each hero in the range goes in once; a higher level gets no weight of its own here.
    std::vector<int> lots;
    for (const CPetResInfoDetail& row : tables::heroes)
        if (row.heroByte1 >= kind.leastCardLevel && row.heroByte1 <= kind.mostCardLevel)
            lots.push_back(row.heroResId);
    return rowOfHero(dice().pick(lots));
}

static RecruitResult recruit(const Request& request) {
    Player& player = playerOf(request);
    const Recruiting* kind = findBy(recruitings, &Recruiting::id, request.number("ExtractType"));
    if (!kind) return {.message = "没有这样的招募"};
    FreeTries& tries = triesOf(player, *kind);
    // The time alone is enough: after `triesOf`, a set that is used up still has its time ahead.
    const bool isFree = tries.nextAt <= now();
    const Bundle price = {.premium = isFree ? 0 : kind->price};
    if (request.number("OptionType") == 0)
        return {RecruitResult::Question, 1,
                (isFree ? "本次免费" : "花费" + price.text()) + "，招募" + kind->name + "吗？"};

    // Drawn only after the question, so asking again and again neither shows nor changes the
    // result.
    const CPetResInfoDetail& hero = pickHero(*kind);
    Bundle won = {.heroes = {hero.heroResId}};
    for (const int gift : kind->gifts)
        if (gift) won.goods.push_back({gift});
    if (auto lack = buy(player, price, won)) return {.message = lack.message};
    // Reached only when the trade went through, so a refusal costs no free try. For the first
    // kind, tries one and two start a pause of 10 minutes, and the third starts the 12 hours.
    if (isFree) tries.nextAt = now() + (++tries.used < kind->freeTries ? kind->pause : kind->renewal);
    return {RecruitResult::Recruited, 1, hero.heroName + "投入了你的麾下", hero.heroCardPicture,
            hero.heroByte1};
}

// --- Making heroes. One made from three cards has finer talents than one who steps out of a single card.

constexpr int MostTalentGain = 15;

/** A building. */
const struct School {
    // `templates` finds a building by `battleType`, but `makeHeroes` finds it by the hero, so a
    // hero should stand in one building only.
    int battleType, skillId;
    std::vector<int> heroes;
} schools[] = {{1, 1502, {102, 103, 106}}, {2, 1201, {101, 104, 105}}, {3, 1513, {107, 108, 109}}};

static CheroAttributeInfo templateOf(int kindId) {
    // Made just to read its talents and name; it isn't given to anyone.
    const Hero hero = newHero(kindId);
    CheroAttributeInfo told = {.templateId = kindId,
                               .quality = hero.row().heroByte1,
                               .name = hero.name,
                               .lookId = hero.row().heroCardPicture};
    const HeroTalents& has = hero.talents;
    // The upper end adds the most that one roll in `refine` can bring: a talent of 40 is shown as
    // 40 to 55.
    for (int i = 0;
         const int talent : {has.physAttack, has.speed, has.physDefence, has.magAttack, has.life, has.speed})
        told.talents[i++] = {talent, talent + MostTalentGain};
    return told;
}

static CheroAttributeData templates(const Request& request) {
    const School* school = findBy(schools, &School::battleType, request.number("BattleType"));
    if (!school) return {};
    CheroAttributeData told = {.skillId = school->skillId};
    for (const int kindId : school->heroes) {
        CheroAttributeInfo hero = templateOf(kindId);
        for (const Stack* stack : stacksOf(playerOf(request)).in(Container::Bag)) {
            if (stack->goodsId != cardGoodsOf(kindId)) continue;
            // Cards of one hero may lie in several stacks: the counts are added up, while the id
            // kept is that of the last stack.
            hero.cardsHeld += stack->count;
            hero.cardItemId = stack->id;
        }
        // One card is enough to be listed; whether there are enough to make a hero is settled in
        // `makeHeroes`.
        if (hero.cardsHeld > 0) told.templates.push_back(hero);
    }
    return told;
}

static void refine(Hero& hero) {
    // The fold rolls separately for each talent, so they rise by different amounts from 1 to 15.
    const auto raise = [](auto&... talent) { ((talent += dice().roll(1, MostTalentGain)), ...); };
    std::apply(raise, hero.talents.wire());
}

/** A made hero also knows the skill of its building. */
static StatusMessage makeHeroes(const Request& request) {
    constexpr int MostMade = 100;
    Player& player = playerOf(request);
    const int kindId = request.number("TemplateID"), count = request.number("Num");
    // Also checks the request: a hero that no building teaches is refused, and `school` can be
    // used below.
    const auto school = std::ranges::find_if(
        schools, [kindId](const School& each) { return std::ranges::count(each.heroes, kindId) > 0; });
    if (school == std::end(schools) || count < 1 || count > MostMade) return {0, "无法绘制这位英雄"};
    const Bundle cards = {.goods = {{cardGoodsOf(kindId), count * CheroAttributeInfo::CardsForAHero}}};
    // Paid for all at once before the first is made: five heroes take 15 cards, and with 14 none
    // is made.
    if (pay(player, cards)) return {0, "英雄卡不足，三张才能绘制一位英雄"};
    for (int i = 0; i < count; ++i) {
        give(player, {.heroes = {kindId}});
        // Relies on `give` putting the new hero last, and is fetched anew in each round.
        Hero& hero = heroesOf(player).back();
        refine(hero);
        // A hero may already have the skill from the start, and it shouldn't be listed twice.
        if (!std::ranges::count(hero.skills, school->skillId)) hero.skills.push_back(school->skillId);
    }
    return {1, "绘制成功，获得" + rowOfHero(kindId).heroName + "×" + std::to_string(count)};
}

static const Answer answers[] = {
    {5800, kindsOfRecruiting}, {5801, recruit}, {5802, templates}, {5803, makeHeroes}};

} // namespace sample
