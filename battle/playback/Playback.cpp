/*
 * Chains the pieces of a battle: the lead card, then for each step its reset, its actions and its
 * close. Each piece calls the next through play() once its cues are over.
 */
#include "battle/playback/Playback.h"

#include "battle/playback/choreography.h"

bool Playback::init(std::shared_ptr<const CFightData> record, std::function<void()> whenEnded) {
    battle = std::move(record);
    ended = std::move(whenEnded);
    battlefield = make<BattleField>(*battle);
    addChild(battlefield);
    play(battlefield->leadCard(), &Playback::startFight);
    return true;
}

void Playback::stop() {
    stopAllActions();
    battlefield->clearEffects();
}

void Playback::play(const Cues& cues, void (Playback::*next)()) {
    // The cues may refer to rows of the record, which `battle` keeps alive.
    run(sequence({cues.action(), call([this, next] { (this->*next)(); })}));
}

void Playback::startFight() {
    if (step == battle->steps.size()) return ended();
    action = 0;
    play(statusReset(battlefield, battle->steps[step]), &Playback::nextTurn);
}

void Playback::nextTurn() {
    const auto& actions = battle->steps[step].actions;
    // The step is counted on here, so startFight() finds the next one or the end.
    if (action == actions.size())
        return play(closeStep(battlefield, battle->steps[step++]), &Playback::startFight);
    const FightGuoChengDetail& next = actions[action++];
    // With one side gone the rest of the record is skipped; other stories need no opponent.
    if (next.storyKind == next.Attacks && !battlefield->hasBothSides()) return ended();
    play(perform(battlefield, next), &Playback::nextTurn);
}
