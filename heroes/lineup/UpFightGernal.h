#pragma once

#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/windows/ModelView.h"
#include "heroes/lineup/records.h"

struct CMatrixInfoDetail;

/** The player's formations, six to a page, each with its level and a button that raises it. */
class UpFightGernal : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void gameAction();
    void showFormations(const CMatrixUIData& list);
    void fill(const CMatrixInfoDetail& row, ItemBoxLayer* cell);
    void upgrade(int formationId, int price);

    Ref<PagedGrid> grid;
};
