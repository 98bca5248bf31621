/*
 * Sells extra tries: features register a sale for a type, `buyTries` finds it by the request's
 * Type, and the sale calls `Purchase::of` to ask or to charge and deliver.
 */
#include "sample/server/tries.h"

namespace sample {

StatusMessage Purchase::of(const std::string& wares, const Bundle& price,
                           const std::function<void()>& deliver) const {
    // Returning here keeps `deliver` from running unpaid.
    if (auto lack = onlyAsks ? lackOf(player, price) : pay(player, price)) return {0, lack.message};
    if (onlyAsks) return {1, "要花费" + price.text() + "购买" + wares + "吗？"};
    deliver();
    return {1, "已购买" + wares};
}

static auto& salesByType() {
    // Created at the first call, so that sales in other files can register in whatever order the
    // files are initialised.
    static std::map<int, StatusMessage (*)(const Purchase&)> sales;
    return sales;
}

TriesOnSale::TriesOnSale(int type, StatusMessage (*sell)(const Purchase&)) {
    if (!salesByType().emplace(type, sell).second)
        throw std::logic_error("The sample server has two sales of type " + std::to_string(type));
}

static StatusMessage buyTries(const Request& request) {
    const auto sale = salesByType().find(request.number("Type"));
    if (sale == salesByType().end()) return {0, "这里没有可以购买的次数"};
    return sale->second({playerOf(request), request.number("DoType") == 1});
}

static const Answer answers[] = {{1701, buyTries}};

} // namespace sample
