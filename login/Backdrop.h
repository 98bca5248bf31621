#pragma once

#include "core/game.h"

/** The mountain temple, at dawn behind the screens before the game and by night behind the loading screen. */
enum class Backdrop { dawn = 3000000, night = 3000002 };

/** Fills the whole screen, whatever shape the picture has. */
void addBackdrop(Node* screen, Backdrop backdrop);
/** The game's name at the upper edge. */
void addGameTitle(Node* screen);
