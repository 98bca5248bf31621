/*
 * Declares a stall window that is given its owner's id after it is made, and that is told of modal
 * layers closing.
 */
#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** The window of somebody's stall: `make<PersonalBusinessUIModel>()->showOtherShop(ownerId)`. */
class PersonalBusinessUIModel : public ModelUIView {
public:
    bool init() override;
    void showOtherShop(int ownerId);

    void notifyCCModalLayerWillDimiss(CCModalLayer* layer) override;
    void notifyCCModalLayerDidDimiss(CCModalLayer* layer) override;
};
