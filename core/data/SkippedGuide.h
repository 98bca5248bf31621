#pragma once

#include "core/net/DataStore.h"

/** The feature whose guide the player has skipped. The server goes on naming it for a while. */
struct SkippedGuide : DataStore<SkippedGuide> {
    int index = 0;
};
