/*
 * Hands out the gift of the player's current VIP level, once per level, and describes the gifts of
 * a first recharge. The description is fixed and changes nothing for the player.
 */
#include "commerce/shops/VIPFirstPayData.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"

/** The gifts of VIP levels, and what a first recharge would bring. */
namespace sample {

/** The gifts of levels that were skipped are lost. */
static StatusMessage claimGift(const Request& request) {
    Player& player = playerOf(request);
    const int level = request.number("VipLv");
    const auto* row = findBy(tables::vipLevels, &CVIPMsgDetail::vipMsgLevel, level);
    if (!row || level != player.main.vipLevel) return {0, "只能领取当前贵宾等级的礼包"};
    // `vipGiftLevel` is the last level claimed: after the gift of level 3, 3 <= 3 refuses until
    // the player reaches 4.
    if (level <= player.main.vipGiftLevel) return {0, "这份礼包已经领取过了"};
    Bundle gift;
    for (const auto& [goodsId, count] : row->vipGifts) gift.goods.push_back({goodsId, count});
    // Costs nothing, but goes through `buy` because that can refuse.
    if (auto lack = buy(player, {}, gift)) return {0, lack.message};
    // Set after the goods have arrived, so that a refusal leaves the gift to be claimed later.
    player.main.vipGiftLevel = level;
    return {1, "获得" + gift.text()};
}

static VIPFirstPayInfo tier(int premium, const char* name, const Bundle& gift) {
    // Used twice, as the tier's condition and as the beginning of its description.
    const std::string condition = "首充" + std::to_string(premium) + "晶币";
    return {condition, std::string("加赠") + name, condition + "，另外获得" + gift.text() + "。"};
}

static VIPFirstPayData firstRecharge(const Request&) {
    return {.goods = {{44105, 1}, {40005, 1}, {40042, 10}, {40041, 5}, {40054, 2}, {40053, 2}},
            .tiers = {tier(100, "行路礼", {.gold = 10000, .goods = {{40039, 20}}}),
                      tier(500, "百炼礼", {.gold = 50000, .goods = {{40033, 5}, {40063, 3}}}),
                      tier(2000, "画中仙礼", {.gold = 200000, .goods = {{44107, 1}, {40006, 1}}})}};
}

static const Answer answers[] = {{1702, claimGift}, {1703, firstRecharge}};

} // namespace sample
