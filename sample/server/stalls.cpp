/*
 * Runs the street of stalls: founding and managing one, filling its shelf, searching, and buying
 * goods or a whole stall. The world holds one list of stalls, and each names its owner by id; the
 * goods stay among the owner's stacks, and the stall adds just their prices by stack id. A stall
 * is closed, open or offered: goods sell while it is open, the stall itself while it is offered.
 * Purchases come in through purchase, which finds the stall by key or market entry and passes it
 * to buyGoods or buyStall.
 */
#include "commerce/stalls/StallReplies.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/belongings.h"

/** The players' stalls. What is on a shelf lies in its owner's `Container::Stall`. */
namespace sample {
namespace {

using StallState::Closed, StallState::Offered, StallState::Open;

constexpr int Nobody = 0;
constexpr int FirstEntry = 500; // the market numbers its entries apart from the stalls' keys
// A Chinese character takes 3 bytes in UTF-8, so 21 bytes hold the seven characters that the
// refusal in manage speaks of.
constexpr size_t ShelfCount = 6, LongestName = 21; // in bytes
constexpr int GoldBoard = 43101, JadeBoard = 43102, RoseBoard = 43103;
const Bundle FoundingPrice = {.gold = 5000};

struct Stall {
    int ownerId = Nobody;
    std::string name;
    uint8_t state = Closed;
    int signboard = 0;
    int price = 0; // while it is offered: in gold, or in crystals for one that is nobody's
    int key = 0;
    // Every stack on the shelf needs an entry, because look and buyGoods read it with at(), which
    // throws when there is none. The price is for a single item.
    std::map<int, int> prices; // by stack

    Bundle transferPrice() const {
        return money(ownerId == Nobody ? Currency::Premium : Currency::Gold, price);
    }
    // Must not be called on a stall that is nobody's, as there is no player to refer to.
    Player& owner() const { return *findPlayer(ownerId); }
    std::vector<Stack*> goods() const {
        return ownerId == Nobody ? std::vector<Stack*>{} : stacksOf(owner()).in(Container::Stall);
    }
};

// The rows of nobody's stalls must stay without goods, since begin puts goods among the owner's
// stacks.
const struct {
    Stall stall;
    std::vector<GoodsCount> goods;
} FirstStalls[] = {
    {{901, "沈记杂货", Open, GoldBoard},
     {{40039, 30}, {40041, 8}, {40031, 60}, {40001}, {40011}, {40048, 3}}},
    {{902, "小小香铺", Open, RoseBoard}, {{40039, 12}, {40019}, {40021}}},
    {{903, "一叶弓坊", Open}, {{40006}, {40008}, {40039, 5}}},
    {{904, "苇航茶寮", Closed, JadeBoard}, {{40041, 20}}},
    {{905, "白鹭洲", Offered, 0, 20000}},
    {{906, "长风镖局", Open, GoldBoard}, {{40004}, {40013}, {40017}, {40039, 40}}},
    {{907, "青梧药庐", Open, JadeBoard}, {{40039, 99}, {40042, 6}, {40041, 10}}},
    {{908, "煮雪斋", Offered, RoseBoard, 36000}},
    {{909, "拾光旧物", Open}, {{40007}, {40048, 2}, {40039, 3}}},
    {{910, "江枫铁铺", Open, GoldBoard}, {{40031, 99}, {40001}, {40039, 9}}},
    {{911, "了尘结缘处", Closed}, {{40051}}},
    {{912, "如眉阁", Open, RoseBoard}, {{40052}, {40063, 4}, {40039, 16}}},
    {{913, "温酒小筑", Offered, JadeBoard, 12000}},
    {{914, "望舒楼", Open}, {{40051}, {40063, 10}, {40039, 20}}},
    {{Nobody, "桥头空铺", Offered, 0, 60}},
    {{Nobody, "柳下空铺", Offered, JadeBoard, 80}},
    {{Nobody, "井边空铺", Offered, JadeBoard, 80}},
    {{Nobody, "牌坊旺铺", Offered, GoldBoard, 200}},
    {{Nobody, "临河雅铺", Offered, RoseBoard, 300}},
};

struct Stalls {
    // A list, so pointers and references to stalls stay good when another one is added.
    std::list<Stall> all;

