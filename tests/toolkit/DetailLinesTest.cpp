/*
 * Turns the lines that describe goods, heroes, skills and stages into one string and compares it
 * with the expected wording, order and separators. The fixture fills the shared tables with one
 * armour, one gem and one soul row, and single tests add rows of their own. A piece a player owns
 * is described together with its table row, found by goodsTypeId, so both sides have to be set up.
 * Colours are looked up separately by the text of a piece.
 */
#include "GameUIs/goods/goodsWords.h"
#include "GameUIs/goods/lines.h"
#include "core/data/CAdventMaskData.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPetLookInfo.h"
#include "core/tables/rows.h"
#include "tests/AssetFolders.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

constexpr Color Pink{255, 0, 153}, Grey{166, 166, 166}, Loss{240, 48, 48};

/** "|" between the lines, "-" for a separator, "/" before a second column, ">" before the description. */
std::string said(const DetailLines& what) {
    std::string text;
    for (const DetailLine& line : what.lines) {
        // The bar goes in once there is text before it, so the first line has none.
        text += text.empty() ? "" : "|";
        if (line.pieces.empty()) text += "-";
        for (const auto& piece : line.pieces) text += piece.text;
        if (!line.secondColumn.empty()) text += "/";
        for (const auto& piece : line.secondColumn) text += piece.text;
    }
    return what.description.text.empty() ? text : text + ">" + what.description.text;
}

// Takes the first piece with exactly this text and does not look into second columns. A missing
// text fails the test but lets it go on with a default colour.
Color colorOf(const DetailLines& what, const std::string& text) {
    for (const DetailLine& line : what.lines)
        for (const auto& piece : line.pieces)
            if (piece.text == text) return piece.color;
    ADD_FAILURE() << "no piece reads " << text;
    return {};
}

class DetailLinesTest : public testing::Test {
protected:
    DetailLinesTest() {
        // This row is what an owned piece is measured against. physHit counts hundredths of a
        // percent, so 10000 reads as 100.0%.
        armour.numbers() = {.kind = GoodsKind::Equipment,
                            .subType = 3,
                            .quality = 4,
                            .level = 10,
                            .sectReq = 2,
                            .strReq = 8,
                            .restrictMask = 2,
                            .durability = 30,
                            .maxDurability = 40,
                            .price = 10,
                            .physDefence = 50,
                            .physHit = 10000};
        armour.goodsId = 1, armour.goodsText = "甲", armour.goodsIconFrame = 60110;
        CShopGoodsDetail gem;
        gem.goodsId = 2, gem.goodsName = "战魂";
        CShopGoodsCfgInfo::instance()->goods = {armour, gem};
        // Matches a soul of level 3 and quality 4, which needs 200 experience and yields 70 when
        // absorbed.
        CSoulExpInfoData::instance()->souls = {{3, 4, 200, 70}};
    }
    CGoodsDetailInfo piece() const {
        CGoodsDetailInfo piece;
        // Copies just the numbers that both kinds of record share; id, mask and description are
        // set apart below.
        piece.numbers() = armour;
        piece.goodsTypeId = 1, piece.restrictMask = 0, piece.description = "甲";
        return piece;
    }

    const AssetFolders assets{std::filesystem::absolute("assets")};
    CShopGoodsDetail armour;
};

TEST_F(DetailLinesTest, NumbersAreSaidByTheirSizeAndMode) {
    // Values below 1 read as percentages (0.125 is 12.5%), fractions are cut towards zero (-5.7 is
    // -5), and 0 gives no line. 16777217 is 2^24 + 1, the first whole number a float would lose.
    const std::tuple<double, int, const char*> cases[]{
        {0, 0, ""},           {7, 0, "x7"},   {0.125, 0, "x12.5%"}, {7, 1, "x +7"},
        {0.5, 1, "x +50.0%"}, {7, 2, "x  7"}, {-5.7, 1, "x-5"},     {16777217, 0, "x16777217"}};
    for (const auto& [number, mode, text] : cases) {
        DetailLines lines;
        lines.addLabel(number, "x", Pink, mode);
        // Neither this label nor the next may add a line, so the expected text holds the number
        // alone.
        lines.addLabel("a text, which mode 2 hides", Pink, 12, 2);
        lines.addLabel("", "a title without a value", Pink);
        EXPECT_EQ(said(lines), text);
    }
}

