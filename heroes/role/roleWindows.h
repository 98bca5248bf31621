#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** The role's attributes, lineup, formations, rating and skills in one window, without the server's table. */
class PlayerUIModel : public ModelUIView {
public:
    bool init() override;

private:
    void btnEvent(CCScrollButton* tab) override;
    void pointAt(int tab);
};

/** The attributes of the player who is looked at, in a window of their own. */
struct ObedAttributeWindow : ModelUIView {
    bool init();
};
