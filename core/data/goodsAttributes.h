#pragma once

#include "core/data/GoodsNumbers.h"

#include <array>

/** One of the ten things that equipment and souls add to a hero:
 *
 *      for (const GoodsAttribute& each : popupAttributes)
 *          addLine(CCLocalizedString(each.popupKey), piece.*each.value, row.*each.value, each.isRate); */
struct GoodsAttribute {
    int32_t GoodsNumbers::* value;
    const char* popupKey;
    const char* tooltipKey;
    const char* soulWord; // a soul's popup has one line for both dodges, and one for both hits
    bool isRate;          // in ten-thousandths, shown as a percentage
};

/** In the order of the record, which is also that of a soul's popup. */
inline constexpr std::array<GoodsAttribute, 10> goodsAttributes{{
    {&GoodsNumbers::physAttack, "M_A_WLGJ", "M_C_WLGJLI", "物攻", false},
    {&GoodsNumbers::physDefence, "M_A_WLFY", "M_C_WLFYLI", "物防", false},
    {&GoodsNumbers::magAttack, "M_A_MFGJ", "M_C_MFGJLI", "魔攻", false},
    {&GoodsNumbers::magDefence, "M_A_MFFY", "M_C_MFFYLI", "魔防", false},
    {&GoodsNumbers::life, "M_A_SMZ", "M_C_SMZHI", "血量", false},
    {&GoodsNumbers::speed, "M_A_SD", "M_C_SHUDU", "速度", false},
    {&GoodsNumbers::physDodge, "M_A_WLGJDBL", "E_TISHI449", "闪避", true},
    {&GoodsNumbers::magDodge, "M_A_MFGJDBL", "E_TISHI450", "闪避", true},
    {&GoodsNumbers::physHit, "M_A_WLMZL", "E_TISHI451", "命中", true},
    {&GoodsNumbers::magHit, "M_A_MFMZL", "E_TISHI452", "命中", true},
}};

template <int... index>
constexpr std::array attributesInOrder{goodsAttributes[index]...};
/** As the popup of equipment lists them: hit, dodge, then the rest. */
inline constexpr auto popupAttributes = attributesInOrder<8, 9, 6, 7, 0, 1, 2, 3, 4, 5>;
/** As the tooltip lists them: life, speed, attack, defence, dodge, hit. */
inline constexpr auto tooltipAttributes = attributesInOrder<4, 5, 0, 2, 1, 3, 6, 7, 8, 9>;
