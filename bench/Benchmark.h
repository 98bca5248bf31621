#pragma once

#include <SDL.h>
#include <functional>

/** Times one frame of ours and one of bare code for the same, in turns, and prints the medians in
 * milliseconds. */
void compare(const char* name, const std::function<void()>& ours, const std::function<void()>& bare);

/** Pictures, texts and clips, through the scene graph and as bare SDL calls. */
void compareFrames(const char* name, SDL_Renderer* renderer);
/** The player's city with its display, and the same draw calls without the scene graph. */
void compareCity(const char* name, SDL_Renderer* renderer);
/** Nine against nine, with impacts and numbers on a whole side, and the same draw calls. */
void compareBattle(const char* name, SDL_Renderer* renderer);
/** The running scene as it stands, and its draw calls without the scene graph. */
void compareScene(const char* name, SDL_Renderer* renderer);
/** A tree of nodes that neither move nor draw, and a plain list of as many transforms. */
void compareNodes();
