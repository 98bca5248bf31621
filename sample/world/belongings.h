#pragma once

#include "sample/world/heroes.h"
#include "sample/world/players.h"
#include "sample/world/stacks.h"

/** How money, goods and heroes come and go. Every answer does it so:
 *
 *      static StatusMessage forge(const Request& request) {
 *          Player& player = playerOf(request);
 *          if (auto lack = pay(player, {.gold = 300, .goods = {{40031, 5}}})) return {0, lack.message};
 *          give(player, {.experience = 20, .goods = {{40005}}});
 *          return {1, "锻造成功"};
 *      } */
namespace sample {

struct GoodsCount {
    int goodsId = 0;
    int count = 1;
};

/** A price, or a reward. The sums are wide, so that a price times any count fits. */
struct Bundle {
    int64_t gold = 0, premium = 0, tokens = 0, merit = 0, prestige = 0, honour = 0, contribution = 0;
    int64_t stamina = 0;
    int64_t experience = 0; // the role's; only given
    std::vector<GoodsCount> goods;
    std::vector<int> heroes; // their kinds; only given

    /** "300金币、铁矿石×5", for questions and notices. */
    std::string text() const;
};

/** The kinds of prices, as shops and offers tell them. */
enum class Currency : uint8_t { Premium = 0, Gold = 1, Tokens = 4, Merit, Prestige, Honour };
Bundle money(Currency currency, int64_t sum);

/** `player.part<Purse>()`: the currencies that reply 1005 doesn't tell. The others are in `player.main`. */
struct Purse {
    int32_t tokens = 0;
    int32_t merit = 0; // points with the government
    int32_t prestige = 0, honour = 0;
    int32_t contribution = 0;       // to the guild
    int64_t contributionEarned = 0; // ever
};

/** Why something can't be done; false when it can. */
struct [[nodiscard]] Lack {
    std::string message;    // "金币不足"
    bool isPremium = false; // a recharge would help
    int goodsId = 0;        // these goods are missing

    explicit operator bool() const { return !message.empty(); }
};

// In all of these, goods lie in the bag unless another container is named; souls have their own.

/** What `pay` would say. It changes nothing, and so serves a request that only asks. */
Lack lackOf(Player& player, const Bundle& price, Container from = Container::Bag);
/** Takes all of the price, or nothing. */
Lack pay(Player& player, const Bundle& price, Container from = Container::Bag);
Lack lackOfRoom(Player& player, const Bundle& wares, Container into = Container::Bag);
/** Levels follow. Nothing is lost to a full bag: it then holds more than its capacity. */
void give(Player& player, const Bundle& reward, Container into = Container::Bag);
/** `pay` and `give`, or neither; also refused for lack of room. */
Lack buy(Player& player, const Bundle& price, const Bundle& wares, Container into = Container::Bag);

/** What takes a role from this level to the next. */
constexpr int roleExperienceNeeded(int level) { return 100 * level * level; }

} // namespace sample
