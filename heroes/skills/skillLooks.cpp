/*
 * Turns a skill id into what the player sees of it: picture, framed icon, name and name colour.
 * All of it rests on the skill's table row, and a missing row gives picture 0, an empty name and
 * the plain colour instead of an error.
 */
#include "heroes/skills/skillLooks.h"

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/tables/rows.h"

constexpr Color Plain = TextColor::Green, Good{0, 229, 238}, Rare{254, 30, 30}, Finest{172, 117, 213},
                Rim{1, 1, 1};
constexpr Color ByHundreds[] = {Plain, Plain, Good, Good, Good, Rare, Rare, Rare, Finest, Finest};
constexpr Color ByUnits[] = {Finest, Plain, Good, Rare, Rare, Rare, Rare, Finest, Finest, Finest};
constexpr float FrameWidth = 2;

int skillPicture(int skillId) {
    const CSkillCfgDetail* row = skillRow(skillId);
    return row ? row->skillValues[2] : 0;
}

CItemSprite* skillIcon(int skillId, float size, int pictureIfUnknown) {
    const int picture = skillPicture(skillId);
    auto* icon = CItemSprite::itemSpriteWithID(picture > 0 ? picture : pictureIfUnknown);
    icon->setBoxTypeBySkillID(skillId);
    // The picture gets the size asked for and the other parts 2 more on each side: 40 gives a
    // frame of 44. The content size stays 40, so layouts don't count the rim.
    for (Node* part : icon->children()) {
        const float side = part->tag() == CItemSprite::PictureTag ? size : size + 2 * FrameWidth;
        fitInto(part, {side, side});
    }
    icon->setContentSize({size, size});
    return icon;
}

std::string skillName(int skillId) {
    const CSkillCfgDetail* row = skillRow(skillId);
    return row ? row->skillName : "";
}

Color skillNameColor(int skillId, int kind) {
    // A negative id would give a negative remainder and so an index outside the arrays.
    if (skillId < 0 || kind < 1 || kind > 3) return Plain;
    // For id 10512, kind 1 reads the hundreds, 5, and gets Rare; kinds 2 and 3 read the units, 2,
    // and get Good.
    return kind == 1 ? ByHundreds[skillId / 100 % 10] : ByUnits[skillId % 10];
}

Label* skillNameLabel(int skillId, float fontSize) {
    const CSkillCfgDetail* row = skillRow(skillId);
    auto* label = CCLabelExt::create(skillName(skillId), "Arial", fontSize);
    label->setColor(skillNameColor(skillId, row ? row->skillShort2 : 0));
    label->setOutline(Rim);
    return label;
}
