#pragma once

/** Adds the pages of the challenge rings, and their window, to the registries. */
void addRing();
