/*
 * Writes tooltips as data: title, picture and coloured lines go into a `_TipsInfo` that the caller
 * owns. `readEquipInfo` picks one of three readers by kind, for goods, a skill or a row of the
 * shop table. Lines are only ever appended, so the order of the calls is the order on screen, and
 * a caller that wants a fresh tooltip passes an empty one. Goods may also run the skill reader
 * first, when the item is a skill book. The helpers in between each add one group of lines and
 * skip what doesn't apply.
 */
#include "GameUIs/goods/tooltipTexts.h"

#include "GameUIs/goods/goodsWords.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/goodsAttributes.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

#include <charconv>

namespace {

constexpr Color Plain = TextColor::White, ValueGreen = TextColor::Green, Gold = TextColor::Gold;
constexpr Color BoundRed{254, 30, 30}, SkillYellow{254, 254, 1}, BonusPink{255, 0, 153};

// Categories of items
constexpr int SkillBook = 1, RoleReset = 9, HeroReset = 10, GiftPack = 15;
// Parts of equipment. What is worn at the fifth is described like a soul: by its grades, and in percentages.
constexpr int PetPart = 2, LastSectPart = 3, LastGradedPart = 4, SoulPart = 5;
// Bits of `restrictMask`
constexpr int MayTrade = 1, MayStore = 2, MayStack = 8;
constexpr int TitleKind = 2, FirstKinds = 3; // of skills

/** Texts whose keys are numbered in a row. */
struct Wordings {
    // `firstKey` is the key of the number `first`, not of 0, and `last` is included.
    int firstKey, first, last;
    /** Empty outside the row. */
    std::string of(int number) const {
        if (number < first || number > last) return "";
        return CCLocalizedString(strFormat("E_TISHI%d", firstKey + number - first));
    }
};
// Number 2 of `ResetAttributes` gives key 454 + 2 - 1 = 455, and number 3 of `SoulGrades` gives
// 523. A 0 or 5 in `ResetAttributes` gives an empty text.
constexpr Wordings Grades{410, 0, 9}, SoulGrades{520, 0, 9}, ResetAttributes{454, 1, 4};

// --- lines

_ColorLineInfo piece(const std::string& text, Color color = Plain) { return {.text = text, .color = color}; }

void addText(_TipsInfo& tips, const std::string& text, Color color = Plain) {
    // An empty text is dropped because a line without content would look like a gap. `addValue`
    // doesn't do this: its caption stays even when the value is empty.
    if (!text.empty()) tips.lines.push_back({{piece(text, color)}});
}

void addLine(_TipsInfo& tips, const char* key, Color color = Plain) {
    addText(tips, CCLocalizedString(key), color);
}

void addValue(_TipsInfo& tips, const char* key, const std::string& value, Color color = Plain) {
    tips.lines.push_back({{piece(CCLocalizedString(key)), piece(value, color)}});
}

// A line without segments stands for the separator.
void addSeparator(_TipsInfo& tips) { tips.lines.emplace_back(); }

void addDescription(_TipsInfo& tips, const std::string& text) {
    tips.lines.push_back({.segments = {piece(text, ValueGreen)}, .wrap = true});
}

// --- goods

bool isWornUpTo(const GoodsNumbers& goods, int lastPart) {
    return goods.kind == GoodsKind::Equipment && goods.subType >= 1 && goods.subType <= lastPart;
}

Color nameColor(const GoodsNumbers& goods) {
    if (goods.isHeroCard()) return getColor(goods.subKind);
    if (goods.kind != GoodsKind::Equipment) return Plain;
    // The soul part counts its colours one lower than other equipment: quality 3 takes colour 2.
    // Negative qualities are first raised to 0, so they share colour -1 with quality 0.
    return getColor(goods.subType == SoulPart ? std::max(goods.quality, 0) - 1 : goods.quality);
}

void addBinding(_TipsInfo& tips, const CGoodsDetailInfo& goods) {
    if (goods.bindState & 1) addLine(tips, "M_A_YBD", BoundRed);
}

/** What an item is for. */
void addUse(_TipsInfo& tips, const CGoodsDetailInfo& item) {
    const std::string amount = std::to_string(item.effectValue);
    // An item may have no category, or a category without a tip; both simply add no line.
    if (const ItemCategory* category = itemCategory(item.subType); category && category->tip) {
        if (category->tipHasAmount)
            addValue(tips, category->tip, amount, ValueGreen);
        else
            addLine(tips, category->tip);
    }
    if (item.isHeroCard()) {
        addValue(tips, "E_TISHI458", strFormat(CCLocalizedString("E_TISHI460"), item.subKind),
                 nameColor(item));
        addValue(tips, "E_TISHI463", std::to_string(item.progress));
    }
    // For these two categories `subKind` says which attribute is given back and `effectValue` how
    // much. A `subKind` outside 1 to 4 has no caption and so no line.
    if (item.subType == RoleReset || item.subType == HeroReset) {
        const std::string caption = ResetAttributes.of(item.subKind);
        if (!caption.empty()) tips.lines.push_back({{piece(caption), piece(amount)}});
    }
}

void addQuality(_TipsInfo& tips, const CGoodsDetailInfo& worn) {
    const std::string soulGrade = SoulGrades.of(worn.quality), grade = Grades.of(worn.quality);
    if (worn.subType == SoulPart && !soulGrade.empty())
        addValue(tips, "E_TISHI458", soulGrade, nameColor(worn));
    // Part 2 also lies within the graded parts, so it gets this line and the grade below.
    if (worn.subType == PetPart) addLine(tips, "E_TISHI461", Gold);
    if (isWornUpTo(worn, LastGradedPart) && !grade.empty()) {
        const std::string stars = std::to_string(worn.effectValue) + CCLocalizedString("E_TISHI466");
        addValue(tips, "E_TISHI458", grade + stars, nameColor(worn));
    }
}

std::string amountText(int64_t value, bool isPercentage) {
    // Rates are kept in hundredths of a percent: 1250 becomes "12.50%". Dividing by 100.0 and not
    // by 100 keeps the decimals.
    return isPercentage ? strFormat("%.2f%%", value / 100.0) : std::to_string(value);
}

/** What a piece has more than its row in the table stands apart. */
void addAttributes(_TipsInfo& tips, const CGoodsDetailInfo& worn) {
    const bool allPercentages = worn.subType == SoulPart;
    // The soul part isn't compared with the table. Without a row, the base below equals the value,
    // and no bonus is shown.
    const CShopGoodsDetail* row = allPercentages ? nullptr : goodsRow(worn.goodsTypeId);
    for (const GoodsAttribute& each : tooltipAttributes) {
        const int64_t value = worn.*each.value, base = row ? row->*each.value : value;
        if (value <= 0) continue;
        // A value of 120 over a base of 100 reads "100 +20", with the bonus in its own colour. A
        // value of 90 over the same base reads "90", as a whole.
        if (base < value) {
            // `isRate` is enough here: for the soul part base and value are equal, so it never
            // comes this way.
            addValue(tips, each.tooltipKey, amountText(base, each.isRate));
            // Extends the line that `addValue` has just pushed, so nothing may be added between
            // the two.
            tips.lines.back().segments.push_back(
                piece(" +" + amountText(value - base, each.isRate), BonusPink));
        } else {
            addValue(tips, each.tooltipKey, amountText(value, each.isRate || allPercentages), ValueGreen);
        }
    }
}

void addEquipment(_TipsInfo& tips, const CGoodsDetailInfo& worn) {
    if (isWornUpTo(worn, LastSectPart)) {
        const std::string sect = sectWord(worn.sectReq);
        // An unknown sect falls back on the word for 0, so that the caption doesn't stand alone.
        addValue(tips, "E_TISHI404", sect.empty() ? sectWord(0) : sect);
    }
    addValue(tips, "E_TISHI407", std::to_string(worn.soulValue));
    addSeparator(tips);
    addQuality(tips, worn);
    addBinding(tips, worn); // and once more among the restrictions
    addAttributes(tips, worn);
    addSeparator(tips);
}

void addSoul(_TipsInfo& tips, const CGoodsDetailInfo& soul) {
    addLine(tips, "E_TISHI477");
    const CSoulExpDetail* row = soulExpRow(soul.level, soul.quality);
    // Without a row the soul keeps its first line but shows no progress.
    if (!row) return;
    addValue(tips, "E_TISHI464", strFormat("%d/%d", soul.progress, row->soulValue3));
    addValue(tips, "E_TISHI465", std::to_string(row->soulValue4), ValueGreen);
}

void addRestrictions(_TipsInfo& tips, const CGoodsDetailInfo& goods) {
    addBinding(tips, goods);
    // A set bit allows. An item with mask 9, which is 1 + 8, may be traded and stacked but not
    // stored. Trade is stated either way, storing only when it is forbidden, and stacking only for
    // items.
    addLine(tips, goods.restrictMask & MayTrade ? "E_TISHI439" : "E_TISHI440");
    if (!(goods.restrictMask & MayStore)) addLine(tips, "E_TISHI442");
    if (goods.kind == GoodsKind::Item)
        addLine(tips, goods.restrictMask & MayStack ? "E_TISHI445" : "E_TISHI446");
}

} // namespace

