/*
 * Builds the gold market's page and switches it between selling and buying. Both panels are made
 * in init and kept; a choice in the mode column changes which one is visible and tells it through
 * start which currency it deals in. When the page starts, the visible panel is the one that
 * reloads.
 */
#include "commerce/shops/GoldTrade.h"

#include "GameUIs/Page.h"
#include "GameUIs/lists/modeColumn.h"
#include "commerce/shops/GoldBuyPanel.h"
#include "commerce/shops/GoldSellPanel.h"

// The column hands back an index into this table, so its order is the order of the titles. The
// first row sells gold, which is how init leaves the panels.
constexpr struct {
    const char* title;
    bool sells;
    Money money;
} Modes[] = {{"M_G_JINBJS", true, Money::Gold},
             {"M_G_JGBIJS", true, Money::Premium},
             {"M_G_GOUMJB", false, Money::Gold},
             {"M_G_GOUMJGB", false, Money::Premium}};

constexpr Point TitlePlace{268, 240};
constexpr float TitleFont = 20;

bool GoldTrade::init() {
    if (!ModelView::init()) return false;
    setContentSize(PageSize);
    std::vector<const char*> titles;
    for (const auto& mode : Modes) titles.push_back(mode.title);
    addModeColumn(this, titles, [this](size_t mode) { chooseMode(mode); });
    put(this, CCLabelExt::create(CCLocalizedString("M_G_JISSR"), "Arial", TitleFont), TitlePlace)
        ->setColor(TextColor::Gold);
    selling = put(this, make<GoldSellPanel>(), {});
    buying = put(this, make<GoldBuyPanel>(), {});
    buying->setVisible(false);
    return true;
}

void GoldTrade::startGameAction() {
    ModelView::startGameAction();
    selling->isVisible() ? selling->reload() : buying->reload();
}

void GoldTrade::chooseMode(size_t chosen) {
    const auto& mode = Modes[chosen];
    selling->setVisible(mode.sells);
    buying->setVisible(!mode.sells);
    selling->clearAmount();
    mode.sells ? selling->start(mode.money) : buying->start(mode.money);
}

void GoldTrade::touchEnded(const Touch& touch) {
    ModelView::touchEnded(touch);
    // The panel was put at this view's origin, so a point in the view's own coordinates fits it
    // too.
    buying->chooseAt(ownPoint(touch.position));
}
