#pragma once

#include "core/game.h"

/** The lesson of the hero handbook is over: nothing guides or tracks any more, and its marks go. */
void endLesson();

/** Marks the close button of the page's window: what the lesson wants is done. */
void pointAtClosing(Node* page);
/** Marks the handbook, where the reward waits. */
void pointAtReward();

/** Holds an area with its display, which windows and marks cover. So whoever touches anything of it while
 *  their lesson marks nothing has left that: it ends before the touch does its work, and leads nobody on. */
class AreaHolder : public Layer {
public:
    bool init() override;
    bool touchBegan(const Touch& touch) override { return childTouched(touch); }
    bool childTouched(const Touch&) override;
};
