/*
 * Translates the record of a battle into cues: statusReset() for the start of a step, perform()
 * for one action, closeStep() for the end. Lengths are reckoned while the cues are being
 * collected; hp, sp and statuses change later, when they run. Many cues hold references to rows of
 * the record, so it has to outlive them. Within an attack, strikes, hits and counter attacks all
 * append to the same Cues, and `reaction` tells the next part how long the latest targets are
 * still busy.
 */
#include "battle/playback/choreography.h"

#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "battle/playback/BattleField.h"
#include "battle/playback/CShowSkillEffect.h"
#include "battle/playback/Overlay.h"
#include "battle/playback/timing.h"
#include "core/tables/rows.h"

using namespace BattleTime;

namespace {

constexpr int BlowSound = 7;
constexpr float FollowUpScale = 0.47f;

/** How long a target is busy with a hit. */
float reactionTo(const EffectRoleDetail& hit) {
    // A hit that heals or changes nothing keeps nobody busy; a block or a dodge takes its time
    // whatever the hp.
    if (hit.hitKind == hit.Hit) return hit.hpChange < 0 ? Wobble : 0;
    return hit.hitKind == hit.Blocked ? Block : Dodge;
}

void showHit(BattleField* field, CBattleRole* actor, CBattleRole* target, const EffectRoleInfo& effect,
             const EffectRoleDetail& hit) {
    target->setSpBox(target->getSp() + hit.spChange);
    if (hit.hitKind == hit.Hit || hit.hitKind == hit.Blocked) {
        if (hit.hitKind == hit.Blocked)
            field->announce("block", target);
        else if (hit.hpChange < 0)
            field->beHit(target, actor);
        field->changeHp(target, hit.hpChange, hit.hpLeft, hit.critical);
        // Statuses come with a hit or a block; a target that dodges keeps those it has.
        target->setStatuses(effect.statuses);
    } else {
        field->announce("miss", target);
        target->dodge();
    }
    // The attacker's own change applies in every case, even after a miss.
    field->changeHp(actor, hit.attackerHpChange, hit.attackerHpLeft);
}

/** An attack with all that follows from it. It goes in rounds: in the first every target takes its first hit,
 *  in the second those who have a second one take that, and so on. */
class Attack {
public:
    Attack(BattleField* field, CBattleRole* actor, const FightGuoChengDetail& action, Cues& cues);
    void play();

private:
    struct Target {
        CBattleRole* figure;
        const EffectRoleInfo* effect;
    };

    /** These end with the last round's hits. */
    void normalAttack();
    void magicAttack();
    void backAtack(const BackAttackInfo& counter);

    /** A blow or a shot, up to the moment at which it lands. */
    void strike(CBattleRole* from, CBattleRole* to);
    void showEffect(size_t round);
    BattleField::Figures targetsIn(size_t round) const;
    float pauseAfter() const;

