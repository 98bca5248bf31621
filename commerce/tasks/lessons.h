#pragma once

struct CBeginGuidInfo;

/** How the tasks of the hero handbook begin, once it is closed. From their first mark on, the screens on the
 *  way lead the player (GameUIs/areas/GuideSteps.h). */

/** Neither guides nor tracks any more, and takes away the marks. */
void resetLessons();

/** A tracked task leaves the player free; all others are guided. */
bool isTracked(const CBeginGuidInfo& lesson);

/** Marks the building or the button that leads to it, or opens its window. */
void beginGuiderLayer(const CBeginGuidInfo& lesson);
/** Opens the window or the building's pop-up in which it is done. */
void trackLesson(const CBeginGuidInfo& lesson);
