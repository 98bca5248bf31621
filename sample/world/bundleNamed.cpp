/*
 * Reads a reward's words back into a Bundle: it splits the text at the commas, cuts each part into
 * name and count, and looks the name up among the sums first, then among the goods.
 */
#include "sample/world/bundleNamed.h"

#include "core/findBy.h"
#include "sample/world/tables.h"

#include <ranges>

namespace sample {

constexpr std::string_view Comma = "、", Times = " x";

using Sum = std::pair<std::string_view, int64_t Bundle::*>;
constexpr Sum Sums[] = {{"金币", &Bundle::gold},
                        {"晶币", &Bundle::premium},
                        {"经验", &Bundle::experience},
                        {"官府积分", &Bundle::merit}};

Bundle bundleNamed(const std::string& text) {
    std::string list;
    // Line feeds become commas, so one split serves both forms.
    for (const char& each : text) list += each == '\n' ? Comma : std::string_view(&each, 1);
    Bundle bundle;
    for (const auto& part : std::views::split(list, Comma)) {
        const std::string words(part.begin(), part.end());
        const std::string name = words.substr(0, words.find(Times));
        // Without " x" the name is the whole part, and the count is 1.
        const int count = name == words ? 1 : std::stoi(words.substr(name.size() + Times.size()));
        if (const Sum* sum = findBy(Sums, &Sum::first, name))
            bundle.*sum->second += count;
        else if (const auto* row = findBy(tables::goods, &CShopGoodsDetail::goodsName, name))
            bundle.goods.push_back({row->goodsId, count});
        else
            throw Refusal{"画中没有" + name};
    }
    return bundle;
}

} // namespace sample
