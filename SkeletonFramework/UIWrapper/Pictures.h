#pragma once

#include "core/game.h"

/** Pictures are named by numbers. A missing one is shown as picture 60160, so these never give null. */

/** The large-screen layout: the same picture at twice the size. The engine scales it; no screen needs to. */
bool IS_IPAD();

/** The file of a picture: `FIT_STR("60121", "png")` is "60121@2x.png". */
std::string FIT_STR(const std::string& name, const std::string& extension);

Sprite* getCCSpriteByID(int id);
/** Stretched to a size. */
Sprite* getCCSpriteByID(int id, Size size);
/** For places that stay empty without their picture. */
bool hasPicture(int id);

/** `name` is a file, or with a sheet (".plist") one of its frames; a frame that the sheet lacks is looked for
 *  as a file. */
Sprite* getCCSprite(const std::string& name, const std::string& sheet = {});
Frame* getCCSpriteFrame(const std::string& name, const std::string& sheet = {});
