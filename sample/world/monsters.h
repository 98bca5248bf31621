#pragma once

#include "sample/world/fight.h"

/** Who waits in stages, in the tower and in dungeons:
 *
 *      Lineup others = {monster(monsterKinds()[stage % monsterKinds().size()], 12, 2)};
 *
 *      Lineup last = {boss("青萝王", 22004, 15, 5), helper(monster(monsterKinds()[0], 12, 2))};
 *      last[0].speech = "小的们，出来！";
 *
 *  The bosses of tables 9038 and 9046 have a card under the number of their picture, 15001 to 15004. */
namespace sample {

struct MonsterKind {
    const char* name;
    int picture; // its card and its head
    int skillId = 0;
    bool isArcher = false;
};

/** Twelve, the harmless ones first; their pictures are 22001 to 22012. */
const std::vector<MonsterKind>& monsterKinds();

Fighter monster(const MonsterKind& kind, int level, int place, int cardLevel = 1);
/** A larger card in a boss's frame, with the skill that goes with its picture. Place 5 suits it. */
Fighter boss(const std::string& name, int picture, int level, int place = 5, int cardLevel = 3);
/** Stays hidden until the boss of its side calls it, which is the first thing that the boss does. */
Fighter helper(Fighter fighter);

} // namespace sample
