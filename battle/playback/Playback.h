#pragma once

#include "battle/playback/BattleField.h"

/** Plays one battle from the deal to its last action: a piece at a time, and the next when that is over. */
class Playback : public Node {
public:
    /** `ended` is called once, unless the playback is stopped or removed before. */
    bool init(std::shared_ptr<const CFightData> battle, std::function<void()> ended);

    BattleField* field() const { return battlefield; }
    /** The figures stay as they are. */
    void stop();

private:
    void play(const Cues& cues, void (Playback::*next)());
    void startFight();
    void nextTurn();

    std::shared_ptr<const CFightData> battle;
    std::function<void()> ended;
    Ref<BattleField> battlefield;
    size_t step = 0, action = 0; // the next of each
};
