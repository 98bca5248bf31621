#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** The window of a place on the world map, with a tab for each of the areas that reply 5003 has listed: the
 *  normal one, the elite one and that for teams. */
struct AdentUIModel : ModelUIView {
    bool init();
};

/** The window of the tower on the world map. */
struct AdendTowerModel : ModelUIView {
    bool init();
};
