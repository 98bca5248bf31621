#pragma once

#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"
#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "heroes/recruiting/HallPage.h"
#include "heroes/recruiting/SummonWheel.h"

/** Inside the hero hall: the player brings a sacrifice, and gets one of the four cards on the altar. One tab
 *  is the regular hall, whose cards can be refreshed; the other is that of an event. */
class RecuitMainLayer : public HallPage, private CMTableViewDataSource {
public:
    /** Opens it. It asks for nothing until a tab is chosen. */
    static RecuitMainLayer* create() { return make<RecuitMainLayer>(); }
    bool init() override;
    void setMenuItemSelectedIndex(int index) { tabs->setMenuItemSelected(index, true); }
    void lookAgain() override { load(shownHall); }
    void endGameAction() override;

private:
    enum Moment { Listed, Summoned, Landed, Offered, GivenUp, Closed };
    void guide(Moment moment, Node* control = nullptr);
    void addTabs();

    void load(HallType type);
    void showHall(HallType type, const CRecuitMainData& data);
    void showRefreshTerms(const CRecuitMainData& data);
    void showEventTerms(const CRecuitMainData& data);
    void summoned(const SummonResult& result);
    void refused(const SummonResult& result);
    void bought(const PurchaseResult& result);

    void summon(int sacrificeId);
    void refresh();
    void goBack();

    float cellSizeForTable(CMTableView*, unsigned) override;
    unsigned numberOfCellsInTableView(CMTableView*) override { return sacrifices.size(); }
    CMTableViewCell* tableCellAtIndex(CMTableView*, unsigned row) override;

    HallType shownHall = RegularHall;
    std::vector<CRecuitGoodInfo> sacrifices;
    bool hasSummoned = false;

    Ref<CCScrollMenu> tabs;
    Ref<SummonWheel> wheel;
    Ref<CMTableView> table;
    Ref<Node> terms; // what differs between the halls
};
