#pragma once

#include "GameUIs/guide/GuideTip.h"
#include "core/game.h"

/** What can be seen on the screen right now, as words: for scripts and for their authors. */
struct ScreenText {
    std::string text;
    Point center; // in the window
};

/** From the lowest to the topmost. Leaves out what is hidden, clipped away or outside the window. */
std::vector<ScreenText> textsOnScreen();

/** Tells the nodes that a script looks for. */
using Wanted = std::function<bool(const Node&)>;
Wanted showsText(const std::string& text);
Wanted showsPicture(int id);

/** The middle of the topmost one. If that is on a tab out of sight, its strip is scrolled there first. */
std::optional<Point> reachTopmost(const Wanted& wanted);
/** The middles of those in sight, line by line from the top, each line from the left. Only those count that
 * lie on the same window as the topmost one. */
std::vector<Point> inReadingOrder(const Wanted& wanted);

/** What the beginners' guide wants pressed or dragged now. */
std::optional<GuideMark> guideMark();

/** The visible nodes, a line each, children indented below their parents: class, tag, middle and size in the
 * window, text. */
std::string treeOnScreen();
