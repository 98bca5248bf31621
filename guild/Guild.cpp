#include "guild/Guild.h"

void addGuild() {}
