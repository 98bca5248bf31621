#pragma once

/** Adds the areas, pages and windows of this folder, and its parts of the display, to the registries. Called
 * once, before launch. */
void addWorld();
