#pragma once

#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "commerce/shops/CGoldTradeData.h"
#include "core/net/Sent.h"

class CCPageIndicator;
class TableCellLayer;

/** The offers of one currency, three a page; the player chooses one and buys it. It lies over the gold
 *  market's page, at the same origin. */
class GoldBuyPanel : public Node, public CSelectMenuDelegate {
public:
    bool init() override;
    void start(Money offered);
    /** At the page on show. */
    void reload() { askFor(shownPage); }
    /** A point beside all rows chooses none. */
    void chooseAt(Point place);

private:
    Sent askFor(int page);
    void turnTo(int page);
    void showOffers(const CGoldInfoData& market);
    void showFilters();
    void fillRow(const CGoldInfoDetail& offer, Node* row) const;
    void removeRows();
    void buy();
    void btnSelected(CSelectMenu*, int index) override;

    Money offered = Money::Gold;
    int pageIndex = 0; // that the player has last turned to, whatever the currency and the filter were
    int shownPage = 0;
    int filter = 0;
    std::vector<CGoldFilter> filters;
    std::string chosenGuid;

    struct Row {
        std::string guid;
        Weak<TableCellLayer> cell;
    };
    std::vector<Row> rows;
    Weak<Label> tip, nothing;
    Weak<CSelectMenu> chooser;
    Weak<CCPageIndicator> pager;
};
