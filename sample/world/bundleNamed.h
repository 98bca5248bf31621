#pragma once

#include "sample/world/belongings.h"

namespace sample {

/** What a table promises in words, so that promise and gift can't differ: "金币 x500、铁矿石 x5". Besides goods
 *  it knows 金币, 晶币, 经验 and 官府积分. Any other name is a `Refusal`. A line feed
 *  may stand for the comma. */
Bundle bundleNamed(const std::string& text);

} // namespace sample
