#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** A small window for pages that the server's table doesn't put into windows:
 * `OtherUIModel::showCityerLayer()`. The page comes from the registry (GameUIs/windows/PageRegistry.h). */
class OtherUIModel : public ModelUIView {
public:
    /** The hero handbook. */
    static void showGuidLayer();
    /** The cities that one can travel to. */
    static void showCityerLayer();

    /** A tab for each row that has a title, by its key. */
    bool init(std::vector<CPageInfo> pages);

protected:
    void btnEvent(CCScrollButton* tab) override { showPage(pages[tab->tag()]); }

private:
    std::vector<CPageInfo> pages;
};
