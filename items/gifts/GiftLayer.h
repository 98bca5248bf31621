#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "core/data/CRandomShopData.h"

class CCTimerLabel;
class PagedGrid;
struct CGiftData;
struct PurchaseResult;

/** On the left two shops whose goods change, on the right the player's gift packs to open. */
class GiftLayer : public ModelView, CMTableViewDataSource {
public:
    bool init() override;
    void startGameAction() override;

    /** Shop 30000 or 30001, with the gifts at their first page. Both come with the next answer. */
    void gameActionWithNpcID(int npc);

private:
    void addTabs();
    void askForShop();
    void showShop(const CRandomShopData& shop);
    void showCountdown(int seconds);
    void fillRow(Node* row, const CRandomShopDetail& offer);
    void showGifts(const CGiftData& page);

    void buy(const CRandomShopDetail& offer);
    void bought(const PurchaseResult& result);
    void refresh();
    void open(int itemId);

    float cellSizeForTable(CMTableView*, unsigned) override;
    CMTableViewCell* tableCellAtIndex(CMTableView* table, unsigned index) override;
    unsigned numberOfCellsInTableView(CMTableView*) override { return unsigned(offers.size()); }

    int npcId = 0;
    bool isNewShop = true;
    std::vector<CRandomShopDetail> offers;
    std::map<int, Weak<Label>> tabTitles; // by shop
    Weak<CMTableView> shopTable;
    Weak<CCTimerLabel> countdown;
    Weak<PagedGrid> gifts;
};
