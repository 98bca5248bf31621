/*
 * Shows two sums of money, each as an icon with a number, and a pulsing button that opens the VIP
 * page. The sums are read from the shared player data at each update, and either can be refreshed
 * alone. The labels must exist before the first update, which init runs at its end.
 */
#include "world/hud/GoldValueView.h"

#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/fit.h"

constexpr int VipPicture = 60206;
constexpr Color GoldColor{254, 254, 1}, PremiumColor{1, 254, 1};
// From the screen's upper left.
constexpr Point GoldPlace{65, 12}, PremiumPlace{129, 12}, VipPlace{215, 18};
constexpr float TextDistance = 10, GoldWidth = 45;
constexpr float PulseTime = 0.6f, PulseScale = 0.9f;

// The places count down from the top while y grows upwards: on a screen 320 high, a y of 12
// becomes 308.
static Point fromTop(Point place) { return {place.x, Director::instance().size().height - place.y}; }

static CCLabelExt* addAmount(Node* panel, int picture, Point place, Color color) {
    Sprite* icon = getCCSpriteByID(picture);
    icon->setPosition(fromTop(place));
    panel->addChild(icon);
    auto* label = CCLabelExt::create("");
    label->setColor(color);
    label->setOutline(Black);
    // Anchored at its left end, the text grows to the right and never runs into the icon, however
    // many digits it has.
    label->setAnchor(0, 0.5f);
    label->setPosition(icon->position() + Point{TextDistance, 0});
    panel->addChild(label);
    return label;
}

bool GoldValueView::init() {
    gold = addAmount(this, PictureId::Coin, GoldPlace, GoldColor);
    premium = addAmount(this, PictureId::Crystal, PremiumPlace, PremiumColor);

    auto* vip = CCButton::buttonWithFiles(btnCallback, VipPicture, VipPicture);
    vip->setPosition(fromTop(VipPlace));
    addChild(vip);
    Action* shrink = scaleBy(PulseTime, PulseScale);
    // The pulse runs on the picture of the normal state, not on the button itself: 0.6 seconds
    // down to nine tenths and 0.6 back.
    vip->imageForState(CCButton::Normal)->run(repeatForever(sequence({shrink, shrink->reversed()})));
    updateData(*CMainSceneInfo::instance());
    return true;
}

void GoldValueView::btnCallback() { make<ModelUI>(2, MenuWindow::Vip); }

/** Large sums in whole ten thousands. */
static std::string shortened(int sum) {
    constexpr int Unit = 10000, Largest = 99999;
    // The division cuts off and doesn't round: 99999 is shown in full, 100000 becomes 10万 and
    // 129999 becomes 12万.
    return sum > Largest ? std::to_string(sum / Unit) + "万" : std::to_string(sum);
}

// The argument holds the state before the change, so the setters read the new sums from the shared
// instance.
void GoldValueView::updateData(const CMainSceneInfo&) {
    setGoldValue();
    setRmbValue();
}

void GoldValueView::setGoldValue() {
    gold->setText(shortened(CMainSceneInfo::instance()->gold));
    // Needed after each new text, since the width changes with the digits.
    shrinkToWidth(gold.get(), GoldWidth);
}
void GoldValueView::setRmbValue() { premium->setText(std::to_string(CMainSceneInfo::instance()->premium)); }
