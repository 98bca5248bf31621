/*
 * Shows a countdown that the TimerManager drives, with a caption and a clock picture to its left
 * and a speed-up button to its right. setTimeStruct has to come before startTimer, which does
 * nothing without a timer. From then on step shows the remaining time and tells the delegate,
 * until the time runs out or the label leaves the scene.
 */
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/text/clockText.h"
#include "core/text/strFormat.h"

constexpr int ClockPicture = 60238, SpeedUpPicture = 60234;
constexpr Size SpeedUpSize{35, 20};
constexpr int Day = 24 * 60 * 60;
constexpr float LongestTime = 2e9f; // the highest ints, once they are floats, no longer fit an int

bool CCTimerLabel::init() {
    time = BitmapLabel::create("00:00:00", FIT_STR("content", "fnt"));
    time->setAnchor(0, 0);
    addChild(time, 2);
    fit();
    return true;
}

// --- counting

void CCTimerLabel::setTimeStruct(int timerId, float seconds) {
    if (!timer)
        timer = TimerStruct::CCTimerStruct(timerId, seconds, this, &CCTimerLabel::step, nullptr, true);
    timer->id = timerId;
    timer->remaining = std::clamp(seconds, -LongestTime, LongestTime);
    show(getTime());
}

void CCTimerLabel::startTimer() {
    if (!timer) return;
    // Keeps the timer that the manager hands back, as later changes and stopTimer go through it.
    timer = TimerManager::Instance()->addTimer(timer);
    show(getTime());
}

void CCTimerLabel::stopTimer() {
    // The member is emptied first, so a second stop does nothing; starting again needs a new
    // setTimeStruct.
    if (const auto stopped = std::exchange(timer, nullptr))
        TimerManager::Instance()->removeTimer(stopped->id, this);
}

void CCTimerLabel::step(Node*, float* remaining) {
    // Fractions are cut off, so 0.9 seconds left already counts as the end.
    const int seconds = int(*remaining);
    show(seconds);
    // Stops before the delegate hears of the end, so a timer that it sets and starts in timerEnd
    // isn't stopped here.
    if (seconds <= 0) stopTimer();
    const auto listener = getDelegate();
    if (!listener) return;
    if (seconds > 0)
        listener->timerPerFrame(this, seconds);
    else
        listener->timerEnd(this);
}

void CCTimerLabel::leave() {
    stopTimer();
    Node::leave();
}

// --- looks

void CCTimerLabel::show(int seconds) {
    seconds = std::max(seconds, 0);
    // With days on, 100000 seconds are 1 day and 13600 seconds for the clock; with days off all
    // 100000 go to the clock.
    const int days = getNeedDay() ? seconds / Day : 0;
    const std::string clockTime = clockText(seconds - days * Day);
    time->setText(days > 0 ? strFormat("%d天", days) + clockTime : clockTime);
    // The text's width changes with the time, so the button is moved along.
    if (speedUp) speedUp->setPosition(time->box().right() + SpeedUpSize.width / 2, speedUp->position().y);
}

/** The sizes of its parts, added up. */
void CCTimerLabel::fit() {
    Size size = time->contentSize();
    for (const Node* part : {static_cast<Node*>(clock.get()), static_cast<Node*>(speedUp.get())}) {
        if (!part) continue;
        size.width += part->contentSize().width;
        size.height += part->contentSize().height;
    }
    setContentSize(size);
}

void CCTimerLabel::serDescribeLb(const std::string& text, Color color) {
    if (caption) caption->removeFromParent();
    caption = CColorLabel::initColorLb(text, color);
    // The caption's place is worked out only here, so a clock picture must be there already for it
    // to leave room.
    const float clockWidth = clock ? clock->contentSize().width : 0;
    caption->setPosition(-caption->contentSize().width - clockWidth, 0);
    addChild(caption.get(), 1);
}

void CCTimerLabel::setNeedClockSpAndBtn(bool on, bool withoutClock) {
    // Stored first, because adding the parts reads it.
    noClock = withoutClock;
    if (on)
        initClolckSpAndAddSpBtn();
    else
        removeClockSpAndAddSpBtn();
}

void CCTimerLabel::initClolckSpAndAddSpBtn() {
    // Parts that exist are kept, so repeated calls add nothing twice.
    if (!clock && !noClock) {
        clock = getCCSpriteByID(ClockPicture);
        clock->setAnchor(0, 0);
        clock->setPosition(-clock->contentSize().width, 0);
        addChild(clock.get(), 2);
    }
    if (!speedUp) {
        speedUp = CCButton::buttonWithFiles(
            [this] {
                if (getDelegate()) getDelegate()->addSpeed(this);
            },
            SpeedUpPicture);
        speedUp->setContentSize(SpeedUpSize);
        speedUp->setPosition(time->box().right() + SpeedUpSize.width / 2, 5);
        addChild(speedUp.get(), 2);
    }
    fit();
}

void CCTimerLabel::removeClockSpAndAddSpBtn() {
    for (Node* part : {static_cast<Node*>(clock.get()), static_cast<Node*>(speedUp.get())})
        if (part) part->removeFromParent();
    // Emptied before fit, which would otherwise still count the removed parts.
    clock = nullptr;
    speedUp = nullptr;
    fit();
}
