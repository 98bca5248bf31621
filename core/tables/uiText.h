#pragma once

#include <string>

/** A text of the server's table 9019, which may have markup; empty where the table has none. */
std::string uiText(int id);
