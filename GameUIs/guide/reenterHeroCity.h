#pragma once

/** In a hero city, asks for it anew: what its people offer has changed. Anywhere else nothing happens. */
void reenterHeroCity();
