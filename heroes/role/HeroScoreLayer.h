/*
 * Declares a page that is the source of its own table and hears its own menu. One reply at a time
 * is kept in scores, and both the cards and the window of a category draw on it.
 */
#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "core/data/CPetManListData.h"
#include "heroes/role/records.h"

struct CPointCfgInfo;

/** A hero's rating: the total, and a card for each category, which leads to the ways to raise it. */
class HeroScoreLayer : public ModelView, public CMTableViewDataSource {
public:
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

private:
    void showHeroes(const CPetManListData& list);
    void showScores(const CScoreHeroData& reply);
    void addCard(Node* row, Point place, const CPointCfgInfo& category);
    void btnSelected(CSelectMenu* menu, int index) override;

    float cellSizeForTable(CMTableView*, unsigned) override;
    CMTableViewCell* tableCellAtIndex(CMTableView*, unsigned row) override;
    unsigned numberOfCellsInTableView(CMTableView*) override;

    std::vector<CPetManListDetail> heroes;
    /* An index into heroes, not a petId. It follows the scores that have arrived, not the latest
       press. */
    int shownHero = 0;
    CScoreHeroData scores;
    Ref<Label> total;
    Ref<CMTableView> table;
    /* Weak, since the window may be closed before this page is. */
    Weak<CCModalLayer> popup;
};
