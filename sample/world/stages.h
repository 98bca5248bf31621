#pragma once

#include "sample/world/fight.h"

#include <set>

/** The stages of adventures, the storeys of team areas and the floors of the tower; and how far a player has
 *  come in them. The areas are rows of the table of pages. */
namespace sample {

struct Stage {
    enum Mode { Normal, Elite, Team, Tower };

    int id = 0; // the third one of area 6001 is 600103
    int areaId = 0;
    Mode mode = Normal;
    int number = 1; // in its area
    bool isLast = false;
    std::string name;
    int minLevel = 1; // of the role; the same in all of an area
    int level = 1;    // of its enemies

    int stamina() const;
    Bundle rewards() const;
    /** With all that the player has to raise them. */
    Bundle rewardsFor(Player& player) const;
    /** Of one battle. Where a challenge is a series, the last wave has the boss. */
    Lineup enemies(bool isLastWave = true) const;
    std::string description() const;
};

constexpr int TowerArea = 4004;

/** Area by area. */
const std::vector<Stage>& allStages();
std::vector<Stage> stagesOf(int areaId);
/** A `Refusal` where there is none. */
const Stage& stageOf(int stageId);

/** `player.part<Progress>()` */
struct Progress {
    static constexpr int DailyTeamTries = 3;

    std::set<int> passed; // stages, storeys and floors
    void begin(Player& player);
    /** Whether it is the first of its area, or the one before it is passed. */
    bool hasReached(const Stage& stage) const { return stage.number == 1 || passed.contains(stage.id - 1); }
    /** How many team battles are left today. */
    int& teamTries();

private:
    int tries = 0, triesDay = 0;
};

/** Takes a challenge's stamina, unless the player's level or progress doesn't allow it. */
Lack payForChallenge(Player& player, const Stage& stage);

} // namespace sample