TEST_F(DetailLinesTest, EquipmentHasAnOrderForEachForm) {
    CGoodsDetailInfo owned = piece();
    // 36061 seconds are 10 hours, 1 minute and 1 second.
    owned.remainSeconds = 36061, owned.bindState = 1, owned.restrictMask = 0b0110;
    // The differences to the row follow its values: 62 - 50 gives +12, and 9500 - 10000 gives
    // -5.0%.
    owned.physDefence = 62, owned.physHit = 9500;
    EXPECT_EQ(
        said(equipLines(owned, Form::card)),
        "解绑剩余时间：10:01:01|铠甲|已绑定|等级：  10|需要力量：8|物理命中：100.0% -5.0%|物理防御：50 +12|"
        "未镶嵌|不可交易|不可叠加|耐久：30/40|估价：4金币|->甲");
    EXPECT_EQ(said(equipLines(owned, Form::list)),
              "解绑剩余时间：10:01:01|铠甲|门派：昆仑|已绑定|等级：  10|需要力量：8|-|物理命中：100.0% -5.0%|"
              "物理防御：50 +12|不可交易|不可叠加|耐久：30/40|估价：4金币>甲");
    // A row from the shop has no owner, so binding, remaining time and differences are left out
    // and the values come first. Its mask of 2 reads as 不可修理, although the owned piece above has
    // that bit too and says something else.
    EXPECT_EQ(
        said(equipLines(armour, Form::card, false)),
        "物理命中：100.0%|物理防御：50|铠甲|等级：  10|需要力量：8|不可修理|耐久：30/40|估价：4金币|->甲");
    EXPECT_EQ(
        said(equipLines(armour, Form::list, true)),
        "物理命中：100.0%|物理防御：50|铠甲|门派：昆仑|等级：  10|需要力量：8|不可修理|耐久：30/40|->甲");

    const DetailLines lines = equipLines(owned, Form::list);
    EXPECT_EQ(colorOf(lines, " +12"), Pink);
    EXPECT_EQ(colorOf(lines, " -5.0%"), Loss);
    EXPECT_EQ(lines.nameColor, (Color{255, 128, 0}));
}

TEST_F(DetailLinesTest, InlayLevelsArePinkOnceReachedAndNeedTheRow) {
    CGoodsDetailInfo owned = piece();
    owned.subType = GoodsNumbers::weaponPart, owned.subKind = 8; // has no word
    // Zeros drop their lines: a physHit of 0 is not shown as a loss against the row. A
    // maxDurability of 999 drops the durability line, and a price of 1 is still valued at 1 and
    // not at 0.
    owned.level = owned.strReq = owned.physHit = 0, owned.maxDurability = 999, owned.price = 1;
    // The gem's name comes from the row with goodsId 2. Two of three pieces are worn, so level 2
    // is reached and level 3 stays grey.
    owned.inlayGoodsId = 2, owned.inlayName = "套", owned.inlayCount = 2, owned.inlayMax = 3;
    owned.inlayLevels = {{2, {{"攻"}}}, {3, {{"防"}}}};
    const DetailLines lines = equipLines(owned, Form::card);
    EXPECT_EQ(said(lines), "物理防御：50|已镶嵌：战魂|套(2/3)|[2]|攻|[3]|防|估价：1金币|->甲");
    EXPECT_EQ(colorOf(lines, "攻"), Pink);
    EXPECT_EQ(colorOf(lines, "[3]"), Grey);

    // No row has this id. What is left is the price and the description, and the name takes the
    // colour of the piece's own quality, 4.
    owned.goodsTypeId = 77;
    EXPECT_EQ(said(equipLines(owned, Form::card)), "估价：1金币|->甲");
    EXPECT_EQ(equipLines(owned, Form::list).nameColor, getColor(4));
}

