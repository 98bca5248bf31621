#pragma once

#include "core/game.h"

/** What can be seen on the screen right now, as words: for scripts and for their authors. */
struct ScreenText {
    std::string text;
    Point center; // in the window
};

/** From the lowest to the topmost. Leaves out what is hidden, clipped away or outside the window. */
std::vector<ScreenText> textsOnScreen();

/** The visible nodes, a line each, children indented below their parents: class, tag, middle and size in the
 * window, text. */
std::string treeOnScreen();