void readGoodsInfo(const CGoodsDetailInfo& goods, _TipsInfo& tips) {
    const bool isItem = goods.kind == GoodsKind::Item;
    // A skill book holds its skill's id in `effectValue`. This has to run first: it sets kind,
    // title and picture for the skill, and the lines below replace them with those of the book,
    // while the skill's lines stay on top.
    if (isItem && goods.subType == SkillBook) readSkillData(goods.effectValue, 0, tips);
    tips.kind = _TipsInfo::Goods;
    tips.title = piece(goods.name, nameColor(goods));
    // Without a picture of its own, a skill book keeps the one that its skill has set.
    if (goods.pictureId != 0) tips.pictureId = goods.pictureId;

    if (isItem) addUse(tips, goods);
    if (goods.kind == GoodsKind::Equipment)
        addEquipment(tips, goods);
    else
        addSeparator(tips);
    if (goods.kind == GoodsKind::Soul) addSoul(tips, goods);
    addRestrictions(tips, goods);
    // Durability is shown for parts 1 to 4 only; the soul part has none.
    if (isWornUpTo(goods, LastGradedPart))
        addValue(tips, "E_TISHI447", strFormat("%d/%d", goods.durability, goods.maxDurability));
    addDescription(tips, goods.description);
}

void readSkillData(int skillId, int level, _TipsInfo& tips) {
    // Set before the row is looked up, so an unknown id still changes the kind, but neither title,
    // picture nor lines.
    tips.kind = _TipsInfo::Skill;
    const CSkillCfgDetail* skill = skillRow(skillId);
    if (!skill) return;
    // The row for the level after this one. When it is null, the sect stays empty and the numbers
    // taken from the row are left out, but the rest is still shown.
    const CSkillLevelDetail* next = nextSkillLevelRow(skillId, level);
    const bool hasLevels = skill->skillKind != TitleKind;
    const auto addNumber = [&](const char* key, int number) {
        addValue(tips, key, strFormat(" %d", number), ValueGreen);
    };

    tips.pictureId = skill->skillValues[2];
    tips.title = piece(skill->skillName, SkillYellow);
    addText(tips, skillKindWord(skill->skillKind));
    addText(tips, skillKindWord(FirstKinds + skill->skillShort2));
    if (hasLevels) {
        addValue(tips, "M_A_MP", next ? sectWord(next->levelShort) : "", ValueGreen);
        // A skill that isn't learned yet is described at level 1.
        addNumber("E_TISHI207", level == 0 ? 1 : level);
        if (skill->skillShort4 > 0) addNumber("E_TISHI209", skill->skillShort4);
    }
    addLine(tips, "E_TISHI208");
    addDescription(tips, quotedPart(skill->skillText));
    if (hasLevels) {
        addSeparator(tips);
        addLine(tips, "E_TISHI467");
        if (next) addNumber("E_TISHI211", next->levelValue1);
    }
    // Outside the condition, because titles have this number too.
    if (next) addNumber("E_TISHI212", next->levelValue2);
}

void readShopData(int goodsTypeId, _TipsInfo& tips) {
    tips.kind = _TipsInfo::Shop;
    const CShopGoodsDetail* row = goodsRow(goodsTypeId);
    if (!row) return;
    tips.pictureId = row->goodsIcon;
    tips.title = piece(row->goodsName, Gold);
    if (row->kind == GoodsKind::Item && row->subType == GiftPack) {
        addLine(tips, "E_TISHI474");
        addSeparator(tips);
    }
    addDescription(tips, row->goodsText);
}

void readEquipInfo(const std::string& text, int kind, _TipsInfo& tips, int skillLevel) {
    int id = 0;
    // Reads the leading digits: "12ab" gives 12. A text that doesn't start with a number leaves
    // the 0, which is then looked up like any other id. Goods don't use it.
    std::from_chars(text.data(), text.data() + text.size(), id);
    if (kind == _TipsInfo::Goods) readGoodsInfo(*CGoodsDetailInfo::instance(), tips);
    if (kind == _TipsInfo::Skill) readSkillData(id, skillLevel, tips);
    if (kind == _TipsInfo::Shop) readShopData(id, tips);
}
