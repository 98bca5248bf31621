#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** All about another player, without the server's table: equipment, souls, heroes and both kinds of skills.
 *  When it closes, the relations or the ranking arena come back if they have opened it. */
class ObPlayerUIModel : public ModelUIView {
public:
    bool init(int userId);

    void notifyCCModalLayerWillDimiss(CCModalLayer*) override;
    void notifyCCModalLayerDidDimiss(CCModalLayer*) override;
};
