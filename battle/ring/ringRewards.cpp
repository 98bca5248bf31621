/*
 * Joins the table rows of one ring with the server's list of what can be claimed, draws a reward's
 * goods, and sends a claim.
 */
#include "battle/ring/ringRewards.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/BattleRequests.h"
#include "core/tables/HeroTables.h"

constexpr int64_t HoursPerValue = 4;
constexpr int ParcelPicture = 52211;
constexpr float ResultTime = 1.5f;

// Keeps the table's order, and gives an empty list for a ring without rows. raidValue1 is the id
// that is matched against `claimable`, and raidValue3 counts in steps of four hours: 6 goes into
// the text as 24.
std::vector<RingReward> rewardsOfRing(int ringId, const std::vector<CRewardInfo>& claimable) {
    std::vector<RingReward> rewards;
    for (const CRaidCfgDetail& row : CRaidCfgInfo::instance()->rewards)
        if (row.raidValue2 == ringId)
            rewards.push_back({row.raidValue1, row.raidValue4,
                               strFormat(CCLocalizedString("M_P_XSHI"), row.raidValue3 * HoursPerValue),
                               findBy(claimable, &CRewardInfo::rewardId, row.raidValue1) != nullptr});
    return rewards;
}

CItemSprite* rewardIcon(const RingReward& reward, float size) {
    if (auto* icon = GoodsIcon::create(reward.goodsId, {.size = size})) return icon;
    auto* parcel = fitInto(CItemSprite::itemSpriteWithID(ParcelPicture), {size, size});
    parcel->setIsCantouch(true);
    return parcel;
}

void claimRingReward(Trackable* page, int rewardId, std::function<void()> then) {
    // The answer comes after this function has returned, so `then` is captured by copy. It runs
    // once the tip has been put up.
    GameAction::Action8504(rewardId).then(page, [then](const StatusMessage& result) {
        TipsWarnLayer::instance()->topShowDelay(nullptr, ResultTime,
                                                resultText(result.status != 0, result.message));
        then();
    });
}

std::string titleOf(const CClallengeDetail& ring) { return ring.name + CCLocalizedString("M_P_NEWLTAI1"); }
