#pragma once

#include "core/game.h"

class CBattleRole;

/** A short effect on a figure, such as a swing, a hit or the word for a dodge. An entry of "SkillCfg.plist"
 *  names its animation and its place. It removes itself when it has played. */
class CBattleSkill : public Node {
public:
    /** Empty where there is none. */
    static PropertyList entryOf(const std::string& key);
    /** Null for an empty entry, and for one whose animation is missing. */
    static CBattleSkill* showWithDictionary(const PropertyList& entry, bool extraCopies = false) {
        return make<CBattleSkill>(entry, extraCopies);
    }
    bool init(const PropertyList& entry, bool extraCopies);

    /** 1 mirrors it, for the side on the right. */
    void setSKillFace(int face);
    /** Where an entry's "POSITION" lies on a figure. */
    static Point setPlayerPosition(const CBattleRole* figure, int type);
};
