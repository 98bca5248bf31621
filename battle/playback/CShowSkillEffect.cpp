/*
 * Plans the pictures of a skill as cues, from a row of the effect table. For each target
 * `showRound` puts a launch, then flights and impacts, one after another on a time line; each
 * phase adds its cues and returns its length, so the next knows where to start. Places and lengths
 * are worked out while planning, and the cues carry copies of them and of the effect, so the
 * effect itself need not outlive the planning.
 */
#include "battle/playback/CShowSkillEffect.h"

#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "battle/playback/BattleField.h"
#include "battle/playback/CBattleSkill.h"
#include "battle/playback/Clip.h"
#include "battle/playback/timing.h"
#include "core/findBy.h"

#include <charconv>

namespace {

constexpr float SpriteScale = 1.5f, FlightSpeed = 800;
constexpr int MostRepeats = 20;

enum MoveType { Stays, Flies, Falls, Rises, Thrown };
enum PlaceType { Foot, Waist, Head, Chest, WholeSide, Sky };
enum Facing { LikeCaster, LikeCasterToo, Opposite };

/** The animations of a phase: "7" is one, "57" and "123" are two, and "-1" or what is no number none. */
std::vector<int> animationsOf(const std::string& phase) {
    // Stays -1 for an empty text or a number too large for an int, so both give none. The length
    // of the text decides on the split, not the value: "05" is 0 and 5.
    int value = -1;
    const char* end = phase.data() + phase.size();
    if (std::from_chars(phase.data(), end, value).ptr != end || value < 0) return {};
    return phase.size() == 1 ? std::vector{value} : std::vector{value / 10, value % 10};
}

} // namespace

std::optional<CShowSkillEffect> CShowSkillEffect::effectWithConfigure(int skillId, BattleField* field,
                                                                      CBattleRole* caster) {
    const auto* row =
        findBy(CSkillEffectInfo::instance()->effects, &CSkillEffectDetail::effectValue1, skillId);
    if (!row) return {};
    CShowSkillEffect effect;
    effect.row = *row;
    effect.field = field;
    effect.caster = caster;
    return effect;
}

// --- places

Point CShowSkillEffect::point(const CBattleRole* figure, const CBattleRole* target, int type) const {
    // Half the chest's height, 40 for a chest at 80, where `setPlayerPosition` would give 48 for
    // the same type.
    if (type == Waist) return figure->position() + Point{0, float(figure->chestHeight() / 2)};
    // Level with place 5, the middle row, whichever row the target stands in.
    if (type == WholeSide) return {target->position().x, BattleField::placeOf(figure->side(), 5).y};
    return CBattleSkill::setPlayerPosition(figure, type);
}

CShowSkillEffect::Way CShowSkillEffect::wayTo(const CBattleRole* target) const {
    const auto on = [&](int type) { return point(target, target, type); };
    const int type = row.effectValue5;
    const Point hand = point(caster, target, type);
    switch (row.effectValue3) {
    case Stays:
        return {on(Foot), on(Foot), BattleTime::SkillFlight};
    case Flies:
        // Timed by the horizontal distance alone: from the left front column at 180 to the right
        // one at 300 takes 120 / 800 = 0.15 seconds.
        return {hand, on(type), std::abs(hand.x - on(type).x) / FlightSpeed};
    case Falls:
        return {on(Sky), on(Foot), BattleTime::SkillFlight};
    case Rises:
        return {on(Foot), on(Head), BattleTime::SkillFlight};
    case Thrown:
        return {hand, on(type), BattleTime::SkillFlight};
    default:
        return {on(type), on(Foot), BattleTime::SkillFlight};
    }
}

// --- phases

float CShowSkillEffect::lengthOf(int animation) const {
    return Clip{std::to_string(row.effectValue2), animation}.length();
}

void CShowSkillEffect::show(int animation, const Way& way, bool loops, int z) const {
    CCMPlayer* sprite = Clip{std::to_string(row.effectValue2), animation}.play(loops);
    if (!sprite) return;
    const int facing = row.effectValue7;
    if (facing == LikeCaster || facing == LikeCasterToo) sprite->setFaceTo(caster->side());
    // Sides are 0 and 1, so 1 minus the side is the other one. Other values leave the sprite as it
    // is.
    if (facing == Opposite) sprite->setFaceTo(1 - caster->side());
    sprite->setScale(SpriteScale);
    field->addEffect(sprite, way.from, z);
    // The move also sets the lifetime: a looping sprite, or one that stands still, goes after
    // `way.seconds`.
    sprite->run(sequence({moveTo(way.seconds, way.to), removeSelf()}));
}

float CShowSkillEffect::launch(Cues& cues, float start, const Way& way) const {
    float seconds = 0; // of the last sprite, which ends a phase
    for (const int animation : animationsOf(row.effectText1)) {
        const float length = lengthOf(animation);
        // A picture that stays plays to its end, one that moves lasts as long as its way. A
        // missing clip takes no time, so the next phase doesn't wait for nothing.
        seconds = row.effectValue3 == Stays || length == 0 ? length : way.seconds;
        cues.at(start, [=, *this] { show(animation, {way.from, way.to, seconds}, false, FieldZ::Effects); });
    }
    return seconds;
}

float CShowSkillEffect::flight(Cues& cues, float start, const Way& way) const {
    float seconds = 0;
    for (const int animation : animationsOf(row.effectText2)) {
        // The clip loops until arrival, so its own length matters only for being 0.
        seconds = lengthOf(animation) == 0 ? 0 : way.seconds;
        cues.at(start, [=, *this] { show(animation, way, true, FieldZ::Effects); });
    }
    return seconds;
}

float CShowSkillEffect::impact(Cues& cues, float start, const CBattleRole* target) const {
    const Point place = point(target, target, row.effectValue5);
    const std::vector<int> animations = animationsOf(row.effectText3);
    // Of two pictures the first then lies behind the raised target and the second before it, so
    // the figure stands between them.
    int z = animations.size() == 2 && row.effectValue4 == 0 ? FieldZ::BehindFeatured : FieldZ::Effects;
    float seconds = 0;
    for (const int animation : animations) {
        seconds = lengthOf(animation);
        cues.at(start, [=, *this] { show(animation, {place, place, seconds}, false, z); });
        z = FieldZ::Effects;
    }
    return seconds;
}

float CShowSkillEffect::showRound(Cues& cues, float start, const Figures& targets) const {
    float end = start;
    // Each target's time line begins at `start`, so they are all hit side by side and the slowest
    // sets the end. Without targets the round ends where it starts.
    for (const CBattleRole* target : targets) {
        const Way way = wayTo(target);
        float time = start + launch(cues, start, way);
        // 0 still gives one flight and impact. With 3, a launch of 0.5, a flight of 0.3 and an
        // impact of 0.2 seconds end at 0.5 + 3 * 0.5 = 2 seconds after `start`.
        for (int i = 0; i < std::clamp(row.effectValue4, 1, MostRepeats); ++i) {
            time += flight(cues, time, way);
            time += impact(cues, time, target);
        }
        end = std::max(end, time);
        if (row.effectValue5 == WholeSide) break; // one picture for them all
    }
    return end;
}
