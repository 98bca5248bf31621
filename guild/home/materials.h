#pragma once

#include "SkeletonFramework/UIWrapper/CSelectMenu.h"

/** What the two panels of the material market share. */

/** Empty for a number that no material has. */
std::string materialName(int material);
std::vector<std::string> materialNames();

/** A caption that begins at a place, and behind it a sunken box. Gives the box. */
Rect addFormBox(Node* panel, const char* captionKey, Point place, float boxWidth);
/** A chooser in such a box. */
CSelectMenu* addChooser(Node* panel, const Rect& box, const std::vector<std::string>& choices,
                        CSelectMenuDelegate* listener);
