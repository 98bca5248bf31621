#include "SkeletonFramework/UIWrapper/CSwitchButton.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"

constexpr int BoxPicture = 60197, TickPicture = 60209;
constexpr Size TouchArea{70, 20};
constexpr Point TextPlace{45, 2};
constexpr int Ticked = CCButton::Normal, Unticked = CCButton::Selected;

bool CSwitchButton::init(const std::string& text) {
    box = CCButton::buttonWithFiles(on(this, [this] { swichEvent(); }), BoxPicture, BoxPicture);
    Sprite* ticked = getCCSpriteByID(BoxPicture);
    Sprite* tick = getCCSpriteByID(TickPicture);
    tick->setPosition(Rect({}, ticked->contentSize()).center());
    ticked->addChild(tick);
    box->setImageForState(ticked, Ticked);
    box->setContentSize(TouchArea);
    box->setIsToggle(true);
    box->setPosition(Rect({}, TouchArea).center());
    addChild(box, 1);

    label = addLabel(text, TextPlace);
    setContentSize({TextPlace.x + label->contentSize().width / 2, TouchArea.height});
    return true;
}

CCLabelExt* CSwitchButton::addLabel(const std::string& text, Point place) {
    auto* added = CCLabelExt::create(text);
    added->setAnchor(0, 0);
    added->setPosition(place);
    addChild(added, 1);
    return added;
}

void CSwitchButton::addLabelAndColor(const std::string& text, Color color) {
    addLabel(text, label->position() + Point{label->contentSize().width, 0})->setColor(color);
}

void CSwitchButton::setImageSwitchImage(int ticked, int unticked) {
    box->setImageForState(getCCSpriteByID(ticked), Ticked);
    box->setImageForState(getCCSpriteByID(unticked), Unticked);
    box->setState(isSelect ? Ticked : Unticked);
}

void CSwitchButton::setIsSelect(bool on) {
    isSelect = on;
    box->setState(on ? Ticked : Unticked);
}

void CSwitchButton::swichEvent() {
    setIsSelect(!isSelect);
    if (getDelegate()) getDelegate()->stateSwitch(this);
}
