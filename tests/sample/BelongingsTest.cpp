/*
 * Checks what a player owns: payments, levels, worn equipment, the paged bag, purchases and the
 * limits that the clock lifts. Some steps call the world's functions straight on me, hero and
 * stacks, others send a numbered request through ask, so that the stored state and the answers are
 * held against each other. SetUp leaves 18 stacks in 27 places, and the counts of places and pages
 * below are worked out from that.
 */
#include "core/data/CLookUserInfo.h"
#include "core/data/CPackEmailData.h"
#include "core/data/CPackInfoData.h"
#include "core/data/CPetManListData.h"
#include "core/data/CPetVectoData.h"
#include "core/data/CRandomShopData.h"
#include "core/findBy.h"
#include "sample/server/shops.h"
#include "sample/world/clock.h"
#include "sample/world/people.h"
#include "tests/sample/PlayerTest.h"
#include "world/hud/CStaminaDesignInfo.h"

using namespace sample;

namespace {

constexpr int Sword = 40001, Axe = 40005, Ore = 40031, Tea = 40041, BattleSoul = 40063, Soul = 40073;
constexpr Container Bag = Container::Bag;

class Belongings : public PlayerTest {
protected:
    /** The bag is cut down to the first 18 of 27 places, whatever else the features give a veteran. */
    void SetUp() override {
        stacks.capacity[Bag] = 27;
        for (Stack* stack : stacks.in(Bag))
            if (stack->place >= 18) stacks.take(*stack, stack->count);
    }

