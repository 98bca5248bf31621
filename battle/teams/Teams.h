#pragma once

/** Adds the pages and the window of teams to the registries. */
void addTeams();
