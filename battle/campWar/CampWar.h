#pragma once

/** The war between two camps: its window, with the coming war and the past ones. */
void addCampWar();
