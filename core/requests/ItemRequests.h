#pragma once

#include "core/requests/Request.h"

/** Bag, warehouse and everything done to equipment. */
namespace GameAction {

// --- Repair, strengthening, forging

/// Repairs an item, or all with ItemID 0; Type 0 asks the cost, 1 does it.
inline constexpr Request<int, int> Action1101{"ActionId=1101&ItemID=%d&Type=%d"};
/// Strengthens an item once (NumType 0) or ten times (1).
inline constexpr Request<int, int16_t> Action1102{"ActionId=1102&ItemeID=%d&NumType=%d"};
/// What a hero wears, for strengthening and suits.
inline constexpr Question<int> Action1103{"ActionId=1103&PetID=%d"};
/// Forges (PageType 0) or upgrades (1) an item.
inline constexpr Request<int, int16_t> Action1105{"ActionId=1105&ItemeID=%d&PageType=%d"};
/// What the next strengthening of an item would bring.
inline constexpr Question<int> Action1106{"ActionId=1106&ItemID=%d"};
/// What can be forged (0) or upgraded (1).
inline constexpr Question<int16_t> Action1107{"ActionId=1107&PageType=%d"};
/// Buys missing material to combine (Type 1) or take apart (2); DoType 0 asks the price, 1 does it.
inline constexpr Request<int, int, int, int, int, int, int> Action1901{
    "ActionId=1901&Type=%d&Item1=%d&Item2=%d&Item3=%d&Item4=%d&DoType=%d&Num=%d"};

// --- Bag and warehouse

/// A page of the bag.
inline constexpr Question<int, int> Action2001{"ActionId=2001&PageSize=%d&PageIndex=%d"};
/// Uses an item on a hero.
inline constexpr Request<int, int> Action2002{"ActionId=2002&ItemID=%d&PetID=%d"};
/// Tidies the bag (1), the warehouse (2) or the home's warehouse (4).
inline Sent Action2003(int owner, int = 0, int = 0) { return send("ActionId=2003&OwerID=%d", owner); }
/// Splits pieces off a stack.
inline constexpr Request<int, int> Action2004{"ActionId=2004&ItemID=%d&Num=%d"};
/// Sells an item: Type 1 asks the price, 0 does it.
inline constexpr Request<int, int> Action2005{"ActionId=2005&ItemID=%d&Type=%d"};
/// A larger warehouse: 0 asks the cost, 1 does it.
inline constexpr Request<int> Action2007{"ActionId=2007&Type=%d"};
/// A page of the warehouse.
inline constexpr Question<int, int> Action2008{"ActionId=2008&PageSize=%d&PageIndex=%d"};
/// Puts an item on a hero (EquipStatus 0) or takes it off (1).
inline constexpr Request<int, int, int> Action2009{"ActionId=2009&ItemID=%d&EquipStatus=%d&PetID=%d"};
/// Items by kind (Type1) and sub-kind (Type2), 0 for any; Trade 1 for those that can be sold to players.
inline constexpr Question<int, int, int, int, int, int> Action2010{
    "ActionId=2010&PageSize=%d&PageIndex=%d&Type1=%d&Type2=%d&ItemTypeID=%d&Trade=%d"};
/// All about one item: the player's own, another player's (LookUserID) or a hero's (EudID).
inline constexpr Question<int, int, int, uint8_t, int16_t> Action2011{
    "ActionId=2011&ItemID=%d&LookUserID=%d&EudID=%d&IsNextEquip=%d&PageType=%d"};
/// Goods by kind and sub-kind.
inline constexpr Question<int16_t, int16_t> Action2012{"ActionId=2012&Type1=%d&Type2=%d"};
/// A larger bag: 0 asks the cost, 1 does it.
inline constexpr Request<int> Action2013{"ActionId=2013&Type=%d"};
/// Moves an item to a place, or any with -1, of the bag (DepositType 1) or the warehouse (2).
inline constexpr Request<int, int, int> Action2014{"ActionId=2014&ItemID=%d&Place=%d&DepositType=%d"};
/// A page of gift packs (DepositType 7).
inline constexpr Question<int16_t, int16_t, int> Action2016{
    "ActionId=2016&PageSize=%d&PageIndex=%d&DepositType=%d"};
/// Uses an item with what it needs in Data1: a hero's or an item's id, or a typed name.
inline constexpr Request<int, Text, int> Action2201{"ActionId=2201&ItemID=%d&Data1=%s&DoType=%d"};

// --- Inlays and suits

/// Sets a suit stone into an item; Type 0 asks, 1 does it.
inline constexpr Request<int, int, int16_t> Action5300{"ActionId=5300&ItemID=%d&FSID=%d&Type=%d"};
/// A hero's inlays.
inline constexpr Question<int> Action5600{"ActionId=5600&PetID=%d"};
/// One inlay item.
inline constexpr Question<int> Action5601{"ActionId=5601&ItemTypeID=%d"};
/// Adds splinters to a piece's inlay.
inline constexpr Request<int, int16_t> Action5602{"ActionId=5602&ItemTypeID=%d&Num=%d"};
/// Refines a piece's inlay: OptionType 0 asks the price, 1 does it.
inline constexpr Request<int, int16_t> Action5603{"ActionId=5603&ItemTypeID=%d&OptionType=%d"};
/// Adds crystals to a piece's inlay; DoType 0 asks, 1 does it.
inline constexpr Request<int, int16_t, int> Action5604{"ActionId=5604&ItemID=%d&DoType=%d&PetID=%d"};
/// The player's heroes in short, to choose from.
inline constexpr Question<> Action8030{"ActionId=8030"};

// --- Cards and pet equipment

/// Combines two cards.
inline constexpr Request<int, int> Action8015{"ActionId=8015&Item1=%d&Item2=%d"};
/// The pets that can wear something.
inline constexpr Question<> Action8016{"ActionId=8016"};
/// Puts an item on a pet (0) or takes it off (1).
inline Sent Action8017(int itemId, int petId, int equipStatus, int = 0) {
    return send("ActionId=8017&ItemID=%d&PetID=%d&EquipStatus=%d", itemId, petId, equipStatus);
}

// --- Known to the server, asked by no screen

/// Equipment by its state.
inline constexpr Request<int, int, int, int> Action1104{
    "ActionId=1104&pageSize=%d&pageIndex=%d&Status=%d&PetID=%d"};
/// How an item is shown.
inline constexpr Request<int> Action2006{"ActionId=2006&ItemID=%d"};
/// The bag as a list.
inline constexpr Request<> Action2015{"ActionId=2015"};

} // namespace GameAction
