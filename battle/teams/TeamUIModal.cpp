/*
 * Opens the window with its tabs in the order of List and Room, on the one asked for.
 */
#include "battle/teams/TeamUIModal.h"

#include "battle/teams/TeamGenral.h"
#include "battle/teams/TeamListView.h"

bool TeamUIModal::init(int firstTab) {
    openWith({{"S_DWLB", make<TeamListView>}, {"S_DWXQ", make<TeamGenral>}}, firstTab != Room);
    if (firstTab == Room) getTabMenu()->setMenuItemSelected(Room, true);
    return true;
}
