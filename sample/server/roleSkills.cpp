/*
 * Lists, equips and raises the skills that a role has learned. `levels` holds the learned ones and
 * `equipped` the ids in use, which must all be in `levels` too. equip keeps to this by refusing
 * unlearned ids, and none of the handlers here removes a skill from `levels`.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "heroes/skills/records.h"
#include "sample/server/townsfolk.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"

namespace sample {

/** The tabs of the page. */
enum Group { Active = 1, Passive, DailyLife };

void RoleSkills::begin(Player& player) {
    if (!player.isVeteran) return;
    levels = {{1504, 2}, {1505, 1}, {1302, 5}, {1402, 1}};
    equipped = {1505, 1302};
}

int RoleSkills::levelsEquipped() const {
    int sum = 0;
    // at() throws for an id without a level. A veteran's first set, 1505 at level 1 and 1302 at
    // level 5, gives 6.
    for (int id : equipped) sum += levels.at(id);
    return sum;
}

static Group groupOf(int skillId) {
    const CSkillCfgDetail& row = *findBy(tables::skills, &CSkillCfgDetail::skillId, skillId);
    // The kind is looked at first; the second field only parts the skills that aren't active, and
    // whatever isn't DailyLife there counts as Passive.
    return row.skillKind == Active ? Active : row.skillShort2 == DailyLife ? DailyLife : Passive;
}

static CManSkillData listSkills(const Request& request) {
    const RoleSkills& known = lookedAt(request).part<RoleSkills>();
    CManSkillData answer;
    for (const auto& [id, level] : known.levels) {
        const int group = groupOf(id);
        // The groups are gathered from all learned skills, each once, whichever tab was asked for;
        // only the skills are limited to that tab.
        if (!findBy(answer.groups, &CManSkillType::group, group)) answer.groups.push_back({uint8_t(group)});
        if (group == request.number("MagicGroup"))
            answer.skills.push_back({id, known.equipped.contains(id), level});
    }
    return answer;
}

static StatusMessage equip(const Request& request) {
    RoleSkills& known = playerOf(request).part<RoleSkills>();
    const int id = request.number("MagicTypeID");
    if (!known.levels.contains(id)) return {0, "还没有学会这个技能"};
    // 2 takes the skill off, which does nothing if it wasn't on; any other number equips it.
    if (request.number("DoType") == 2) {
        known.equipped.erase(id);
        return {1, ""};
    }
    // Only one active skill can be equipped, so the former one makes way. Skills of the other
    // groups add up without a limit.
    if (groupOf(id) == Active)
        std::erase_if(known.equipped, [](int other) { return groupOf(other) == Active; });
    known.equipped.insert(id);
    return {1, ""};
}

static StatusMessage raiseLevel(const Request& request) {
    Player& player = playerOf(request);
    auto& levels = player.part<RoleSkills>().levels;
    const auto known = levels.find(request.number("MagicTypeID"));
    if (known == levels.end()) return {0, "还没有学会这个技能"};
    auto& [id, level] = *known;
    for (const CSkillLevelDetail& row : tables::skillLevels) {
        // Looks for the row of the next level: a skill at 2 needs the row for 3. If there is none,
        // the loop runs out and the skill is at its highest.
        if (row.levelSkillId != id || row.skillLevel != level + 1) continue;
        const Bundle price = {.gold = row.levelValue1};
        // Paid before the level rises, so a failed payment leaves the skill as it was.
        if (auto lack = pay(player, price)) return {0, lack.message};
        // `level` refers into the map, so this increment is what stores the new level.
        const std::string reached = std::to_string(++level);
        return {1, "花费" + price.text() + "，技能升到了" + reached + "级。装备着它，英雄们的攻击提高" +
                       reached + "%"};
    }
    return {0, "这个技能已经练到头了"};
}

static const Answer answers[] = {{7003, listSkills}, {7004, equip}, {7005, raiseLevel}};

} // namespace sample
