/*
 * Lays out the right side of a hero's page in two layers. init() puts down what stays, the rules
 * and talent buttons, and creates `values`; show() empties that node and fills it again for each
 * hero. Both layers take their places from the same three functions, cellPlace(), talentPlace()
 * and attributePlace(), so that numbers and rules stay aligned.
 */
#include "heroes/detail/HeroSheet.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/tables/HeroTables.h"
#include "core/tables/cultivation.h"
#include "heroes/detail/attributes.h"
#include "heroes/talentButton.h"

using Hero = CPetDetailData;

// The grid has two captions a row.
constexpr Point FirstCaption{166, 238}, GridStep{126, -25};
constexpr Point FirstTalent{186, 88}, TalentStep{44, -40}, TalentNumber{0, -14};
constexpr Point FirstAttribute{318, 93};
constexpr float AttributeStep = -16;
constexpr int LongRule = 60164, ShortRule = 60165;
constexpr Color PointsColor{10, 250, 10}, TalentColor{254, 254, 0}, RimColor{1, 1, 1};

// Makes a plain function for one numeric field, so that the grid can hold it as a function pointer
// beside the lambdas.
template <auto Member>
static std::string number(const Hero& hero) {
    return std::to_string(hero.*Member);
}

static std::string cultivationOf(const Hero& hero) {
    // The hero's level and stage are looked up together; a pair without a row gives an empty text.
    const auto* row = cultivationRow(hero.cultivationLevel, hero.cultivationStage, CultivationRows::Offered);
    return row ? row->xiuWeiName : "";
}

// The order of the rows is the order on the page, filled from left to right and then downwards. A
// new row moves the free points along by itself, since their cell is taken from the size of this
// table.
constexpr struct {
    const char* key;
    std::string (*text)(const Hero&);
} Grid[] = {
    {"M_X_DJJ", number<&Hero::level>},
    {"M_C_JYZHI",
     [](const Hero& hero) { return strFormat("%d/%d", hero.experience, hero.experienceNeeded); }},
    {"M_X_XWW", cultivationOf},
    {"M_C_SMZHI", number<&Hero::life>},
    {"M_X_CZZ", [](const Hero& hero) { return hero.growth; }},
    {"M_C_WLGJLI", number<&Hero::physAttack>},
    {"M_X_PFZ", number<&Hero::rating>},
    {"M_C_MFGJLI", number<&Hero::magAttack>},
    {"M_X_QNZ", number<&Hero::potential>},
    {"M_C_WLFYLI", number<&Hero::physDefence>},
    {"M_C_MFFYLI", number<&Hero::magDefence>},
};
// Eleven rows fill cells 0 to 10, so the free points take cell 11, the right half of the sixth
// line.
constexpr int FreePointsCell = std::size(Grid);

static Point cellPlace(int cell) {
    return FirstCaption + Point{cell % 2 * GridStep.x, cell / 2 * GridStep.y};
}
// Three talents a row: talent 4 stands in column 1 of row 1, at 186 + 44 = 230 and 88 - 40 = 48.
static Point talentPlace(int talent) {
    return FirstTalent + Point{talent % 3 * TalentStep.x, talent / 3 * TalentStep.y};
}
static Point attributePlace(int index) { return FirstAttribute + Point{0, index * AttributeStep}; }

bool HeroSheet::init(bool observed) {
    isObserved = observed;
    // Steps by two because one long rule serves both cells of a line; `<=` takes in the cell of
    // the free points.
    for (int cell = 0; cell <= FreePointsCell; cell += 2)
        put(this, getCCSpriteByID(LongRule), cellPlace(cell) + Point{GridStep.x - 4, -3});
    for (int talent = 0; talent < TalentCount; ++talent) put(this, talentButton(talent), talentPlace(talent));
    for (int i = 0; i < std::ssize(HeroAttributes); ++i)
        put(this, getCCSpriteByID(ShortRule), attributePlace(i) + Point{40, 0});
    // Must exist before show(), which clears it at once.
    values = put(this, Node::create(), {}, 1);
    show(nullptr);
    return true;
}

void HeroSheet::show(const Hero* hero) {
    values->removeAllChildren();
    showGrid(hero);
    for (int i = 0; const HeroAttribute& each : HeroAttributes) {
        auto* line = CColorLabel::initColorLb(CCLocalizedString(each.name) + "：", TextColor::White);
        if (hero) line->setColorLabel(std::to_string(hero->attributes.*each.value), PointsColor);
        put(values, line, attributePlace(i++));
    }
    // Without a hero the loop doesn't run, so the talent buttons stay bare while the attributes
    // below keep their captions.
    for (int talent = 0; hero && talent < TalentCount; ++talent) {
        auto* label = put(values, CCLabelExt::create(std::to_string(hero->talents[talent]), "Arial", 11),
                          talentPlace(talent) + TalentNumber);
        label->setColor(TalentColor);
        label->setOutline(RimColor);
    }
}

void HeroSheet::showGrid(const Hero* hero) {
    for (int cell = 0; const auto& [key, textOf] : Grid) {
        std::string text = hero ? textOf(*hero) : "";
        // The cultivation row is recognised by its function, not by its position, so the grid can
        // be reordered without touching this test.
        if (hero && isObserved && textOf == cultivationOf && hero->hasCultivation != 1)
            text = CCLocalizedString("M_X_NO");
        put(values, shrinkToWidth(captioned(key, text, TextColor::Green), GridStep.x), cellPlace(cell++));
    }
    // Without a hero an observed sheet words the points as 0, while the owner's leaves the value
    // blank.
    const int free = hero ? hero->freePoints : 0;
    auto* points = isObserved ? CColorLabel::initColorLb(strFormat(CCLocalizedString("M_C_SYDSHU"), free),
                                                         TextColor::White)
                              : captioned("M_C_SYDOT", hero ? std::to_string(free) : "", PointsColor);
    put(values, points, cellPlace(FreePointsCell));
}
