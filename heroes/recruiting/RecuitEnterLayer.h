#pragma once

#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "heroes/recruiting/HallPage.h"
#include "heroes/recruiting/records.h"

/** The door of the hero hall: a strip of the cards that can be summoned now, and the way in. */
class RecuitEnterLayer : public HallPage, private ListViewDelegate, private CCTimerLabelDelegate {
public:
    /** Opens it. */
    static RecuitEnterLayer* create() { return make<RecuitEnterLayer>(); }
    bool init() override;

private:
    void showHall(const CRecuitEnterData& data);
    void showCountdown();
    void enterHall();

    int rowCount(ListView*) override { return int(hall.cards.size()); }
    Node* rowNode(ListView*, int row) override;
    void timerEnd(CCTimerLabel* label) override { label->setVisible(false); }

    CRecuitEnterData hall;
    Ref<ListView> strip;
    Ref<Label> stateLabel;
    Ref<CCButton> enterButton;
};
