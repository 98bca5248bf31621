/*
 * Runs a cart for the player by timestamps alone and lets the player attack a fixed list of other
 * carts. The Escorts part holds both sides, and escortsOf replaces its Day when the date changes.
 * setOut fixes the reward and the arrival; nothing happens on arrival itself, and summary pays
 * when it is next asked. The robberies use only the day's counts and the set of carts already
 * robbed, so they don't depend on a run of one's own.
 */
#include "battle/escort/records.h"
#include "core/findBy.h"
#include "sample/server/relations.h"
#include "sample/server/tries.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"
#include "sample/world/fight.h"
#include "sample/world/tables.h"

#include <set>

/** Escorts: the player's own run, and the carts of others that wait at the stations. */
namespace sample {

constexpr int SecondsALeg = 20;
constexpr int RunsADay = 5, RobberiesADay = 3, FriendRidesADay = 2;
constexpr int RenewalPrice = 5, RobberyPrice = 10, HastePrice = 10; // in the premium currency
constexpr int LootShare = 4;                                        // a quarter of what a cart pays

namespace {

struct Escorts {
    std::vector<int> offer = {1, 1, 2, 2, 3}; // grades
    int routeId = 1;
    int reward = 0; // of the cart on its way; 0 without one
    int64_t arrival = 0;

    // Kept apart from the cart, so that a new day can reset all of it in one assignment while a
    // run goes on past midnight.
    struct Day {
        int number = today();
        int runs = RunsADay, robberies = RobberiesADay, friendRides = FriendRidesADay;
        std::set<int> robbed;
    } day;

