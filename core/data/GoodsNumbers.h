#pragma once

#include <cstdint>
#include <tuple>

/** Values of `GoodsNumbers::kind`. */
namespace GoodsKind {
enum : int32_t { Equipment = 1, Item, Soul, PetEquipment };
}

/** The 27 numbers that describe goods: a kind of them in the table (`CShopGoodsDetail`), and in the same
 *  order a piece that somebody owns (`CGoodsDetailInfo`), so that the two can be compared. */
struct GoodsNumbers {
    static constexpr int32_t weaponPart = 4, heroCardCategory = 12; // values of `subType`
    static constexpr int32_t neverWears = 999;                      // as `maxDurability`

    int32_t kind = 0;    // a `GoodsKind`
    int32_t subType = 0; // equipment: the part where it is worn, 1 to 9; items: the category, 1 to 39
    int32_t subKind = 0; // kind of weapon or soul, quality of a hero card, an item's attribute or sect
    int32_t quality = 0; // colours the name
    int32_t level = 0;
    int32_t sectReq = 0; // 1 to 4; otherwise any
    int32_t spareA = 0;
    int32_t soulValue = 0; // the number on the card
    int32_t strReq = 0, conReq = 0, intReq = 0, agiReq = 0;
    // A piece has four bits: unless all are clear, each clear one forbids something (trading, storing,
    // dropping, stacking). The table has a mode of binding here, 1 to 3.
    int32_t restrictMask = 0;
    int32_t durability = 0, maxDurability = 0;
    int32_t price = 0;
    int32_t spareB = 0;
    // The ten attributes (core/data/goodsAttributes.h). A soul has all of them in hundredths of a percent.
    int32_t physAttack = 0, physDefence = 0, magAttack = 0, magDefence = 0, life = 0, speed = 0;
    int32_t physDodge = 0, magDodge = 0, physHit = 0, magHit = 0; // in ten-thousandths

    bool isHeroCard() const { return kind == GoodsKind::Item && subType == heroCardCategory; }
    /** A third of the price, rounded up. */
    int32_t sellPrice() const { return price / 3 + (price % 3 > 0); }

    /** These numbers alone, of a record that has more. */
    GoodsNumbers& numbers() { return *this; }
    const GoodsNumbers& numbers() const { return *this; }

    auto wire() {
        return std::tie(kind, subType, subKind, quality, level, sectReq, spareA, soulValue, strReq, conReq,
                        intReq, agiReq, restrictMask, durability, maxDurability, price, spareB, physAttack,
                        physDefence, magAttack, magDefence, life, speed, physDodge, magDodge, physHit,
                        magHit);
    }
};