    void begin() {
        for (const auto& [first, goods] : FirstStalls) {
            Stall& stall = add(first);
            for (const auto& [goodsId, count] : goods) {
                const Stack& stack = stacksOf(stall.owner()).add(goodsId, count, Container::Stall);
                // An item with a table price of 10 costs 13 at the third stall, whose key is 3.
                stall.prices[stack.id] = stack.row().price + stall.key; // each asks a little more
            }
        }
    }
    Stall& add(Stall stall) {
        // Keys count from 1 and stay unique as long as no stall is taken off the list. The 19
        // first stalls take 1 to 19, so the first one founded by a player gets 20.
        stall.key = int(all.size()) + 1;
        return all.emplace_back(std::move(stall));
    }
};

std::list<Stall>& stalls() { return worldPart<Stalls>().all; }
Stall* stallOf(const Player& player) { return findBy(stalls(), &Stall::ownerId, player.main.userId); }

Stall& ownStall(const Request& request) {
    Stall* stall = stallOf(playerOf(request));
    // Thrown so that the functions for keepers can work with a reference and needn't check again.
    if (!stall) throw Refusal{"你还没有摊位"};
    return *stall;
}

/** So many of a stack, as a stack of their own. */
Stack takeOff(Stacks& stacks, Stack& stack, int count) {
    // Copied before take, which may remove the stack altogether.
    Stack part = stack;
    // A part needs its own id because the rest keeps the old one: 10 out of 30 become a new stack
    // and 20 stay behind. A stack taken whole keeps its id.
    if (count < stack.count) part.id = newId();
    part.count = count;
    stacks.take(stack, count);
    return part;
}

/** Items join their like; a piece keeps what was done to it. */
void putIntoBag(Player& player, const Stack& stack) {
    // Checks no room itself, so callers must have done so.
    if (mostInAStack(stack.row()) > 1)
        give(player, {.goods = {{stack.goodsId, stack.count}}});
    else
        stacksOf(player).add(stack, Container::Bag);
}

// --- Looking

CStallGoodsData look(const Request& request) {
    const bool isOwn = request.number("Type") == CStallGoodsData::Own;
    const Stall* stall = stallOf(isOwn ? playerOf(request) : lookedAt(request, "Position"));
    // Having no stall is a normal answer here and not a refusal; viewKind still tells whose stall
    // was asked for.
    if (!stall) return {.viewKind = !isOwn};
    CStallGoodsData told = {!isOwn,     true,         stall->ownerId, stall->name,
                            stall->key, stall->state, stall->price};
    for (const Stack* stack : stall->goods())
        told.goods.push_back({stack->id, stack->row().goodsName, stack->count, stack->row().goodsIcon,
                              stall->prices.at(stack->id)});
    return told;
}

CStallListData street(const Request& request) {
    const auto isWanted = [&](const Stall& stall) {
        // A search by name finds stalls in any state, whereas a search for goods finds just the
        // open ones that have them.
        if (request.number("SearchType") == 0)
            return stall.name.find(request.text("ShopName")) != std::string::npos;
        return stall.state == Open &&
               stacksOf(stall.owner()).countOf(request.number("ItemTypeID"), Container::Stall) > 0;
    };
    std::vector<CStallListDetail> found;
    // Nobody's stalls are skipped before isWanted runs, because the search for goods asks for the
    // owner.
    for (const Stall& stall : stalls())
        if (stall.ownerId != Nobody && isWanted(stall))
            found.push_back({.ownerId = stall.ownerId, .name = stall.name, .pictureId = stall.signboard});
    if (found.empty()) throw Refusal{"集雅街上没有这样的摊位"};
    return {.pageCount = pageCount(found, request),
            .pageIndex = request.pageIndex(),
            .stalls = pageOf(found, request)};
}

CSaleListData market(const Request& request) {
    std::vector<CSaleStoreList> offers;
    for (const Stall& stall : stalls())
        if (stall.state == Offered)
            offers.push_back({FirstEntry + stall.key, stall.name, stall.ownerId != Nobody, stall.price});
    return {.pageCount = pageCount(offers, request),
            .pageIndex = request.pageIndex(),
            .entries = pageOf(offers, request)};
}

// --- Keeping one

StatusMessage found(const Request& request) {
    Player& player = playerOf(request);
    if (stallOf(player)) return {0, "你已经有一个摊位了"};
    // Type 0 only asks. The question comes after the check for a stall, so a player who has one
    // never sees it.
    if (request.number("Type") == 0) return {1, "花费" + FoundingPrice.text() + "，在集雅街支起一个摊位吗？"};
    if (auto lack = pay(player, FoundingPrice)) return {0, lack.message};
    // The new stall starts closed and with an empty shelf.
    worldPart<Stalls>().add({player.main.userId, player.main.roleName + "的摊位"});
    return {1, "摊位支好了。摆上货物，就可以开张啦！"};
}

StatusMessage manage(const Request& request) {
    Stall& stall = ownStall(request);
    const bool asks = request.number("DoType") == 0;
    // Renaming is possible in every state, even while the stall is being offered.
    if (request.number("Type") == 0) {
        const std::string name = request.text("Name");
        if (name.empty() || name.size() > LongestName) return {0, "店名要在一到七个字之间"};
        if (asks) return {1, "把店名改为“" + name + "”吗？"};
        stall.name = name;
        return {1, "新招牌挂上了"};
    }
    // Opening would end the offer without a word, so the keeper has to withdraw it through offer
    // first.
    if (stall.state == Offered) return {0, "摊位正在转让"};
    const bool opens = stall.state == Closed;
    if (asks) return {1, opens ? "现在开门迎客吗？" : "要暂时收摊吗？"};
    stall.state = opens ? Open : Closed;
    return {1, opens ? "开张大吉！" : "已经收摊了"};
}

StatusMessage offer(const Request& request) {
    Stall& stall = ownStall(request);
    const bool offers = request.number("Type") == 0;
    // Refuses both an offer made twice and a withdrawal when there is nothing to withdraw.
    if (offers == (stall.state == Offered)) return {0, offers ? "摊位已经在转让了" : "摊位并没有在转让"};
    if (offers && request.number("Price") < 1) return {0, "总得开个价"};
    // A withdrawn stall is closed even if it was open before the offer, and the price goes back to
    // 0.
    stall.state = offers ? Offered : Closed;
    stall.price = offers ? request.number("Price") : 0;
    return {1, ""};
}

StatusMessage moveGoods(const Request& request) {
    Stall& stall = ownStall(request);
    Stacks& stacks = stacksOf(stall.owner());
    const bool putsUp = request.number("Type") == 0;
    Stack* stack = stacks.find(request.number("ItemID"));
    // The stack must lie where the move starts: in the bag when putting up, on the shelf when
    // taking down.
    if (!stack || stack->container != (putsUp ? Container::Bag : Container::Stall))
        return {0, "这件物品已经不在了"};
    if (!putsUp) {
        // Room is checked first, since the goods leave the shelf before they enter the bag.
        if (auto lack = lackOfRoom(stall.owner(), {.goods = {{stack->goodsId, stack->count}}}))
            return {0, lack.message};
        putIntoBag(stall.owner(), takeOff(stacks, *stack, stack->count));
        return {1, ""};
    }
    const int count = request.number("ItemNum"), price = request.number("ItemPrice");
    // Untradable goods are stopped here, so buyGoods needn't ask again.
    if (!stack->canBeTraded()) return {0, "这件物品不能交易"};
    if (count < 1 || count > stack->count) return {0, "背包里没有这么多"};
    if (price < 1) return {0, "总得开个价"};
    if (stall.goods().size() >= ShelfCount) return {0, "货架已经摆满了"};
    // The price is filed under the id of the stack now on the shelf, which differs from the
    // requested one when only part of a stack was put up.
    stall.prices[stacks.add(takeOff(stacks, *stack, count), Container::Stall).id] = price;
    return {1, ""};
}

// --- Buying

StatusMessage buyGoods(const Request& request, Player& buyer, Stall& stall) {
    if (stall.state != Open) return {0, "这个摊位没有在营业"};
    Stacks& stacks = stacksOf(stall.owner());
    Stack* stack = stacks.find(request.number("ItemID"));
    const int count = request.number("ItemNum");
    // The container is checked because the id might name something in the owner's bag that isn't
    // for sale.
    if (!stack || stack->container != Container::Stall) return {0, "这件货物已经卖完了"};
    if (count < 1 || count > stack->count) return {0, "请购买1到" + std::to_string(stack->count) + "件"};
    const Bundle price = {.gold = int64_t(count) * stall.prices.at(stack->id)};
    // Made before the goods move, as the last message still needs it when the stack may be gone.
    const Bundle wares = {.goods = {{stack->goodsId, count}}};
    if (request.number("DoType") == 0) return {1, "花费" + price.text() + "，购买" + wares.text() + "吗？"};
    // Room and money are both settled before anything changes hands, so a refusal costs neither
    // side anything.
    if (auto lack = lackOfRoom(buyer, wares)) return {0, lack.message};
    if (auto lack = pay(buyer, price)) return {0, lack.message};
    give(stall.owner(), price);
    putIntoBag(buyer, takeOff(stacks, *stack, count));
    return {1, "买到了" + wares.text()};
}

StatusMessage buyStall(const Request& request, Player& buyer, Stall& stall) {
    if (stall.state != Offered) return {0, "这个摊位没有在转让"};
    if (stallOf(buyer)) return {0, "你已经有一个摊位了"};
    // Fixed while the old owner is still entered, because the owner decides the currency.
    const Bundle price = stall.transferPrice();
    if (request.number("DoType") == 0) return {1, "花费" + price.text() + "，盘下“" + stall.name + "”吗？"};
    if (auto lack = pay(buyer, price)) return {0, lack.message};
    // Unsold goods go back to the old owner's bag. The loop runs over a list returned by value, so
    // moving stacks doesn't disturb it. It must come before the stall changes hands, or owner()
    // would be the buyer.
    for (Stack* stack : stall.goods()) stacksOf(stall.owner()).move(*stack, Container::Bag);
    // What is paid for a stall that is nobody's goes to no one.
    if (stall.ownerId != Nobody) give(stall.owner(), price);
    // Members not named here fall back to their defaults: closed, no price, no goods' prices. The
    // key is kept, so the stall can still be found under its old number.
    stall = {
        .ownerId = buyer.main.userId, .name = stall.name, .signboard = stall.signboard, .key = stall.key};
    return {1, "“" + stall.name + "”是你的了"};
}

StatusMessage purchase(const Request& request) {
    Player& buyer = playerOf(request);
    // PositionType 1 means a market entry, so 503 leads to key 3; otherwise Position is the key
    // itself.
    const int key = request.number("Position") - (request.number("PositionType") == 1 ? FirstEntry : 0);
    Stall* stall = findBy(stalls(), &Stall::key, key);
    if (!stall) return {0, "没有这个摊位"};
    // Also ensures that payer and payee are different players in both functions below.
    if (stall->ownerId == buyer.main.userId) return {0, "这是你自己的摊位"};
    return request.number("Type") == 0 ? buyGoods(request, buyer, *stall) : buyStall(request, buyer, *stall);
}

const Answer answers[] = {{2701, found},  {2702, offer}, {2703, moveGoods}, {2704, purchase},
                          {2705, street}, {2706, look},  {2707, manage},    {2708, market}};

} // namespace
} // namespace sample
