/*
 * Sells ranks on two tracks, one for merit and one for prestige, and pays a daily reward in gold
 * for those held. Ranks keeps a rank id for each track, and prices and names are looked up by it.
 * buyRank replaces the id, and reward adds up both prices.
 */
#include "sample/server/ranks.h"

#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "guild/ranks/COfficialInfoData.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/people.h"
#include "sample/world/tables.h"

/** Official ranks. The government's cost merit; in the jianghu, prestige is what counts. */
namespace sample {

constexpr int GoldForAPoint = 2; // of the ranks' prices, as the reward

static const COfficialInfoDetail* rankRow(int id) {
    return findBy(tables::officialRanks, &COfficialInfoDetail::rankId, id);
}

// An id without a row counts as 0, so a beginner can buy any rank that has a price.
static int priceOfRank(int id) { return rankRow(id) ? rankRow(id)->rankValue1 : 0; }

void Ranks::begin(Player& player) {
    if (!findBy(people, &CFriendDetailData::userId, player.main.userId)) return;
    // Merit is compared, not spent. The last row it covers wins, so government ranks must stand in
    // the table by rising price.
    for (const COfficialInfoDetail& rank : tables::officialRanks)
        if (rank.rankShort2 == RankTrack::Government && rank.rankValue1 <= player.part<Purse>().merit)
            government = rank.rankId;
}

static StatusMessage buyRank(const Request& request) {
    Player& player = playerOf(request);
    const COfficialInfoDetail* rank = rankRow(request.number("PositionID"));
    if (!rank) return {0, "没有这个职位"};
    const bool isOfficial = rank->rankShort2 == RankTrack::Government;
    int& held = isOfficial ? player.part<Ranks>().government : player.part<Ranks>().jianghu;
    if (rank->rankValue1 <= priceOfRank(held)) return {0, "你已经是" + rankRow(held)->rankName + "了"};
    // pay returns something when it fails. The whole price is due, not the difference to the rank
    // held.
    if (pay(player, money(isOfficial ? Currency::Merit : Currency::Prestige, rank->rankValue1)))
        return {0, isOfficial ? "官府积分不足" : "江湖积分不足"};
    held = rank->rankId;
    return {1, "恭喜，你现在是" + rank->rankName + "了！"};
}

static StatusMessage reward(const Request& request) {
    Player& player = playerOf(request);
    Ranks& ranks = player.part<Ranks>();
    // Ranks priced 100 and 50 bring 2 * 150 = 300 gold.
    const Bundle salary = {.gold =
                               GoldForAPoint * (priceOfRank(ranks.government) + priceOfRank(ranks.jianghu))};
    if (salary.gold == 0) return {0, "先谋得一个职位，才有奖励可领"};
    // Stores today and compares the day stored before in one step. The salary check must stay
    // above it, or a player without a rank would use up the day.
    if (std::exchange(ranks.rewardDay, today()) == today()) return {0, "今天的奖励已经领过了"};
    give(player, salary);
    return {1, "领到了" + salary.text()};
}

static COfficialInfoData points(const Request& request) {
    Player& player = playerOf(request);
    return {.name = player.main.roleName,
            .level = int16_t(player.main.level),
            .governmentRank = player.part<Ranks>().government,
            .governmentPoints = player.part<Purse>().merit,
            .jianghuPoints = player.part<Purse>().prestige,
            .jianghuRank = player.part<Ranks>().jianghu};
}

static const Answer answers[] = {{8201, buyRank}, {8202, reward}, {8203, points}};

} // namespace sample
