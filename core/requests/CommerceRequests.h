#pragma once

#include "core/requests/Request.h"

/** Shops, stalls, recharge, tasks and rewards. */
namespace GameAction {

// --- Tasks

/// The accepted tasks, and one of them at length.
inline constexpr Question<int> Action1201{"ActionID=1201&QuestID=%d"};
/// Accepts a task from an NPC.
inline constexpr Request<int, int> Action1202{"ActionID=1202&QuestID=%d&DID=%d"};
/// Hands in a task to an NPC.
inline constexpr Request<int, int> Action1203{"ActionID=1203&QuestID=%d&NpcID=%d"};
/// Fights the battle that a talk about a task leads to.
inline constexpr Request<int, int> Action1204{"ActionID=1204&Type=%d&Data=%d"};
/// The new player has come this far with the guide.
inline constexpr Request<int> Action1205{"ActionID=1205&GuideIndex=%d", report};
/// The tasks to be had, and one of them at length.
inline constexpr Question<int> Action1206{"ActionID=1206&QuestID=%d"};
/// Gives up a task.
inline constexpr Request<int> Action1207{"ActionID=1207&QuestID=%d"};
/// A page of the guided tasks.
inline constexpr Question<int, int, uint8_t> Action3100{
    "ActionId=3100&PageSize=%d&PageIndex=%d&OptionType=%d"};
/// Takes a guided task's reward; ID is the guide's index + 999, as in the next two.
inline constexpr Request<int> Action3101{"ActionId=3101&ID=%d"};
/// A step of the guide is done.
inline constexpr Request<int> Action3102{"ActionId=3102&ID=%d", report};
/// The same, and how does the guide go on?
inline constexpr Request<int> Action3103{"ActionId=3103&ID=%d", report};

// --- Gold market

/// A page of the offers.
inline constexpr Question<int, int, int, int> Action1501{
    "ActionId=1501&PageSize=%d&PageIndex=%d&MoneyType=%d&EMoney=%d"};
/// Buys an offer; Type 0 asks, 1 does it.
inline constexpr Request<Text, int> Action1502{"ActionId=1502&GUID=%s&Type=%d"};
/// Puts an offer up; DoType 1 asks, 0 does it.
inline constexpr Request<int, int, int, int, int> Action1503{
    "ActionId=1503&Type=%d&Money=%d&SellMoney=%d&NpcID=%d&DoType=%d"};
/// The sums in which the premium currency is traded, with their prices.
inline constexpr Question<> Action1504{"ActionId=1504"};

// --- Shops

/// Buys from an NPC.
inline constexpr Request<int, int> Action3001{"ActionId=3001&ItemTypeID=%d&BuyNum=%d"};
/// A page of an NPC's goods.
inline constexpr Question<int, int, int, int> Action3002{
    "ActionId=3002&NPCID=%d&Type=%d&PageSize=%d&PageIndex=%d"};
/// The goods of the honour shop.
inline constexpr Question<int> Action3003{"ActionId=3003&Type=%d"};
/// Buys by the number of the offer. Shortcuts to the mall do so too.
inline constexpr Request<int, int> Action3004{"ActionId=3004&ID=%d&BuyNum=%d"};
/// The goods of a changing shop.
inline constexpr Question<int> Action3005{"ActionId=3005&NpcID=%d"};
/// Buys there; doType is always 1.
inline Sent Action3006(int npcId, int offerId, int count, int doType) {
    return send("ActionId=3006&NpcID=%d&DoType=%d&GUID=%d&BuyNum=%d", npcId, doType, offerId, count);
}
/// Other goods there; DoType 0 asks the price, 1 does it.
inline constexpr Request<int, int> Action3007{"ActionId=3007&NpcID=%d&DoType=%d"};

// --- Players' stalls

/// Opens a stall of one's own: 0 asks, 1 does it.
inline constexpr Request<int> Action2701{"ActionId=2701&Type=%d"};
/// Offers the stall itself (Type 0) or no longer (1).
inline constexpr Request<uint8_t, int> Action2702{"ActionId=2702&Type=%d&Price=%d"};
/// Puts goods out (Type 0) or takes them in (1).
inline constexpr Request<int16_t, int, int, int> Action2703{
    "ActionId=2703&Type=%d&ItemID=%d&ItemNum=%d&ItemPrice=%d"};
/// Buys goods (Type 0) or a whole stall (1); DoType 0 asks, 1 does it.
inline constexpr Request<int16_t, int, int, int, int, int> Action2704{
    "ActionId=2704&Type=%d&DoType=%d&ItemID=%d&ItemNum=%d&PositionType=%d&Position=%d"};
/// A page of the stalls with a typed name or a kind of goods.
inline constexpr Question<int, int, int, Text, int> Action2705{
    "ActionId=2705&PageSize=%d&PageIndex=%d&SearchType=%d&ShopName=%s&ItemTypeID=%d"};
/// The own stall (Type 0), or a player's (1).
inline constexpr Question<int16_t, int> Action2706{"ActionId=2706&Type=%d&Position=%d"};
/// Gives the stall the typed name (Type 0), or opens and closes it (1); DoType 0 asks, 1 does it.
inline constexpr Request<int16_t, Text, int> Action2707{"ActionId=2707&Type=%d&Name=%s&DoType=%d"};
/// A page of the stalls.
inline constexpr Question<int, int> Action2708{"ActionId=2708&PageSize=%d&PageIndex=%d"};

// --- Recharge gifts

/// Takes the gift of a VIP level.
inline constexpr Request<int> Action1702{"ActionId=1702&VipLv=%d"};
/// The gifts for the first recharge.
inline constexpr Question<> Action1703{"ActionId=1703"};

// --- Rewards and help

/// The activities going on.
inline constexpr Question<> Action3401{"ActionId=3401"};
/// The points for today's activity.
inline constexpr Question<> Action5202{"ActionId=5202"};
/// Signs in (Type 1), or takes a reward: for activity (2) or for signing in often (3).
inline constexpr Request<int16_t, int16_t> Action5203{"ActionId=5203&Type=%d&Param=%d"};
/// The days signed in.
inline constexpr Question<> Action5205{"ActionId=5205"};
/// A page of the achievements of a kind.
inline constexpr Question<int, int, int> Action8900{"ActionId=8900&pageSize=%d&pageIndex=%d&Type=%d"};
/// A page of the help.
inline constexpr Question<int, int, int> Action2601{"ActionId=2601&PageSize=%d&PageIndex=%d&Type=%d"};
/// A help text.
inline constexpr Question<int> Action2602{"ActionId=2602&HelpID=%d"};

// --- Pay centre; no screen asks it

/// Reports a recharge.
Sent Action30009(int money);
/// Orders the game's currency: ten for one of the platform's.
Sent Action30100(const Text& userId, const Text& passportId, const std::string& platformAmount);
/// Orders a recharge.
inline constexpr Request<Text, int, double> Action31001{
    "ActionId=31001&passportid=%s&gametype=11&quhaoid=%d&amount=%f", pay};
/// Orders a recharge in the second way.
inline constexpr Request<Text, int, double> Action32001{
    "ActionId=32001&passportid=%s&gametype=11&quhaoid=%d&amount=%f", pay};
/// Asks about the player's recharges.
Sent Action32101();

// --- Known to the server, asked by no screen

inline constexpr Request<> Action1704{"ActionId=1704"};
inline constexpr Request<> Action5201{"ActionId=5201"};
inline constexpr Request<> Action5204{"ActionId=5204"};

} // namespace GameAction
