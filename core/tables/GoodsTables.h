#pragma once

#include "core/data/GoodsNumbers.h"
#include "core/net/DataStore.h"

/** The tables of goods, guilds, ranks, VIP levels and rewards. */

/** A kind of goods. What a player owns is one of these with numbers of its own. */
struct CShopGoodsDetail : GoodsNumbers {
    int32_t goodsId = 0;
    std::string goodsName;
    std::string goodsText;
    int32_t goodsEffect = 0;    // how much an item gives; the hero of a card, the skill of a book
    int32_t goodsIcon = 0;      // -1: none
    int32_t goodsIconFrame = 0; // the picture around it; 0: none

    auto wire() {
        return std::tie(goodsId, goodsName, numbers(), goodsText, goodsEffect, goodsIcon, goodsIconFrame);
    }
};

/** Table 9021, in pages: everything that a bag, a shop or a mail can hold. */
struct CShopGoodsCfgInfo : DataStore<CShopGoodsCfgInfo> {
    std::vector<CShopGoodsDetail> goods;
    auto wire() { return std::tie(goods); }
};

/** Table 9007, a single record: how cards are combined. */
struct CCartInfoData : DataStore<CCartInfoData> {
    std::array<int32_t, 12> cardValues{}; // the tenth is the price in gold, the last the seconds between two
    int16_t tail = 0;                     // of so many bytes, which nobody reads
    auto wire() { return std::tie(cardValues, tail); }
};

struct CGangPostDetail {
    int32_t postId = 0;
    std::string postName;
    int32_t postValue1 = 0; // what it allows: 2 to expel members; -1: nothing
    int32_t postValue2 = 0; // smaller ones rank higher; -1: none
    std::string postText;
    auto wire() { return std::tie(postId, postName, postValue1, postValue2, postText); }
};

/** Table 9014: the posts in a guild. */
struct CGangPostData : DataStore<CGangPostData> {
    std::vector<CGangPostDetail> posts;
    auto wire() { return std::tie(posts); }
};

struct COfficialInfoDetail {
    int32_t rankId = 0;
    std::string rankName;
    int16_t rankShort1 = 0;
    int16_t rankShort2 = 0; // 1 government, 2 jianghu
    int32_t rankValue1 = 0; // the price
    int32_t rankValue2 = 0, rankValue3 = 0, rankValue4 = 0;
    auto wire() {
        return std::tie(rankId, rankName, rankShort1, rankShort2, rankValue1, rankValue2, rankValue3,
                        rankValue4);
    }
};

/** Table 9016: the official ranks. Which ones the player holds stands in `COfficialInfoData`. */
struct COffcialInfoData : DataStore<COffcialInfoData> {
    std::vector<COfficialInfoDetail> ranks;
    auto wire() { return std::tie(ranks); }
};

struct CFamilyAutoDetial {
    int16_t autoShort1 = 0; // the home's level
    int16_t autoShort2 = 0; // so many harvests
    int32_t autoValue1 = 0, autoValue2 = 0;
    auto wire() { return std::tie(autoShort1, autoShort2, autoValue1, autoValue2); }
};

/** Table 9033: harvests that a home brings in by itself. */
struct CFamilyAutoInfo : DataStore<CFamilyAutoInfo> {
    std::vector<CFamilyAutoDetial> harvests;
    auto wire() { return std::tie(harvests); }
};

struct CBussinessSearchItem {
    int32_t itemId = 0;
    std::string itemName;
    auto wire() { return std::tie(itemId, itemName); }
};

struct CBussinessSearchSmall {
    int32_t smallId = 0;
    std::string smallName;
    std::vector<CBussinessSearchItem> items;
    auto wire() { return std::tie(smallId, smallName, items); }
};

struct CBussinessSearchBig {
    int32_t bigId = 0;
    std::string bigName;
    std::vector<CBussinessSearchSmall> smalls;
    auto wire() { return std::tie(bigId, bigName, smalls); }
};

/** Table 9039: the goods that stalls can be searched for, by category. */
struct CBussinessSearchCfgData : DataStore<CBussinessSearchCfgData> {
    std::vector<CBussinessSearchBig> bigs;
    auto wire() { return std::tie(bigs); }
};

struct CVIPCfgDetail {
    int32_t value1 = 0, value2 = 0, value3 = 0;
    std::string text;
    int32_t value4 = 0;
    auto wire() { return std::tie(value1, value2, value3, text, value4); }
};

struct CVIPCfgInfo {
    int32_t vipCfgLevel = 0;
    std::vector<CVIPCfgDetail> details;
    auto wire() { return std::tie(vipCfgLevel, details); }
};

/** Table 9030. No screen shows it; what VIP levels bring stands in 9044. */
struct CVIPCfgData : DataStore<CVIPCfgData> {
    std::vector<CVIPCfgInfo> levels;
    auto wire() { return std::tie(levels); }
};

struct CVIPMsgInfo {
    int32_t goodsId = 0, count = 0;
    auto wire() { return std::tie(goodsId, count); }
};

struct CVIPMsgDetail {
    int32_t vipMsgLevel = 0;
    std::string vipMsgText; // the privileges
    int32_t vipMsgValue1 = 0, vipMsgValue2 = 0;
    std::vector<CVIPMsgInfo> vipGifts;
    auto wire() { return std::tie(vipMsgLevel, vipMsgText, vipMsgValue1, vipMsgValue2, vipGifts); }
};

/** Table 9044: what each VIP level brings. */
struct CVIPMsgData : DataStore<CVIPMsgData> {
    std::vector<CVIPMsgDetail> levels;
    auto wire() { return std::tie(levels); }
};

struct SignRewardNumDetail {
    int16_t kind = 0; // 1 gold, 9 premium currency, 2 to 8 goods, experience, titles and points
    int32_t amount = 0;
    int32_t goodsId = 0;
    int16_t condition = 0; // of the group: days signed, or a threshold
    auto wire() { return std::tie(kind, amount, goodsId, condition); }
};

struct SignRewardNumData {
    int16_t rewardDay = 0; // 12 every day, 13 for a number of days, 15 for activity points, 29 for goals
    std::vector<SignRewardNumDetail> rewards;
    auto wire() { return std::tie(rewardDay, rewards); }
};

struct SignActivityNumDetail {
    int16_t threshold = 0;
    int32_t points = 0;
    auto wire() { return std::tie(threshold, points); }
};

/** Table 9035: the rewards for signing in and for being active. */
struct SignRewardTypeInfo : DataStore<SignRewardTypeInfo> {
    int16_t signValue = 0;
    std::vector<SignRewardNumData> rewardDays;          // groups of rewards
    std::vector<SignActivityNumDetail> activityRewards; // the activity points that each threshold takes
    auto wire() { return std::tie(signValue, rewardDays, activityRewards); }
};

struct SignAcviteDetail {
    int32_t activityId = 0;
    std::string activityName;
    int16_t activityShort1 = 0; // so many times a day,
    int16_t activityShort2 = 0; // for so many points
    int32_t activityValue = 0;  // where: a row of the table of pages
    auto wire() { return std::tie(activityId, activityName, activityShort1, activityShort2, activityValue); }
};

/** Table 9036: what counts as being active. */
struct SignAcviteData : DataStore<SignAcviteData> {
    std::vector<SignAcviteDetail> activities;
    auto wire() { return std::tie(activities); }
};
