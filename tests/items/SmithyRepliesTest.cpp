/*
 * Reads the smithy's replies from packets spelled out field by field and checks in which members
 * the values end up. The numbers mostly count upwards in the order of the packet, so two swapped
 * fields show as two wrong numbers. Some values, such as 99, are never compared; they keep the
 * fields behind them in step.
 */
#include "items/smithy/SmithyReplies.h"

#include "items/CountQuestion.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>

namespace {

template <class... Numbers>
std::vector<int> all(Numbers... numbers) {
    // Braces refuse a narrowing conversion, so a field wider than int would stop the build instead
    // of being cut before the comparison.
    return {numbers...};
}

// Takes the numbers in the order in which the packets number them, 21 to 26. at() throws if the
// packet gave no resonance.
std::vector<int> numbersOf(const CardValues& card) {
    return all(card.resonances.at(0).resonanceId, card.evolutionLv, card.hp, card.qualityLv, card.proficiency,
               card.heroLv);
}

} // namespace

TEST(SmithyReplies, ForgingList) {
    // The s1 before i1 and the s1 before i5 are the lengths of pack and of needs, one entry each.
    const auto list = readFields<CPlayerForgeData>("s1 i1 i2 i3 i4 s1 i5 i6 i7 s1 b9 s0 "
                                                   "s1 i8 s1 i11 i12 i13 i14 i15 s0 s0 i16 i17 s0 s0 i0 "
                                                   "s1 i21 s0 s22 'x i23 i24 i25 s26 s0");
    const CPlayerPackDetail& loose = list.pack.at(0);
    EXPECT_EQ(all(loose.itemId, loose.typeId, loose.resultTypeId, loose.cost), all(1, 2, 3, 4));
    EXPECT_EQ(all(loose.needs.at(0).typeId, loose.needs[0].needNum, loose.needs[0].ownNum), all(5, 6, 7));
    const CPlayerCardInfo& hero = list.heroes.at(0);
    const CPlayerEquipDetail& worn = hero.equips.at(0);
    EXPECT_EQ(all(worn.itemId, worn.typeId, worn.part, worn.resultTypeId, worn.cost),
              all(11, 12, 13, 14, 15));
    EXPECT_EQ(all(hero.heroId, hero.xiuWeiA, hero.xiuWeiB), all(8, 16, 17));
    EXPECT_EQ(numbersOf(hero.card), all(21, 22, 23, 24, 25, 26));

    const auto offer = readFields<CountOffer>("b1 'x i2 i3");
    EXPECT_EQ(all(offer.status, offer.maxCount, offer.unitCost), all(1, 2, 3));
}

TEST(SmithyReplies, Strengthening) {
    const auto lists = readFields<CEquipStrenthData>("s0 s1 i1 i2 i3 'x 'x i4 s5 s0 i6 i7 s0 s0 "
                                                     "s1 i21 s0 s22 'x i23 i24 i25 s26 i0");
    const CEStrenthEquip& worn = lists.equips.at(0);
    EXPECT_EQ(all(worn.itemId, worn.typeId, worn.pictureId, worn.cost, lists.xiuWeiA, lists.xiuWeiB),
              all(1, 2, 3, 4, 6, 7));
    EXPECT_EQ(numbersOf(lists.card), all(21, 22, 23, 24, 25, 26));

    const std::string level = " i1 i2 i3 i4 i5 i6 i7 i8 i9 i10 i11 i12 ";
    // The b1 announces a second level, behind which come the cost 13 and the needed level 14.
    const auto look = readFields<EquipStenLook>("'x i99" + level + "b1" + level + "i13 s14");
    for (const StrengthLevel& s : {look.current, look.next})
        EXPECT_EQ(all(s.quality, s.level, s.physAttack, s.physDefence, s.magicAttack, s.magicDefence, s.life,
                      s.speed, s.physAttackRate, s.magicAttackRate, s.physHitRate, s.magicHitRate),
                  all(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12));
    EXPECT_EQ(all(look.cost, look.needLevel), all(13, 14));
    // With b0 a text takes the place of the next level and the cost; the 14 must still be found
    // behind it.
    EXPECT_EQ(readFields<EquipStenLook>("'x i99" + level + "b0 'x s14").needLevel, 14);
}

TEST(SmithyReplies, InlaysAndStones) {
    // Here the proficiency, 25, comes well ahead of the card's other numbers, so the card's own
    // row goes from 24 straight to 26.
    const auto lists = readFields<CFightGhostData>("s1 i1 i2 s0 s1 i3 i4 i0 s0 s0 s0 i25 i0 i0 i0 "
                                                   "s1 i21 s0 s22 'x i23 i24 i26");
    EXPECT_EQ(all(lists.pack.at(0).ghostTypeId, lists.pack[0].typeId, lists.equips.at(0).ghostTypeId,
                  lists.equips[0].typeId),
              all(1, 2, 3, 4));
    EXPECT_EQ(numbersOf(lists.card), all(21, 22, 23, 24, 25, 26));

    const auto inlay = readFields<CFightGhostInfoData>("i1 'x 'x i2 i3 s4 i5 s1 i6 s0");
    EXPECT_EQ(all(inlay.exp, inlay.expMax, inlay.ownCount, inlay.nextValue, inlay.links.at(0).goodsId),
              all(2, 3, 4, 5, 6));

    const CSpecificGoodsID stone = readFields<CSpecificGoodsData>("s1 i1 i2 s0").goods.at(0);
    const auto result = readFields<StoneResult>("s3 b4 'x");
    EXPECT_EQ(all(stone.fsid, stone.goodsId, result.isFinal, result.status), all(1, 2, 3, 4));
}
