#pragma once

#include "engine/Object.h"

#include <functional>

/** The changes to a hero's skills that cost something. Each asks first, and offers goods that are missing.
 *
 *      SkillExchanges{this, [this] { reload(); }}.openSlot(heroId);
 */
struct SkillExchanges {
    engine::Trackable* owner;
    std::function<void()> changed;
    std::function<void()> bought; // may be empty

    void openSlot(int heroId) const;
    void forget(int heroId, int skillId) const;
    void extract(int heroId, int skillId) const;
    void reroll(int heroId) const;
};
