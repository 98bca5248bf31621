#pragma once

/** Adds the leaderboards, and their window, to the registries. */
void addBoards();
