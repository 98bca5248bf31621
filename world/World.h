#pragma once

/** Adds the areas, pages, windows and parts of the display that this folder has to the registries. Called
 *  once, before launch. */
void addWorld();
