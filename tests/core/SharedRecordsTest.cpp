/*
 * Reads records from packets written as short field lists, and checks that each value lands in the
 * right member. In most lists the values are numbered in the order of the packet, so a field that
 * is skipped or read with the wrong width shows up as a shifted number. told joins the members
 * into one line to compare with those numbers. The last tests look up rows in tables that they
 * fill themselves.
 */
#include "core/data/CAdventMaskData.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CLookUserInfo.h"
#include "core/data/CPackEmailData.h"
#include "core/data/CPackInfoData.h"
#include "core/data/CPetLookInfo.h"
#include "core/data/CPetManListData.h"
#include "core/data/CPetVectoData.h"
#include "core/data/CRandomShopData.h"
#include "core/data/PurchaseResult.h"
#include "core/tables/rows.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>

#include <sstream>

namespace {

std::string told(const auto&... values) {
    std::ostringstream text;
    auto put = [&](const auto& value) {
        // Numbers go through int64_t because a stream prints byte types as characters: a uint8_t
        // of 65 would come out as "A". Fractions would be cut off, so this suits whole numbers
        // only.
        if constexpr (std::is_arithmetic_v<std::decay_t<decltype(value)>>)
            text << ' ' << int64_t(value);
        else
            text << ' ' << value;
    };
    (put(values), ...);
    // Drops the space before the first value. At least one value is needed, since substr(1) throws
    // on an empty string.
    return text.str().substr(1);
}

// Ends just before the id that decides whether an inlay follows, so each test can add its own
// ending.
const std::string goodsDetail =
    "i51 i52 i53 'name i1 i2 i3 i4 i5 i6 i7 i8 i9 i10 i11 i12 i13 i14 i15 i16 i17 "
    "i18 i19 i20 i21 i22 i23 i24 i25 i26 i27 'text i61 i62 i63 i64 i65 i66 ";

TEST(SharedRecords, GoodsDetail) {
    ByteArray packet = packetOfFields(goodsDetail + "i0");
    CGoodsDetailInfo g;
    readRecord(packet, g);
    EXPECT_EQ(packet.length(), 0u);
    EXPECT_EQ(told(g.ItemID, g.bindState, g.progress, g.name, g.description), "51 52 53 name text");
    // The packet's 7 and 17 are left out of the comparison. That 8 and 18 land correctly shows
    // that they were read past.
    EXPECT_EQ(told(g.kind, g.subType, g.subKind, g.quality, g.level, g.sectReq, g.soulValue, g.strReq,
                   g.conReq, g.intReq, g.agiReq, g.restrictMask, g.durability, g.maxDurability, g.price),
              "1 2 3 4 5 6 8 9 10 11 12 13 14 15 16");
    EXPECT_EQ(told(g.physAttack, g.physDefence, g.magAttack, g.magDefence, g.life, g.speed, g.physDodge,
                   g.magDodge, g.physHit, g.magHit),
              "18 19 20 21 22 23 24 25 26 27");
    EXPECT_EQ(told(g.effectValue, g.pictureId, g.goodsTypeId, g.remainSeconds, g.FS_Exp, g.fsExpMax),
              "61 62 63 64 65 66");
    // The packet ends where the count of lines would stand, and that must give an empty list.
    EXPECT_TRUE(g.attrTips.empty());
}

TEST(SharedRecords, GoodsDetailHasItsInlayOnlyBehindAnId) {
    const std::string soulLines = "s2 s2 s5 i70000 i4 s1 +3  s3 s19 i9 i0 s0 +0";
    const auto soul = readFields<CGoodsDetailInfo>(goodsDetail + "i0 " + soulLines);
    // With id 67 an inlay stands before the lines: count 3, maximum 6, a name and two levels. The
    // first level has no lines and the second, level 4, has two. With id 0 the lines follow at
    // once, and both packets must give the same ones.
    const auto inlaid = readFields<CGoodsDetailInfo>(
        goodsDetail + "i67 s3 s6 'set s2  s2 s0 +1  s4 s2 'one +2 'two +0 +0 " + soulLines);
    EXPECT_EQ(told(inlaid.inlayGoodsId, inlaid.inlayCount, inlaid.inlayMax, inlaid.inlayName), "67 3 6 set");
    const CFightGhostLv& level = inlaid.inlayLevels.at(1);
    EXPECT_EQ(told(level.level, level.lines.at(0).text, level.lines.at(1).text), "4 one two");
    for (const CGoodsDetailInfo& goods : {soul, inlaid}) {
        const CGoodsAttriTipsInfo& line = goods.attrTips.at(0);
        EXPECT_EQ(told(line.tipKind, line.SmallAttr, line.value, line.grade, line.isPercent),
                  "2 5 70000 4 1");
        EXPECT_EQ(goods.attrTips.at(1).SmallAttr, 19);
    }
}

TEST(SharedRecords, GoodsToPick) {
    const auto list =
        readFields<CPackEmailData>("i1 i2 i3 s1  i4 i5 i6 i7 i8 b9 i10 'name i11 s12 i13 i14 +2");
    const CPackInfoDetail& r = list.records.at(0);
    EXPECT_EQ(told(list.listHead1, list.pageCount, r.itemId, r.kind, r.subType, r.subKind, r.quality,
                   r.bindState, r.name, r.pictureId, r.count, r.level, r.goodsTypeId),
              "1 2 4 5 6 7 8 9 name 11 12 13 14");
}

TEST(SharedRecords, BagPage) {
    const auto bag = readFields<CPackInfoData>("s1 s2 i0 i0 i0 i0 i3 i4 s5 "
                                               "s1  i6 i7 'tea i8 s9 i10 i11 i65548 s13 s14 +1 "
                                               "s1  i15 i16  s1 i17 'sword i18 i19 i0 i0 i20 +2  s1 i21 +1 "
                                               "s22 '1.5 i23 i24 i25 s26 s0 s27 s28 +3 "
                                               "i29 i30 s0 s0");
    EXPECT_EQ(told(bag.capacity, bag.usedCount, bag.pageCount, bag.pageIndex, bag.openCells, bag.xiuWeiKey1,
                   bag.xiuWeiKey2),
              "1 2 3 4 5 29 30");
    // The subtype is sent as 65548, which is 65536 + 12, and only the lower 16 bits are kept,
    // hence 12. The 13 before the count isn't compared.
    const CPackInfoGoods& g = bag.goods.at(0);
    EXPECT_EQ(
        told(g.itemId, g.goodsTypeId, g.name, g.pictureId, g.position, g.part, g.kind, g.subType, g.count),
        "6 7 tea 8 9 10 11 12 14");
    const CPackHeros& h = bag.heroes.at(0);
    EXPECT_EQ(told(h.heroId, h.heroKind, h.card.resonances.at(0).resonanceId, h.card.evolutionLv,
                   h.card.starText, h.card.hp, h.card.qualityLv, h.card.proficiency, h.card.heroLv,
                   h.badgeGroup, h.badgeStep),
              "15 16 21 22 1.5 23 24 25 26 27 28");
    const CPackInfoEquip& e = h.equipment.at(0);
    EXPECT_EQ(told(e.itemId, e.name, e.pictureId, e.part, e.goodsTypeId), "17 sword 18 19 20");
}

TEST(SharedRecords, HeroLists) {
    // A level of 40000 doesn't fit a signed 16-bit number and would turn into -25536, so it has to
    // be read as unsigned.
    const auto list = readFields<CPetManListData>("i1 i2 i3 s1  i4 i5 'name s40000 i7 i8 +2");
    const CPetManListDetail& r = list.rows.at(0);
    EXPECT_EQ(told(list.pageCount, r.petId, r.kindId, r.name, r.level, r.experience, r.experienceNeeded),
              "2 4 5 name 40000 7 8");
    const CPetVectoDetail pet = readFields<CPetVectoData>("s2 i1 i2 'a +1 i3 i4 'b +0").pets.at(1);
    EXPECT_EQ(told(pet.petId, pet.typeId, pet.name), "3 4 b");
}

TEST(SharedRecords, HeroLook) {
    const auto h = readFields<CPetLookInfo>("'name i1 i2 s3 i4 s5 s6 s7 s8 s9 s10  s2 i11 b1 +2 i12 b0 +0 "
                                            "i13 i0 i0 i14  s2 i15 +1 i16 +0  s17 '2.5 i18");
    EXPECT_EQ(told(h.name, h.lookFaceId, h.qualityBadge, h.level, h.rating), "name 1 2 3 4");
    const HeroTalents& t = h.talents;
    EXPECT_EQ(told(t.physAttack, t.physDefence, t.magAttack, t.magDefence, t.life, t.speed), "5 6 7 8 9 10");
    // The second skill and the second resonance are checked because they come out right only if
    // the reader has passed the whole first row, whatever its ending.
    EXPECT_EQ(told(h.skills.at(1).skillId, h.potential, h.cardLevel, h.resonances.at(1).resonanceId,
                   h.evolutionLevel, h.starText, h.hp),
              "12 13 14 16 17 2.5 18");
}

TEST(SharedRecords, Stages) {
    const auto area = readFields<CAdventMaskData>("s1 s1  i2 s0 'name s0 i3 b4 i5 i6 'text +2  i7 i8");
    const CAdventMaskDetail& s = area.stages.at(0);
    // The passed byte keeps its value 4 and isn't reduced to 1.
    EXPECT_EQ(told(area.stamina, s.stageId, s.name, s.picture, s.passed, s.experience, s.gold, s.description,
                   area.currentAreaId),
              "1 2 name 3 4 5 6 text 8");
}

TEST(SharedRecords, Shops) {
    const auto shop = readFields<CRandomShopData>("s1  i1 i2 i3 i0 b4 i5 i-1 +2  i7 i8 i9");
    const CRandomShopDetail& o = shop.offers.at(0);
    // The stock of -1 must stay negative, while the other numbers are plain counts and ids.
    EXPECT_EQ(told(o.buyNpcId, o.guid, o.goodsTypeId, o.currency, o.price, o.stock, shop.refreshSeconds,
                   shop.tokens, shop.prestige),
              "1 2 3 4 5 -1 7 8 9");
    const auto result = readFields<PurchaseResult>("'poor b2");
    EXPECT_EQ(result.message, "poor");
    EXPECT_EQ(result.status, PurchaseResult::NeedsRecharge);
}

TEST(SharedRecords, Profile) {
    const auto user =
        readFields<CLookUserInfo>("i1 'name i3 i4 s5 s6 i7 i8 s9 s10 i11 'a i13 'b i15 "
                                  "s1 'c 'd i16 i17 +2  s2 'e 'f s18 i19 +1 'g 'h s20 i21 +0  b1");
    // hasHome is the last byte of the packet, so it is right only if both lists before it were
    // read to their ends.
    EXPECT_EQ(told(user.userId, user.name, user.portrait, user.level, user.equipment.at(0).value2,
                   user.pets.at(1).value2, user.hasHome),
              "1 name 3 6 17 21 1");
}

TEST(TableRows, TellACardsLevelLastOrElseFirst) {
    // The last number counts when it is a possible level, as 4 and 5 are. With 0 or 6 the first
    // number is used instead. A first number of 90 does no harm while the last one is good.
    for (const auto& [first, last, level] : {std::tuple{2, 4, 4}, {2, 0, 2}, {2, 6, 2}, {90, 5, 5}}) {
        CPetResInfoDetail row{.heroByte1 = uint8_t(first)};
        row.heroInts2.back() = last;
        EXPECT_EQ(row.cardLevel(), level) << first << " " << last;
    }
}

TEST(TableRows, AreToldApartByBothKeys) {
    CPetResInfoData::forceInstance()->heroRes = {{.heroResId = 1, .heroByte1 = 2, .heroValue2 = 500},
                                                 {.heroResId = 2, .heroByte1 = 3, .heroValue2 = 500}};
    // Both rows share face 500, so the second key picks the row. If no row has that key, the first
    // row with the face is returned, and an unknown face gives null.
    EXPECT_EQ(heroRowByFace(500, 3), heroRow(2));
    EXPECT_EQ(heroRowByFace(500, 4), heroRow(1)) << "the first with this face";
    EXPECT_EQ(heroRowByFace(501, 2), nullptr);

    CSkillLevelInfo::forceInstance()->levels = {
        {7, 10, 0, 0, 1}, {7, 20, 0, 0, 2}, {7, 21, 0, 0, 2}, {8, 30, 0, 0, 2}};
    // After level 1 comes level 2, which skill 7 has twice, with 20 and 21. The row with 30
    // belongs to skill 8. Level 3 doesn't exist, so the next call gives null.
    EXPECT_EQ(nextSkillLevelRow(7, 1)->levelValue1, 21) << "the last that fits";
    EXPECT_EQ(nextSkillLevelRow(7, 2), nullptr);
}

} // namespace
