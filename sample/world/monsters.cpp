/*
 * Lists the kinds of monsters and makes fighters from them. Both monster and boss start from the
 * plain monster of fight.h and add what the lists know, so a skill is changed in one place for all
 * who use it.
 */
#include "sample/world/monsters.h"

#include "core/findBy.h"

namespace sample {

const std::vector<MonsterKind>& monsterKinds() {
    // Callers pick by index, so a new line in the middle shifts the later kinds. Left-out fields
    // mean no skill and no archer.
    static const std::vector<MonsterKind> kinds = {
        {"苍狼", 22001},
        {"山彘", 22002},
        {"山贼", 22003},
        {"山魈", 22004, 1202},
        {"碧鳞蛇", 22005, 1503, true},
        {"游弓手", 22006, 0, true},
        {"赤狐", 22007, 1101},
        {"石灵", 22008, 1513},
        {"水鬼", 22009, 1102, true},
        {"妖道", 22010, 1212},
        {"斑斓虎", 22011, 1202},
        {"雷蛟", 22012, 1201},
    };
    return kinds;
}

static const std::vector<MonsterKind> greatBosses = {
    {"朱砂魇", 15001, 1101}, {"焚卷鸾", 15002, 1502}, {"石青魇", 15003, 1102}, {"玄墨君", 15004, 1801}};

Fighter monster(const MonsterKind& kind, int level, int place, int cardLevel) {
    Fighter fighter = monster(kind.name, kind.picture, level, place, cardLevel);
    fighter.skillId = kind.skillId;
    fighter.isArcher = kind.isArcher;
    return fighter;
}

Fighter boss(const std::string& name, int picture, int level, int place, int cardLevel) {
    Fighter fighter = monster(name, picture, level, place, cardLevel);
    fighter.isBoss = true;
    // The picture decides, not the name: 22004 brings skill 1202 under whatever name. A picture in
    // neither list leaves the skill at 0.
    for (const auto* kinds : {&monsterKinds(), &greatBosses})
        if (const MonsterKind* kind = findBy(*kinds, &MonsterKind::picture, picture))
            fighter.skillId = kind->skillId;
    return fighter;
}

Fighter helper(Fighter fighter) {
    fighter.isHidden = true;
    return fighter;
}

} // namespace sample
