#pragma once

#include "core/game.h"

/** Some things float over the screen and belong to what lies below: a tooltip, a list to choose from, the
 *  mark of the guide. When that changes, they go. Each says so itself as it opens:
 *
 *      closeAt(PageHides | PageEnds | LogOut, this, &EquipShowInfo::freeInstance);
 */
enum Occasion : unsigned {
    PageStarts = 1,     // a page of a window is shown
    PageHides = 2,      // another tab is chosen
    PageEnds = 4,       // its window closes
    PageLeaves = 8,     // it is on the screen no more, for whatever reason
    EmptyPlace = 16,    // the player touches a page where it has nothing to tap
    SceneSwitches = 32, // another area is built
    LogOut = 64,
    PageChanges = PageStarts | PageHides | PageEnds | PageLeaves,
};

/** Calls `close` at each of these occasions while `thing` lives. */
void closeAt(unsigned occasions, Trackable* thing, const std::function<void()>& close);

/** Whoever brings an occasion about tells it here. */
void closeFloating(Occasion now);
