#pragma once

#include <cairo.h>
#include <string>

/** Writes a PNG file without compressing it. That takes four times the room in the build folder, but the game
 * loads it up to ten times as fast, and unpacking would be most of what opening a page takes. */
void writeUncompressedPng(cairo_surface_t* picture, const std::string& file);
