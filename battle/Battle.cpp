#include "battle/Battle.h"

void addBattle() {}
