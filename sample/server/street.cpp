/*
 * Keeps one map from lots to owners, from which houses are listed by page and players move nearer
 * to the entrance. Both requests settle the asking player first, so everything after that can rely
 * on their having a lot and on the map not being empty.
 */
#include "core/data/StatusMessage.h"
#include "guild/street/CResidentialData.h"
#include "sample/world/belongings.h"
#include "sample/world/people.h"

/** The street of houses. All maps share one. */
namespace sample {

constexpr int LotsOnAPage = 12;
constexpr int NewcomersLot = 13; // they build from here on, and may move nearer to the entrance
const Bundle MovingPrice = {.gold = 1000};

struct Street {
    std::map<int, int> owners; // by lot, from 0

    // Takes people in their order, one for each of the 13 lots, so there must be at least that
    // many. The lots left out, such as 4, 9 and 12, are the gaps that moveHouse fills.
    void begin() {
        const CFriendDetailData* person = people.data();
        for (int lot : {0, 1, 2, 3, 5, 6, 7, 8, 10, 11, 15, 17, 20}) owners[lot] = person++->userId;
    }
    int freeLot(int from) const {
        while (owners.contains(from)) ++from;
        return from;
    }
    std::optional<int> lotOf(int userId) const {
        for (const auto& [lot, owner] : owners)
            if (owner == userId) return lot;
        return {};
    }
    /** Who has no house yet gets one. */
    int settle(const Player& player) {
        // Who has a lot keeps it. With the lots of begin, the first newcomers get 13, 14 and then
        // 16, as 15 is taken.
        const int lot = lotOf(player.main.userId).value_or(freeLot(NewcomersLot));
        owners[lot] = player.main.userId;
        return lot;
    }
};

static int pageAskedFor(const Request& request, const Street& street) {
    const std::string name = request.text("SearchName");
    if (name.empty()) return request.pageIndex();
    const Player* wanted = playerNamed(name);
    const std::optional<int> lot = wanted ? street.lotOf(wanted->main.userId) : std::nullopt;
    if (!lot) throw Refusal{"巷子里没有叫“" + name + "”的住户"};
    // Pages count from 0: lot 13 is on page 1, where houses gives it slot 2.
    return *lot / LotsOnAPage;
}

static CResidentialData houses(const Request& request) {
    Street& street = worldPart<Street>();
    street.settle(playerOf(request));
    CResidentialData page = {.pageCount = street.owners.rbegin()->first / LotsOnAPage + 1,
                             .pageIndex = pageAskedFor(request, street)};
    for (const auto& [lot, owner] : street.owners)
        if (lot / LotsOnAPage == page.pageIndex)
            page.residents.push_back(
                {.userId = owner, .name = findPlayer(owner)->main.roleName, .slot = lot % LotsOnAPage + 1});
    return page;
}

static StatusMessage moveHouse(const Request& request) {
    Player& player = playerOf(request);
    Street& street = worldPart<Street>();
    const int from = street.settle(player), to = street.freeLot(0);
    // The player's own lot is taken, so the two can't be equal; a greater one means that there is
    // no gap before it.
    if (to > from) return {0, "巷口已经没有更近的空地了"};
    if (request.number("DoType") == 0) return {1, "花费" + MovingPrice.text() + "，迁到靠近巷口的空地吗？"};
    if (auto lack = pay(player, MovingPrice)) return {0, lack.message};
    street.owners.erase(from);
    street.owners[to] = player.main.userId;
    return {1, "乔迁之喜！"};
}

static const Answer answers[] = {{5002, houses}, {5010, moveHouse}};

} // namespace sample
