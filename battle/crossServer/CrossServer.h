#pragma once

/** The contest between servers: its entry page, and the match tables of its areas. */
void addCrossServer();
