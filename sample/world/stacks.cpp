/*
 * Turns rows of the goods table into stacks with numbers of their own, and keeps each player's
 * stacks in containers. A stack stores only its state; `numbers` works out its attributes from the
 * row each time, and `detail` builds the reply on top of that. All containers share one list, in
 * which a stack's container, place and wearer tell where it lies. Searches therefore give pointers
 * into that list, which hold until the stack is taken away.
 */
#include "sample/world/stacks.h"

#include "core/data/goodsAttributes.h"
#include "core/findBy.h"
#include "sample/world/players.h"
#include "sample/world/tables.h"

namespace sample {

constexpr int QuestItem = 5; // a category

/** What an inlay gives from a certain count on. */
constexpr struct InlayLevel {
    // The levels add up: an inlay of four gives both the attack and the life, but not yet the
    // speed.
    int16_t count;
    int32_t GoodsNumbers::* attribute;
    int bonus;
    const char* word;
} inlayLevels[] = {
    {2, &GoodsNumbers::physAttack, 20, "物理攻击"},
    {4, &GoodsNumbers::life, 200, "生命"},
    {Stack::MostInlays, &GoodsNumbers::speed, 10, "速度"},
};

const CShopGoodsDetail* findGoods(int goodsId) {
    return findBy(tables::goods, &CShopGoodsDetail::goodsId, goodsId);
}

const CShopGoodsDetail& rowOfGoods(int goodsId) {
    const CShopGoodsDetail* row = findGoods(goodsId);
    if (!row) throw Refusal{"画中没有物品" + std::to_string(goodsId)};
    return *row;
}

// --- One stack

int mostInAStack(const GoodsNumbers& row) {
    // Hero cards are items too, yet each needs a place of its own, like equipment and souls.
    return row.kind == GoodsKind::Item && !row.isHeroCard() ? Stack::MostCount : 1;
}

Stack newStack(int goodsId, int count) {
    Stack stack = {.id = newId(), .goodsId = goodsId, .count = count};
    const CShopGoodsDetail& row = stack.row();
    stack.wearLevel = row.level;
    stack.durability = row.maxDurability;
    if (row.kind == GoodsKind::Soul) {
        using Line = CGoodsAttriTipsInfo;
        // A soul of quality 3 begins with 60 for life and a second line of 150 for critical; one
        // of quality 2 has only its 40 for life.
        stack.soulLines = {{Line::Attribute, SoulLine::Life, 20 * row.quality}};
        if (row.quality >= 3)
            stack.soulLines.push_back(
                {Line::Extra, SoulLine::Critical, 50 * row.quality, row.quality - 1, 1});
    }
    return stack;
}

static bool isQuestItem(const GoodsNumbers& row) {
    return row.kind == GoodsKind::Item && row.subType == QuestItem;
}

bool Stack::canBeTraded() const { return !isBound && !isQuestItem(row()); }

GoodsNumbers Stack::numbers() const {
    GoodsNumbers numbers = row();
    const bool isSoul = numbers.kind == GoodsKind::Soul;
    // A soul begins at level 1 and other goods at strengthening 0, and both give 10 tenths, the
    // plain row. Strengthening 3 gives 13, so an attribute of 25 becomes 32, rounded down.
    const int tenths = 10 + (isSoul ? soulLevel - 1 : strengthening);
    for (const GoodsAttribute& each : goodsAttributes)
        numbers.*each.value = numbers.*each.value * tenths / 10;
    // Added after the scaling, so strengthening doesn't multiply the bonus.
    for (const InlayLevel& level : inlayLevels)
        if (inlayGoodsId && inlayCount >= level.count) numbers.*level.attribute += level.bonus;

    if (isSoul) numbers.level = soulLevel;
    // A price of 500 at 13 tenths scores 65.
    if (numbers.kind != GoodsKind::Item) numbers.soulValue = numbers.price * tenths / 100; // its score
    // The mask below has the bits 1, 2, 4 and 8 in the order of its comment; storing is always
    // allowed. An unbound common item that stacks gets 15, a quest item that stacks 10, and bound
    // equipment 6.
    numbers.durability = durability;
    // Trading, storing, dropping, stacking.
    numbers.restrictMask = canBeTraded() | 2 | !isQuestItem(numbers) << 2 | (mostInAStack(numbers) > 1) << 3;
    return numbers;
}

CGoodsDetailInfo Stack::detail() const {
    const CShopGoodsDetail& goods = row();
    CGoodsDetailInfo detail;
    detail.numbers() = numbers();
    detail.ItemID = id;
    detail.bindState = isBound;
    detail.progress = goods.isHeroCard() ? 1 : soulExperience;
    detail.name = goods.goodsName;
    detail.description = goods.goodsText;
    detail.effectValue = goods.kind == GoodsKind::Item ? goods.goodsEffect : strengthening;
    detail.pictureId = goods.goodsIcon;
    detail.goodsTypeId = goodsId;
    detail.attrTips = soulLines;
    if (!inlayGoodsId) return detail;

    detail.inlayGoodsId = inlayGoodsId;
    detail.FS_Exp = detail.inlayCount = int16_t(inlayCount);
    detail.fsExpMax = detail.inlayMax = MostInlays;
    detail.inlayName = "战魂";
    // Every level is listed, whether or not the count has reached it.
    for (const InlayLevel& level : inlayLevels)
        detail.inlayLevels.push_back({level.count, {{level.word + ("+" + std::to_string(level.bonus))}}});
    return detail;
}

// --- All of a player

Stacks& stacksOf(Player& player) { return player.part<Stacks>(); }

template <class Condition>
static std::vector<Stack*> byPlace(std::list<Stack>& all, Condition fits) {
    std::vector<Stack*> found;
    for (Stack& stack : all)
        if (fits(stack)) found.push_back(&stack);
    // `freePlace` relies on this order.
    std::ranges::sort(found, {}, &Stack::place);
    return found;
}

Stack* Stacks::find(int id) { return findBy(all, &Stack::id, id); }

Stack* Stacks::at(Container container, int place) {
    for (Stack& stack : all)
        if (stack.container == container && stack.place == place) return &stack;
    return nullptr;
}

std::vector<Stack*> Stacks::in(Container container) {
    return byPlace(all, [&](const Stack& stack) { return stack.container == container; });
}

std::vector<Stack*> Stacks::wornBy(int heroId, int kind) {
    return byPlace(all, [&](const Stack& stack) {
        return stack.container == Container::Worn && stack.wearer == heroId && stack.row().kind == kind;
    });
}

int Stacks::countOf(int goodsId, Container container) {
    int count = 0;
    for (const Stack* stack : in(container))
        if (stack->goodsId == goodsId) count += stack->count;
    return count;
}

// Places 0, 1 and 3 give 2, and an empty container gives 0. This works because `in` sorts by
// place: the candidate moves on only when it meets itself.
int Stacks::freePlace(Container container) {
    int place = 0;
    for (const Stack* stack : in(container))
        if (stack->place == place) ++place;
    return place;
}

/** How many new ones it takes in. Bound ones stay among themselves. */
static int roomOn(const Stack& stack, int goodsId) {
    return stack.goodsId == goodsId && !stack.isBound ? mostInAStack(stack.row()) - stack.count : 0;
}

// For 120 items beside an unbound stack of 95, 4 fit on that stack and the other 116 need two
// places. Rounding up by `(count - 1) / most + 1` keeps exactly 99 at one place.
int64_t Stacks::placesNeeded(int goodsId, int64_t count, Container container) {
    for (const Stack* stack : in(container)) count -= roomOn(*stack, goodsId);
    const int most = mostInAStack(rowOfGoods(goodsId));
    return count > 0 ? (count - 1) / most + 1 : 0;
}

// With the same 120 items the old stack grows to 99, then come new ones of 99 and 17, and the last
// of these is returned. The capacity isn't looked at here, so callers ask `placesNeeded`
// beforehand if it matters.
Stack& Stacks::add(int goodsId, int count, Container container) {
    for (Stack* stack : in(container)) {
        const int added = std::min(count, roomOn(*stack, goodsId));
        if (added <= 0) continue;
        stack->count += added;
        if ((count -= added) == 0) return *stack;
    }
    for (;;) {
        Stack& stack = add(newStack(goodsId), container);
        stack.count = std::min(count, mostInAStack(stack.row()));
        if ((count -= stack.count) == 0) return stack;
    }
}

Stack& Stacks::add(Stack stack, Container container) {
    // Placed before it joins the list, or it would count as lying in the container already.
    move(stack, container);
    return all.emplace_back(std::move(stack));
}

void Stacks::move(Stack& stack, Container container) {
    // Found before the container changes. Otherwise the stack's old place number would count as
    // taken in the new container.
    stack.place = freePlace(container);
    stack.container = container;
    stack.wearer = 0;
}

void Stacks::wear(Stack& stack, int heroId, int slot) {
    const CShopGoodsDetail& row = stack.row();
    const int place = row.kind == GoodsKind::Soul ? slot : row.subType;
    // The old piece takes over the place of the new one, so this must run before the new one's
    // place is overwritten. `wornBy` looks at one kind only, so a soul in slot 1 doesn't push out
    // equipment of part 1.
    for (Stack* old : wornBy(heroId, row.kind))
        if (old->place == place)
            std::tie(old->container, old->place, old->wearer) =
                std::tie(stack.container, stack.place, stack.wearer);
    stack.container = Container::Worn;
    stack.place = place;
    stack.wearer = heroId;
}

void Stacks::take(Stack& stack, int count) {
    stack.count -= count;
    // The id is copied because the stack itself is destroyed during the search. The caller's
    // reference is dead once the count has reached zero.
    if (stack.count <= 0) all.remove_if([id = stack.id](const Stack& each) { return each.id == id; });
}

} // namespace sample
