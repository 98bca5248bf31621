#pragma once

#include "core/requests/Request.h"

/** Guild, home land and official ranks. */
namespace GameAction {

// --- Guild

/// Founds a guild (Type 0) or dissolves it (1); DoType 0 checks, 1 does it. Hair is the emblem.
inline constexpr Request<int, int, int, Text, int> Action2801{
    "ActionId=2801&Type=%d&DoType=%d&SID=%d&Name=%s&Hair=%d"};
/// A page of all guilds.
inline constexpr Question<int, int> Action2802{"ActionId=2802&PageSize=%d&PageIndex=%d"};
/// What a member or an applicant does (Type, a `GuildDeed`); DoType 0 asks, 1 does it.
inline constexpr Request<int, int, int, int, int, Text> Action2803{
    "ActionId=2803&Type=%d&DoType=%d&SID=%d&UserID=%d&Param1=%d&Param2=%s"};
/// A page of the members.
inline constexpr Question<int, int, int> Action2804{"ActionId=2804&SID=%d&PageSize=%d&PageIndex=%d"};
/// Who wants to join.
inline constexpr Question<int> Action2806{"ActionId=2806&SID=%d"};
/// A page of what has happened in the guild.
inline constexpr Question<int, int, int, int> Action2809{
    "ActionId=2809&SID=%d&Type=%d&PageSize=%d&PageIndex=%d"};
/// Raises the player to the next post: 0 asks, 1 does it.
inline constexpr Request<int> Action2810{"ActionId=2810&OptionType=%d"};
/// Donates; DoType 0 asks, 1 does it. No screen sends it.
inline constexpr Request<int, int> Action2812{"ActionId=2812&ID=%d&DoType=%d"};
/// All about a guild.
inline constexpr Question<int> Action2815{"ActionId=2815&SID=%d"};
/// The guild's skills.
inline constexpr Question<> Action2817{"ActionId=2817"};
/// Gives something for a skill; DoType 0 asks, 1 does it.
inline constexpr Request<int, int, int, int> Action2818{
    "ActionId=2818&TechType=%d&Type=%d&Value=%d&DoType=%d"};

// --- Guild shops

/// The goods.
inline constexpr Question<> Action2814{"ActionId=2814"};
/// Buys; DoType 0 asks the price, 1 does it.
inline constexpr Request<int, int, int16_t> Action2805{"ActionId=2805&DoType=%d&ItemTypeID=%d&BuyNum=%d"};
/// The goods of the changing shop.
inline constexpr Question<> Action2819{"ActionId=2819"};
/// Buys there; DoType 0 asks the price, 1 does it.
inline constexpr Request<int, int, int16_t> Action2820{"ActionId=2820&DoType=%d&ItemID=%d&BuyNum=%d"};
/// Other goods there: 0 asks the price, 1 does it.
inline constexpr Request<int> Action2821{"ActionId=2821&DoType=%d"};

// --- Guild activities

/// The activities.
inline constexpr Question<> Action2816{"ActionId=2816"};
/// Opens an activity; DoType 0 asks, 1 does it.
inline constexpr Request<int, int> Action2824{"ActionId=2824&ActivitiesID=%d&DoType=%d"};
/// The five elements: how the event stands.
inline constexpr Question<> Action2822{"ActionId=2822"};
/// Takes part in it: 0 asks, 1 does it.
inline constexpr Request<int> Action2823{"ActionId=2823&DoType=%d"};
/// The endless trial: how far the player has come.
inline constexpr Question<> Action2825{"ActionId=2825"};
/// Its ranking.
inline constexpr Question<> Action2826{"ActionId=2826"};
/// Challenges it: 0 asks, 1 does it.
inline constexpr Request<int> Action2827{"ActionId=2827&DoType=%d"};
/// Takes its reward: 0 asks, 1 does it.
inline constexpr Request<int> Action2828{"ActionId=2828&DoType=%d"};

// --- Guild boss

/// What the list of activities says about it.
inline constexpr Question<> Action2833{"ActionId=2833"};
/// How the fight stands.
inline constexpr Question<> Action2829{"ActionId=2829", quiet};
/// Attacks.
inline Sent Action2830(int type, int doType, int bossId) {
    return send("ActionId=2830&DoType=%d&BossID=%d&Type=%d", doType, bossId, type);
}
/// Back into the fight after a defeat: 0 asks the cost, 1 does it.
inline constexpr Request<int> Action2831{"ActionId=2831&DoType=%d"};
/// More power for the next attack; DoType 0 asks the cost, 1 does it.
inline constexpr Request<int, int> Action2832{"ActionId=2832&Type=%d&DoType=%d"};

// --- Home land

/// A page of what has happened there.
inline constexpr Question<int, int, int> Action2902{"ActionId=2902&PageSize=%d&PageIndex=%d&Type=%d"};
/// Raises a building by a level; SubmitType 0 asks, 1 does it.
inline constexpr Request<int, int> Action2904{"ActionId=2904&Type=%d&SubmitType=%d"};
/// What a visitor can do on a plot of another's home; SubmitType 0 asks, 1 does it.
inline constexpr Request<int16_t, int, int> Action2907{"ActionId=2907&Place=%d&HomeID=%d&SubmitType=%d"};
/// Plunders a plot; SubmitType 0 asks, 1 does it.
inline constexpr Request<int, int16_t, int> Action2909{"ActionId=2909&OwnerUserID=%d&Place=%d&SubmitType=%d"};
/// A page of the homes to plunder.
inline constexpr Question<int, int, int> Action2910{"ActionId=2910&PageSize=%d&PageIndex=%d&Type=%d"};
/// Ends a wait for a building or a plot; SubmitType 0 asks the price, 1 does it.
inline constexpr Request<int16_t, int16_t, int16_t> Action2912{
    "ActionId=2912&Type=%d&SubmitType=%d&Place=%d"};
/// The buildings.
inline constexpr Question<> Action2913{"ActionId=2913"};
/// All about a player's home.
inline constexpr Question<int> Action2917{"ActionId=2917&HomeID=%d"};

// --- Planting

/// The seed for a plot: UpqeadeType 2 only looks, 0 and 1 draw another one.
inline constexpr Request<int16_t, int16_t, int16_t, int> Action2918{
    "ActionId=2918&SeedType=%d&UpqeadeType=%d&Place=%d&SubmitType=%d"};
/// Plants, with a hero who goes on so many times; SubmitType 0 asks, 1 does it.
inline constexpr Request<int16_t, int16_t, int, int, int, int> Action2919{
    "ActionId=2919&SeedType=%d&Place=%d&PetID=%d&AutoNum=%d&SeedLv=%d&SubmitType=%d"};
/// Better fields; SubmitType 0 asks, 1 does it.
inline constexpr Request<int16_t, int16_t> Action2925{"ActionId=2925&UpgradeType=%d&SubmitType=%d"};

// --- Pills and materials

/// Makes pills; SubmitType 0 asks, 1 does it.
inline constexpr Request<int, int, int> Action2903{"ActionId=2903&PillID=%d&SubmitType=%d&Num=%d"};
/// A page of the pills.
inline constexpr Question<int, int> Action2905{"ActionId=2905&PageSize=%d&PageIndex=%d"};
/// All about a pill.
inline constexpr Question<int> Action2908{"ActionId=2908&PillID=%d"};
/// A page of the market: what is asked for (InType) and given (OutType).
inline constexpr Question<int, int, int, int> Action2914{
    "ActionId=2914&InType=%d&OutType=%d&PageSize=%d&PageIndex=%d"};
/// Buys there; SubmitType 0 asks, 1 does it.
inline constexpr Request<Text, int> Action2915{"ActionId=2915&SeedConsignID=%s&SubmitType=%d"};
/// A page of the home's warehouse.
inline constexpr Question<int, int> Action2916{"ActionId=2916&PageSize=%d&PageIndex=%d"};
/// Spirit energy (Type 0), or room for more (1); DoType 0 asks the price, 1 does it.
inline constexpr Request<int, int> Action2923{"ActionId=2923&Type=%d&DoType=%d"};
/// Puts materials on sale.
inline constexpr Request<int, int, int, int, int> Action2924{
    "ActionId=2924&Type=%d&Num=%d&SellType=%d&SellNum=%d&SubmitType=%d"};

// --- Official ranks

/// Exchanges points for a position.
inline constexpr Request<int> Action8201{"ActionId=8201&PositionID=%d"};
/// Takes the reward of the position.
inline constexpr Request<> Action8202{"ActionId=8202"};
/// The positions, and the player's points.
inline constexpr Question<> Action8203{"ActionId=8203"};

// --- Known to the server, asked by no screen

inline constexpr Request<> Action2807{"ActionId=2807"};
inline constexpr Request<int, Text> Action2808{"ActionId=2808&Type=%d&ID=%s"};
inline constexpr Request<Text, int, int> Action2813{"ActionId=2813&FunctionID=%s&MemberID=%d&Point=%d"};
inline constexpr Request<int> Action2901{"ActionId=2901&Type=%d"};
inline constexpr Request<int> Action2911{"ActionId=2911&ItemID=%d"};

} // namespace GameAction
