#pragma once

/** Tells the server that the player has tried a step of this guide, and keeps its word on whether the guide
 *  goes on as the client's guide status. The camp war sends the same action, whose answers say nothing of it. */
void reportTry(int guideId);
