#pragma once

#include "battle/playback/Cues.h"
#include "core/tables/HeroTables.h"

class BattleField;
class CBattleRole;

/** How a skill looks, by its row of table 9026: a launch and a flight to each target, then an impact there.
 *  Any of them may be missing. */
class CShowSkillEffect {
public:
    using Figures = std::vector<CBattleRole*>;

    /** Nothing where the table has no row for the skill. */
    static std::optional<CShowSkillEffect> effectWithConfigure(int skillId, BattleField* field,
                                                               CBattleRole* caster);

    /** Adds one round that begins at `start`, and tells when its last impact ends. */
    float showRound(Cues& cues, float start, const Figures& targets) const;

private:
    struct Way {
        Point from, to;
        float seconds;
    };

    Point point(const CBattleRole* figure, const CBattleRole* target, int type) const;
    Way wayTo(const CBattleRole* target) const;
    /** These tell how long they take. */
    float launch(Cues& cues, float start, const Way& way) const;
    float flight(Cues& cues, float start, const Way& way) const;
    float impact(Cues& cues, float start, const CBattleRole* target) const;
    float lengthOf(int animation) const;
    void show(int animation, const Way& way, bool loops, int z) const;

    CSkillEffectDetail row;
    BattleField* field = nullptr;
    CBattleRole* caster = nullptr;
};
