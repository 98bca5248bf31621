#pragma once

#include <string>

/** How a request went: in the server's words, or if there are none, that it has worked or not. */
std::string resultText(bool isDone, const std::string& message);

/** Tells the player so, in a tip that flies by. */
void showResult(bool isDone, const std::string& message);
