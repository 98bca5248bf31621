#pragma once

#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "core/TimerManager.h"

class CCTimerLabel;

struct CCTimerLabelDelegate : virtual Trackable {
    /** At 0. The countdown may be started anew from here. */
    virtual void timerEnd(CCTimerLabel* label) {}
    /** The button beside the time. */
    virtual void addSpeed(CCTimerLabel* label) {}
    /** Every second before that. */
    virtual void timerPerFrame(CCTimerLabel* label, int secondsLeft) {}
};

/** A countdown: hours, minutes and seconds, if the page likes with a clock, a caption and a button to speed
 *  things up. It ends when it leaves the scene. */
class CCTimerLabel : public Node {
public:
    static CCTimerLabel* initTimerLabel(int timerId, float seconds) {
        auto* label = make<CCTimerLabel>();
        label->setTimeStruct(timerId, seconds);
        return label;
    }
    bool init() override;

    void setTimeStruct(int timerId, float seconds);
    void startTimer();
    void stopTimer();
    /** Seconds left. */
    int getTime() const { return timer ? int(timer->remaining) : 0; }

    PROPERTY(Weak<CCTimerLabelDelegate>, Delegate)
    /** Whole days stand before the hours. */
    PROPERTY(bool, NeedDay, false)

    void setLabelColor(Color color) { time->setColor(color); }
    /** The caption, left of the time. */
    void serDescribeLb(const std::string& text, Color color);

    /** The clock, unless `noClock`, and the button. */
    void setNeedClockSpAndBtn(bool on, bool noClock);
    void initClolckSpAndAddSpBtn();
    void removeClockSpAndAddSpBtn();

    void leave() override;

private:
    void step(Node*, float* remaining);
    void show(int seconds);
    void fit();

    Ref<Label> time;
    Ref<TimerStruct> timer;
    Weak<Sprite> clock;
    Weak<CCButton> speedUp;
    Weak<CColorLabel> caption;
    bool noClock = false;
};
