#pragma once

#include "core/data/CFightData.h"
#include "sample/world/dice.h"
#include "sample/world/fight.h"

namespace sample {

struct SkillRule;

/** Fights one battle, and writes down every blow.
 *
 *  In a step each figure that stands acts once, the fastest first. A kind of action is a function that
 *  returns its record, and a line in `act` that says when it is taken. HP and SP change only through
 *  `changeHp` and `changeSp`, which return what the record has to tell: so it stays true to itself. */
class Battlefield {
public:
    static constexpr int MostSteps = 30, FullSp = 100;

    Battlefield(const Lineup& own, const Lineup& others);
    CFightData fightOut();

private:
    /** A row of table 9024 that a figure is under. */
    struct Status {
        int id, stepsLeft;
        int hpChange; // when a step begins
    };
    struct Figure : Fighter {
        uint8_t roleId;
        bool isOwn;
        int hp, sp;
        std::vector<Status> statuses;

        bool stands() const { return hp > 0 && !isHidden; }
        bool isUnder(int statusId) const;
        std::vector<ZhuangTaiInfo> statusIds() const;
        int changeHp(int by);
        int16_t changeSp(int by);
        FightRoleAttackDetail detail() const;
    };

    double evenPace() const;
    FightBuZouDetail step();
    FightMemberType beginStep(Figure& figure);
    FightGuoChengDetail act(Figure& actor);

    // The kinds of action.
    FightGuoChengDetail attack(Figure& actor);
    FightGuoChengDetail cast(Figure& actor);
    FightGuoChengDetail call(Figure& actor, Figure& helper);

    /** What they are made of. `power` is 1 for a plain blow. */
    EffectRoleDetail hit(Figure& actor, Figure& target, double power);
    int wound(const Figure& actor, const Figure& target, double power);
    EffectRoleInfo skillEffect(Figure& actor, Figure& target, const SkillRule& skill);
    std::vector<Figure*> targetsOf(const Figure& actor, const SkillRule& skill);
    /** Those of a side who still stand. */
    std::vector<Figure*> side(bool isOwn);
    Figure& foremostEnemy(const Figure& actor);
    bool isOver() { return side(true).empty() || side(false).empty(); }

    std::vector<Figure> figures;
    double pace = 1; // multiplies all damage
    int actions = 0; // so far
    Dice dice;
};

} // namespace sample
