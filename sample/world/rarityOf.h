#pragma once

#include "sample/world/tables.h"

namespace sample {

/** How good goods are, by their frame: 1 is white, 5 orange. The `quality` of equipment is only its colour. */
inline int rarityOf(const CShopGoodsDetail& row) { return row.goodsIconFrame - 60105; }

} // namespace sample
