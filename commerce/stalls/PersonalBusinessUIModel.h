#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** The window of somebody's stall: `make<PersonalBusinessUIModel>()->showOtherShop(ownerId)`. */
class PersonalBusinessUIModel : public ModelUIView {
public:
    /** While this is the client state's window id, closing leads back to the search. */
    static constexpr int FromSearch = 105;

    bool init() override;
    void showOtherShop(int ownerId);

    void notifyCCModalLayerWillDimiss(CCModalLayer* layer) override;
    void notifyCCModalLayerDidDimiss(CCModalLayer* layer) override;
};
