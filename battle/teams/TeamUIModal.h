#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** The team window: the teams that one can join, and the room of one's own. */
class TeamUIModal : public ModelUIView {
public:
    enum { List, Room };
    bool init(int firstTab);
};
