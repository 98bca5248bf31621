#pragma once

#include <SDL.h>
#include <functional>
#include <string>
#include <vector>

double milliseconds(const std::function<void()>& work);
double median(std::vector<double> times);
/** A line of the table. */
void report(const std::string& name, double ours, double bare);
/** Times one frame of ours and one of bare code for the same, in turns, and prints the medians in
 * milliseconds. */
void compare(const std::string& name, const std::function<void()>& ours, const std::function<void()>& bare);

/** Pictures, texts and clips, through the scene graph and as bare SDL calls. */
void compareFrames(const char* name, SDL_Renderer* renderer);
/** The player's city with its display, and the same draw calls without the scene graph; then its pages.
 *  `kind` ends the name of each line. */
void compareCity(const std::string& kind, SDL_Renderer* renderer);
/** Over the city: the slowest pages to open, and the page with the most draw calls beside these. */
void comparePages(const std::string& kind, SDL_Renderer* renderer);
/** Nine against nine, with impacts and numbers on a whole side, and the same draw calls. */
void compareBattle(const char* name, SDL_Renderer* renderer);
/** Draws the running scene once. */
void drawFrame(SDL_Renderer* renderer);
/** The running scene as it stands, and its draw calls without the scene graph. */
void compareScene(const std::string& name, SDL_Renderer* renderer);
/** A tree of nodes that neither move nor draw, and a plain list of as many transforms. */
void compareNodes();
