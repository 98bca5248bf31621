#pragma once

/** Whether pictures are loaded with all their colours, or with fewer and in half the memory: for this program
 *  and all its later starts. */
void chooseTextureQuality(bool high);

/** Goes back to what the player chose last. At launch, before the first picture is loaded. */
void restoreTextureQuality();
