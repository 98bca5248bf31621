#pragma once

/** Puts the game together. Every program that plays it calls this first; `gameEvents` then runs it. */
void setUpGame();
