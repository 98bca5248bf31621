#pragma once

#include <map>
#include <set>

namespace sample {

struct Player;

/** `player.part<RoleSkills>()`: what the role itself has learnt. */
struct RoleSkills {
    std::map<int, int> levels; // by skill id
    std::set<int> equipped;
    void begin(Player& player);
    /** Each raises the attacks of all heroes by one percent. */
    int levelsEquipped() const;
};

} // namespace sample