    // Both references are bound before SetUp runs and stay in use while goods are added, worn and
    // taken, so the hero and the weapon's stack have to keep their addresses.
    Hero& hero = heroesOf(me).front();
    Stack& weapon = *stacks.wornBy(hero.id).at(3);
};

TEST_F(Belongings, PayTakesAllOrNothing) {
    me.main.gold = 500;
    // The premium price of 1 << 32 would become 0 if it were cut to 32 bits. Ore listed as 20 and
    // 11 has to be added up to 31, one more than the 30 in the bag. In rows where 500 gold is
    // enough, the other part's refusal must still leave the gold alone.
    const struct {
        Bundle price;
        std::string message;
    } refused[] = {
        {{.gold = 501}, "金币不足"},
        {{.gold = 500, .premium = int64_t(1) << 32}, "晶币不足"},
        {{.gold = 500, .goods = {{Ore, 20}, {Ore, 11}}}, "铁矿石不足"},
        {{.goods = {{Ore, 1}, {Sword, 2}}}, "青锋剑不足"}, // the worn ones don't count
        {{.gold = -1}, "数量不对"},
    };
    for (const auto& [price, message] : refused) EXPECT_EQ(pay(me, price).message, message);
    EXPECT_EQ(me.main.gold, 500);

    // 30 + 80 = 110 ore take just one stack more, and paying 100 leaves 10 and empties that place
    // again. A payment that succeeds returns something that counts as false.
    give(me, {.goods = {{Ore, 80}}});
    EXPECT_EQ(stacks.in(Bag).size(), 19u) << "the old stack is filled up first";
    EXPECT_FALSE(pay(me, {.gold = 500, .stamina = 4, .goods = {{Ore, 100}}}));
    EXPECT_EQ(me.main.gold, 0);
    EXPECT_EQ(me.main.strength, 60);
    EXPECT_EQ(stacks.countOf(Ore, Bag), 10);
    EXPECT_EQ(stacks.in(Bag).size(), 18u);
}

TEST_F(Belongings, LevelsFollowExperience) {
    me.main.level = hero.level = 1;
    me.main.exp = hero.experience = 0;
    // The role needs 100 for level 2 and 400 more for level 3, so 507 leaves 7. The hero's first
    // level costs 50, and reaching that sum exactly is enough. 1 << 40 doesn't fit into 32 bits
    // and has to stop at TopLevel.
    give(me, {.experience = 100 + 400 + 7});
    EXPECT_EQ(std::pair(me.main.level, me.main.exp), std::pair(3, 7));
    hero.gainExperience(50);
    EXPECT_EQ(std::pair(hero.level, hero.experience), std::pair(2, 0));
    hero.gainExperience(int64_t(1) << 40);
    EXPECT_EQ(hero.level, TopLevel);
}

TEST_F(Belongings, WhatIsWornCounts) {
    const int attack = valuesOf(me, hero).physAttack, armed = weapon.numbers().physAttack;
    EXPECT_EQ(armed, 20 * 13 / 10 + 20) << "strengthened three times, and inlaid";
    weapon.durability = 0;
    EXPECT_LT(valuesOf(me, hero).physAttack, attack);

    Stack& axe = stacks.add(Axe, 1, Bag);
    // Noted before wear, which moves the axe out of this place and puts the weapon there in
    // exchange.
    const int place = axe.place;
    stacks.wear(axe, hero.id);
    EXPECT_EQ(stacks.at(Bag, place), &weapon);
    EXPECT_GT(valuesOf(me, hero).physAttack, attack);

    const int life = valuesOf(me, hero).life;
    stacks.wear(*findBy(stacks.all, &Stack::goodsId, Soul), hero.id, 2);
    // The 6 percent are taken from the hero's own life, without what the player adds, and 60 come
    // on top: an own life of 1000 would gain 120.
    EXPECT_EQ(valuesOf(me, hero).life, life + valuesOf(hero).life * 6 / 100 + 60);
    EXPECT_EQ(ask<CPetLookInfo>(8025, {{"EudID", hero.id}}).hp, valuesOf(me, hero).life);
}

TEST_F(Belongings, TheBagIsPagedByItsPlaces) {
    auto page = [&](int size, int index) {
        return ask<CPackInfoData>(2001, {{"PageSize", size}, {"PageIndex", index}});
    };
    stacks.take(*stacks.at(Bag, 10), Stack::MostCount);
    // With place 10 emptied, 17 stacks are left, and 27 places make 3 pages of 9. Page 1 shows
    // places 9 to 17 without the gap, so its second entry stands at place 11.
    const CPackInfoData second = page(9, 1);
    EXPECT_EQ(std::tuple(second.usedCount, second.pageCount, second.goods.size()), std::tuple(17, 3, 8u));
    EXPECT_EQ(second.goods.at(1).position, 11);
    EXPECT_EQ(second.heroes.at(0).equipment.size(), 9u);
    EXPECT_EQ(ask<CPetVectoData>(8030).pets.size(), second.heroes.size());
    // Pages of 6 split 27 places into 5, the last with index 4 and only 3 places. An index of 99
    // falls back to that page.
    EXPECT_EQ(std::pair(page(6, 99).pageIndex, int(page(6, 99).openCells)), std::pair(4, 3));

    // The first sword fills the gap at place 10. 17 + 11 swords are 28, one above the capacity, so
    // the last lies at place 27 on a page of its own. The soul doesn't appear there, as it isn't
    // kept in the bag.
    give(me, {.goods = {{Sword, 11}, {Soul}}});
    EXPECT_EQ(stacks.at(Bag, 10)->goodsId, Sword);
    EXPECT_EQ(page(9, 3).goods.size(), 1u) << "what didn't fit can still be reached";
}

TEST_F(Belongings, GoodsToPickAreFiltered) {
    auto names = [&](int kind, int category, int trade) {
        std::string names;
        // A page size of 500 puts all matches on the first page, so that the joined names can be
        // compared whole.
        const Numbers filter = {{"PageSize", 500}, {"Type1", kind}, {"Type2", category}, {"Trade", trade}};
        for (const auto& record : ask<CPackEmailData>(2010, filter).records) names += record.name + " ";
        return names;
    };
    EXPECT_EQ(names(1, 0, 0), "青锋剑 虎纹盔 ");
    EXPECT_EQ(names(1, 0, 1), "青锋剑 ");
    EXPECT_EQ(names(2, 12, 0), "不语和尚卡 明昭卡 ");
    // Without a filter 12 + 6 = 18 records come, as many as SetUp leaves stacks.
    EXPECT_EQ(ask<CPackEmailData>(2010, {{"PageSize", 12}, {"PageIndex", 1}}).records.size(), 6u);
}

TEST_F(Belongings, DetailsKnowInlaysAndSouls) {
    const auto piece = ask<CGoodsDetailInfo>(2011, {{"ItemID", weapon.id}});
    EXPECT_EQ(std::tuple(piece.inlayGoodsId, piece.inlayCount, piece.inlayLevels.size()),
              std::tuple(BattleSoul, 4, 3u));
    EXPECT_EQ(piece.restrictMask, 0b0110) << "bound, and no stack";
    const int soul = stacks.wornBy(hero.id, GoodsKind::Soul).at(0)->id;
    EXPECT_EQ(ask<CGoodsDetailInfo>(2011, {{"ItemID", soul}}).attrTips.size(), 2u);
}

TEST_F(Belongings, EverybodyCanBeLookedAt) {
    std::vector<int> others = {rolesOf("three").back().main.userId};
    for (const CFriendDetailData& person : people) others.push_back(person.userId);
    for (int other : others) {
        const int heroId = ask<CPetManListData>(2402, {{"LookUserID", other}}).rows.at(0).petId;
        const int pieceId = stacksOf(*findPlayer(other)).wornBy(heroId).at(0)->id;
        EXPECT_EQ(ask<CPetLookInfo>(8025, {{"EudID", heroId}, {"LookUserID", other}}).level,
                  ask<CLookUserInfo>(1008, {{"UserID", other}}).level);
        EXPECT_EQ(ask<CGoodsDetailInfo>(2011, {{"ItemID", pieceId}, {"LookUserID", other}}).ItemID, pieceId);
        // Without LookUserID the ids are looked up among the asking player's own heroes and goods,
        // where a stranger's must not be found.
        EXPECT_THROW(ask<CPetLookInfo>(8025, {{"EudID", heroId}}), Refusal);
        EXPECT_THROW(ask<CGoodsDetailInfo>(2011, {{"ItemID", pieceId}}), Refusal);
    }
    EXPECT_THROW(ask<CPetManListData>(2402, {{"LookUserID", 5}}), Refusal);
}

TEST_F(Belongings, WhatIsBoughtIsInTheBag) {
    me.main.gold = 70000;
    // Rows that are refused come first, so the sums at the end also show that they took nothing.
    // INT32_MAX teas at 300 gold cost more than 32 bits can hold, and ten swords need ten places
    // where 9 are free.
    const struct {
        int goodsId, count, status;
        std::string message;
    } purchases[] = {
        {Tea, 0, 0, "请输入购买数量"},  {Tea, INT32_MAX, 0, "金币不足"}, {BattleSoul, 100, 2, "晶币不足"},
        {Sword, 10, 0, "背包空间不足"}, {5, 1, 0, "没有这件商品"},       {40055, 1, 0, "没有这件商品"},
        {Tea, 2, 1, "购得醒神茶×2"},
    };
    for (const auto& [goodsId, count, status, message] : purchases) {
        const auto result = ask<PurchaseResult>(3004, {{"ID", goodsId}, {"BuyNum", count}});
        EXPECT_EQ(std::pair(int(result.status), result.message), std::pair(status, message));
    }
    EXPECT_EQ(me.main.gold, 70000 - 600);
    EXPECT_EQ(stacks.countOf(Tea, Bag), 7);
}

TEST_F(Belongings, ShopsAndDailyLimitsGoByTheClock) {
    auto shop = [&] { return ask<CRandomShopData>(3005, {{"NpcID", 30000}}); };
    stopClock();
    // A copy, because the stock is still needed as a number after the offer itself has been bought
    // empty.
    const CRandomShopDetail first = shop().offers.at(0);
    Offer& offer = randomShopOf(me, 30000).offers.at(0);
    EXPECT_EQ(purchase(me, offer, first.stock + 1).message, "存货不足");
    EXPECT_EQ(purchase(me, offer, first.stock).status, PurchaseResult::Bought);
    // One second before the two hours are over the shop is still sold out; the next second brings
    // new stock.
    moveClock(2 * Hour - 1);
    EXPECT_EQ(std::pair(shop().refreshSeconds, shop().offers.at(0).stock), std::pair(1, 0));
    moveClock(1);
    EXPECT_GT(shop().offers.at(0).stock, 0);

    EXPECT_TRUE(ask<StaminaPurchase>(3202).isDone);
    EXPECT_EQ(ask<CStaminaDesignInfo>(3201).remaining, 4);
    moveClock(Day);
    EXPECT_EQ(ask<CStaminaDesignInfo>(3201).remaining, 5);
}

} // namespace
