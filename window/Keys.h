#pragma once

#include <string>

/** Presses a key of the device: "back", "menu", "enter", "delete", or "shake" for a hefty jerk. False when
 * there is no such key. */
bool pressKey(const std::string& name);
