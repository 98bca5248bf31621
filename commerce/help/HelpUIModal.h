#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** The help in one window with the VIP levels, the bulletin, the sign-in and the day's activity. */
class HelpUIModal : public ModelUIView {
public:
    /** With the topic of the home land it opens on that article, with any other on the sign-in. */
    bool init(int startTopic);

private:
    void btnEvent(CCScrollButton* tab) override;
    void pointGuide();

    Weak<Node> markedTab;
};
