/*
 * Describes a soul by its bonuses, and a hero by talents, resonances and skills. For a soul, the
 * attributes come first, then its tips in two passes, one for each kind, and last its experience.
 * For a hero, only the talents depend on the form. Resonance texts and skill pictures are looked
 * up in configuration tables, and an id without a row there adds nothing.
 */
#include "GameUIs/goods/sharedLines.h"
#include "core/data/CPetLookInfo.h"
#include "core/data/goodsAttributes.h"

namespace {

constexpr const char* Indent = "        ";
constexpr int FirstRateAttribute = 12; // of those that `getSmallAttr` names
constexpr Color TalentColor{102, 255, 255};
constexpr float CardColumn = 65, ListColumn = 95;
constexpr int SkillIcon = 2; // among a skill's values

// 1250 becomes `+12.50%`. The division is by 100.0 because an integer one would lose the decimals.
std::string percentBonus(const std::string& word, int hundredths) {
    return strFormat("%s+%0.2f%%", word, hundredths / 100.0);
}

void addSoulBonuses(DetailLines& to, const GoodsNumbers& soul) {
    std::string_view lastWord; // physical and magic rates share one, and the first that counts is shown
    for (const GoodsAttribute& each : goodsAttributes) {
        // Compares with the previous word only, so attributes that share a word must be neighbours
        // in `goodsAttributes`. The word is remembered only for a value above 0; a zero in the
        // first of a pair therefore doesn't hide the second.
        if (soul.*each.value <= 0 || each.soulWord == lastWord) continue;
        lastWord = each.soulWord;
        to.addLabel(percentBonus(CCLocalizedString(each.soulWord), soul.*each.value), Indent,
                    TextColor::White);
    }
}

void addSoulTips(DetailLines& to, const CGoodsDetailInfo& soul, int tipKind) {
    for (const CGoodsAttriTipsInfo& tip : soul.attrTips) {
        const std::string word = getSmallAttr(tip.SmallAttr);
        if (tip.tipKind != tipKind || word.empty()) continue;
        // For number 5 and a value of 120, the line ends in `+120`, or in `+1.20%` if `isPercent`
        // is set. From number 12 on, the value is a percentage whatever that flag says.
        const bool whole = tip.SmallAttr < FirstRateAttribute && tip.isPercent == 0;
        to.addLabel(whole ? strFormat("%s+%d", word, tip.value) : percentBonus(word, tip.value), Indent,
                    tipKind == CGoodsAttriTipsInfo::Extra ? getSXColor(tip.grade) : TextColor::White);
    }
}

void addTalents(DetailLines& to, const CPetLookInfo& hero, Form form) {
    const auto row = [&](const char* title1, int value1, const char* title2, int value2) {
        to.addLabelAndLabel(title1, std::to_string(value1), title2, std::to_string(value2), TalentColor,
                            form == Form::card ? CardColumn : ListColumn);
    };
    const HeroTalents& talents = hero.talents;
    // A card has the short captions and puts the rating beside the speed; life, level and
    // potential appear only in a list.
    if (form == Form::card) {
        row("物攻:", talents.physAttack, "魔攻:", talents.magAttack);
        row("物防:", talents.physDefence, "魔防:", talents.magDefence);
        row("速度:", talents.speed, "评分:", hero.rating);
        return;
    }
    to.addLabel(strFormat("英雄评分:%d", hero.rating));
    to.addLabel(strFormat("英雄等级:%d", hero.level));
    row("物攻天赋:", talents.physAttack, "魔攻天赋:", talents.magAttack);
    row("物防天赋:", talents.physDefence, "魔防天赋:", talents.magDefence);
    row("生命天赋:", talents.life, "速度天赋:", talents.speed);
    to.addLabel(std::to_string(hero.potential), CCLocalizedString("M_C_PETQN"), TalentColor);
}

} // namespace

DetailLines soulLines(const CGoodsDetailInfo& soul) {
    DetailLines lines;
    lines.addLabel(std::to_string(soul.soulValue), CCLocalizedString("E_TISHI407"), TextColor::White);
    lines.addSpline();
    lines.addLabel(soulQualityWord(soul.quality), CCLocalizedString("品质:"), getSOColor(soul.quality));
    lines.addLabel(CCLocalizedString("属性:"));
    addSoulBonuses(lines, soul);
    // The same tips are walked twice, so that each kind stands under its own caption whatever
    // their order in the record.
    addSoulTips(lines, soul, CGoodsAttriTipsInfo::Attribute);
    lines.addLabel(CCLocalizedString("附加:"));
    addSoulTips(lines, soul, CGoodsAttriTipsInfo::Extra);
    showSoulExpInfo(lines, soul);
    return lines;
}

DetailLines heroLines(const CPetLookInfo& hero, Form form) {
    DetailLines lines;
    addTalents(lines, hero, form);
    lines.addSpline();
    for (const PetLookResonance& active : hero.resonances)
        for (const CResonateInfo& row : CResonateData::instance()->resonances) // an id may have several
            if (row.resonateA == active.resonanceId) lines.addLabel(row.resonateText);
    // Without resonances this separator would directly follow the one above.
    if (!hero.resonances.empty()) lines.addSpline();
    for (const PetLookSkill& skill : hero.skills)
        if (const CSkillCfgDetail* row = skillRow(skill.skillId))
            lines.addImage(std::to_string(row->skillValues[SkillIcon]));
    return lines;
}