    BattleField* field;
    CBattleRole* actor;
    const FightGuoChengDetail& action;
    Cues& cues;
    // Set from the member above it, so `action` has to stay declared before this one.
    const bool isSkill = action.attackKind != action.PlainAttack;
    std::vector<Target> targets;
    size_t rounds = 1;
    float reaction = 0; // the longest to the latest round
    bool endsHealing = false;
};

Attack::Attack(BattleField* field, CBattleRole* actor, const FightGuoChengDetail& action, Cues& cues)
    : field(field), actor(actor), action(action), cues(cues) {
    // Effects on figures that aren't on the field are dropped. Two targets with two hits and one
    // make two rounds; there is at least one round even without hits, so that mere statuses are
    // still shown.
    for (const EffectRoleInfo& effect : action.effects)
        if (CBattleRole* figure = field->figure(effect.roleId)) {
            targets.push_back({figure, &effect});
            rounds = std::max(rounds, effect.hits.size());
        }
}

void Attack::play() {
    if (!targets.empty()) {
        // The Attack is gone before its cues run. They must hold copies of its members or
        // references into the record, never `this`; bind() copies its arguments.
        cues.then(std::bind(&BattleField::feature, field, actor, targetsIn(0), isSkill));
        isSkill ? magicAttack() : normalAttack();
    }
    const float pause = pauseAfter();
    // Each counter attack waits for the reaction before it and leaves its own behind, so their
    // order matters.
    for (const BackAttackInfo& counter : action.counterAttacks) backAtack(counter);

    const float settled = std::min(reaction, Wobble);
    // Set beside the others: it doesn't move now(), so the pause below still counts from the last
    // hits.
    cues.at(cues.now() + settled, [field = field] { field->letFall(); });
    // A skill waits for its targets; a blow or a shot has a pause that is long enough for them.
    cues.wait(isSkill ? reaction + pause : pause);
    // Starts early by the length of the dimming, so that this ends together with the action.
    cues.at(cues.now() - Dimming, [field = field] { field->rest(); });
}

float Attack::pauseAfter() const {
    // Asked first, because without targets neither `endsHealing` nor the kind of blow has been set
    // by this action.
    if (targets.empty()) return AfterNothing;
    if (isSkill) return endsHealing ? AfterHealingSkill : AfterAction;
    if (actor->lastAttackWasShot) return AfterShot;
    // Only a blow adds the way back; an archer has stayed in place.
    return Return + (endsHealing ? AfterHealingBlow : AfterAction);
}

// --- rounds

BattleField::Figures Attack::targetsIn(size_t round) const {
    BattleField::Figures figures;
    // The first round takes in targets without hits, whose statuses may change; later rounds take
    // only those with a hit left.
    for (const auto& [figure, effect] : targets)
        if (round == 0 || round < effect->hits.size()) figures.push_back(figure);
    return figures;
}

void Attack::showEffect(size_t round) {
    // Begun anew in each round: only the latest hits matter to what follows.
    reaction = 0;
    for (const Target& target : targets) {
        const std::vector<EffectRoleDetail>& hits = target.effect->hits;
        if (hits.empty() && round == 0)
            cues.then([target] { target.figure->setStatuses(target.effect->statuses); });
        if (round >= hits.size()) continue;
        const EffectRoleDetail& hit = hits[round];
        // `hit` lies in the record and may be held by reference; `target` is an element of this
        // Attack and is copied.
        cues.then([field = field, actor = actor, target, &hit] {
            showHit(field, actor, target.figure, *target.effect, hit);
        });
        reaction = std::max(reaction, reactionTo(hit));
        // The last hit shown decides: a healing followed by a damaging hit in the same round
        // leaves this false.
        endsHealing = hit.hpChange > 0;
    }
}

// --- blows and shots

void Attack::strike(CBattleRole* from, CBattleRole* to) {
    // Read now and copied into the cue, so that the length reckoned here and the movement shown
    // later agree. In a counter attack it is the manner of that figure's own last attack.
    const bool shoots = from->lastAttackWasShot;
    cues.then([=, field = field] { shoots ? from->bump() : field->swing(from); });
    cues.wait(Bump);
    if (shoots) {
        cues.then([=, field = field] { field->shoot(from, to); });
        cues.wait(Shot);
    }
    cues.then([] { SoundController::Instance()->playEfSound(BlowSound); });
}

/** It aims at the first who isn't healed. An archer shoots, unless nothing at all would come of it. */
void Attack::normalAttack() {
    CBattleRole* aim = targets.front().figure;
    actor->lastAttackWasShot = false;
    // If the first target gets +20 and the second -15, the second is aimed at. If all are healed,
    // the first target stays the aim and it is a blow.
    for (const auto& [figure, effect] : targets) {
        if (effect->hits.empty()) continue;
        const EffectRoleDetail& hit = effect->hits.front();
        // A miss or a block counts as something to shoot at even without a change of hp; a plain
        // hit that changes nothing becomes a blow.
        const bool shoots = action.skillId == action.Shot && (hit.hpChange < 0 || hit.hitKind != hit.Hit);
        if (!shoots && hit.hpChange > 0) continue;
        aim = figure;
        actor->lastAttackWasShot = shoots;
        break;
    }
    for (size_t round = 0; round < rounds; ++round) {
        if (round > 0)
            cues.then(
                [field = field, actor = actor] { field->announce("followAttack", actor, FollowUpScale); });
        // Every round strikes at the same aim, even if it has no hit left and only others are
        // affected.
        strike(actor, aim);
        showEffect(round);
    }
}

void Attack::backAtack(const BackAttackInfo& counter) {
    CBattleRole *from = field->figure(counter.attackerId), *to = field->figure(counter.victimId);
    // Leaves before the wait, so a counter attack without one of its figures takes no time.
    if (!from || !to) return;
    cues.wait(reaction);
    cues.then([=, field = field] {
        field->feature(from, {to}, false);
        field->announce("backAttack", from);
    });
    strike(from, to);
    cues.then([=, field = field] {
        field->beHit(to, from);
        field->changeHp(from, counter.attackerHpChange, counter.attackerHpLeft);
        field->changeHp(to, counter.victimHpChange, counter.victimHpLeft);
    });
    reaction = Wobble;
}

// --- skills

void Attack::magicAttack() {
    // Also makes this figure's later counter attacks blows, until it shoots again.
    actor->lastAttackWasShot = false;
    cues.then([field = field, actor = actor, change = action.spChange] {
        actor->setSpBox(actor->getSp() + change);
        field->cast(actor);
    });
    cues.wait(Bump);
    const auto effect = CShowSkillEffect::effectWithConfigure(action.skillId, field, actor);
    // The name appears only if the skill has both an effect and a row of its own.
    if (const CSkillCfgDetail* skill = effect ? skillRow(action.skillId) : nullptr)
        cues.then([field = field, actor = actor, name = skill->skillName] {
            field->overlay()->showSkillName(actor, name);
        });

    const float first = cues.now();
    for (size_t round = 0; round < rounds; ++round) {
        // Rounds begin at a fixed distance and may overlap. Say the first starts at 1, the
        // distance is 0.5 and each lasts 1: its hits come at 2, those of the second round at 2.5,
        // a wait of 0.5. A round that ends before now() waits for nothing, as wait() ignores
        // negative times.
        const float start = first + round * SkillRound;
        cues.wait((effect ? effect->showRound(cues, start, targetsIn(round)) : start) - cues.now());
        showEffect(round);
    }
}

void tellStory(BattleField* field, CBattleRole* actor, const FightGuoChengDetail& action) {
    if (action.storyKind == action.Revives) {
        actor->revive();
        field->announce("revive", actor);
    } else if (action.storyKind == action.Leaves) {
        field->remove(actor);
    } else if (action.storyKind == action.Reveals) {
        // The figure revealed is the story's target, not the actor, and it may be missing.
        if (CBattleRole* called = field->figure(action.storyTargetId)) called->reveal();
    }
}

} // namespace

