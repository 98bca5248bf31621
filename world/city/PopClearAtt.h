#pragma once

#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/windows/ModelView.h"
#include "core/data/CPetManListData.h"

/** The player's heroes, each with a button that takes back its attribute points, at the server's price. */
class PopClearAtt : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void showHeroes(const CPetManListData& heroes);
    void fillCell(const CPetManListDetail& hero, ItemBoxLayer* cell);
    void reset(int heroId);

    Ref<PagedGrid> grid;
};
