#pragma once

#include "core/requests/Request.h"

/** Heroes: attributes, line-up, skills, souls, training. The server also calls them pets. */
namespace GameAction {

// --- The player

/// A player's attributes and equipment.
inline constexpr Question<int> Action1006{"ActionId=1006&LookUserID=%d"};
/// Spends free attribute points.
inline constexpr Request<int, int, int, int> Action1007{
    "ActionId=1007&AddStrengthPoint=%d&AddHealthPoint=%d&AddIntellectPoint=%d&AddDexterityPoint=%d"};
/// The player's scores.
inline constexpr Question<> Action1401{"ActionId=1401"};
/// What one of the scores is made of.
inline constexpr Question<int> Action1402{"ActionId=1402&Type=%d"};
/// What a hero's score is made of.
inline constexpr Question<int> Action1403{"ActionId=1403&PetID=%d"};
/// Another player's equipment.
inline constexpr Question<int> Action1601{"ActionId=1601&LookUserID=%d"};
/// Another player's souls.
inline constexpr Question<int> Action1602{"ActionId=1602&LookUserID=%d"};
/// Wears a title, or none with 0.
inline constexpr Request<int> Action2502{"ActionId=2502&magicTypeID=%d"};
/// A page of the titles.
inline constexpr Question<int, int> Action2503{"ActionId=2503&pageSize=%d&pageIndex=%d"};

// --- Line-up

/// The heroes to place. In the fair arena BRType and FATypeID say which line-up.
inline constexpr Question<int, int> Action1301{"ActionId=1301&BRType=%d&FATypeID=%d"};
/// Raises a formation by a level (Type 1) or uses it (2).
inline constexpr Request<int, int, int, int> Action1302{
    "ActionId=1302&BaID=%d&Type=%d&BRType=%d&FATypeID=%d"};
/// The formations.
inline constexpr Question<int, int> Action1303{"ActionId=1303&BRType=%d&FATypeID=%d", quiet};
/// Puts a hero on a place from 1 to 9, or takes it off with 0; Type is what kind of unit it is.
inline constexpr Request<int, int, int, int, int, int> Action1304{
    "ActionId=1304&BaID=%d&Type=%d&ID=%d&Point=%d&BRType=%d&FATypeID=%d"};

// --- Souls

/// A page of the souls of the player or of a hero.
inline constexpr Question<int, int, int, int> Action2101{
    "ActionId=2101&pageSize=%d&pageIndex=%d&MemberType=%d&PetID=%d"};
/// Puts a soul on (Type 0) or takes it off (1).
inline constexpr Request<int, int, int, int> Action2102{
    "ActionId=2102&ItemeID=%d&Type=%d&MemberType=%d&PetID=%d"};
/// Feeds one soul (ToItemeID, 0 for all in the bag) to another.
inline constexpr Request<int, int> Action2103{"ActionId=2103&ItemeID=%d&ToItemeID=%d"};
/// Locks a line of a soul (1) or unlocks it (0).
inline constexpr Request<int, int, uint8_t> Action2105{"ActionId=2105&SpiritID=%d&AttrID=%d&DoType=%d"};
/// Refines a soul: 0 asks, 1 does it.
inline constexpr Request<int, uint8_t> Action2106{"ActionId=2106&SpiritID=%d&DoType=%d"};
/// What a soul's lines mean.
inline constexpr Question<int> Action2107{"ActionId=2107&SpiritID=%d"};
/// Takes over the refined lines: 0 asks, 1 does it.
inline constexpr Request<int, int> Action2108{"ActionId=2108&SpiritID=%d&DoType=%d"};
/// Prays for a soul.
inline constexpr Request<> Action8601{"ActionId=8601"};
/// What the next prayer costs, and when it can be.
inline constexpr Question<> Action8602{"ActionId=8602"};
/// Does something with all hunted souls (Sort); Type 1 asks, 0 does it.
inline constexpr Request<int, int16_t> Action8603{"ActionId=8603&Type=%d&Sort=%d"};

// --- Attributes

/// Takes back the attribute points of the player (Type 1) or of the hero in Data (2); Type2 0 asks, 1 does
/// it.
inline constexpr Request<int, Text, int> Action2401{"ActionId=2401&Type=%d&Data=%s&Type2=%d"};
/// How points are spent by themselves.
inline constexpr Question<int, int> Action3800{"ActionId=3800&Type=%d&EudID=%d"};
/// Chooses how points are spent by themselves (AssignID 0: not at all); OptionType 0 asks, 1 does it.
inline constexpr Request<int, int, int, int> Action3801{
    "ActionId=3801&Type=%d&EudID=%d&AssignID=%d&OptionType=%d"};
/// Spends a hero's attribute points.
inline constexpr Request<int, int16_t, int16_t, int16_t, int16_t> Action8004{
    "ActionID=8004&ID=%d&AddStrengthPoint=%d&AddAgilityPoint=%d&AddPhysicalPoint=%d&AddIntelligencePoint=%d"};

// --- Cultivation

/// How far a hero has come.
inline constexpr Question<int> Action2906{"ActionId=2906&EudID=%d"};
/// Feeds a hero pills; SubmitType 0 asks, 1 does it.
inline constexpr Request<int, int16_t, int, int> Action2921{
    "ActionId=2921&EudID=%d&RepairLv=%d&Num=%d&SubmitType=%d"};
/// On to the next stage; Submit 0 asks, 1 does it. The server expects the doubled "&".
inline constexpr Request<int, int16_t, int16_t, int> Action2922{
    "ActionId=2922&&EudID=%d&Repair_Type1=%d&Repair_Type2=%d&Submit=%d"};

// --- Recruitment

/// The halls.
inline constexpr Question<> Action3700{"ActionId=3700"};
/// What a hall offers.
inline constexpr Question<int16_t> Action3701{"ActionId=3701&PageType=%d"};
/// Summons a hero with a sacrifice.
inline constexpr Request<int16_t, int> Action3702{"ActionId=3702&PageType=%d&SacrificeID=%d"};
/// Other heroes in the hall: 0 asks, 1 does it.
inline constexpr Request<int> Action3703{"ActionId=3703&DoType=%d"};
/// The heroes that cards can be made into at a building of the hero city.
inline constexpr Question<int> Action5802{"ActionId=5802&BattleType=%d"};
/// Makes so many heroes from their cards.
inline constexpr Request<int, int> Action5803{"ActionId=5803&TemplateID=%d&Num=%d"};

// --- Training and inheritance

/// A hero's training; 0 is the player.
inline constexpr Question<int> Action5400{"ActionId=5400&PetID=%d"};
/// Trains; the result waits for a decision.
inline constexpr Request<int, int16_t, int16_t> Action5401{"ActionId=5401&PetID=%d&CultureType=%d&Type=%d"};
/// Keeps the result (0) or drops it (1).
inline constexpr Request<int, int> Action5402{"ActionId=5402&PetID=%d&Type=%d"};
/// The heroes that can pass something on.
inline constexpr Question<> Action5500{"ActionId=5500"};
/// The heroes that can take it.
inline constexpr Question<int, int> Action5503{"ActionId=5503&PetID=%d&InheritType=%d"};
/// Passes it on from VicePetID to MainPetID; OptionType 0 asks, 1 does it.
inline constexpr Request<int, int, int16_t, int16_t> Action5502{
    "ActionId=5502&MainPetID=%d&VicePetID=%d&InherType=%d&OptionType=%d"};

// --- The player's skills

/// What an NPC teaches.
inline constexpr Question<int> Action7001{"ActionID=7001&NPCID=%d"};
/// Learns a skill.
inline constexpr Request<int> Action7002{"ActionID=7002&MagicTypeID=%d"};
/// A player's skills of a group.
inline constexpr Question<int, int> Action7003{"ActionId=7003&MagicGroup=%d&LookUserID=%d"};
/// Uses a skill (DoType 1) or no longer (2).
inline constexpr Request<int, int> Action7004{"ActionId=7004&DoType=%d&MagicTypeID=%d"};
/// Raises a skill by a level.
inline constexpr Request<int> Action7005{"ActionId=7005&MagicTypeID=%d"};

// --- One hero

/// A page of a player's heroes; 0 is the player. Who wants them all asks for 500.
inline constexpr Question<int, int, int> Action2402{"ActionId=2402&PageSize=%d&PageIndex=%d&LookUserID=%d"};
/// All about a hero; 0 is the first one. PetType 1 is the fair arena.
inline constexpr Question<int, int, int, int> Action8001{
    "ActionID=8001&ID=%d&LookUserID=%d&PetType=%d&FATypeID=%d"};
/// Sends a hero into battle, or no longer.
inline constexpr Request<int, uint8_t> Action8002{"ActionID=8002&ID=%d&FighterFlag=%d"};
/// Lets a hero go.
inline constexpr Request<int> Action8003{"ActionID=8003&ID=%d"};
/// Gives a hero the typed name.
inline constexpr Request<int, Text> Action8005{"ActionID=8005&ID=%d&NewName=%s"};
/// A hero's card.
inline constexpr Question<int, int> Action8025{"ActionId=8025&EudID=%d&LookUserID=%d"};
/// Raises the hero by a level: 0 asks, 1 does it.
inline constexpr Request<int> Action8029{"ActionId=8029&Type=%d"};

// --- A hero's skills

/// The skills; 0 is the first hero. PetType 1 is the fair arena.
inline constexpr Question<int, int, int, int> Action8012{
    "ActionID=8012&PetID=%d&LookUserID=%d&PetType=%d&FATypeID=%d"};
/// Uses a skill, or no longer.
inline constexpr Request<int, uint8_t, int> Action8013{"ActionID=8013&PetID=%d&IsUsed=%d&SkillID=%d"};
/// Works on a skill; DoType 0 asks, 1 does it.
inline constexpr Request<int, int, int> Action8026{"ActionId=8026&PetID=%d&SkillID=%d&DoType=%d"};
/// Opens a place for a skill; DoType 0 asks, 1 does it.
inline constexpr Request<int, int> Action8027{"ActionId=8027&PetID=%d&DoType=%d"};
/// Works on a skill in another way; DoType 0 asks, 1 does it.
inline constexpr Request<int, int, int> Action8031{"ActionId=8031&PetID=%d&SkillID=%d&DoType=%d"};
/// What raising a skill takes.
inline constexpr Question<int, int> Action8035{"ActionId=8035&PetID=%d&SkillID=%d"};
/// Raises a skill to what was chosen.
inline constexpr Request<int, int, int> Action8036{"ActionId=8036&PetID=%d&SkillID=%d&AdvanceID=%d"};
/// What washing a skill takes.
inline constexpr Question<int, int> Action8037{"ActionId=8037&PetID=%d&SkillID=%d"};
/// Washes a skill.
inline constexpr Request<int, int> Action8038{"ActionId=8038&PetID=%d&SkillID=%d"};

// --- Identification, combination, evolution

/// A page of the heroes that can be identified.
inline constexpr Question<int, int> Action8006{"ActionId=8006&pageSize=%d&pageIndex=%d"};
/// Identifies a hero with another.
inline constexpr Request<int, int> Action8007{"ActionId=8007&EudID=%d&ToEudID=%d"};
/// A page of the illustrated handbook.
inline constexpr Question<int, int> Action8008{"ActionId=8008&PageSize=%d&pageIndex=%d"};
/// A page of the heroes that can be combined.
inline constexpr Question<int, int> Action8022{"ActionId=8022&PageSize=%d&PageIndex=%d"};
/// Combines two heroes.
inline constexpr Request<int, int> Action8023{"ActionId=8023&EudID=%d&ToEidID=%d"};
/// The same; the answer tells what the first one has gained.
inline Sent Action8024(int petId, int otherPetId, int = 0) {
    return send("ActionId=8024&EudID=%d&ToEidID=%d", petId, otherPetId);
}
/// The heroes that can evolve.
inline constexpr Question<> Action8032{"ActionId=8032"};
/// Feeds a hero cards (evolveType 1), gold (2) or premium currency; doType 0 asks, 1 does it.
Sent Action8033(int evolveType, const std::vector<int>& itemIds, int doType, int petId);
/// The cards that a hero can take in.
inline constexpr Question<int> Action8034{"ActionId=8034&PetID=%d"};

// --- Adventures of their own

/// Who is away.
inline constexpr Question<> Action8018{"ActionId=8018"};
/// Sends a hero away; Type 0 asks, 1 does it.
inline constexpr Request<int, int, int, int> Action8019{"ActionId=8019&EudID=%d&Type=%d&Model=%d&Num=%d"};
/// A question of the quiz.
inline constexpr Question<> Action8020{"ActionId=8020"};
/// Answers it.
inline constexpr Request<int, int, int> Action8021{"ActionId=8021&AnswerID=%d&Answer=%d&EudID=%d"};

// --- Known to the server, asked by no screen

/// The souls of another player's hero.
inline constexpr Request<int, int> Action2104{"ActionId=2104&LookUserID=%d&PetID=%d"};
inline constexpr Request<int16_t, int, int16_t> Action2920{"ActionId=2920&Type=%d&EudID=%d&RepairLv=%d"};
inline constexpr Request<int> Action8028{"ActionId=8028&PetID=%d"};

} // namespace GameAction
