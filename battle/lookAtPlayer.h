#pragma once

#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/WayBack.h"
#include "core/data/SharedValues.h"

/** Opens the window of another player in place of the one on screen. A function window is back when that
 *  closes. */
inline void lookAtPlayer(int userId) {
    USERID = userId;
    leaveFor(2, MenuWindow::Player, WindowId::Challenge);
}
