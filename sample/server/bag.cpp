/*
 * Answers the requests that rearrange a player's stacks of goods or turn them into money. Each
 * handler looks up the player and the stacks, turns down what can't be done with status 0 and a
 * message, and changes something only after the last check has passed. Status 1 means either that
 * it is done or that a price is being put to the player: `expand` and `repair` ask when Type is 0,
 * `sell` when it is 1. Nothing is remembered between question and confirmation, so the second
 * request works the price out anew.
 */
#include "core/data/StatusMessage.h"
#include "sample/server/buildings.h"
#include "sample/server/uses.h"
#include "sample/world/rarityOf.h"

/** Keeping bag and warehouse in order, dressing heroes, selling and repairing. */
namespace sample {

constexpr int MorePlaces = 9, MostPlaces = 108, PremiumAPage = 5;
constexpr int GoldAPoint = 5; // of durability

// For bag and warehouse the request's number is the enum's own, but the home store goes by 4 and
// is translated by hand. Other numbers must be refused here, because the cast itself would accept
// them.
static Container containerOf(int number) {
    constexpr int Home = 4;
    if (number == Home) return Container::HomeStore;
    if (number != int(Container::Bag) && number != int(Container::Warehouse)) throw Refusal{"没有这个地方"};
    return Container(number);
}

// Whatever is not the bag is called a warehouse, the home store too.
static std::string nameOf(Container container) { return container == Container::Bag ? "背包" : "仓库"; }

static bool isFull(Stacks& stacks, Container container) {
    return std::ssize(stacks.in(container)) >= stacks.capacity[container];
}

// What a hero wears is in none of these, so `moveStack` can't pull it off; that goes through
// `equip`, which checks the wearer.
static bool isStored(const Stack& stack) {
    return stack.container == Container::Bag || stack.container == Container::Warehouse ||
           stack.container == Container::HomeStore;
}

// --- Places

static StatusMessage moveStack(const Request& request) {
    Player& player = playerOf(request);
    Stacks& stacks = stacksOf(player);
    Stack& stack = stackOf(player, request.number("ItemID"));
    const Container to = containerOf(request.number("DepositType"));
    const int place = request.number("Place");
    if (!isStored(stack)) return {0, "这件物品现在不能移动"};
    // A negative place means wherever there is room, so one must be free. With a place given, no
    // such check is needed: the stack lands on an empty place or trades with the one lying there.
    if (place < 0) {
        if (isFull(stacks, to)) return {0, nameOf(to) + "已满"};
        stacks.move(stack, to);
        return {1};
    }
    if (place >= stacks.capacity[to]) return {0, "这一格还没有开启"};
    // The other stack inherits the old container and place, so this must come before the two
    // assignments below overwrite them.
    if (Stack* other = stacks.at(to, place))
        std::tie(other->container, other->place) = std::tie(stack.container, stack.place);
    stack.container = to;
    stack.place = place;
    return {1};
}

/** Equipment first, the best in front; items of one kind come together. */
static StatusMessage arrange(const Request& request) {
    Stacks& stacks = stacksOf(playerOf(request));
    std::vector<Stack*> all = stacks.in(containerOf(request.number("OwerID")));
    // The tuple is compared from left to right, and the minus puts higher rarity first. Goods id
    // and binding bring stacks that can merge side by side, which the loop below needs, as it
    // compares neighbours only.
    std::ranges::stable_sort(all, {}, [](const Stack* stack) {
        const CShopGoodsDetail& row = stack->row();
        return std::tuple(row.kind, -rarityOf(row), row.subType, row.goodsId, stack->isBound);
    });
    Stack* last = nullptr;
    for (Stack* stack : all) {
        const bool joins = last && last->goodsId == stack->goodsId && last->isBound == stack->isBound;
        // If a stack may hold 99, `last` has 90 and this one 20, then 9 join: `last` is full and
        // the other 11 remain as a stack of their own. Had this one 5, all would join and it would
        // be gone.
        const int joining = joins ? std::min(stack->count, mostInAStack(last->row()) - last->count) : 0;
        if (last) last->count += joining;
        // Settled before `take`, so that a stack whose units have all gone isn't read again.
        const bool stays = joining < stack->count;
        stacks.take(*stack, joining);
        if (!stays) continue;
        // Places run from 0 without gaps, and only a stack that stays uses one up.
        stack->place = last ? last->place + 1 : 0;
        last = stack;
    }
    return {1};
}

static StatusMessage split(const Request& request) {
    Player& player = playerOf(request);
    Stack& stack = stackOf(player, request.number("ItemID"));
    const int count = request.number("Num");
    // At least one must remain: a stack of 10 gives away 1 to 9, and a single item can't be split.
    if (count < 1 || count >= stack.count) return {0, "拆分的数量要少于现有的数量"};
    if (isFull(stacksOf(player), stack.container)) return {0, nameOf(stack.container) + "已满"};
    stack.count -= count;
    // The new stack inherits the binding; otherwise splitting would lose it.
    stacksOf(player).add(newStack(stack.goodsId, count), stack.container).isBound = stack.isBound;
    return {1};
}

template <Container container>
static StatusMessage expand(const Request& request) {
    Player& player = playerOf(request);
    int& capacity = stacksOf(player).capacity[container];
    const std::string name = nameOf(container), more = std::to_string(MorePlaces) + "格";
    if (capacity >= MostPlaces) return {0, name + "已经不能再扩充了"};
    // The price grows with what is already open: at 36 places the next 9 cost 36 / 9 * 5 = 20
    // premium, and the last step, from 99 to 108, costs 55.
    const Bundle price = {.premium = capacity / MorePlaces * PremiumAPage};
    if (request.number("Type") == 0)
        return {1, "花费" + price.text() + "，为" + name + "扩充" + more + "吗？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    capacity += MorePlaces;
    return {1, name + "扩充了" + more};
}

// --- Equipment

static StatusMessage equip(const Request& request) {
    Player& player = playerOf(request);
    Stacks& stacks = stacksOf(player);
    Stack& piece = stackOf(player, request.number("ItemID"));
    const CShopGoodsDetail& row = piece.row();
    const Hero* hero = findHero(player, request.number("PetID"));
    if (!hero) return {0, "请先选择一位英雄"};
    if (row.kind != GoodsKind::Equipment) return {0, row.goodsName + "不是装备"};

    // 1 takes the piece off, any other value puts it on.
    if (request.number("EquipStatus") == 1) {
        if (piece.wearer != hero->id) return {0, hero->name + "没有装备" + row.goodsName};
        if (isFull(stacks, Container::Bag)) return {0, "背包已满"};
        stacks.move(piece, Container::Bag);
        return {1};
    }
    if (piece.container != Container::Bag) return {0, row.goodsName + "不在背包里"};
    if (hero->level < piece.wearLevel)
        return {0, "英雄到了" + std::to_string(piece.wearLevel) + "级才能装备" + row.goodsName};
    stacks.wear(piece, hero->id);
    return {1};
}

/** One piece, or all that is worn or lies in the bag. */
static StatusMessage repair(const Request& request) {
    Player& player = playerOf(request);
    const int itemId = request.number("ItemID");
    std::vector<Stack*> pieces;
    Bundle price;
    for (Stack& stack : stacksOf(player).all) {
        const bool isAtHand = stack.container == Container::Worn || stack.container == Container::Bag;
        const int lost = stack.row().maxDurability - stack.durability;
        // An item id selects that piece wherever it lies; id 0 gathers the damaged ones that are
        // worn or in the bag.
        if (lost <= 0 || (itemId ? stack.id != itemId : !isAtHand)) continue;
        pieces.push_back(&stack);
        price.gold += lost * GoldAPoint;
    }
    if (pieces.empty()) return {0, itemId ? "这件装备完好无损" : "没有需要修理的装备"};
    const std::string what = itemId ? pieces[0]->row().goodsName : std::to_string(pieces.size()) + "件装备";
    if (request.number("Type") == 0) return {1, "修理" + what + "需要" + price.text() + "，确定修理吗？"};
    // One payment covers the whole list, so either every gathered piece is repaired or none is.
    if (auto lack = pay(player, price)) return {0, lack.message};
    for (Stack* piece : pieces) piece->durability = piece->row().maxDurability;
    return {1, what + "修好了"};
}

/** The whole stack. Discarding is the same. */
static StatusMessage sell(const Request& request) {
    Player& player = playerOf(request);
    Stack& stack = stackOf(player, request.number("ItemID"));
    if (stack.container == Container::Worn) return {0, "请先卸下再出售"};
    if (stack.row().price == 0) return {0, stack.row().goodsName + "还有用处，留着吧"};
    const Bundle goods = {.goods = {{stack.goodsId, stack.count}}};
    // Worked out while the stack is whole, since it is given and named after `take`. With the
    // market hall at level 4, goods worth 1000 gold bring 1040.
    const Bundle gain = {
        .gold = raisedBy(player, Building::MarketHall, int64_t(stack.row().sellPrice()) * stack.count)};
    if (request.number("Type") == 1) return {1, goods.text() + "可以换得" + gain.text() + "，确定不要了吗？"};
    stacksOf(player).take(stack, stack.count);
    give(player, gain);
    return {1, "获得" + gain.text()};
}

static const Answer answers[] = {{2014, moveStack},
                                 {2003, arrange},
                                 {2004, split},
                                 {2013, expand<Container::Bag>},
                                 {2007, expand<Container::Warehouse>},
                                 {2009, equip},
                                 {1101, repair},
                                 {2005, sell}};

} // namespace sample
