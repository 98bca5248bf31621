#pragma once

#include "core/requests/Request.h"

/** The main screen, the map and the places on it. */
namespace GameAction {

/// The player's own figures: money, levels, messages, tasks.
inline constexpr Question<> Action1005{"ActionId=1005", quiet};
/// A player met among the houses of a map.
inline constexpr Question<int> Action1008{"ActionId=1008&UserID=%d"};
/// The offer to buy stamina.
inline constexpr Question<int> Action3201{"ActionId=3201&Type=%d"};
/// Buys stamina.
inline constexpr Request<int> Action3202{"ActionId=3202&Type=%d"};
/// Redeems a gift code as typed.
inline constexpr Request<Text> Action3301{"ActionId=3301&KEY=%s"};

// --- World boss

/// How the fight stands.
inline constexpr Question<> Action3501{"ActionId=3501"};
/// Attacks.
inline constexpr Request<int, int, int> Action3502{"ActionId=3502&Type=%d&DoType=%d&BossID=%d"};
/// Back into the fight after a defeat: 0 asks the cost, 1 does it.
inline constexpr Request<int> Action3503{"ActionId=3503&DoType=%d"};
/// More power for the next attack; DoType 0 asks the cost, 1 does it.
inline constexpr Request<int, int> Action3504{"ActionId=3504&Type=%d&DoType=%d"};

// --- Places

/// Enters a small scene.
inline constexpr Question<int> Action5001{"ActionId=5001&TransmitID=%d", quiet};
/// Enters an adventure map.
inline constexpr Question<int> Action5003{"ActionId=5003&TransmitID=%d"};
/// A page of the players who live on a map, all or those with the typed name.
inline Sent Action5002(int mapId, int pageSize, int pageIndex, int, const Text& searchName) {
    return send({"ActionId=5002&MapID=%d&PageSize=%d&PageIndex=%d&SearchName=%s", question}, mapId, pageSize,
                pageIndex, searchName);
}
/// The notices.
inline constexpr Question<> Action5009{"ActionId=5009"};
/// The service that a map with houses offers; DoType 0 asks, 1 does it.
inline constexpr Request<int, int> Action5010{"ActionId=5010&DoType=%d&MapID=%d"};
/// What an NPC exchanges.
inline constexpr Question<int, int> Action5301{"ActionId=5301&NpcID=%d&Type=%d"};
/// Exchanges an offer so many times; Type 0 asks, 1 does it.
inline constexpr Request<int, int16_t, int> Action5302{"ActionId=5302&ID=%d&Type=%d&Num=%d"};

// --- Buildings of the own city

/// Their levels.
inline constexpr Question<> Action5700{"ActionId=5700"};
/// One building: what the next level brings and costs.
inline constexpr Question<int> Action5701{"ActionId=5701&BuildID=%d"};
/// Raises a building by a level.
inline constexpr Request<int> Action5702{"ActionId=5702&BuildID=%d"};
/// Ends the cool-down: 0 asks the price, 1 does it.
inline constexpr Request<int> Action5703{"ActionId=5703&Option=%d"};
/// Allows a longer cool-down: 0 asks the price, 1 does it.
inline constexpr Request<int> Action5704{"ActionId=5704&Option=%d"};

// --- Hero city

/// What can be recruited there.
inline constexpr Question<int> Action5800{"ActionId=5800&MapID=%d"};
/// Recruits; OptionType 0 asks, 1 does it.
inline constexpr Request<int, uint8_t> Action5801{"ActionId=5801&ExtractType=%d&OptionType=%d"};

// --- The event log

/// What has happened to the player. The window "log" asks, to which no button leads.
inline constexpr Question<> Action9200{"ActionId=9200"};

} // namespace GameAction
