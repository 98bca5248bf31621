/*
 * Puts up a page with a title and the rules of the rings in a scrolling text. The rules come from
 * uiText() once, when the page is made.
 */
#include "battle/ring/ChallHelpLayer.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "battle/arenaParts.h"
#include "core/tables/uiText.h"

constexpr int RulesText = 2;
constexpr Point TitlePlace{212.5f, 243};
constexpr float TitleFont = 19;
constexpr Rect Pane{5, 5, 415, 220}, Rules{17, 15, 391, 200};
constexpr Color RulesColor{254, 254, 1};

bool ChallHelpLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, CCLabelExt::create(CCLocalizedString("M_P_WFSMING"), "Arial", TitleFont), TitlePlace)
        ->setColor(TextColor::Gold);
    put(this, glassPane(Pane.size()), Pane.center());
    auto* rules = CScrollTextLabel::CScrollTextLabelWithFrame(Rules);
    rules->setContetColor(RulesColor);
    rules->setContent(uiText(RulesText));
    // The z-order of 1 keeps the text above the glass pane.
    addChild(rules, 1);
    return true;
}
