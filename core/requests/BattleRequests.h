#pragma once

#include "core/requests/Request.h"

/** Adventures, arenas, team dungeons, escorts and the battles themselves. */
namespace GameAction {

/// A battle to play back.
inline constexpr Question<Text> Action8300{"ActionId=8300&BaID=%s"};
/// A page of a leaderboard.
inline Sent Action8010(int pageSize, int pageIndex, int type) {
    return send({"ActionId=8010&Type=%d&pageSize=%d&pageIndex=%d", question}, type, pageSize, pageIndex);
}
/// More tries: ranking 1, hero adventure 2, escort 3, or 4 to end an escort. DoType 1 asks, 0 does it.
inline constexpr Request<int, int> Action1701{"ActionId=1701&Type=%d&DoType=%d"};
/// The camp war.
inline constexpr Question<> Action3104{"ActionId=3104"};
/// Its battles. Joining (3101) and the history (3103) are sent as the guide's requests of these numbers are.
inline constexpr Question<Text> Action3102OfCamp{"ActionId=3102&ID=%s"};

// --- Contest between servers

/// Whether the player has signed up, and the reward.
inline constexpr Question<> Action1801{"ActionId=1801"};
/// Signs up; DoType 0 asks, 1 does it.
inline constexpr Request<int, int> Action1802{"ActionId=1802&Type=%d&DoType=%d"};
/// The pairings of an area (Type) in a season (Year; 0 leaves the choice to the server).
inline constexpr Question<int, int> Action1803{"ActionId=1803&Type=%d&Year=%d"};
/// The player's own battles in an area.
inline constexpr Question<int> Action1804{"ActionId=1804&Type=%d"};
/// What a bet on a player of a pairing (KFDID) takes.
inline constexpr Question<int, Text, int> Action1805{"ActionId=1805&KFID=%d&KFDID=%s&PUserID=%d"};
/// The player's bets of a season.
inline constexpr Question<int> Action1806{"ActionId=1806&KFID=%d"};
/// The standings of an area.
inline constexpr Question<int, int> Action1807{"ActionId=1807&KFID=%d&ServerType=%d"};
/// Bets so many votes on a player; DoType 0 asks, 1 does it.
inline constexpr Request<int, Text, int, int, int> Action1808{
    "ActionId=1808&KFID=%d&KFDID=%s&PUserID=%d&DoType=%d&Num=%d"};

// --- Fair arena

/// The match on show, and the champion.
inline constexpr Question<int> Action1815{"ActionId=1815&FATypeID=%d"};
/// Signs up; DoType 0 asks, 1 does it.
inline constexpr Request<int, int> Action1816{"ActionId=1816&FATypeID=%d&DoType=%d"};
/// Enters the fair arena with the line-up as it is now.
inline constexpr Request<int> Action1817{"ActionId=1817&FATypeID=%d"};
/// Keeps a hero when the others are drawn again, or no longer.
inline constexpr Request<int> Action1818{"ActionId=1818&PetID=%d"};
/// Draws other heroes; DoType 0 asks, 1 does it.
inline constexpr Request<int, int> Action1819{"ActionId=1819&FATypeID=%d&DoType=%d"};
/// Locks a hero's skill (SLock 2), or unlocks it (1).
inline constexpr Request<int, int, int> Action1820{"ActionId=1820&PetID=%d&SkillID=%d&SLock=%d"};
/// Draws other skills for a hero; DoType 0 asks, 1 does it.
inline constexpr Request<int, int> Action1821{"ActionId=1821&PetID=%d&DoType=%d"};
/// Another player's line-up.
inline constexpr Question<int, int> Action1822{"ActionId=1822&FATypeID=%d&LookUserID=%d"};
/// The player's own battles.
inline constexpr Question<int> Action1823{"ActionId=1823&FATypeID=%d"};

// --- Adventure areas and sweeps

/// The stages of an area.
inline constexpr Question<int> Action5004{"ActionId=5004&ID=%d"};
/// Fights for a stage (Param2) of an area (Param1).
inline constexpr Request<int, int> Action5005{"ActionId=5005&Param1=%d&Param2=%d"};
/// How the sweep stands.
inline constexpr Question<> Action5006{"ActionId=5006"};
/// Starts (DoType 0) or stops (1) a sweep of a stage; Type is how long it lasts.
inline constexpr Request<int, int, int, int> Action5007{
    "ActionId=5007&DoType=%d&StoreyID=%d&Type=%d&AreasID=%d"};
/// Ends the sweep at once, for a price.
inline constexpr Request<> Action5008{"ActionId=5008"};
/// Opens a stage anew: DoType 0 asks, 1 does it.
inline constexpr Request<int, int> Action5011{"ActionId=5011&DoType=%d&StoreyID=%d"};

// --- Adventure tower

/// Where the player stands.
inline constexpr Question<> Action5101{"ActionId=5101"};
/// Fights for a floor.
inline constexpr Request<int> Action5102{"ActionId=5102&BSID=%d"};
/// Back to the ground: 0 asks, 1 does it.
inline constexpr Request<int> Action5103{"ActionId=5103&DoType=%d"};
/// The battles of those who have won a floor.
inline constexpr Question<int> Action5104{"ActionId=5104&BSID=%d"};
/// Ends the cool-down: 0 asks, 1 does it.
inline constexpr Request<int> Action5105{"ActionId=5105&DoType=%d"};

// --- Ranking arena

/// The player's standing, opponents and reports, and the board.
inline constexpr Question<> Action8400{"ActionId=8400"};
/// Challenges a player.
inline constexpr Request<int> Action8401{"ActionId=8401&TouserID=%d"};
/// Ends the cool-down: 0 asks, 1 does it.
inline constexpr Request<int> Action8402{"ActionId=8402&Type=%d"};
/// Takes an award.
inline constexpr Request<int> Action8403{"ActionId=8403&Type=%d"};
/// What a rank earns.
inline constexpr Question<int> Action8404{"ActionId=8404&Rank=%d"};

// --- Challenge ring

/// How a ring stands; 0 for the first.
inline constexpr Question<int> Action8501{"ActionId=8501&ArenaID=%d"};
/// Challenges.
inline constexpr Request<int> Action8502{"ActionId=8502&ArenaID=%d"};
/// The rewards that wait.
inline constexpr Question<> Action8503{"ActionId=8503"};
/// Takes a reward.
inline constexpr Request<int> Action8504{"ActionId=8504&ArenaRewardID=%d"};
/// Challenges by itself, or no longer.
inline constexpr Request<int> Action8505{"ActionId=8505&IsAuto=%d"};

// --- Team dungeon

/// What a new team can aim at.
inline constexpr Question<> Action8701{"ActionId=8701"};
/// Founds a team.
inline constexpr Request<int, int, int, uint8_t> Action8702{
    "ActionId=8702&LSID1=%d&LSID2=%d&StoreyID=%d&TeamType=%d"};
/// A page of the teams for a storey.
inline constexpr Question<int, int, int> Action8703{"ActionId=8703&PageSize=%d&PageIndex=%d&StoreyID=%d"};
/// Joins a team.
inline constexpr Request<int> Action8704{"ActionId=8704&TeamID=%d"};
/// Leaves the team; the leader disbands it.
inline constexpr Request<> Action8705{"ActionId=8705"};
/// How the room stands. The room asks every 20 s.
inline constexpr Question<> Action8706{"ActionId=8706"};
/// Puts a hero on a point, or takes it off with 0.
inline constexpr Request<int, int> Action8707{"ActionId=8707&PetID=%d&Point=%d"};
/// Sends a member away.
inline constexpr Request<int> Action8708{"ActionId=8708&DoUserID=%d"};
/// Ready (1) or not yet (0).
inline constexpr Request<int> Action8709{"ActionId=8709&Type=%d"};
/// Starts the battle for the team's target.
inline constexpr Request<int> Action8710{"ActionId=8710&SID=%d"};
/// Swaps two rows.
inline constexpr Request<int, int> Action8711{"ActionId=8711&A=%d&B=%d"};
/// The storeys anew: 0 asks, 1 does it.
inline constexpr Request<int> Action8712{"ActionId=8712&DoType=%d"};
/// Fights by itself, or no longer.
inline constexpr Request<int> Action8713{"ActionId=8713&IsAuto=%d"};
/// Ends the cool-down: 0 asks, 1 does it.
inline constexpr Request<int> Action8714{"ActionId=8714&DoType=%d"};
/// Invites somebody into row A; DoType 0 asks, 1 does it.
inline constexpr Request<int, int, int> Action8715{"ActionId=8715&A=%d&DoType=%d&FriendID=%d"};

// --- Escort

/// A page of the carts on a route (SID).
inline constexpr Question<int, int, int> Action8801{"ActionId=8801&PageSize=%d&PageIndex=%d&SID=%d"};
/// How the player's own escort stands.
inline constexpr Question<> Action8802{"ActionId=8802", quiet};
/// The carts on offer.
inline constexpr Question<> Action8803{"ActionId=8803"};
/// Sets out with a cart on a route (Line), with a friend's help or without (0).
inline constexpr Request<int, int, int> Action8804{"ActionId=8804&DartLv=%d&FriendUserID=%d&Line=%d"};
/// Other carts: 0 asks the price, 1 does it.
inline constexpr Request<int> Action8805{"ActionId=8805&DoType=%d"};
/// Robs a player's cart.
inline constexpr Request<int> Action8806{"ActionId=8806&AUserID=%d"};

// --- Known to the server, asked by no screen

/// A fight of a round.
inline constexpr Request<Text, int> Action1809{"ActionId=1809&SKFFID=%s&Round=%d"};
inline constexpr Request<> Action1810{"ActionId=1810"};
inline constexpr Request<int, int> Action1811{"ActionId=1811&Type=%d&DoType=%d"};
inline constexpr Request<> Action1812{"ActionId=1812"};
inline constexpr Request<int, int> Action1813{"ActionId=1813&Type=%d&SKFType=%d"};
/// Chooses a server.
inline constexpr Request<int, int> Action1814{"ActionId=1814&ServerID=%d&SID=%d"};
/// An entry of the log.
inline constexpr Request<int> Action8506{"ActionId=8506&LogID=%d"};
inline constexpr Request<> Action8507{"ActionId=8507"};

} // namespace GameAction
