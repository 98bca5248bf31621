#pragma once

#include "SkeletonFramework/UIWrapper/ButtonFace.h"
#include "SkeletonFramework/UIWrapper/Handler.h"

/** An item of a scroll menu, such as a window's tab. The menu takes the touches and sets the state; a state
 *  without a picture can't be set. */
class CCScrollButton : public ButtonFace {
public:
    /** Pictures by id, 0 for none. */
    static CCScrollButton* buttonWithFiles(Handler<CCScrollButton> handler, int normal, int selected = 0,
                                           int disabled = 0);
    void setHandler(Handler<CCScrollButton> value) { handler = std::move(value); }
    void press() { handler(this); }

    void setState(int state) override;
    void setDisable(bool on);
    bool isDisabled() const { return disabled; }

    void setTitle(const std::string& text, float size = 12);
    const std::string& getTitle() const { return text; }
    void setTitleColor(Color value);
    Color titleColor() const { return color; }

private:
    Handler<CCScrollButton> handler;
    bool disabled = false;
    std::string text;
    Color color;
};
