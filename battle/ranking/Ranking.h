#pragma once

/** Adds the pages of the ranking arena, their window and the arena's grounds to the registries. */
void addRanking();
