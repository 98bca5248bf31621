#include "sample/world/tables.h"

namespace sample::tables {

const std::vector<CShopGoodsDetail> goods = {
    {
        .goodsId = 40001,
        .goodsName = "铁剑",
        .goodsCategory = 1,
        .goodsKind = 4,
        .goodsSubKind = 1,
        .goodsQuality = 1,
        .goodsLevel = 1,
        .goodsDurability = 100,
        .goodsDurabilityMax = 100,
        .goodsPrice = 300,
        .goodsAttr1 = 12,
        .goodsText = "新手最可靠的伙伴。",
        .goodsIcon = 40001,
        .goodsIconFrame = 60106,
    },
    {
        .goodsId = 40015,
        .goodsName = "布袍",
        .goodsCategory = 1,
        .goodsKind = 2,
        .goodsQuality = 2,
        .goodsLevel = 1,
        .goodsDurability = 80,
        .goodsDurabilityMax = 80,
        .goodsPrice = 240,
        .goodsAttr2 = 8,
        .goodsText = "青云城的裁缝一针一线缝成。",
        .goodsIcon = 40015,
        .goodsIconFrame = 60107,
    },
    {
        .goodsId = 40039,
        .goodsName = "金创药",
        .goodsCategory = 2,
        .goodsKind = 1,
        .goodsQuality = 1,
        .goodsPrice = 30,
        .goodsText = "恢复生命。",
        .goodsEffect = 200,
        .goodsIcon = 40039,
        .goodsIconFrame = 60106,
    },
    {
        .goodsId = 40062,
        .goodsName = "火魂",
        .goodsCategory = 3,
        .goodsKind = 1,
        .goodsSubKind = 1,
        .goodsQuality = 3,
        .goodsLevel = 1,
        .goodsPrice = 900,
        .goodsAttr1 = 500,
        .goodsText = "触手滚烫，似有心跳。",
        .goodsIcon = 40062,
        .goodsIconFrame = 60108,
    },
};

const CCartInfoData cardCombining = {.cardValues = {0, 0, 0, 0, 0, 0, 0, 0, 0, 500, 0, 60}};

// Post, name, rights, rank, description.
const std::vector<CGangPostDetail> guildPosts = {{1, "帮主", 2, 1, "统领全帮"},
                                                 {2, "帮众", -1, 10, "为帮派出力"}};

// Rank, name, value, track, price.
const std::vector<COfficialInfoDetail> officialRanks = {{1, "县令", 0, 1, 1000}, {2, "少侠", 0, 2, 1000}};

// Level of the home, harvests, two values.
const std::vector<CFamilyAutoDetial> harvests = {{1, 5, 100, 10}};

const std::vector<CBussinessSearchBig> stallSearch = {{1, "装备", {{1, "兵器", {{40001, "铁剑"}}}}}};

const std::vector<CVIPCfgInfo> vipSettings = {{1, {{1, 0, 0, "每日多挑战一次"}}}};

// Level, privileges, two values, gifts: goods and number.
const std::vector<CVIPMsgDetail> vipLevels = {{1, "每日可多挑战一次", 0, 0, {{40039, 10}}}};

const SignRewardTypeInfo signRewards = {
    // Kind, amount, goods, condition.
    .rewardDays =
        {
            {12, {{1, 1000, 0, 0}}},
            {13, {{5, 5, 40039, 3}}},
            {15, {{1, 5000, 0, 1}}},
            {29, {{9, 10, 0, 3}}},
        },
    .activityRewards = {{1, 30}},
};

// Activity, name, times a day, points, row of the page.
const std::vector<SignAcviteDetail> activities = {{1, "强化装备", 3, 10, 3}};

} // namespace sample::tables