Cues perform(BattleField* field, const FightGuoChengDetail& action) {
    Cues cues;
    CBattleRole* actor = field->figure(action.actorId);
    if (!actor) {
        // An action without its actor still takes a moment and changes nothing.
        cues.wait(AfterNothing);
        return cues;
    }
    // No wait follows, so the speech stands while the action already begins.
    if (!action.speech.empty())
        cues.then([=, &action] { field->overlay()->showSpeech(actor, action.speech); });
    if (action.storyKind == action.Attacks) {
        Attack(field, actor, action, cues).play();
    } else {
        cues.then([=, &action] { tellStory(field, actor, action); });
        cues.wait(AfterStory);
    }
    return cues;
}

// --- steps

Cues statusReset(BattleField* field, const FightBuZouDetail& step) {
    Cues cues;
    bool hurts = false;
    for (const FightMemberType& member : step.members) {
        CBattleRole* figure = field->figure(member.roleId);
        if (!figure) continue;
        hurts |= member.hpChange < 0;
        // All members change at the same moment, so one wobble below is enough for any number of
        // them.
        cues.then([=, &member] {
            // No attacker is given, as this loss comes from no blow.
            if (member.hpChange < 0) field->beHit(figure, nullptr);
            field->changeHp(figure, member.hpChange, member.hpLeft);
            figure->setStatuses(member.statuses);
        });
    }
    if (hurts) cues.wait(Wobble);
    // Comes after the wobble, so that those hurt are seen reacting first.
    cues.then([field] { field->letFall(); });
    cues.wait(BeforeActions);
    return cues;
}

Cues closeStep(BattleField* field, const FightBuZouDetail& step) {
    Cues cues;
    cues.wait(AfterStep);
    cues.then([field, &step] {
        // These are totals from the record. They replace the sums that showHit() and magicAttack()
        // have reached by adding changes.
        for (const RoleSpInfo& entry : step.spValues)
            if (CBattleRole* figure = field->figure(entry.roleId)) figure->setSpBox(entry.sp);
    });
    return cues;
}