TEST_F(DetailLinesTest, ItemsTellTheirCategory) {
    const struct {
        int category, subKind, effect;
        const char *card, *list, *shop;
    } cases[]{
        {2, 0, 200, "恢复生命：200|恢复生命的丹药|估价：4金币|-",
         "恢复生命：200|-|恢复生命的丹药|-|估价：4金币", "恢复生命：  200|恢复生命的丹药|估价：10金币|-"},
        {9, 2, 5, "重置体质：5|人物洗点道具|估价：4金币|-"},
        {9, 7, 5, "5|人物洗点道具|估价：4金币|-"},
        {10, 7, 5, "英雄洗点道具|估价：4金币|-"},
        {11, 0, 5, "喇叭|估价：4金币|-", nullptr, "喇叭|估价：10金币|-"},
        {12, 3, 5, "英雄卡|-", "剩余次数：6|-|英雄卡|-|估价：4金币", "英雄卡|估价：10金币|-"},
        {17, 0, 0, "恢复体力的道具|估价：4金币|-"},
        {27, 4, 0, "门派材料|门派：少林|估价：4金币|-"},
        {27, 0, 0, "门派材料|估价：4金币|-"},
        {38, 0, 9, "增加潜能：  9|潜能道具|估价：4金币|-", "增加潜能：  9|潜能道具|-|估价：4金币"},
        {39, 0, 9, "贵宾体验道具|估价：4金币|-"},
        {40, 0, 9, "估价：4金币|-"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.category);
        CGoodsDetailInfo item;
        CShopGoodsDetail row;
        // Both records get the same numbers, so differences between the texts come from the form
        // and from who owns the goods.
        item.numbers() = row.numbers() = {
            .kind = GoodsKind::Item, .subType = each.category, .subKind = each.subKind, .price = 10};
        item.effectValue = row.goodsEffect = each.effect;
        // Appears in the list form of category 12 as the uses left; the other expected texts do
        // not mention it.
        item.progress = 6;
        EXPECT_EQ(said(itemLines(item, Form::card)), each.card);
        if (each.list) {
            EXPECT_EQ(said(itemLines(item, Form::list)), each.list);
        }
        if (each.shop) {
            EXPECT_EQ(said(itemLines(row, Form::card, false)), each.shop);
        }
    }
}

TEST_F(DetailLinesTest, AnItemIsBoundBeforeItsTimeAndOtherKindsHaveNoCategory) {
    CGoodsDetailInfo collar;
    // subType 3 has no meaning as an item category here, so no word for it may appear. Binding
    // stands before the time, the reverse of equipLines.
    collar.numbers() = {.kind = GoodsKind::PetEquipment, .subType = 3, .restrictMask = 0b1101};
    collar.bindState = 1, collar.remainSeconds = 59;
    EXPECT_EQ(said(itemLines(collar, Form::card)), "已绑定|解绑剩余时间：00:00:59|不可存入仓库|-");
}

TEST_F(DetailLinesTest, SoulsShowHundredthsOfAPercent) {
    CGoodsDetailInfo soul;
    soul.numbers() = {.kind = GoodsKind::Soul,
                      .quality = 4,
                      .level = 3,
                      .soulValue = 88,
                      .price = 9,
                      .life = 1234,
                      .magDodge = 150,
                      .physHit = 20,
                      .magHit = 30};
    soul.progress = 45;
    // The first number picks the group: 2 goes under 属性, 3 under 附加. 250 reads as 2.50% and 300 as
    // 3.00%, while 18 stays a plain number. Attribute 22 has no word, so its line is dropped.
    soul.attrTips = {{3, 12, 250, 2}, {2, 1, 18}, {2, 5, 300, 0, 1}, {2, 22, 1}};
    const std::string in = "|        ";
    const DetailLines lines = soulLines(soul);
    // physHit 20 gives 命中+0.20%; magHit 30 adds no line of its own.
    EXPECT_EQ(said(lines), "评分：88|-|品质:优质|属性:" + in + "血量+12.34%" + in + "闪避+1.50%" + in +
                               "命中+0.20%" + in + "力量+18" + in + "生命+3.00%|附加:" + in +
                               "命中+2.50%|经验：45/200|吞噬可得经验：70");
    EXPECT_EQ(colorOf(lines, "命中+2.50%"), (Color{0, 153, 255}));

    // equipLines accepts a soul as well and then tells quality and experience alone.
    soul.goodsTypeId = 2, soul.life = soul.magDodge = soul.physHit = soul.magHit = 0;
    EXPECT_EQ(said(equipLines(soul, Form::card)), "品质：优质|经验：45/200|吞噬可得经验：70|-");
    // Quality 8 has neither a word nor a soul row, so the quality and both experience lines vanish
    // while the empty headings stay.
    soul.quality = 8, soul.attrTips = {};
    EXPECT_EQ(said(soulLines(soul)), "评分：88|-|属性:|附加:");
}

