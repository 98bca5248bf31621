#pragma once

#include <string>

/** Tells the player how a request went: in the server's words, or if there are none, that it has worked or
 * not. */
void showResult(bool isDone, const std::string& message);
