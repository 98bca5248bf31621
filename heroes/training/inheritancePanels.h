#pragma once

#include "core/game.h"
#include "heroes/training/records.h"

/** One side of the inheritance page: a portrait, a few lines, and a table of the four attributes by where they
 *  come from. All three count from the same origin, below the table's left edge. */

Node* emptyInheritanceTable();
void drawGiver(Node* panel, const InheritancePetDetail& hero);
/** What would change stands in orange behind what is. */
void drawReceiver(Node* panel, const InheritanceInfoDetail& hero);
