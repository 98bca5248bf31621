#pragma once

#include "GameUIs/lists/PagedList.h"
#include "battle/ranking/RankingPage.h"

/** The reports of the player's battles for a rank. Each can be watched again. */
class BattleFieldView : public RankingPage {
public:
    bool init() override;

private:
    void show(const CThreeSortSysData& arena) override;
    Ref<PagedList> list;
};

/** When it was, against whom, and how it went. Empty for an unknown kind or result. */
std::string reportText(const CThreeBattleData& report);
