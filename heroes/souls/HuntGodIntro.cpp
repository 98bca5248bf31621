/*
 * Shows one row of the table of texts in a box of fixed size, the rules of the hunt to begin with.
 */
#include "heroes/souls/HuntGodIntro.h"

#include "SkeletonFramework/UIWrapper/put.h"
#include "core/tables/uiText.h"

constexpr Point TextPlace{212, 130};
constexpr Size TextBox{350, 200};
constexpr Color RulesColor{255, 255, 0};
constexpr int RulesText = 3;

bool HuntGodIntro::init() {
    if (!ModelView::init()) return false;
    setContentSize(PageSize);
    text = put(this, CCLabelExt::create("", TextBox), TextPlace);
    text->setColor(RulesColor);
    // Has to follow the label's creation, since the text goes straight into it.
    initIntroLabel(RulesText);
    return true;
}

void HuntGodIntro::initIntroLabel(int textId) { text->setText(uiText(textId)); }
