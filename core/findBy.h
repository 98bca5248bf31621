#pragma once

#include <algorithm>
#include <iterator>

/** The first row whose member has this value, or null: `findBy(npcs, &CNpcCfgDetail::npcId, 12)` */
template <class Rows, class Member, class Value>
auto findBy(Rows& rows, Member member, const Value& value) -> decltype(&*std::begin(rows)) {
    const auto found = std::ranges::find(rows, value, member);
    return found == std::end(rows) ? nullptr : &*found;
}
