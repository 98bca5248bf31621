#pragma once

#include "core/net/Pairs.h"

/** Whether this value of a request is text that a player has typed. */
bool isTyped(int actionId, std::string_view key);

/** Whether it is the player's account or device. Servers compare these as they come, so that "+86138…" keeps
 *  its "+". */
bool isAccount(std::string_view key);
/** Whether a value with this character would end, or change what stands behind it in the URL. */
bool breaksQuery(char c);

/** Writes typed values so that they can stand in a URL. All others go out as their request made them. */
void encodeTypedValues(int actionId, Pairs& pairs);
