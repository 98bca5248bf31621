#pragma once

#include "SkeletonFramework/UIWrapper/CCButton.h"

/** Switches the music or the effects, for this program and all its later starts. Its picture is struck out
 *  while there is silence. */
CCButton* musicButton();
CCButton* effectsButton();
