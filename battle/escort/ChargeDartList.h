#pragma once

#include "GameUIs/lists/PagedList.h"
#include "GameUIs/windows/ModelView.h"
#include "battle/escort/records.h"

/** The carts at a station of the escort map, five a page, each with a button to rob it. */
class ChargeDartList : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    /** Where the carts are. Comes before the start. */
    void setStation(int id) { station = id; }

private:
    void getDartData();
    void showCarts(const ChargeDartData& page);
    void fillRow(const ChargeDartDetail& cart, Node* row);
    void robbed(const Robbery& result);

    int station = -1;
    Ref<PagedList> list;
    Ref<CCLabelExt> description;
};
