#pragma once

#include "battle/playback/CBattleRole.h"
#include "battle/playback/Cues.h"

class Overlay;

/** What lies over what on the battlefield. Figures at rest lie between the first two. */
namespace FieldZ {
enum { Markers = -1, Shade = 1000, BehindFeatured, Featured, Actor, Effects, Words, Overlay };
}

/** The figures of one battle on their places, and all that is seen to happen to them. What happens when is
 *  in choreography.h. */
class BattleField : public Node {
public:
    using Figures = std::vector<CBattleRole*>;

    /** 1 to 3 are the front column, from the top; 7 to 9 the last. */
    static Point placeOf(CBattleRole::Side side, int place);
    static Sprite* background();

    /** The cards wait below the screen until they are dealt. */
    bool init(const CFightData& battle);
    Cues leadCard();

    /** Those who haven't left, the player's first. */
    const Figures& figures() const { return present; }
    /** Null for an id that nobody here has. */
    CBattleRole* figure(int roleId) const;
    /** Null where no card can be seen. */
    CBattleRole* figureAt(Point point) const;
    bool hasBothSides() const;
    Overlay* overlay() const { return texts; }

    // --- what is seen to happen

    void swing(CBattleRole* actor);
    void shoot(const CBattleRole* actor, const CBattleRole* target);
    void cast(CBattleRole* actor);
    /** `actor` is null for what a status does. */
    void beHit(CBattleRole* target, const CBattleRole* actor);
    /** The number, and with it the bar. Nothing for a change of 0. */
    void changeHp(CBattleRole* figure, int change, int left, bool critical = false);
    /** An entry of "SkillCfg.plist" that tells what a figure does, such as "block". */
    void announce(const std::string& key, const CBattleRole* figure, float scale = 1);
    /** All in sight whose bars have reached 0. */
    void letFall();
    void remove(CBattleRole* figure);

    /** Brings those of an action to the front, and for a skill dims all others; until `rest`. */
    void feature(CBattleRole* actor, const Figures& targets, bool dims);
    void rest();

    /** It has to remove itself. */
    void addEffect(Node* effect, Point place, int z = FieldZ::Effects);
    /** Takes away all that passes, and leaves the figures. */
    void clearEffects();

private:
    void addSide(const std::vector<FightRoleAttackDetail>& records, CBattleRole::Side side, bool hasMarkers);
    void flash(const std::string& key, const CBattleRole* figure, Point shift = {});
    void sparks(const char* file, const CBattleRole* figure);

    Figures present; // children
    std::vector<Weak<Node>> emptyMarkers;
    Ref<Node> shade;
    Overlay* texts = nullptr; // a child
};
