/*
 * Makes a check box from one toggling button, with the texts lying beside it as plain labels. A
 * tap reaches swichEvent, which flips isSelect, shows the matching state and then tells the
 * delegate. Adding a text records its right edge in textEnd, and coverText stretches the button
 * from there back to TouchStart, so the button has to be built before the first text.
 */
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/fit.h"

constexpr int BoxPicture = 60197, TickPicture = 60209;
constexpr Point BoxPlace{35, 10}, TextPlace{45, 2};
constexpr float TouchStart = 15, Height = 20;
// Ticked is the button's normal state and unticked its selected one, so go through these names
// when setting states or pictures.
constexpr int Ticked = CCButton::Normal, Unticked = CCButton::Selected;

bool CSwitchButton::init(const std::string& text) {
    box = CCButton::buttonWithFiles(on(this, [this] { swichEvent(); }), BoxPicture, BoxPicture);
    // The button was made with the bare box for both states; this second copy carries the tick and
    // replaces the ticked one.
    Sprite* ticked = getCCSpriteByID(BoxPicture);
    Sprite* tick = getCCSpriteByID(TickPicture);
    tick->setPosition(Rect({}, ticked->contentSize()).center());
    ticked->addChild(tick);
    box->setImageForState(ticked, Ticked);
    box->setIsToggle(true);
    addChild(box, 1);

    label = addLabel(text, TextPlace);
    setContentSize({TextPlace.x + label->contentSize().width / 2, Height});
    return true;
}

CCLabelExt* CSwitchButton::addLabel(const std::string& text, Point place, float width) {
    auto* added = CCLabelExt::create(text);
    added->setAnchor(0, 0);
    added->setPosition(place);
    addChild(added, 1);
    // The edge is read after shrinking, so the touch area ends where the text is really drawn.
    textEnd = shrinkToWidth(added, width)->box().right();
    coverText();
    return added;
}

/** The box takes taps on the texts too. */
void CSwitchButton::coverText() {
    // With textEnd at 125 the area is 110 wide and centred on (70, 10). The pictures are placed
    // inside the button, so its origin is taken off: BoxPlace becomes (20, 10) there and stays put
    // on the screen.
    const Rect area{TouchStart, 0, textEnd - TouchStart, Height};
    box->setContentSize(area.size());
    box->setPosition(area.center());
    for (const int state : {Ticked, Unticked})
        box->imageForState(state)->setPosition(BoxPlace - area.origin());
}

void CSwitchButton::addLabelAndColor(const std::string& text, Color color, float width) {
    // `label` remains the first text, so the place is reckoned from that one and there is room for
    // one more.
    addLabel(text, label->position() + Point{label->contentSize().width, 0}, width)->setColor(color);
}

void CSwitchButton::setImageSwitchImage(int ticked, int unticked) {
    box->setImageForState(getCCSpriteByID(ticked), Ticked);
    box->setImageForState(getCCSpriteByID(unticked), Unticked);
    box->setState(isSelect ? Ticked : Unticked);
    coverText(); // a new picture has given the box its own size
}

void CSwitchButton::setIsSelect(bool on) {
    isSelect = on;
    box->setState(on ? Ticked : Unticked);
}

void CSwitchButton::swichEvent() {
    // The state changes before the delegate is told, so getIsSelect already gives the new value
    // there.
    setIsSelect(!isSelect);
    if (getDelegate()) getDelegate()->stateSwitch(this);
}
