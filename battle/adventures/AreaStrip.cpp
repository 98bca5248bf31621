/*
 * Redraws its scroll menu around the chosen area on each show, and passes a press on through
 * `onChoice` without changing `chosen` itself, so that the owner decides what is shown.
 */
#include "battle/adventures/AreaStrip.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "core/text/CCLocalizedString.h"

constexpr int ButtonPicture = 60484, ChosenPicture = 60485, LockedPicture = 60486;
constexpr Size ButtonSize{110, 25};
constexpr float Padding = 5;

bool AreaStrip::init(std::vector<CPageInfo> rows, int furthest, std::function<void(int)> function) {
    areas = std::move(rows);
    reached = furthest;
    onChoice = std::move(function);
    return true;
}

void AreaStrip::show(int index) {
    chosen = index;
    const auto [first, last] = getShown();
    // Three buttons take 3 * 115 + 5 = 350, so the menu starts at -175 and stays centred.
    const float width = (last - first + 1) * (ButtonSize.width + Padding) + Padding;
    auto* menu = CCScrollMenu::CCScrollMenuWithFrame(
        CCScrollMenu::Horizontal, {-width / 2, -ButtonSize.height / 2, width, ButtonSize.height});
    // The tags go on from `first`, so that a button's tag is the index of its area.
    menu->setTagIndex(first);
    for (int area = first; area <= last; ++area) {
        auto* button = CCScrollButton::buttonWithFiles({}, area > reached ? LockedPicture : ButtonPicture,
                                                       ChosenPicture);
        button->setTitle(areas[area].title);
        menu->addMenuItems({button});
    }
    menu->setPadding(Padding);
    menu->setMenuItemSelected(chosen - first, false);
    menu->setCanClickRepeat(true); // to ask again after a lost answer
    menu->setSelector(on(this, &AreaStrip::pressed));
    removeAllChildren();
    addChild(menu);
}

void AreaStrip::pressed(CCScrollButton* button) {
    if (button->tag() <= reached) return onChoice(button->tag());
    // The press may have moved the mark to the locked button; building the menu anew puts it back.
    show(chosen);
    CCAlertLayer::showTips(CCLocalizedString("S_NOTPASSFRONT"));
}
