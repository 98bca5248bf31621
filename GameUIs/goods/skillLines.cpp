/*
 * Composes the lines of skills and of adventure stages from their rows, for a card or a list. A
 * skill's card stops after its effect, while the list goes on with the present level and what the
 * next one takes. The caller passes in what the rows don't hold, the skill's level and the stage's
 * stamina.
 */
#include "GameUIs/goods/sharedLines.h"
#include "core/data/CAdventMaskData.h"

namespace {

constexpr Color KindColor{254, 254, 1}, StageColor{254, 1, 254}, UnpassedColor{1, 254, 254};
constexpr int Title = 2; // the kind of skill that has neither sect nor level
// Added to `skillShort2` because `skillKindWord` serves both it and `skillKind`: a `skillShort2`
// of 1 asks for word 4.
constexpr int FirstKinds = 3;

void addValue(DetailLines& to, const char* key, int value) {
    to.addLabel(strFormat(" %d", value), CCLocalizedString(key), TextColor::Green);
}

void addSectAndLevel(DetailLines& to, const CSkillCfgDetail& skill, int level,
                     const CSkillLevelDetail* next) {
    const std::string sect = next ? sectWord(next->levelShort) : "";
    if (sect.empty()) to.addLabel(CCLocalizedString("M_A_MP"));
    to.addLabel(sect, CCLocalizedString("M_A_MP"), TextColor::Green);
    // Level 0 is shown as 1, though the row of the next level is looked up with the 0.
    addValue(to, "E_TISHI207", level == 0 ? 1 : level);
    if (skill.skillShort4 > 0) addValue(to, "E_TISHI209", skill.skillShort4);
}

} // namespace

DetailLines skillLines(const CSkillCfgDetail& skill, int level, Form form) {
    DetailLines lines;
    lines.addLabel(skillKindWord(skill.skillKind), KindColor);
    if (form == Form::list) lines.addSpline();
    lines.addLabel(skillKindWord(skill.skillShort2 + FirstKinds));
    lines.addSpline();
    const std::string effect = quotedPart(skill.skillText);
    if (form == Form::card) {
        lines.addDescribeLb(effect, TextColor::Green);
        return lines;
    }

    // May be null, for instance when no further level has a row. The lines that take their numbers
    // from it are then left out.
    const CSkillLevelDetail* next = nextSkillLevelRow(skill.skillId, level);
    if (skill.skillKind != Title) addSectAndLevel(lines, skill, level, next);
    lines.addLabel(CCLocalizedString("E_TISHI208"));
    lines.addLabel(effect, TextColor::Green); // a description would stand at the bottom, far from its caption
    if (skill.skillKind != Title) {
        lines.addSpline();
        lines.addLabel(CCLocalizedString("E_TISHI467"));
        if (next) addValue(lines, "E_TISHI211", next->levelValue1);
    }
    // Stands outside the condition above, so a title shows this value too if it has a row.
    if (next) addValue(lines, "E_TISHI212", next->levelValue2);
    return lines;
}

DetailLines stageLines(const CAdventMaskDetail& stage, int stamina, Form form) {
    DetailLines lines;
    if (form == Form::list) lines.addSpline(); // below the name
    if (stage.passed)
        lines.addLabel(CCLocalizedString("E_TISHI802"), StageColor);
    else
        lines.addLabel(CCLocalizedString("E_TISHI803"), UnpassedColor);
    // Comes from the caller and is the same for whichever stage is passed, unlike the gold and
    // experience below.
    lines.addLabel(std::to_string(stamina), CCLocalizedString("E_TISHI806"), StageColor);
    lines.addLabel(std::to_string(stage.gold), CCLocalizedString("E_TISHI804"), StageColor);
    lines.addLabel(std::to_string(stage.experience), CCLocalizedString("E_TISHI805"), StageColor);
    lines.addDescribeHtmlLb(stage.description, TextColor::White);
    return lines;
}
