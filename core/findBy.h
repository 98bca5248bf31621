#pragma once

#include <algorithm>
#include <functional>
#include <iterator>

/** The first row whose member has this value, or null: `findBy(npcs, &CNpcCfgDetail::npcId, 12)` */
template <class Rows, class Member, class Value>
auto findBy(Rows& rows, Member member, const Value& value) -> decltype(&*std::begin(rows)) {
    auto found = std::find_if(std::begin(rows), std::end(rows),
                              [&](const auto& row) { return std::invoke(member, row) == value; });
    return found == std::end(rows) ? nullptr : &*found;
}
