#pragma once

#include "GameUIs/lists/Grid.h"
#include "GameUIs/windows/ModelView.h"
#include "heroes/role/records.h"

/** The role's rating, and the nine scores that it is made of. A tap explains each of the first six. */
class PlayerScore : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    struct Item;
    void showScores(const CScoreInfoData& reply);
    void fill(const Item& item, Node* box);
    void explain(const Item& item, Node* icon);

    Ref<Label> heading;
    Ref<SlotGrid> grid;
};
