#include "items/Items.h"

void addItems() {}
