#pragma once

#include "core/requests/Request.h"

/** The configuration tables, which are kept in files and asked for only when the server has newer ones. */
namespace GameAction {

/// The version of every table.
inline constexpr Question<> Action9000{"ActionId=9000&ClientVersion=0&MobileType=4", quiet};
/// A table, 9001 to 9052.
inline constexpr Question<int> ActionTable{"ActionId=%d", quiet};
/// A page of one of the long ones, 9009 and 9021.
inline constexpr Question<int, int> ActionTablePage{"ActionId=%d&PageIndex=%d", quiet};

} // namespace GameAction
