/*
 * Draws a role's data as text over a page: a column of plates at the left, then gauges, fighting
 * values and attributes. The divider is laid once in init, while everything that depends on the
 * role hangs on one child node. Each call of show empties that node and builds it again, so show
 * can be called for a new reply but needs init to have run. The small tables of keys and places
 * set the order, and the functions below pair them with the role's fields.
 */
#include "heroes/role/RoleSheet.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/goodsWords.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/tables/rows.h"

constexpr int PlatePicture = 60161, RulePicture = 60163, ThinRulePicture = 60165, DividerPicture = 60188;
constexpr Point HeadingPlace{285, 244}, DividerPlace{150, 130};
constexpr Size DividerSize{2, 200};
constexpr Color HeadingColor{254, 200, 10}, ExplanationColor{188, 188, 188};

// The column at the left edge.
constexpr Point FirstPlate{0, 236}, TextOnPlate{5, 6};
constexpr float PlateStep = 24, PlateTextWidth = 88, PlateFontSize = 10;

// Matched by index with the fillings in addGauges, so both lists must keep the same order and
// length.
constexpr struct {
    const char* key;
    Point place;
    float width;
} Gauges[] = {{"R_M_SMZ", {175, 210}, 140}, {"R_M_TLZ", {325, 210}, 98}, {"R_M_JYZ", {175, 195}, 245}};

// Two columns of four.
constexpr Point FirstValue{175, 175}, ValueStep{150, -16}, RuleBelowValue{50, -1.5f};
constexpr float ValueWidth = 100;

// The upper left of a grid two wide; placeOf works out the other places from it.
constexpr Point FirstAttribute{175, 100}, AttributeStep{140, -34};
constexpr Point AttributeText{5, 1}, RuleBelowAttribute{45, -1}, ExplanationPlace{45, -10};
constexpr float AttributeWidth = 54;
// In the order of the enum Attribute, because placeOf takes the same index for a line here and for
// the buttons that a page sets beside it.
constexpr struct {
    const char *name, *explanation;
    uint16_t CRoleInfoData::* value;
} Attributes[] = {{"M_J_LLIANG", "R_M_LLMS", &CRoleInfoData::strength},
                  {"M_J_MJIE", "R_M_MJMS", &CRoleInfoData::agility},
                  {"M_J_TILI", "R_M_TLMS", &CRoleInfoData::constitution},
                  {"M_J_ZHILI", "R_M_ZLMS", &CRoleInfoData::intellect}};

using Line = std::pair<const char*, std::string>; // the caption's key, and the value

// The remainder picks the column and the quotient the row: attribute 1 lies at {315, 100}, and
// attribute 2 at {175, 66}.
Point RoleSheet::placeOf(int attribute) {
    return FirstAttribute + Point{attribute % 2 * AttributeStep.x, attribute / 2 * AttributeStep.y};
}

bool RoleSheet::init() {
    put(this, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
        DividerPlace);
    // A node of its own, so that show can clear the texts without losing the divider.
    values = put(this, Node::create(), {});
    return true;
}

void RoleSheet::show(const CRoleInfoData& role) {
    values->removeAllChildren();
    const std::string heading = strFormat(CCLocalizedString("M_J_NAMELV"), role.name, role.level);
    put(values, CCLabelExt::create(heading, "Arial", 20), HeadingPlace)->setColor(HeadingColor);
    addPersonalia(role);
    addGauges(role);
    addFightingValues(role);
    addAttributes(role);
}

