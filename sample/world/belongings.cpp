/*
 * Moves money, goods, heroes and experience between a player and a Bundle. One list of accounts
 * ties each sum of a bundle to its place in the player's data, and the text, the checks, paying
 * and giving all walk it. `pay` asks `lackOf` before it touches anything; `buy` asks `lackOf` and
 * `lackOfRoom`, then gives and pays. `give` checks no room itself, so a caller who wants a full
 * bag to refuse must ask `lackOfRoom` first.
 */
#include "sample/world/belongings.h"

#include "sample/world/heroPlaces.h"

namespace sample {

/** What is counted, what it is called, and where a player has it. */
constexpr struct Account {
    int64_t Bundle::* sum;
    const char* name;
    // Each row sets just one of this and `inPurse`; `of` turns to the purse when this one is null.
    int32_t CMainSceneInfo::* inMain;
    int32_t Purse::* inPurse;

    int32_t& of(Player& player) const { return inMain ? player.main.*inMain : player.part<Purse>().*inPurse; }
} accounts[] = {
    {&Bundle::gold, "金币", &CMainSceneInfo::gold, nullptr},
    {&Bundle::premium, "晶币", &CMainSceneInfo::premium, nullptr},
    {&Bundle::tokens, "硬币", nullptr, &Purse::tokens},
    {&Bundle::merit, "官府积分", nullptr, &Purse::merit},
    {&Bundle::prestige, "声望", nullptr, &Purse::prestige},
    {&Bundle::honour, "荣誉", nullptr, &Purse::honour},
    {&Bundle::contribution, "贡献", nullptr, &Purse::contribution},
    {&Bundle::stamina, "体力", &CMainSceneInfo::strength, nullptr},
};

Bundle money(Currency currency, int64_t sum) {
    switch (currency) {
    case Currency::Premium:
        return {.premium = sum};
    case Currency::Tokens:
        return {.tokens = sum};
    case Currency::Merit:
        return {.merit = sum};
    case Currency::Prestige:
        return {.prestige = sum};
    case Currency::Honour:
        return {.honour = sum};
    // Gold comes here, and so does any value without a case of its own.
    default:
        return {.gold = sum};
    }
}

std::string Bundle::text() const {
    std::string text;
    auto add = [&](const std::string& part) { text += (text.empty() ? "" : "、") + part; };
    for (const Account& account : accounts)
        if (this->*account.sum) add(std::to_string(this->*account.sum) + account.name);
    if (experience) add(std::to_string(experience) + "经验");
    for (const auto& [goodsId, count] : goods)
        add(rowOfGoods(goodsId).goodsName + "×" + std::to_string(count));
    for (int kindId : heroes) add(rowOfHero(kindId).heroName);
    return text;
}

// Only the bag is swapped for the souls' container; any other container that the caller names
// stands, even for a soul.
static Container containerOf(int goodsId, Container named) {
    return named == Container::Bag && rowOfGoods(goodsId).kind == GoodsKind::Soul ? Container::Souls : named;
}

/** By goods id: a bundle may name one twice. */
static std::map<int, int64_t> totals(const std::vector<GoodsCount>& goods) {
    std::map<int, int64_t> totals;
    for (const auto& [goodsId, count] : goods) totals[goodsId] += count;
    return totals;
}

// --- Paying

Lack lackOf(Player& player, const Bundle& price, Container from) {
    // A count below 0 in a request must not turn a price into a gift.
    const Lack nonsense = {"数量不对"};
    for (const Account& account : accounts) {
        if (price.*account.sum < 0) return nonsense;
        if (price.*account.sum > account.of(player))
            return {account.name + std::string("不足"), account.sum == &Bundle::premium};
    }
    // Counts are added up first: two entries of 3 need 6 together, though each alone might pass.
    for (const auto& [goodsId, count] : totals(price.goods)) {
        if (count < 0) return nonsense;
        if (count > stacksOf(player).countOf(goodsId, containerOf(goodsId, from)))
            return {.message = rowOfGoods(goodsId).goodsName + "不足", .goodsId = goodsId};
    }
    return {};
}

Lack pay(Player& player, const Bundle& price, Container from) {
    if (Lack lack = lackOf(player, price, from)) return lack;
    // `lackOf` has found each sum to lie between 0 and the account's balance, so the cast loses
    // nothing and no account falls below 0.
    for (const Account& account : accounts) account.of(player) -= int32_t(price.*account.sum);
    Stacks& stacks = stacksOf(player);
    // `owed` is a copy, counted down over the stacks: with 7 owed and stacks of 5 and 4, it takes
    // 5 and then 2.
    for (auto [goodsId, owed] : totals(price.goods)) {
        for (Stack* stack : stacks.in(containerOf(goodsId, from))) {
            if (stack->goodsId != goodsId) continue;
            const int taken = int(std::min<int64_t>(owed, stack->count));
            owed -= taken;
            stacks.take(*stack, taken);
        }
    }
    return {};
}

// --- Giving

Lack lackOfRoom(Player& player, const Bundle& wares, Container into) {
    const int64_t heroes = std::ssize(wares.heroes);
    // Without heroes to add, a full or overfull row of heroes is no reason to refuse.
    if (heroes > 0 && heroes + std::ssize(heroesOf(player)) > player.part<HeroPlaces>().count)
        return {"英雄栏已满"};
    Stacks& stacks = stacksOf(player);
    std::map<Container, int64_t> needed;
    for (const auto& [goodsId, count] : totals(wares.goods)) {
        const Container container = containerOf(goodsId, into);
        needed[container] += stacks.placesNeeded(goodsId, count, container);
    }
    // Goods that need no new place pass, even when `give` has filled the bag beyond its capacity.
    for (const auto& [container, places] : needed)
        if (places > 0 && places + std::ssize(stacks.in(container)) > stacks.capacity[container])
            return {container == Container::Bag ? "背包空间不足" : "没有空位了"};
    return {};
}

static void gainExperience(CMainSceneInfo& role, int64_t gained) {
    // At level 1 with 50 in hand, a gain of 500 makes 550: 100 go for level 2, 400 for level 3,
    // and 50 remain.
    for (gained += role.exp; role.level < TopLevel && gained >= roleExperienceNeeded(role.level);
         ++role.level) {
        gained -= roleExperienceNeeded(role.level);
        role.hp += 50;
    }
    // This cuts something off only at TopLevel; below it, the loop has left less than the next
    // level needs.
    role.exp = int32_t(std::min<int64_t>(gained, roleExperienceNeeded(role.level)));
}

void give(Player& player, const Bundle& reward, Container into) {
    // The sum is made in 64 bits and then capped, so a full account stays at INT32_MAX instead of
    // wrapping.
    for (const Account& account : accounts)
        account.of(player) = int32_t(std::min<int64_t>(INT32_MAX, account.of(player) + reward.*account.sum));
    // `pay` lowers the contribution but leaves this total alone.
    player.part<Purse>().contributionEarned += reward.contribution;
    if (reward.experience > 0) gainExperience(player.main, reward.experience);
    for (const auto& [goodsId, count] : reward.goods)
        if (count > 0) stacksOf(player).add(goodsId, count, containerOf(goodsId, into));
    for (int kindId : reward.heroes) heroesOf(player).push_back(newHero(kindId));
}

Lack buy(Player& player, const Bundle& price, const Bundle& wares, Container into) {
    if (Lack lack = lackOf(player, price)) return lack;
    // Room is asked for while the price still lies in the bag, so places that paying would free
    // don't count.
    if (Lack lack = lackOfRoom(player, wares, into)) return lack;
    give(player, wares, into);
    return pay(player, price);
}

} // namespace sample
