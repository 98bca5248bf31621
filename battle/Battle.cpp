#include "battle/Battle.h"

#include "battle/teams/Teams.h"

void addBattle() { addTeams(); }
