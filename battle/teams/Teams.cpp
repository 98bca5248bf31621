/*
 * Registers the team pages by number and the window by name, as functions that build them when
 * they are wanted.
 */
#include "battle/teams/Teams.h"

#include "GameUIs/windows/PageRegistry.h"
#include "battle/teams/TeamGenral.h"
#include "battle/teams/TeamListView.h"
#include "battle/teams/TeamUIModal.h"

void addTeams() {
    addPages({
        {72, make<TeamGenral>},
        {73, make<TeamListView>},
    });
    addWindows({
        {"team", [](int firstTab) { make<TeamUIModal>(firstTab); }},
    });
}
