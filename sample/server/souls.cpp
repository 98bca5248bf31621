/*
 * Lists, wears, merges and improves souls, which are stacks whose goods are of kind Soul. Requests
 * reach a soul through soulOf, which throws a Refusal for other goods, so the functions behind it
 * needn't check the kind again. Merging feeds souls to one taker and raises its level. Extra lines
 * are added by activate, rolled by roll and guarded by SoulLocks, which openLines consults to
 * decide what refining may change and what it costs. Line ids are places on the soul, and
 * describe, lock and openLines must all count them alike.
 */
#include "core/data/StatusMessage.h"
#include "core/data/goodsAttributes.h"
#include "heroes/souls/records.h"
#include "sample/server/uses.h"
#include "sample/world/dice.h"
#include "sample/world/tables.h"

/** Souls are worn and merged, and their extra lines locked, activated and refined. */
namespace sample {

constexpr int SoulSlots = 9, MostExtraLines = 3, TopSoulLevel = 10, TopGrade = 5;
using Line = CGoodsAttriTipsInfo;

/** A line's id is its place on its soul, from 1. */
struct SoulLocks {
    // Stays correct because lines are appended and not removed or reordered. Taking one out would
    // shift its successors under the wrong locks.
    std::set<std::pair<int, int>> locked; // soul and line
};

static bool isLocked(Player& player, const Stack& soul, int lineId) {
    return player.part<SoulLocks>().locked.contains({soul.id, lineId});
}

static Stack& soulOf(Player& player, int id) {
    Stack& stack = stackOf(player, id);
    if (stack.row().kind != GoodsKind::Soul) throw Refusal{"这不是元神"};
    return stack;
}

// --- Wearing

static CSoulGoodsDetail entryOf(const Stack& soul) {
    // Places count from 0 inside and from 1 in the answer, so 0 is free to mean that the soul
    // isn't worn.
    const int slot = soul.container == Container::Worn ? soul.place + 1 : 0;
    return {soul.id, soul.goodsId, soul.row().goodsIcon, soul.row().goodsName, int16_t(soul.soulLevel), slot};
}

static CSoulSysData soulLists(const Request& request) {
    Stacks& stacks = stacksOf(playerOf(request));
    const std::vector<Stack*> bag = stacks.in(Container::Souls);
    CSoulSysData lists = {.pageCount = pageCount(bag, request)};
    // The bag is sent one page at a time, while the worn souls are sent whole.
    for (const Stack* soul : pageOf(bag, request)) lists.bag.push_back(entryOf(*soul));
    for (const Stack* soul : stacks.wornBy(request.number("PetID"), GoodsKind::Soul))
        lists.worn.push_back(entryOf(*soul));
    return lists;
}

static WearResult wearOrTakeOff(const Request& request) {
    Player& player = playerOf(request);
    Stacks& stacks = stacksOf(player);
    Stack& soul = soulOf(player, request.number("ItemeID"));
    const Hero& hero = heroOf(player, request.number("PetID"));
    if (request.number("Type") == 1) {
        if (soul.wearer != hero.id) return {0, "英雄没有佩戴这个元神"};
        // Checked before the move, so a soul stays on the hero when the bag has no room for it.
        if (auto lack = lackOfRoom(player, {.goods = {{soul.goodsId}}})) return {0, lack.message};
        stacks.move(soul, Container::Souls);
        return {1, ""};
    }
    if (soul.container != Container::Souls) return {0, "这个元神不在背包里"};
    int slot = 0;
    for (const Stack* worn : stacks.wornBy(hero.id, GoodsKind::Soul)) {
        if (worn->goodsId == soul.goodsId) return {0, "同一种元神只能佩戴一个"};
        // Finds the lowest free place: with 0, 1 and 3 taken, the slot climbs to 2 and stays
        // there. This needs wornBy to yield the souls in order of place. If 1 came before 0, the
        // result would be 1, which is taken.
        if (worn->place == slot) ++slot;
    }
    // Places run from 0 to 8, so reaching 9 means that every one is filled.
    if (slot == SoulSlots) return {0, "没有空着的元神位了"};
    stacks.wear(soul, hero.id, slot);
    return {1, ""};
}

static std::vector<CLookOthPetSoul> heroesWithSouls(Player& player) {
    std::vector<CLookOthPetSoul> heroes;
    for (const Hero& hero : heroesOf(player)) {
        heroes.push_back({.heroId = hero.id, .name = hero.name, .level = hero.level});
        for (const Stack* soul : stacksOf(player).wornBy(hero.id, GoodsKind::Soul))
            heroes.back().souls.push_back({soul->id, soul->row().goodsIcon, soul->place + 1});
    }
    return heroes;
}

// The player's own heroes come first, those of the player being looked at second.
static CLookOthSoul compare(const Request& request) {
    return {heroesWithSouls(playerOf(request)), heroesWithSouls(lookedAt(request))};
}

// --- Merging

static const CSoulExpDetail& experienceRow(const Stack& soul) {
    // The row for the soul's level and its quality. merge reads soulValue3 as the cost of the next
    // level and soulValue4 as what the soul is worth when swallowed.
    for (const CSoulExpDetail& row : tables::soulExperience)
        if (row.soulValue1 == soul.soulLevel && row.soulValue2 == soul.row().quality) return row;
    throw Refusal{"画中没有这样的元神"};
}

static StatusMessage merge(const Request& request) {
    Player& player = playerOf(request);
    Stacks& stacks = stacksOf(player);
    Stack& taker = soulOf(player, request.number("ItemeID"));
    const int otherId = request.number("ToItemeID");
    // Without another soul's id, everything in the soul bag is swallowed.
    std::vector<Stack*> swallowed =
        otherId ? std::vector{&soulOf(player, otherId)} : stacks.in(Container::Souls);
    // The taker may lie in that bag itself or be named as the other soul, and it must not swallow
    // itself.
    std::erase(swallowed, &taker);
    if (swallowed.empty()) return {0, "没有可以吞噬的元神"};
    if (taker.soulLevel >= TopSoulLevel) return {0, "这个元神已经满级了"};

    for (Stack* soul : swallowed) {
        // A swallowed soul passes on its unspent experience besides its worth. Both are read
        // before take, which may remove the stack.
        taker.soulExperience += experienceRow(*soul).soulValue4 + soul->soulExperience;
        stacks.take(*soul, 1);
    }
    // The cost is that of the level being left, since the level rises after the body has run. If
    // two levels cost 100 and 120, then 250 experience buys both and leaves 30. At the top the row
    // isn't looked up any more, and the rest stays on the soul.
    for (; taker.soulLevel < TopSoulLevel && taker.soulExperience >= experienceRow(taker).soulValue3;
         ++taker.soulLevel)
        taker.soulExperience -= experienceRow(taker).soulValue3;
    return {1, ""};
}

// --- Lines

static std::pair<int, int> rangeOf(const Stack& soul, const Line& line) {
    // With quality 4, a percentage line ranges from 100 to 300 and a plain one from 40 to 120.
    const int least = (line.isPercent ? 25 : 10) * soul.row().quality;
    return {least, 3 * least};
}

static void roll(const Stack& soul, Line& line) {
    const auto [least, most] = rangeOf(soul, line);
    line.value = dice().roll(least, most);
    // Rounds down, so the top grade takes the highest value. Between 40 and 120, a value of 100
    // gives 5 * 60 / 80 = 3. The quality must be above 0, or the range would be empty and the
    // divisor 0.
    line.grade = TopGrade * (line.value - least) / (most - least);
}

/** The extra lines that refining would roll anew. */
static std::vector<Line*> openLines(Player& player, Stack& soul) {
    std::vector<Line*> lines;
    int lineId = 0;
    // The id is counted up in the first condition, so it advances on every line, extra or not.
    // Testing the kind first would skip some and match locks with the wrong lines.
    for (Line& line : soul.soulLines)
        if (!isLocked(player, soul, ++lineId) && line.tipKind == Line::Extra) lines.push_back(&line);
    return lines;
}

static int extraCount(const Stack& soul) {
    return int(std::ranges::count(soul.soulLines, Line::Extra, &Line::tipKind));
}

static Bundle refinePrice(Player& player, Stack& soul) {
    // Extra lines that aren't open are the locked ones. With quality 3 and one lock among the
    // extra lines, refining costs 600 gold and 5 of the premium currency.
    const int locks = extraCount(soul) - int(openLines(player, soul).size());
    return {.gold = 200 * soul.row().quality, .premium = 5 * locks};
}

static CAttriTipsData describe(const Request& request) {
    Player& player = playerOf(request);
    Stack& soul = soulOf(player, request.number("SpiritID"));
    const GoodsNumbers numbers = soul.numbers();
    CAttriTipsData detail = {.soulId = soul.id,
                             .name = soul.row().goodsName,
                             .quality = numbers.quality,
                             .level = soul.soulLevel,
                             .pictureId = soul.row().goodsIcon,
                             .refineCost = refinePrice(player, soul).text()};
    // The answer's attributes follow the order of goodsAttributes, whose entries point to the
    // matching members of the numbers.
    for (size_t i = 0; i < goodsAttributes.size(); ++i)
        detail.attributes[i] = numbers.*goodsAttributes[i].value;
    for (const Line& line : soul.soulLines) {
        // Lines already told plus one, which is the same count from 1 that the locks use.
        const int id = int(detail.lines.size()) + 1;
        const auto [least, most] = rangeOf(soul, line);
        detail.lines.push_back({id, isLocked(player, soul, id), line.tipKind, line.SmallAttr, line.value,
                                line.grade, line.isPercent, least, most});
    }
    return detail;
}

static StatusMessage lock(const Request& request) {
    Player& player = playerOf(request);
    const Stack& soul = soulOf(player, request.number("SpiritID"));
    const int id = request.number("AttrID");
    // The range is tested first because id - 1 is then used as an index.
    if (id < 1 || id > int(soul.soulLines.size()) || soul.soulLines[id - 1].tipKind != Line::Extra)
        return {0, "这条属性不能锁定"};
    auto& locked = player.part<SoulLocks>().locked;
    if (request.number("DoType") == 1)
        locked.insert({soul.id, id});
    else
        locked.erase({soul.id, id});
    return {1, ""};
}

static StatusMessage activate(const Request& request) {
    Player& player = playerOf(request);
    Stack& soul = soulOf(player, request.number("SpiritID"));
    const int count = extraCount(soul);
    if (count >= MostExtraLines) return {0, "附加属性已经满了"};
    // Each further line costs more: 10, then 20, then 30.
    const Bundle price = {.premium = 10 * (count + 1)};
    if (request.number("DoType") == 0) return {1, "花费" + price.text() + "激活一条附加属性，确定吗？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    // Judged by the number of extra lines so far: the first and third are critical lines in
    // percent, the second is a plain life line.
    const bool isCritical = count % 2 == 0;
    soul.soulLines.push_back({.tipKind = Line::Extra,
                              .SmallAttr = isCritical ? SoulLine::Critical : SoulLine::Life,
                              .isPercent = isCritical});
    // The new line has no value until it is rolled, and its range depends on isPercent, so that
    // has to be set first.
    roll(soul, soul.soulLines.back());
    return {1, "激活成功"};
}

static RefineResult refine(const Request& request) {
    Player& player = playerOf(request);
    Stack& soul = soulOf(player, request.number("SpiritID"));
    // These point into the soul's own lines, so nothing may be added to them before the rolls
    // below.
    const std::vector<Line*> lines = openLines(player, soul);
    if (lines.empty()) return {0, "没有可以洗练的附加属性"};
    // Worked out anew for the question and for the payment, so a lock set in between changes what
    // is charged.
    const Bundle price = refinePrice(player, soul);
    if (request.number("DoType") == 0) return {1, "花费" + price.text() + "洗练未锁定的附加属性，确定吗？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    for (Line* line : lines) roll(soul, *line);
    return {1, "洗练成功", 1};
}

static const Answer answers[] = {{1602, compare}, {2101, soulLists}, {2102, wearOrTakeOff}, {2103, merge},
                                 {2105, lock},    {2106, refine},    {2107, describe},      {2108, activate}};

} // namespace sample
