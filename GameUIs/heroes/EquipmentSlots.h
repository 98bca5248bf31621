#pragma once

#include "core/game.h"

/** The ten slots of what a hero wears, in two columns with room for the hero's card between them. */
struct EquipmentSlots {
    static constexpr int Count = 10;
    static constexpr float SlotSize = 38;

    Point first; // the middle of the upper left one
    Size step;   // to the right and downwards

    /** Where a part is worn; `otherwise` for one that has no slot of its own. */
    static int slotOf(int part, int otherwise);
    /** Its middle. */
    Point placeOf(int slot) const;
    /** Draws them empty, each with the name of its part. */
    void drawOn(Node* parent) const;
};