TEST_F(DetailLinesTest, HeroesPairTheirTalentsAndSkipWhatTheTablesLack) {
    CResonateData::instance()->resonances = {{1, 0, "", "甲"}, {2, 0, "", "乙"}, {1, 0, "", "丙"}};
    CSkillCfgData::instance()->skills = {{.skillId = 5, .skillValues = {0, 0, 41001}}};
    CPetLookInfo hero;
    // Talents are paired first with third and second with fourth; the sixth stands beside the
    // rating, and the fifth is not shown.
    hero.talents = {1, 2, 3, 4, 5, 6}, hero.rating = 7;
    const std::string talents = "物攻:1/魔攻:3|物防:2/魔防:4|速度:6/评分:7|-";
    EXPECT_EQ(said(heroLines(hero, Form::card)), talents);
    // Resonance 9 and skill 4 are in no table and are skipped. Resonance 1 has two rows, and both
    // are told. The picture is the third of the skill's values.
    hero.resonances = {{9}, {1}}, hero.skills = {{4}, {5}};
    EXPECT_EQ(said(heroLines(hero, Form::card)), talents + "|甲|丙|-");
    EXPECT_EQ(heroLines(hero, Form::card).images, std::vector<std::string>{"41001"});
}

TEST_F(DetailLinesTest, SkillsTellWhatTheNextLevelTakes) {
    // Level 0 is shown as 1 and takes its conditions from the second row (200 gold, level 4),
    // level 1 takes the third row, and level 2 finds none, so the heading stands alone.
    CSkillLevelInfo::instance()->levels = {{5, 100, 1, 3, 1}, {5, 200, 3, 4, 1}, {5, 900, 2, 9, 2}};
    CSkillCfgDetail skill{
        .skillId = 5, .skillKind = 1, .skillShort2 = 2, .skillText = R"(x"火"y"风"z)", .skillShort4 = 2};
    // The effect runs from the first quotation mark to the last, so y stays while x and z go.
    // Without quotation marks it is empty.
    EXPECT_EQ(
        said(skillLines(skill, 0, Form::list)),
        R"(主动技能|-|辅助类|-|门派：峨眉|技能等级： 1|持续回合： 2|效果：|"火"y"风"|-|升级条件：|消耗金币： 200|需要等级： 4)");
    EXPECT_EQ(said(skillLines(skill, 0, Form::card)), R"(主动技能|辅助类|->"火"y"风")");
    skill.skillText = "no quotes", skill.skillShort4 = 0;
    EXPECT_EQ(said(skillLines(skill, 2, Form::list)),
              "主动技能|-|辅助类|-|门派：|技能等级： 2|效果：|-|升级条件：");
    // For this kind the sect, the skill's level and the gold are left out, though the row names
    // 900.
    skill.skillKind = 2;
    EXPECT_EQ(said(skillLines(skill, 1, Form::list)), "称号|-|辅助类|-|效果：|需要等级： 9");
}

TEST_F(DetailLinesTest, StagesTellCostAndRewards) {
    // The stamina cost is passed separately, as the 5; the record holds the rest.
    const DetailLines lines =
        stageLines({.passed = 1, .experience = 30, .gold = 70, .description = "山"}, 5, Form::list);
    EXPECT_EQ(said(lines), "-|已通关|消耗体力：5|金币奖励：70|经验奖励：30>山");
    EXPECT_TRUE(lines.descriptionIsRich);
}

TEST_F(DetailLinesTest, ColoursAndWordsEndWithTheirTables) {
    const Color plain{254, 254, 254};
    EXPECT_EQ(getColor(8), Pink);
    // Picture ids of frames are accepted as well as small quality numbers. 60111 is already past
    // their end.
    EXPECT_EQ(getColor(60108), (Color{0, 0, 255}));
    for (const Color beyond :
         {getColor(-1), getColor(10), getColor(60111), getSOColor(0), getSOColor(8), getSXColor(6)})
        EXPECT_EQ(beyond, plain);
    EXPECT_EQ(getSmallAttr(0) + getSmallAttr(21) + getSmallAttr(22), "连击");
}

} // namespace
