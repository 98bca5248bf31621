#pragma once

#include "core/findBy.h"

/** Whether the hero that was asked for isn't among somebody's heroes any more. Id 0 asks for the first one. */
template <class Heroes, class Member>
bool isGone(int heroId, const Heroes& heroes, Member id) {
    return heroId != 0 && !heroes.empty() && !findBy(heroes, id, heroId);
}
