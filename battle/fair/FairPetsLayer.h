#pragma once

#include "GameUIs/windows/ModelView.h"
#include "battle/RowTable.h"
#include "core/data/CPetData.h"

/** The heroes that a fair arena lends the player: on the left all of them, on the right the chosen one. Those
 *  that aren't locked can be drawn again. */
class FairPetsLayer : public ModelView {
public:
    static FairPetsLayer* create() { return make<FairPetsLayer>(); }
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { petSelect(chosenId); }

    PROPERTY(int, FATypeID, 0)

private:
    /** 0 is the first. */
    void petSelect(int heroId);
    void show(int askedId, const CPetData& answer);
    void fillRow(const CPetType& hero, Node* row);

    void toggleLock(int heroId);
    void reroll();
    void moreAttribue();

    CPetData data;
    int chosenId = 0;
    Weak<RowTable> table;
    Weak<Node> sheet;
};
