#pragma once

/** What the server's table says about an NPC's shop with changing goods, in a box that scrolls. */
void showShopIntro(int npcId);
