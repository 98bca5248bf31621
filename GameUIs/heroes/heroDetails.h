#pragma once

class CCModalLayer;
struct CPetData;

/** Opens the window with the rates, the speed and the resonances of the hero that a reply describes. It is as
 *  high as they need. */
CCModalLayer* showHeroDetails(const CPetData& reply);