    int secondsLeft() const { return reward ? secondsUntil(arrival) : 0; }
};

struct Traveller {
    int station, userId, friendId, grade;
};
// A friendId of 0 means that the cart travels alone. The other ids are looked up without a check
// in rowOf, so they must belong to known players. Since rob finds a cart by its userId, that has
// to be unique here.
constexpr Traveller travellers[] = {
    {1, 907, 0, 1},   {1, 905, 902, 3}, {2, 909, 0, 2},   {2, 901, 913, 3}, {2, 916, 0, 1},
    {2, 906, 910, 4}, {2, 912, 0, 2},   {2, 917, 911, 5}, {2, 918, 0, 1},   {3, 904, 0, 4},
};

} // namespace

static Escorts& escortsOf(Player& player) {
    Escorts& mine = player.part<Escorts>();
    if (mine.day.number != today()) mine.day = {};
    return mine;
}

// At level 10 a cart of grade 3 pays 40 * 10 * 4 = 1600, and a robber gets 400 of it.
static int rewardOf(const Player& owner, int grade) { return 40 * owner.main.level * (grade + 1); }

// --- the own run

/** A cart that has arrived is paid for here, and so the player hears of it. */
static ChargeDartTip summary(const Request& request) {
    Player& player = playerOf(request);
    Escorts& mine = escortsOf(player);
    ChargeDartTip tip;
    tip.secondsLeft = mine.secondsLeft();
    // secondsLeft is 0 without a cart too, so the reward decides whether there is one to pay for.
    if (mine.reward && tip.secondsLeft == 0) {
        // Taking the reward out sets it to 0, so the cart is paid once and isRunning below is
        // already false.
        const Bundle wages = {.gold = std::exchange(mine.reward, 0)};
        give(player, wages);
        tip.notice = "镖车平安抵达，获得" + wages.text();
    }
    tip.robberies = mine.day.robberies;
    tip.friendRides = mine.day.friendRides;
    tip.runs = mine.day.runs;
    tip.routeId = mine.routeId;
    tip.isRunning = mine.reward != 0;
    tip.secondsALeg = SecondsALeg;
    return tip;
}

static ChargeDartExcort offer(const Request& request) {
    Player& player = playerOf(request);
    const Escorts& mine = escortsOf(player);
    ChargeDartExcort answer = {.routeId = mine.routeId};
    for (int grade : mine.offer) answer.carts.push_back({grade, rewardOf(player, grade)});
    return answer;
}

static StatusMessage renew(const Request& request) {
    Player& player = playerOf(request);
    const Bundle price = {.premium = RenewalPrice};
    const bool onlyAsks = request.number("DoType") == 0;
    // The first call with DoType 0 only compares the price with the purse; the new carts are
    // rolled after a real payment.
    if (auto lack = onlyAsks ? lackOf(player, price) : pay(player, price)) return {0, lack.message};
    if (onlyAsks) return {1, "要花费" + price.text() + "换一批镖车吗？"};
    // Grades 4 and 5 can come up only here, as the standard offer ends at 3.
    for (int& grade : escortsOf(player).offer) grade = dice().roll(1, 5);
    return {1, "镖局换了一批镖车"};
}

static StatusMessage setOut(const Request& request) {
    Player& player = playerOf(request);
    Escorts& mine = escortsOf(player);
    const int grade = request.number("DartLv"), friendId = request.number("FriendUserID");
    const auto* route = findBy(tables::convoyRoutes, &ChartDartLineInfo::routeId, request.number("Line"));
    // This also holds for a cart that has arrived but hasn't been paid for. summary must run
    // first, or the new run would overwrite its reward.
    if (mine.reward) return {0, "上一趟镖还没有交付"};
    if (mine.day.runs < 1) return {0, "今天的镖已经押完了，明天再来吧"};
    if (!std::ranges::count(mine.offer, grade)) return {0, "镖局没有这样的镖车"};
    if (!route) return {0, "没有这条路线"};
    if (friendId) {
        if (!findBy(player.part<Relations>().friends, &CFriendDetailData::userId, friendId))
            return {0, "只能邀请好友同行"};
        if (mine.day.friendRides < 1) return {0, "今天不能再请好友护送了"};
        // Nothing after this point refuses, so a friend's ride is not used up by a run that
        // doesn't start.
        --mine.day.friendRides;
    }
    --mine.day.runs;
    // Renewed carts are good for one run; after it the standard five are back.
    mine.offer = Escorts().offer;
    mine.routeId = route->routeId;
    // Fixed at the level the player has now; rising on the way doesn't change it.
    mine.reward = rewardOf(player, grade);
    // A route has one leg fewer than stations: four stations take 3 * 20 = 60 seconds.
    mine.arrival = now() + SecondsALeg * (std::ssize(route->stations) - 1);
    return {1, "镖车已上" + route->routeName + "，一路平安！"};
}

static StatusMessage buyHaste(const Purchase& purchase) {
    Escorts& mine = escortsOf(purchase.player);
    if (mine.secondsLeft() == 0) return {0, "没有在路上的镖车"};
    // The cart arrives at once, but its reward stays until summary collects it.
    return purchase.of("加急快马", {.premium = HastePrice}, [&] { mine.arrival = now(); });
}

// --- the carts of others

static ChargeDartDetail rowOf(const Traveller& cart) {
    const Player& owner = *findPlayer(cart.userId);
    return {.userId = cart.userId,
            .name = owner.main.roleName,
            .level = int16_t(owner.main.level),
            .friendName = cart.friendId ? findPlayer(cart.friendId)->main.roleName : "无",
            .grade = cart.grade,
            .loot = rewardOf(owner, cart.grade) / LootShare};
}

static ChargeDartData cartsAtStation(const Request& request) {
    std::vector<ChargeDartDetail> carts;
    for (const Traveller& cart : travellers)
        if (cart.station == request.number("SID")) carts.push_back(rowOf(cart));
    // The pages are counted over all carts of the station, and one page of them is sent.
    return {.pageCount = pageCount(carts, request), .carts = pageOf(carts, request)};
}

static Robbery rob(const Request& request) {
    Player& player = playerOf(request);
    Escorts::Day& day = escortsOf(player).day;
    const Traveller* cart = findBy(travellers, &Traveller::userId, request.number("AUserID"));
    if (!cart) return {.tip = "这辆镖车已经走远了"};
    if (day.robbed.contains(cart->userId)) return {.tip = "这辆镖车已经被你劫过了"};
    if (day.robberies < 1) return {.tip = "今天的劫镖次数用完了"};
    // The attempt is spent before the fight, whatever its outcome.
    --day.robberies;
    const ChargeDartDetail row = rowOf(*cart);
    const Bundle loot = {.gold = row.loot};
    const Outcome outcome = fight(lineupOf(player), lineupOf(*findPlayer(cart->userId)), loot);
    if (outcome.isWon) {
        give(player, loot);
        // Only a win closes the cart for the day. After a defeat it can be tried again while
        // attempts are left.
        day.robbed.insert(cart->userId);
    }
    return {.tip = "你拦下了" + row.name + "的镖车！", .battleId = outcome.battleId};
}

static StatusMessage buyRobbery(const Purchase& purchase) {
    // A bought attempt belongs to the day's counts and is gone when they are reset.
    return purchase.of("1次劫镖机会", {.premium = RobberyPrice},
                       [&] { ++escortsOf(purchase.player).day.robberies; });
}

static const TriesOnSale onSale[] = {{3, buyRobbery}, {4, buyHaste}};
static const Answer answers[] = {{8801, cartsAtStation}, {8802, summary}, {8803, offer},
                                 {8804, setOut},         {8805, renew},   {8806, rob}};

} // namespace sample
