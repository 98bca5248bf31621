/*
 * Draws a column of feature buttons that can be folded away. `Features` joins each button's
 * picture and caption with the function it opens, and a click finds its entry by the button's tag.
 * All that differs between open and folded is set in `layOut` from `isFolded`, so `init` and
 * `hideBtnBar` both end with it.
 */
#include "guild/home/HomeBar.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "guild/home/HomeUIModel.h"

constexpr int CultivationTab = 2; // of the bag's window

// The buttons are added in this order and their tags are used as indices here, so a new feature
// needs no more than a new entry.
constexpr struct {
    int picture;
    const char* caption;
    void (*open)();
} Features[] = {
    {60436, "J_Y_PLUNDER", HomeUIModel::showPlunderList},
    {60432, "J_Y_MAKE", HomeUIModel::showMakeView},
    {60434, "J_Y_XXING", [] { openWindow("bag", CultivationTab); }},
    {60433, "J_Y_MMARKET", HomeUIModel::showSaleMetar},
    {60435, "J_Y_WARE", HomeUIModel::showWareHouse},
    {60431, "J_Y_BUILD", HomeUIModel::showBuilded},
};

constexpr int StripPicture = 60430;
constexpr float Middle = 447, Width = 66;
// Centred on `Middle`: 66 wide around 447, it reaches from 414 to 480.
constexpr Rect Column{Middle - Width / 2, 29, Width, 290}; // all six are in sight
constexpr float Spacing = 2, CaptionSize = 10, CaptionHeight = 6;
constexpr Size FoldSize{Width, 25};

/** Open, and folded. The strip reaches beyond the upper edge of the screen. */
constexpr struct {
    float stripLength, stripY, buttonY;
    // `layOut` picks by `isFolded`, so the open look must be first and the folded one second.
    // Folded, the button moves from 16 up to 302 and its title changes.
    const char* title;
} Looks[] = {{340, 165, 16, "J_Y_MHIDE"}, {52, 310, 302, "J_Y_MSHOW"}};

static CCScrollButton* featureButton(int picture, const char* key) {
    auto* button = CCScrollButton::buttonWithFiles({}, picture);
    auto* caption = CCLabelExt::create(CCLocalizedString(key), "Arial", CaptionSize);
    caption->setOutline(Black);
    put(button, caption, {button->contentSize().width / 2, CaptionHeight}, 2);
    return button;
}

bool HomeBar::init() {
    // The strip is made lying down, with its length as the width, and the quarter turn below sets
    // it upright. That is why `layOut` also passes the length as a width.
    strip = put(this, DecoratedBox::decoratedBoxWithFile(StripPicture, Looks[0].stripLength, Width), {});
    strip->setRotation(90);

    auto* menu =
        CCScrollMenu::CCScrollMenuWithFrame(CCScrollMenu::Vertical, Column, false, CCScrollMenu::FromTop);
    menu->setPadding(Spacing);
    menu->setCanClickRepeat(true);
    menu->setSelector([](CCScrollButton* button) { Features[button->tag()].open(); });
    for (const auto& feature : Features)
        menu->addMenuItems({featureButton(feature.picture, feature.caption)});
    addChild(menu, 1);
    // Kept so that `layOut` can hide the menu, and therefore set before it is called below.
    buttons = menu;

    foldButton = put(this, textButton("J_Y_MHIDE", on(this, &HomeBar::hideBtnBar)), {}, 1);
    foldButton->setContentSize(FoldSize);
    // Gives the strip and the fold button their places, which were left at the origin above.
    layOut();
    return true;
}

void HomeBar::hideBtnBar() {
    isFolded = !isFolded;
    layOut();
}

void HomeBar::layOut() {
    const auto& look = Looks[isFolded];
    strip->resizeToWidth(look.stripLength, Width);
    strip->setPosition(Middle, look.stripY);
    foldButton->setTitleForState(CCLocalizedString(look.title), CCButton::Normal);
    foldButton->setPosition(Middle, look.buttonY);
    // The whole menu goes at once, while the fold button stays, being a child of the bar and not
    // of the menu.
    buttons->setVisible(!isFolded);
}
