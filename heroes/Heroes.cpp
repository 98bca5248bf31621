#include "heroes/Heroes.h"

void addHeroes() {}
