#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"

/** What a small window shows in which the player chooses one thing. It goes with the window that it was
 * opened from, with the area and with the session. */
class Picker : public Node {
public:
    void close();

protected:
    /** Shows the window with this on it. Without a title it has no cross either. */
    void open(Size size, const std::string& titleKey);

private:
    Weak<CCModalLayer> window;
};

/** An area around its position that takes taps, and long presses if it has a function for them. A finger that
 *  has slipped further than `slack` on either axis does neither. */
class TapArea : public Node {
public:
    bool init(Size size, std::function<void()> tapped, std::function<void()> held = nullptr, float slack = 8);

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch&) override { letGo(); }

private:
    void hold(float);
    /** Whether the finger still counted. */
    bool letGo();

    std::function<void()> tapped, held;
    float slack = 0;
    bool isPressed = false;
};
