#pragma once

#include "SkeletonFramework/UIWrapper/CCButton.h"

/** Hears of every tap on a check box; `sender` is the `CSwitchButton`. */
struct CSwitchButtonDelegate : virtual Trackable {
    virtual void stateSwitch(Object* sender) {}
};

/** A check box with a text beside it, which can be tapped as well. It starts ticked. */
class CSwitchButton : public Node {
public:
    static CSwitchButton* initSwitchButton(const std::string& text) { return make<CSwitchButton>(text); }
    bool init(const std::string& text);

    PROPERTY(Weak<CSwitchButtonDelegate>, Delegate)

    bool getIsSelect() const { return isSelect; }
    /** Doesn't tell the listener. */
    void setIsSelect(bool on);

    /** Other pictures, by id: so a switch can be a tab. */
    void setImageSwitchImage(int ticked, int unticked);
    void setLabelColor(Color color) { label->setColor(color); }
    static constexpr float AnyWidth = 1000;
    /** A second text behind the first; a wider one shrinks. */
    void addLabelAndColor(const std::string& text, Color color, float width = AnyWidth);

private:
    void swichEvent();
    CCLabelExt* addLabel(const std::string& text, Point place, float width = AnyWidth);
    void coverText();
    bool isSelect = true;
    Ref<CCButton> box;
    Ref<CCLabelExt> label;
    float textEnd = 0;
};
