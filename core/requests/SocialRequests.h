#pragma once

#include "core/requests/Request.h"

/** Chat, mail, friends, master and apprentice. */
namespace GameAction {

// --- Mail

/// A page of the mail: from the game (Type 1), players (2), game masters (3) or battles (4).
inline constexpr Question<int, int, int> Action2301{"ActionId=2301&PageSize=%d&PageIndex=%d&Type=%d"};
/// Sends a mail as typed, with up to four items (0 for none) and money.
inline constexpr Request<Text, Text, Text, int, int, int, int, int, int> Action2302{
    "ActionId=2302&Name=%s&Theme=%s&Message=%s&Obj01_id=%d&Obj02_id=%d&Obj03_id=%d&Obj04_id=%d"
    "&Money=%d&Use=%d"};
/// Takes what is attached to a mail, or to several; none at all sends nothing.
inline Sent Action2303(int mailId) { return send("ActionId=2303&Guid=%d", mailId); }
Sent Action2303(const std::vector<std::string>& mailIds);
/// Deletes a mail, or several; none at all sends nothing.
inline Sent Action2304(int mailId) { return send("ActionId=2304&Guid=%d", mailId); }
Sent Action2304(const std::vector<std::string>& mailIds);
/// Reads a mail.
inline constexpr Request<int> Action2305{"ActionId=2305&Guid=%d"};

// --- Friends and blacklist

/// A page of the friends (Relation 0) or the blacklist (1).
inline constexpr Question<int, int, int> Action4001{"ActionId=4001&PageSize=%d&PageIndex=%d&Relation=%d"};
/// Adds a player by id, or by the typed name.
inline constexpr Request<int, Text, int> Action4002{"ActionId=4002&Othersideid=%d&FriendName=%s&Relation=%d"};
/// Removes a player.
inline constexpr Request<int, int> Action4003{"ActionId=4003&Friendid=%d&Relation=%d"};
/// What friends have written.
inline constexpr Request<> Action4004{"ActionId=4004"};
/// Writes to a friend.
inline constexpr Request<int, Text, int> Action4005{"ActionId=4005&SendID=%d&Words=%s&Type=%d"};

// --- Master and apprentice

/// Does something (Type) with another player.
inline constexpr Request<int, int> Action8102{"ActionId=8102&OtherID=%d&Type=%d"};
/// Puts up a notice as typed.
inline constexpr Request<int, Text> Action8103{"ActionId=8103&Flag=%d&Spell=%s"};
/// Does something (Type) with an apprentice.
inline constexpr Request<int, int> Action8104{"ActionId=8104&StudentID=%d&Type=%d"};
/// Does something (Type) with a master.
inline constexpr Request<int, int> Action8105{"ActionId=8105&TutorID=%d&Type=%d"};
/// Asks a player to be the master.
inline constexpr Request<int> Action8106{"ActionId=8106&TutorID=%d"};
/// Asks a player to be an apprentice.
inline constexpr Request<int> Action8107{"ActionId=8107&StudentID=%d"};
/// Leaves a master.
inline constexpr Request<int> Action8108{"ActionId=8108&TutorID=%d"};
/// A page of the notices.
inline constexpr Question<int, int, int> Action8109{"ActionId=8109&PageSize=%d&PageIndex=%d&Flag=%d"};
/// The player's master or apprentices.
inline constexpr Question<int> Action8110{"ActionId=8110&Flag=%d"};

// --- Chat

/// What the loudspeaker has said after this message.
inline constexpr Question<int> Action9100{"ActionId=9100&Index=%d", quiet};
/// What has been said on some channels after this message.
inline constexpr Question<int, Text, int> Action30000{
    "ActionId=30000&SendUserID=%d&Channel=%s&GIndex=%d&IsNew=1", chat | quiet | unheard};
/// Says something on a channel, or to one player (0 for nobody in particular): first as others see it, then
/// as it was typed.
Sent Action30001(int userId, int channel, const Text& name, const Text& shown, const Text& typed,
                 int receiverId);

} // namespace GameAction
