/*
 * Turns an entry of the skill list into a node that plays its clip and leaves after the clip's
 * length. Callers look the entry up with `entryOf`, make the effect, and place it by
 * `setPlayerPosition` with the entry's own "POSITION".
 */
#include "battle/playback/CBattleSkill.h"

#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "battle/playback/CBattleRole.h"
#include "battle/playback/Clip.h"
#include "core/data/CPublicData.h"
#include "core/luck.h"

constexpr int PlayerZ = 2, PlayerTag = 110002;
constexpr int ScatterX = 19, ScatterY = 29;

PropertyList CBattleSkill::entryOf(const std::string& key) {
    const PropertyList* entries = CPublicData::instance()->readLocalPlist("SkillCfg.plist");
    return entries ? entries->dictionary(key) : PropertyList();
}

bool CBattleSkill::init(const PropertyList& entry, bool extraCopies) {
    const Clip clip{entry.text("ANUNAME"), entry.integer("ANIMATIONID")};
    if (clip.file.empty() || clip.length() == 0) return false;
    // Two more copies below the main one, one of them shifted at random, make a hit look denser.
    if (extraCopies) {
        const Point aside{float(1 + randomBelow(ScatterX)), float(1 + randomBelow(ScatterY))};
        for (const Point place : {aside, Point{}}) put(this, clip.play(), place, PlayerZ);
    }
    addChild(clip.play(), PlayerZ, PlayerTag);
    run(sequence({delay(clip.length()), removeSelf()}));
    return true;
}

// Works from the y scale, so an earlier `setScale` is kept and a repeated call doesn't flip it
// back.
void CBattleSkill::setSKillFace(int face) { setScale(face == 1 ? -scaleY() : scaleY(), scaleY()); }

Point CBattleSkill::setPlayerPosition(const CBattleRole* figure, int type) {
    const int chest = figure->chestHeight();
    // For a chest at 80 these are 0, 48, 125, 80, 80 and 200; a type outside 0 to 5 means the
    // feet.
    const int heights[] = {0, chest * 3 / 5, chest + 45, chest, chest, chest + 120};
    return figure->position() + Point{0, type >= 0 && type < std::ssize(heights) ? float(heights[type]) : 0};
}
