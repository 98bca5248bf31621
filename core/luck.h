#pragma once

/** The client's own chance, which decides looks only: which tip is shown, where a cloud sails. */

/** From 0 to `count` - 1. */
int randomBelow(int count);
/** From now on it repeats itself; otherwise it differs with every start. */
void seedLuck(unsigned seed);
