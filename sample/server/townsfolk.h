#pragma once

#include <map>

namespace sample {

/** `player.part<RoleSkills>()`: what the role itself has learnt. */
struct RoleSkills {
    std::map<int, int> levels; // by skill id
};

} // namespace sample
