#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** The bag in a small window of its own, with the heroes' souls, cultivation and training as further tabs. */
class PackUIModel : public ModelUIView {
public:
    /** Combining has no tab: only who opens the window can choose it. */
    enum Page { Bag, Souls, Cultivation, Training, Combining };
    bool init(int startTab);

    /** Shows a `Page`, and selects its tab. While cultivation isn't open, training stands in for it. */
    void showCurLayer(int page);
    /** Presses the tab at a place of the strip. */
    void setItemSelect(int index) { getTabMenu()->setMenuItemSelected(index, true); }

protected:
    void btnEvent(CCScrollButton* tab) override;

private:
    std::vector<int> pages; // of the tabs
};
