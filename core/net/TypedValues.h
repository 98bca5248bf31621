#pragma once

#include "core/net/Pairs.h"

/** Whether this value of a request is text that a player has typed. */
bool isTyped(int actionId, std::string_view key);

/** Writes typed values so that they can stand in a URL. All others go out as their request made them. */
void encodeTypedValues(int actionId, Pairs& pairs);
