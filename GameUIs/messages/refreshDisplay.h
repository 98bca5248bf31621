#pragma once

#include <functional>

/** Has the display over the area ask for the player's money and other figures, after something has changed
 *  them. `UIViewControll` fills this in at launch; until then there is nothing to refresh. */
inline std::function<void()> refreshDisplay = [] {};
