#pragma once

#include "core/game.h"

/** One of the battles in which two players have decided their match. */
struct MatchBattle {
    int number = 0;
    std::string winner;
    std::function<void()> watch;
};

struct MatchBattlesLook {
    Size size;
    float rowHeight = 20, fontSize = 11, buttonScale = 0.65f;
};

/** Who has won each battle, with a button to watch it; the first at the top. More than fit scroll. Its
 *  position is its lower left. */
Node* matchBattles(const std::vector<MatchBattle>& battles, const MatchBattlesLook& look);
