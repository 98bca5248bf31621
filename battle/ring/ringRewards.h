#pragma once

#include "battle/ring/records.h"
#include "core/game.h"

class CItemSprite;

/** What holding a ring earns. Both the ring's page and that of the rewards show it, and claim it. */
struct RingReward {
    int id, goodsId;
    std::string hours; // that the ring must be held, in words
    bool isClaimable;
};

std::vector<RingReward> rewardsOfRing(int ringId, const std::vector<CRewardInfo>& claimable);

/** Goods that the table lacks are a parcel. */
CItemSprite* rewardIcon(const RingReward& reward, float size);

/** Tells the player how it went, and calls `then` either way. */
void claimRingReward(Trackable* page, int rewardId, std::function<void()> then);

/** "青锋擂台" */
std::string titleOf(const CClallengeDetail& ring);
