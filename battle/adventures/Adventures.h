#pragma once

/** Makes the pages and windows of stages, storeys and the tower known. */
void addAdventures();
