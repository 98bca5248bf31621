/*
 * Lets a player view, switch off, forget, upgrade and exchange the skills of a hero, whether it is
 * their own or borrowed. Most requests first build a Slot, which finds the player, the hero and
 * the skill and refuses when the hero doesn't know it. The hero's skills list holds what it knows,
 * and skillsOff marks those that are switched off, so a change to the first has to tidy the
 * second. Changes come after the payment, so a refusal leaves the hero as it was.
 */
#include "battle/fair/records.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "heroes/skills/records.h"
#include "sample/server/fairTeams.h"
#include "sample/server/shops.h"
#include "sample/world/dice.h"
#include "sample/world/tables.h"

namespace sample {

constexpr int Mirror = 40060, Page = 40048, Splinter = 40034;
const Bundle washPrice = {.goods = {{Mirror, 2}}}, removalPrice = {.goods = {{Mirror}}};
const Bundle rerollPrice = {.premium = 20};

namespace {
// One way to turn a skill into another, and the goods that it takes. The client sends back the id,
// since a skill may have several ways.
struct Advance {
    int id, from, to;
    std::vector<GoodsCount> goods;
};
// Skill 1101 can become 1504 by way 1 or 1503 by way 2. Ways also chain: 1202 leads to 1502 by way
// 5, and that to 1801 by way 7.
const std::vector<Advance> advances = {
    {1, 1101, 1504, {{Page, 2}, {Splinter, 10}}}, {2, 1101, 1503, {{Page, 5}, {Splinter, 10}}},
    {3, 1102, 1505, {{Page, 2}, {Splinter, 10}}}, {4, 1201, 1802, {{Page, 6}, {Splinter, 30}}},
    {5, 1202, 1502, {{Page, 2}, {Splinter, 15}}}, {6, 1212, 1513, {{Page, 3}, {Splinter, 15}}},
    {7, 1502, 1801, {{Page, 8}, {Splinter, 40}}},
};

/** One of the player's own, or a borrowed one. */
Hero& heroNamedIn(const Request& request) {
    // The hero is looked up with its keeper, who for a borrowed one is somebody other than the
    // player. The payments below still come from the player.
    const int heroId = request.number("PetID");
    return heroOf(keeperOf(playerOf(request), heroId), heroId);
}

/** The skill that a request names, in its hero's slot; a `Refusal` when the player has no such one. */
struct Slot {
    explicit Slot(const Request& request)
        : player(playerOf(request)), hero(heroNamedIn(request)), skillId(request.number("SkillID")) {
        // Throwing here means that a finished Slot names a skill the hero has, so the handlers
        // needn't check again.
        if (!std::ranges::count(hero.skills, skillId)) throw Refusal{hero.name + "不会这个技能"};
    }
    // Const, yet it changes the hero, since the Slot holds a reference. The old id leaves
    // skillsOff as well, so the new skill starts switched on and no mark outlives its skill.
    void replace(int newId) const {
        std::ranges::replace(hero.skills, skillId, newId);
        hero.skillsOff.erase(skillId);
    }
    void clear() const {
        std::erase(hero.skills, skillId);
        hero.skillsOff.erase(skillId);
    }
    Player& player;
    Hero& hero;
    int skillId;
};

/** Reply 8012 has another layout for borrowed heroes. */
struct SkillList {
    CPetSkillData own;
    std::optional<FairSkills> borrowed;
    // Writes one of the two layouts: the borrowed one if it is set, else the player's own.
    void wire(auto& field) { borrowed ? field(*borrowed) : field(own); }
};
} // namespace

// The id must be in the skill table, since the row found is dereferenced at once.
static const CSkillCfgDetail& rowOfSkill(int id) {
    return *findBy(tables::skills, &CSkillCfgDetail::skillId, id);
}
static std::string nameOf(int skillId) { return "“" + rowOfSkill(skillId).skillName + "”"; }
static bool onlyAsks(const Request& request) { return request.number("DoType") == 0; }

static bool isLocked(Player& keeper, const Hero& hero, int skillId) {
    return keeper.part<FairLocks>().skills.contains({hero.id, skillId});
}

// Lists the team's heroes, but the skills of one hero only. An id of 0 stands for the first of the
// team.
static CPetSkillData skillsOf(Player& owner, int id) {
    CPetSkillData answer;
    for (const Hero& hero : heroesOf(owner))
        answer.heroes.push_back({hero.id, hero.name, hero.row().heroValue2, 0, hero.level});
    // Without heroes there is no front() to take, so the reply stays empty.
    if (answer.heroes.empty()) return answer;
    const Hero& hero = id == 0 ? heroesOf(owner).front() : heroOf(owner, id);
    for (int skillId : hero.skills)
        answer.skills.push_back({skillId, !hero.skillsOff.contains(skillId), isLocked(owner, hero, skillId)});
    answer.openSlots = hero.openSlots;
    return answer;
}

static SkillList listSkills(const Request& request) {
    const CPetSkillData all = skillsOf(teamOf(request), request.number("PetID"));
    // Both kinds of team are read by skillsOf; for a borrowed one its answer is then copied into
    // the other layout, with the price of a reroll added.
    if (!isFair(request)) return {all};
    FairSkills borrowed{.skills = all.skills,
                        .openSlots = all.openSlots,
                        .rerollPrice = int32_t(rerollPrice.premium),
                        .rerollCurrency = uint8_t(Currency::Premium)};
    for (const CPetListDetail& hero : all.heroes) borrowed.heroes.push_back({hero.heroId, hero.name});
    return {.borrowed = borrowed};
}

static StatusMessage turnOnOrOff(const Request& request) {
    const Slot slot(request);
    // Taking the mark away first makes the request repeatable: whatever the state was before,
    // IsUsed alone decides the outcome.
    slot.hero.skillsOff.erase(slot.skillId);
    if (request.number("IsUsed") == 0) slot.hero.skillsOff.insert(slot.skillId);
    return {1, ""};
}

static StatusMessage openSlot(const Request& request) {
    Player& player = playerOf(request);
    // Looks among the player's own heroes only, so a borrowed one can't get slots this way.
    Hero& hero = heroOf(player, request.number("PetID"));
    if (hero.openSlots >= Hero::SkillSlots) return {0, "技能栏已经全部开启"};
    // Each slot costs more than the last: with two open, the third costs 20 premium.
    const Bundle price = {.premium = 10 * hero.openSlots};
    if (onlyAsks(request)) return {1, "花费" + price.text() + "，为" + hero.name + "开启一个技能栏吗？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    ++hero.openSlots;
    return {1, hero.name + "多了一个技能栏"};
}

// --- Giving a skill up: 8026 forgets it, 8031 makes a book of it

static SkillChange giveUp(const Request& request) {
    const Slot slot(request);
    const bool keepsBook = request.action == 8031;
    // Checked even before the question is asked, so that a player without the goods gets the
    // shop's offer for them instead.
    if (auto lack = lackOf(slot.player, removalPrice)) {
        const Offer offer = offerOf(lack.goodsId);
        return {0, lack.message, offer.goodsId, offer.price, uint8_t(offer.currency), offer.id};
    }
    const std::string deed =
        keepsBook ? "把" + nameOf(slot.skillId) + "提取成秘卷" : "遗忘" + nameOf(slot.skillId);
    if (onlyAsks(request)) return {1, "消耗" + removalPrice.text() + "，" + deed + "吗？"};
    const Bundle book = keepsBook ? Bundle{.goods = {{bookGoodsOf(slot.skillId)}}} : Bundle{};
    // Price and book change hands in one step. If that is refused the skill stays, which is why it
    // is cleared only afterwards.
    if (auto lack = buy(slot.player, removalPrice, book)) return {0, lack.message};
    slot.clear();
    return {1, "已" + deed};
}

// --- Upgrading and washing

static std::vector<CPetSkillNeedItem> needsOf(Player& player, const std::vector<GoodsCount>& goods) {
    std::vector<CPetSkillNeedItem> needs;
    for (const auto& [id, count] : goods)
        needs.push_back({id, count, stacksOf(player).countOf(id, Container::Bag)});
    return needs;
}

static CpetSkillUpData upgradeNeeds(const Request& request) {
    const Slot slot(request);
    CpetSkillUpData answer{.skillId = slot.skillId};
    for (const Advance& advance : advances)
        if (advance.from == slot.skillId)
            answer.targets.push_back({advance.id, advance.to, needsOf(slot.player, advance.goods)});
    return answer;
}

static StatusMessage upgrade(const Request& request) {
    const Slot slot(request);
    const Advance* advance = findBy(advances, &Advance::id, request.number("AdvanceID"));
    // The id comes from the client, so the way must also start at the skill in the slot, or any
    // skill could take any way.
    if (!advance || advance->from != slot.skillId) return {0, "这个技能不能这样升级"};
    // Skills are found and replaced by id, so the same one twice in a list would change together.
    if (std::ranges::count(slot.hero.skills, advance->to))
        return {0, slot.hero.name + "已经会" + nameOf(advance->to) + "了"};
    if (auto lack = pay(slot.player, {.goods = advance->goods})) return {0, lack.message};
    slot.replace(advance->to);
    return {1, "升级成功，领悟了" + nameOf(advance->to)};
}

/** The others of a skill's group that the hero doesn't know. */
static std::vector<int> alternativesTo(int skillId, const Hero& hero) {
    constexpr int Title = 2;
    std::vector<int> ids;
    // The skill itself is left out too, since the hero knows it. An empty result means that the
    // group has nothing more to offer.
    for (const CSkillCfgDetail& row : tables::skills)
        if (row.skillKind != Title && row.skillShort2 == rowOfSkill(skillId).skillShort2 &&
            !std::ranges::count(hero.skills, row.skillId))
            ids.push_back(row.skillId);
    return ids;
}

static CPetSkillClearData washNeeds(const Request& request) {
    const Slot slot(request);
    CPetSkillClearData answer{.skillId = slot.skillId, .needs = needsOf(slot.player, washPrice.goods)};
    for (int id : alternativesTo(slot.skillId, slot.hero)) answer.results.push_back({id});
    return answer;
}

static StatusMessage wash(const Request& request) {
    const Slot slot(request);
    const std::vector<int> results = alternativesTo(slot.skillId, slot.hero);
    // Has to come before the payment: there would be nothing to pick from.
    if (results.empty()) return {0, "这一类技能都已经学会了"};
    if (auto lack = pay(slot.player, washPrice)) return {0, lack.message};
    const int result = dice().pick(results);
    slot.replace(result);
    return {1, "洗练成功，领悟了" + nameOf(result)};
}

static StatusMessage reroll(const Request& request) {
    Player& player = playerOf(request);
    Hero& hero = heroNamedIn(request);
    if (onlyAsks(request)) return {1, "花费" + rerollPrice.text() + "，重置" + hero.name + "的技能吗？"};
    if (auto lack = pay(player, rerollPrice)) return {0, lack.message};
    for (int& skillId : hero.skills) {
        // Worked out anew at each step from the list as it now stands, so no skill comes twice.
        // One given up earlier may return: in a group of A, B and C, a hero with A and B can turn
        // A into C and then B into A.
        const std::vector<int> others = alternativesTo(skillId, hero);
        if (!others.empty() && !isLocked(keeperOf(player, hero.id), hero, skillId))
            skillId = dice().pick(others);
    }
    // Every skill ends up switched on, also a locked one that kept its place.
    hero.skillsOff.clear();
    return {1, hero.name + "的技能焕然一新"};
}

// Forgetting and making a book share giveUp, which tells them apart by the request's action.
static const Answer answers[] = {{8012, listSkills}, {8013, turnOnOrOff},  {8026, giveUp},  {8027, openSlot},
                                 {8031, giveUp},     {8035, upgradeNeeds}, {8036, upgrade}, {8037, washNeeds},
                                 {8038, wash},       {1821, reroll}};

} // namespace sample
