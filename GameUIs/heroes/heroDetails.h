#pragma once

class CCModalLayer;
struct CPetData;

/** Opens the window with the rates, the speed and the resonances of the hero that a reply describes. It is as high as they need. `box` is a picture in place of the usual one. */
CCModalLayer* showHeroDetails(const CPetData& reply, int box = 0);
