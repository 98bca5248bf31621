/*
 * Makes a button out of the face: touches become presses, which change its look and call the
 * handler on release or, for a button that repeats, while it is held. After a click the button
 * rests briefly before it takes the next one. A cool-down runs beside this, with a veil that
 * shrinks until the delegate is told. Leaving the scene ends a press and the rest.
 */
#include "SkeletonFramework/UIWrapper/CCButton.h"

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"

constexpr double PressGuard = 0.222;
constexpr float FirstRepeat = 1, NextRepeat = 0.2f;
constexpr float PressedScale = 1.1f;
constexpr int VeilTag = 89;

CCButton* CCButton::buttonWithFiles(Handler<CCButton> handler, int normal, int selected, int disabled,
                                    int priority) {
    auto* button = make<CCButton>();
    button->handler = std::move(handler);
    button->setFiles(normal, selected, disabled);
    button->setTouch(TouchMode::single, priority);
    button->setTouchEnabled(true);
    return button;
}

// --- looks

void CCButton::setState(int newState) {
    state = newState;
    backgrounds.show(state);
    const bool hasImage = images.show(state);
    // Without a picture for Selected the button shows the press by growing a tenth.
    grow(state == Selected && !hasImage);
    dressTitle();
}

void CCButton::grow(bool on) {
    // Asking twice for the same must not count: a second growth would store the enlarged scale as
    // the button's own.
    if (grown == on) return;
    grown = on;
    if (on) ownScale = {scaleX(), scaleY()};
    const float factor = on ? PressedScale : 1;
    setScale(ownScale.x * factor, ownScale.y * factor);
}

void CCButton::setTitleForState(const std::string& text, int forState) {
    titles[forState] = text;
    // This makes the label if need be. If the current state has a title of its own, dressTitle
    // puts that back at once.
    showTitle(text);
    dressTitle();
}

/** A state without a title or a colour of its own keeps the last one. */
void CCButton::dressTitle() {
    if (titles.contains(state)) showTitle(titles[state]);
    // Black stands for no colour here, so the title keeps the one it has.
    const Color color = titleColorForState(state);
    if (title && color != Black) title->setColor(color);
}

std::string CCButton::titleForState(int forState) const {
    const auto found = titles.find(forState);
    return found == titles.end() ? "" : found->second;
}

void CCButton::setTitleColorForState(Color color, int forState) {
    titleColors.emplace(forState, color);
    dressTitle();
}

Color CCButton::titleColorForState(int forState) const {
    const auto found = titleColors.find(forState);
    return found == titleColors.end() ? Black : found->second;
}

// --- presses

static bool liesUnderAWindow(const Node& node) {
    const Node* parent = node.parent();
    if (!parent) return false;
    const auto siblings = parent->children();
    // Looks at the siblings that come after the node, from the last one back, and then does the
    // same for each parent up to the root. The node is among its parent's children, so the loop
    // ends there.
    for (auto above = siblings.rbegin(); above->get() != &node; ++above) {
        const auto* window = dynamic_cast<const CCModalLayer*>(above->get());
        if (window && window->isVisible() && !window->getTouchDispatch()) return true;
    }
    return liesUnderAWindow(*parent);
}

bool CCButton::touchBegan(const Touch& touch) {
    const double now = Director::instance().now();
    if (!isReady() || pressed || !isTouchedAt(touch.position)) return false;
    // Its priority gets a message's button past the wait layer, and so past every window too.
    if (touchPriority() == TouchPriority::MessageButton && liesUnderAWindow(*this)) return false;
    // Counted from the last press that was accepted: after one at 10.0 seconds a touch at 10.2 is
    // swallowed, and one at 10.25 counts. A swallowed touch doesn't prolong the wait.
    tooSoon = lastPress >= 0 && now - lastPress < PressGuard;
    if (tooSoon) return true; // the second tap isn't meant for what lies behind the button
    lastPress = now;
    pressed = true;
    if (!getIsToggle()) setState(Selected);
    if (isClickContinue) schedule(&CCButton::hold);
    return true;
}

void CCButton::touchMoved(const Touch& touch) {
    if (!isTouchedAt(touch.position)) letGo();
}

void CCButton::touchEnded(const Touch& touch) {
    if (tooSoon) return;
    // Asked before letGo, which sets the counters back. A hold that has already called the handler
    // gives no click on top.
    const bool hasRepeated = repeating();
    letGo();
    if (isReady() && !hasRepeated && isTouchedAt(touch.position)) click();
}

void CCButton::click() {
    if (!handler) return;
    // Disabled before the handler runs, so that nothing the handler sets off can click this button
    // again before the scheduled rest is over.
    disabel();
    handler(this);
    schedule("rest", 0, [this](float) { enabel(); }, 1);
    Notifications::instance().post("BUTTON_CLICK");
}

void CCButton::letGo() {
    pressed = false;
    unschedule(&CCButton::hold);
    held = 0;
    repeats = 0;
    // Whoever has disabled the button meanwhile means it.
    if (!getIsToggle() && state == Selected) setState(Normal);
}

void CCButton::hold(float seconds) {
    if (!isReady()) return letGo();
    held += seconds;
    // The handler is called after 1 second, then at 1.2, 1.4 and so on. A slow frame gives one
    // call, and the next frames catch up.
    if (held < FirstRepeat + repeats * NextRepeat) return;
    ++repeats;
    handler(this);
}

// --- cooling down

void CCButton::setCDTime(float seconds, int picture) {
    // A value of 0 or more means that a cool-down is running, -1 that there is none.
    cooling = coolingTime = std::max(0.f, seconds);
    removeChildByTag(VeilTag);
    if (auto* veil = Progress::create(getCCSpriteByID(picture)->frame())) {
        const Size size = contentSize();
        // Stretches the veil over the button: one 40 wide on a button of 80 gets the scale 2.
        veil->setScale(size.width / veil->contentSize().width, size.height / veil->contentSize().height);
        veil->setPosition(Rect({}, size).center());
        veil->setPercent(100);
        addChild(veil, 100, VeilTag);
    }
    schedule(&CCButton::coolDown);
}

void CCButton::coolDown(float seconds) {
    // Comes before the division, so a cool-down of 0 seconds ends here and never divides by 0. A
    // hidden button ends its cool-down early. With 7.5 of 10 seconds left the veil stands at 75.
    if (cooling <= 0 || !isVisible()) return endCoolDown();
    cooling = std::max(0.f, cooling - seconds);
    if (auto* veil = childByTag<Progress>(VeilTag)) veil->setPercent(100 * cooling / coolingTime);
}

void CCButton::endCoolDown() {
    cooling = -1;
    unschedule(&CCButton::coolDown);
    removeChildByTag(VeilTag);
    if (state != Disabled) setState(Normal);
    // The delegate comes last, so a new cool-down that it starts isn't undone by the lines above.
    if (getDelegate()) getDelegate()->buttonCDTimeEnd(this, 0);
}

// --- life in the scene

void CCButton::enter() {
    // Goes on with the seconds that were left when the button comes back into the scene.
    if (cooling >= 0) schedule(&CCButton::coolDown);
    ButtonFace::enter();
}

void CCButton::leave() {
    letGo();
    // A button that is taken away between its click and the end of the rest would otherwise come
    // back disabled.
    enabel();
    ButtonFace::leave();
}
