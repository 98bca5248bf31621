#pragma once

#include "host/Host.h"

/** Tells a host of this game's requests and windows. How it starts, and which server knows what was sent, is
 * left to the program. */
HostedGame thisGame();