void RoleSheet::addPersonalia(const CRoleInfoData& role) {
    // Titles are rows of the table of skills. A role without a matching row gets a fallback text,
    // while a missing rank or a sect of 0 leaves its plate with the caption alone.
    const CSkillCfgDetail* title = skillRow(role.titleId);
    const auto* rank = findBy(COffcialInfoData::instance()->ranks, &COfficialInfoDetail::rankId, role.rankId);
    const Line lines[] = {{"R_M_MH", role.text},
                          {"R_M_MZ", role.name},
                          {"R_M_JB", std::to_string(role.level)},
                          {"R_M_CH", title ? title->skillName : CCLocalizedString("M_C_WPHANG")},
                          {"R_M_PF", std::to_string(role.rating)},
                          {"R_M_PB", role.sect ? sectWord(role.sect) : ""},
                          {"R_M_GZ", rank ? rank->rankName : ""},
                          {"R_M_PJ", role.ratingText}};
    Point place = FirstPlate;
    for (const auto& [key, value] : lines) {
        // Anchored at the lower left, so that place is the plate's corner and TextOnPlate is
        // measured from it.
        put(values, getCCSpriteByID(PlatePicture), place)->setAnchor(0, 0);
        auto* line = CColorLabel::initColorLb(CCLocalizedString(key) + value, TextColor::White, "Arial",
                                              PlateFontSize);
        put(values, shrinkToWidth(line, PlateTextWidth), place + TextOnPlate);
        // Eight plates 24 apart run from y 236 down to 68.
        place.y -= PlateStep;
    }
}

void RoleSheet::addGauges(const CRoleInfoData& role) {
    // The present amount and its limit, in the order of Gauges.
    const std::pair<int, int> fillings[] = {
        {role.hp, role.hpMax}, {role.stamina, role.staminaMax}, {role.exp, role.expNext}};
    for (size_t i = 0; i < std::size(Gauges); ++i) {
        // One label in several colours: 120 of 300 reads "120/300", with the limit in white. As a
        // single label it can be shrunk as a whole to the gauge's width.
        CColorLabel* line = captioned(Gauges[i].key, strFormat(" %d", fillings[i].first), TextColor::Gold);
        line->setColorLabel(strFormat("/%d", fillings[i].second), TextColor::White);
        put(values, shrinkToWidth(line, Gauges[i].width), Gauges[i].place);
    }
}

void RoleSheet::addFightingValues(const CRoleInfoData& role) {
    // Rates come in hundredths of a percent: 1234 is written as 12.34%. Dividing by 100.0 rather
    // than 100 keeps the decimals.
    const auto rate = [](int hundredths) { return strFormat("%0.2f%%", hundredths / 100.0); };
    const Line lines[] = {{"M_M_WLGJLI", std::to_string(role.physicalAttack)},
                          {"M_M_MFGJLI", std::to_string(role.magicAttack)},
                          {"M_M_WLFYLI", std::to_string(role.physicalDefence)},
                          {"M_M_MFFYLI", std::to_string(role.magicDefence)},
                          {"M_J_BJLV", rate(role.criticalRate)},
                          {"M_J_GDLV", rate(role.blockRate)},
                          {"M_J_SBLV", rate(role.dodgeRate)},
                          {"M_C_SHUDU", std::to_string(role.speed)}};
    for (int i = 0; i < std::ssize(lines); ++i) {
        // Four values go down the first column before the second begins: value 5 is in column 1,
        // row 1, at {325, 159}. More than eight entries would start a third column, 150 further
        // right.
        const Point place = FirstValue + Point{i / 4 * ValueStep.x, i % 4 * ValueStep.y};
        put(values, getCCSpriteByID(RulePicture), place + RuleBelowValue);
        put(values, shrinkToWidth(captioned(lines[i].first, lines[i].second, TextColor::Gold), ValueWidth),
            place);
    }
}

void RoleSheet::addAttributes(const CRoleInfoData& role) {
    for (int i = 0; i < std::ssize(Attributes); ++i) {
        const auto& [name, explanation, value] = Attributes[i];
        CColorLabel* line = captioned(name, strFormat("  %d", role.*value), TextColor::Gold);
        // Text, rule and explanation are offset from placeOf, so they move together with a page's
        // buttons when the grid is changed.
        put(values, shrinkToWidth(line, AttributeWidth), placeOf(i) + AttributeText);
        put(values, getCCSpriteByID(ThinRulePicture), placeOf(i) + RuleBelowAttribute);
        put(values, CCLabelExt::create(CCLocalizedString(explanation), "Arial", PlateFontSize),
            placeOf(i) + ExplanationPlace)
            ->setColor(ExplanationColor);
    }
}
