#pragma once

#include "GameUIs/goods/CItemSprite.h"

/** 0 for a skill that the table lacks. */
int skillPicture(int skillId);
/** A square in the frame of the skill's quality. It takes no touch yet. */
CItemSprite* skillIcon(int skillId, float size, int pictureIfUnknown = 0);
/** Empty for a skill that the table lacks. */
std::string skillName(int skillId);
/** A digit of its id tells a skill's quality; its kind tells which digit. */
Color skillNameColor(int skillId, int kind);
/** The name in that colour, with a dark rim. */
Label* skillNameLabel(int skillId, float fontSize);
