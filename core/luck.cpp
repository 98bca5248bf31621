/*
 * Draws from one shared generator; without a positive `count` the result is 0.
 */
#include "core/luck.h"

#include <random>

static std::mt19937 numbers(std::random_device{}());

int randomBelow(int count) { return count > 0 ? int(numbers() % unsigned(count)) : 0; }

void seedLuck(unsigned seed) { numbers.seed(seed); }
