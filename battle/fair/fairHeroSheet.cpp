#include "battle/fair/fairHeroSheet.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/data/CPetData.h"
#include "core/tables/cultivation.h"

constexpr Point LeftColumn{185, 230}, RightColumn{310, 210}, RuleOffset{50, -2};
constexpr float RowStep = 20, ColumnWidth = 105;
constexpr Point FirstAttribute{185, 76}, AttributeStep{125, -38};
constexpr Point ValueOffset{30, 0}, AttributeRuleOffset{50, -2}, ExplanationOffset{0, -15};
constexpr Size AttributeRuleSize{110, 1};
constexpr Point PricePlace{75, 1};
constexpr int RulePicture = 60165, AttributeRulePicture = 60164;
constexpr Color ExplanationColor{114, 200, 200};

constexpr struct {
    const char *name, *explanation;
    int16_t BaseAttributes::* value;
} Attributes[] = {
    {"M_C_LLIANG", "M_C_MS1", &BaseAttributes::strength},
    {"M_C_MJIE", "M_C_MS2", &BaseAttributes::agility},
    {"M_C_TILI", "M_C_MS3", &BaseAttributes::physique},
    {"M_C_ZHILI", "M_C_MS4", &BaseAttributes::intelligence},
};

static std::string cultivationOf(const CPetDetailData& hero) {
    const auto* row = cultivationRow(hero.cultivationLevel, hero.cultivationStage, CultivationRows::Reached);
    return row && CMainSceneInfo::instance()->xiuWeiShown == 1 ? row->xiuWeiName : " ";
}

static const char* currencyWord(int currency) {
    using namespace PriceKind;
    return currency == Premium ? "晶币" : currency == Gold ? "金币" : currency == Tokens ? "硬币" : "";
}

static void addColumn(Node* sheet, Point place, bool hasValues,
                      std::initializer_list<std::pair<const char*, std::string>> lines) {
    for (const auto& [key, value] : lines) {
        const Color color = *key ? TextColor::Green : TextColor::Gold;
        put(sheet, shrinkToWidth(captioned(key, hasValues ? value : "", color), ColumnWidth), place);
        put(sheet, getCCSpriteByID(RulePicture), place + RuleOffset);
        place.y -= RowStep;
    }
}

static void addAttributes(Node* sheet, const BaseAttributes& values) {
    const auto write = [sheet](const std::string& text, float size, Color color, Point place) {
        auto* label = put(sheet, CCLabelExt::create(text, "Arial", size), place);
        label->setColor(color);
        label->setAnchor(0, 0);
    };
    for (int i = 0; const auto& [name, explanation, value] : Attributes) {
        const Point place = FirstAttribute + Point{i % 2 * AttributeStep.x, i / 2 * AttributeStep.y};
        write(CCLocalizedString(name), 12, TextColor::White, place);
        write(std::to_string(values.*value), 12, TextColor::Green, place + ValueOffset);
        put(sheet, getCCSpriteByID(AttributeRulePicture, AttributeRuleSize), place + AttributeRuleOffset);
        write(CCLocalizedString(explanation), 9, ExplanationColor, place + ExplanationOffset);
        ++i;
    }
}

Node* fairHeroSheet(const CPetData& reply) {
    using std::to_string;
    Node* sheet = Node::create();
    const CPetDetailData& hero = reply.detail;
    const bool hasHero = !reply.heroes.empty();
    addColumn(sheet, LeftColumn, hasHero,
              {{"", hero.name},
               {"F_DJ", to_string(hero.level)},
               {"M_C_XWEI", cultivationOf(hero)},
               {"M_C_QNZ", to_string(hero.potential)},
               {"M_C_JHDENGJ", to_string(reply.evolutionLevel)}});
    addColumn(sheet, RightColumn, hasHero,
              {{"M_C_SMZHI", to_string(hero.life)},
               {"M_A_WLGJ", to_string(hero.physAttack)},
               {"M_A_MFGJ", to_string(hero.magAttack)},
               {"M_A_WLFY", to_string(hero.physDefence)},
               {"M_A_MFFY", to_string(hero.magDefence)},
               {"M_A_SD", to_string(hero.speed)}});
    addAttributes(sheet, hero.attributes);

    const std::string price = to_string(reply.rerollPrice) + currencyWord(reply.rerollCurrency);
    auto* label = captioned("S_FY", hasHero ? price : "", TextColor::Gold);
    put(sheet, label, PricePlace - Point{label->getFrameWidth() / 2.f, 0});
    return sheet;
}
