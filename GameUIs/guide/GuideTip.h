#pragma once

#include "core/game.h"

/** What the beginners' guide has to say at its present step (table 9047); empty when it is silent. */
std::string guideText();

/** The light box that such a text stands in. The node is as large. */
Node* guideTip(const std::string& text);

/** The middle for a box of this size that would like to stand at `wanted`: on the screen, off what must stay
 *  `clear`, and off the texts of the window that `control` lies in, where a short way helps. */
Point placeForTip(Size box, Point wanted, const std::vector<Rect>& clear, const Node* control);

/** Where the player sees a control, in the window. */
Rect placeOf(const Node* control);

/** Whether there is something to press, and nothing lies over it. No mark stands where this is false. */
bool canBePressed(const Node* control);

/** What a player sees marked, by its places in the window. */
struct GuideMark {
    Rect control;
    std::optional<Rect> dropPlace; // the control is to be dragged there
    std::optional<Rect> tip;
};
