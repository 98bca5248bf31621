#pragma once

#include "SkeletonFramework/UIWrapper/ButtonFace.h"
#include "SkeletonFramework/UIWrapper/Handler.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "core/property.h"

class CCButton;

struct CCButtonCDTimeDelegate : virtual Trackable {
    virtual void buttonCDTimeEnd(CCButton* button, int) {}
};

/** The push button of the whole game. Two hasty presses count as one, a held button may go on pressing
 *  itself, and one that cools down can't be pressed for a while. */
class CCButton : public ButtonFace {
public:
    /** Pictures by id, 0 for none. A button without a selected one grows while it is pressed. */
    static CCButton* buttonWithFiles(Handler<CCButton> handler, int normal, int selected = 0,
                                     int disabled = 0, int priority = TouchPriority::Control);
    void setHandler(Handler<CCButton> value) { handler = std::move(value); }

    void setState(int state) override;
    void setDisable(bool on) { setState(on ? Disabled : Normal); }

    void setBackgroundImageForState(Node* image, int state) { put(backgrounds, image, state, 0); }
    Node* backgroundImageForState(int state) const { return backgrounds.at(state); }

    void setTitleForState(const std::string& text, int state);
    std::string titleForState(int state) const;
    /** A state keeps its first colour. Black means none. */
    void setTitleColorForState(Color color, int state);
    Color titleColorForState(int state) const;

    /** Takes no press for so many seconds, under a veil that shrinks. Hiding the button ends it. */
    void setCDTime(float seconds, int picture = 60195);
    PROPERTY(Weak<CCButtonCDTimeDelegate>, Delegate)

    /** The owner changes the state; presses leave it alone. */
    PROPERTY(bool, IsToggle, false)

    /** While it is held, the button calls its handler after a second, then five times a second. */
    bool isClickContinue = false;
    /** Whether the handler is called because the button is held. */
    bool repeating() const { return repeats > 0; }

    /** Takes no press, without looking so, until `enabel`. Every click does it for one frame. */
    void disabel() { resting = true; }
    void enabel() { resting = false; }

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override { letGo(); }
    void enter() override;
    void leave() override;

private:
    bool isReady() const { return state != Disabled && !resting && cooling < 0; }
    void click();
    void letGo();
    void hold(float seconds);
    void coolDown(float seconds);
    void endCoolDown();
    void grow(bool on);
    void dressTitle();

    Handler<CCButton> handler;
    Pictures backgrounds;
    std::map<int, std::string> titles;
    std::map<int, Color> titleColors;
    bool pressed = false, resting = false, grown = false;
    Point ownScale;
    double lastPress = -1;
    bool tooSoon = false; // after the last press, so this one does nothing
    float held = 0;
    int repeats = 0;
    float cooling = -1, coolingTime = 0; // seconds left, below 0 when the button isn't cooling down
};
