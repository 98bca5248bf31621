#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** A tab for each fair arena, and one for the shop that takes honour. */
class FairArenaUIModal : public ModelUIView {
public:
    bool init() override;

private:
    void btnEvent(CCScrollButton* tab) override;
    void showShop();
    int shopTab = 0;
};

/** The line-up and the borrowed heroes of one fair arena. */
class FairArenaPetsUIModel : public ModelUIView {
public:
    bool init(int arena);
};

/** A page that is told its arena. */
template <class Page>
Page* makeForArena(int arena) {
    Page* page = Page::create();
    page->setFATypeID(arena);
    return page;
}
