/*
 * Lets players use their items. `useItem` finds the handler for the item's category and gives it a
 * `Use` with the player, the stack and the request's data; hero cards have a request of their own.
 * Handlers refuse with status 0 and leave the item alone, and on success they end in `Use::done`,
 * which takes one off the stack. The handlers for packs, books, drinks and the others here are
 * registered through `ItemUse`, as those of other features are.
 */
#include "sample/server/uses.h"

#include "core/findBy.h"
#include "sample/server/buildings.h"
#include "sample/server/chat.h"
#include "sample/server/shops.h"
#include "sample/world/dice.h"

/** Using items: cards, packs, tea and the like. */
namespace sample {

Stack& stackOf(Player& player, int itemId) {
    Stack* stack = stacksOf(player).find(itemId);
    if (!stack) throw Refusal{"这件物品已经不在了"};
    return *stack;
}

// Text that isn't a number becomes 0 and is looked up as such an id.
Hero& Use::hero() const { return heroOf(player, std::atoi(data.c_str())); }

Stack& Use::target() const { return stackOf(player, std::atoi(data.c_str())); }

UseResult Use::done(const std::string& message) const {
    stacksOf(player).take(stack, 1);
    return {1, message};
}

static auto& usesByCategory() {
    // Built when first asked for, since `ItemUse` objects in several files fill it before the
    // program's main part, in no fixed order between files.
    static std::map<int, UseResult (*)(const Use&)> uses;
    return uses;
}

ItemUse::ItemUse(int category, UseResult (*use)(const Use&)) {
    if (!usesByCategory().emplace(category, use).second)
        throw std::logic_error("The sample server has two uses for category " + std::to_string(category));
}

// --- Packs

struct Pack {
    int goodsId;
    std::vector<Bundle> contents; // one of these comes out
    int key = 0;                  // goods that it takes to open it
};

// Several bundles in a row are alternatives: 40056 has a single outcome, while 40058 gives one of
// three. Only 40054 needs a key, goods 40053.
static const Pack packs[] = {
    {40055, {{.gold = 1000, .goods = {{40039, 5}, {40041, 1}}}}},
    {40056, {{.gold = 800}}},
    {40058, {{.premium = 20}, {.goods = {{40042, 3}}}, {.gold = 500, .goods = {{40031, 10}}}}},
    {40054, {{.gold = 2000, .goods = {{40063, 2}}}, {.goods = {{40021}}}, {.premium = 50}}, 40053},
};

static UseResult open(const Use& use) {
    const Pack* pack = findBy(packs, &Pack::goodsId, use.row.goodsId);
    if (!pack) return {0, "里面是空的"};
    // Stays empty for a pack without a key, so that the same `buy` serves both kinds.
    Bundle key;
    if (pack->key) key.goods = {{pack->key}};
    // Looked at apart from `buy`, because this refusal carries an offer of the key along with its
    // message.
    if (lackOf(use.player, key)) {
        const Offer offer = offerOf(pack->key);
        return {0,
                "没有" + rowOfGoods(pack->key).goodsName + "，打不开" + use.row.goodsName,
                offer.goodsId,
                offer.price,
                uint8_t(offer.currency),
                offer.id};
    }
    const Bundle& contents = dice().pick(pack->contents);
    // Takes the key and gives the contents in one go. The pack itself goes only in `done`, so it
    // is still there after a refusal.
    if (auto lack = buy(use.player, key, contents)) return {0, lack.message};
    return use.done("获得" + contents.text());
}

// --- Other items

static UseResult read(const Use& use) {
    Hero& hero = use.hero();
    const int skillId = use.row.goodsEffect;
    // For these items the effect is the id of the skill.
    if (std::ranges::count(hero.skills, skillId)) return {0, hero.name + "已经会这个技能了"};
    if (std::ssize(hero.skills) >= hero.openSlots) return {0, hero.name + "没有空着的技能栏了"};
    // Asked only after the checks, so that the player isn't invited to something that would then
    // be refused.
    if (use.onlyAsks) return {1, "要让" + hero.name + "研读" + use.row.goodsName + "吗？"};
    hero.skills.push_back(skillId);
    return use.done(hero.name + "学会了新的技能");
}

static UseResult drink(const Use& use) {
    const Bundle gain = {.stamina = raisedBy(use.player, Building::Tavern, use.row.goodsEffect)};
    give(use.player, gain);
    return use.done("恢复了" + gain.text());
}

static UseResult feed(const Use& use) {
    Hero& hero = use.hero();
    if (hero.level >= TopLevel) return {0, hero.name + "已经到了最高等级"};
    // The bundle is there for its text; the experience goes straight to the hero, not through
    // `give`.
    const Bundle gain = {.experience = raisedBy(use.player, Building::Apothecary, use.row.goodsEffect)};
    hero.gainExperience(gain.experience);
    return use.done(hero.name + "获得" + gain.text());
}

static UseResult shout(const Use& use) {
    if (use.data.empty()) return {0, "请输入要发布的内容"};
    worldPart<ChatLog>().shouts.push_back({"", use.player.main.roleName, use.data, 1});
    return use.done("全城都听见了");
}

static UseResult rename(const Use& use) {
    if (use.data.empty()) return {0, "请输入新的昵称"};
    if (isTaken(use.data)) return {0, "“" + use.data + "”已经在画里了，换一个昵称吧"};
    use.player.main.roleName = use.data;
    return use.done("从今以后，你就叫“" + use.data + "”");
}

// One body for two categories: 20 binds the other item and 21 frees it.
template <bool binds>
static UseResult bind(const Use& use) {
    Stack& target = use.target();
    const std::string name = target.row().goodsName, state = binds ? "已经绑定" : "没有绑定";
    // The item in use is about to be taken off its stack, so it can't be its own target.
    if (&target == &use.stack) return {0, "请选择另一件物品"};
    if (target.isBound == binds) return {0, name + state};
    target.isBound = binds;
    return use.done(name + (binds ? "绑定成功" : "解绑成功"));
}

// Constructing these entries at the start is what registers them. Categories 15 and 19 are both
// opened as packs.
static const ItemUse uses[] = {{1, read},        {11, shout},       {15, open}, {17, drink}, {19, open},
                               {20, bind<true>}, {21, bind<false>}, {26, feed}, {28, rename}};

// --- The answers

static bool isAtHand(const Stack& stack) {
    return stack.container == Container::Bag || stack.container == Container::Gifts;
}

static UseResult useItem(const Request& request) {
    Player& player = playerOf(request);
    Stack& stack = stackOf(player, request.number("ItemID"));
    const CShopGoodsDetail& row = stack.row();
    const auto use = usesByCategory().find(row.subType);
    if (!isAtHand(stack) || row.kind != GoodsKind::Item || use == usesByCategory().end())
        return {0, row.goodsName + "不能在这里使用"};
    // Among the handlers in `uses` above, only `read` heeds the last value; the others act at
    // once.
    return use->second({player, stack, row, request.text("Data1"), request.number("DoType") == 1});
}

static CardUseResult useCard(const Request& request) {
    Player& player = playerOf(request);
    Stack& card = stackOf(player, request.number("ItemID"));
    if (!isAtHand(card) || !card.row().isHeroCard()) return {.message = "这不是背包里的英雄卡"};
    const Bundle hero = {.heroes = {card.row().goodsEffect}};
    give(player, hero);
    // The message below is made from the bundle, so it doesn't need the card, whose stack may be
    // gone by now.
    stacksOf(player).take(card, 1);
    return {1, 1, hero.text() + "投入了你的麾下"}; // the hero city goes by the second byte
}

static const Answer answers[] = {{2002, useCard}, {2201, useItem}};

} // namespace sample
