/*
 * Runs the trade in materials between home lands and lists whom to plunder and what has happened
 * at home. Materials move between the stores in the homes and the one MaterialMarket of the world:
 * consigning takes them out of the seller's store at once, and a barter hands them to the buyer
 * and the price to the seller. Both trades answer a request without SubmitType with a question and
 * change nothing until it is set. The lists are gathered in full and then cut to the page asked
 * for.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "core/text/strFormat.h"
#include "guild/home/PageReplies.h"
#include "sample/server/homes.h"
#include "sample/server/relations.h"
#include "sample/server/role.h"
#include "sample/world/people.h"

/** What passes between home lands: the market of materials, whom to plunder, and the log that tells of it. */
namespace sample {

namespace {

// --- The market

struct Materials {
    int sect, amount;

    // Has to hold before text() or a store is used with values from a request, since both take the
    // sect as an index.
    bool isValid() const { return sect >= 1 && sect <= MaterialCount && amount > 0; }
    std::string text() const {
        constexpr const char* Sects[] = {"蜀山", "昆仑", "峨眉", "少林"};
        // Sects count from 1, the names from 0. A further material needs a name here too.
        return strFormat("%d份%s材料", amount, Sects[sect - 1]);
    }
};

struct Consignment {
    std::string id;
    int sellerId;
    Materials offered, asked; // the market holds what is offered
};

struct MaterialMarket {
    std::vector<Consignment> open; // the newest first

    void begin() {
        // Nine offers to start with, so people needs at least nine entries. The asked sect lies 1
        // + i / MaterialCount places further on, which with four materials is 1 to 3 and so never
        // the offered one. For i = 5 that is 50 of sect 2 for 55 of sect 4.
        for (int i = 0; i < 9; ++i) {
            const int amount = std::array{10, 20, 50}[i % 3];
            open.push_back({std::to_string(newId()),
                            people[i].userId,
                            {i % MaterialCount + 1, amount},
                            {(i + 1 + i / MaterialCount) % MaterialCount + 1, amount + i % 2 * 5}});
        }
    }
};

MaterialSaleData consignments(const Request& request) {
    // AnyMaterial lets everything through. An offer is listed when both its sides pass.
    const auto passes = [&](const Materials& materials, const char* filter) {
        return request.number(filter) == AnyMaterial || request.number(filter) == materials.sect;
    };
    std::vector<MaterialSaleDetail> all;
    for (const auto& [id, sellerId, offered, asked] : worldPart<MaterialMarket>().open)
        if (passes(offered, "OutType") && passes(asked, "InType"))
            all.push_back({findPlayer(sellerId)->main.roleName, id, offered.sect, offered.amount, asked.sect,
                           asked.amount});
    return {.pageCount = pageCount(all, request),
            .pageIndex = request.pageIndex(),
            .consignments = pageOf(all, request)};
}

StatusMessage lackOf(const Materials& needed, int inStore) {
    return {0, strFormat("需要%s，现在只有%d份", needed.text(), inStore)};
}

StatusMessage consign(const Request& request) {
    Player& player = playerOf(request);
    const Materials offered = {request.number("Type"), request.number("Num")},
                    asked = {request.number("SellType"), request.number("SellNum")};
    if (!offered.isValid() || !asked.isValid()) return {0, "请选择材料和数量"};
    if (offered.sect == asked.sect) return {0, "请选择另一种材料来交换"};
    // A reference into the store, so the subtraction below takes the goods out of it.
    int& stock = homeOf(player).materials[offered.sect];
    if (stock < offered.amount) return lackOf(offered, stock);
    if (!request.number("SubmitType")) return {1, "寄售" + offered.text() + "，换取" + asked.text() + "？"};
    // Taken now and not at the sale, so the same materials can't be offered twice or spent
    // meanwhile.
    stock -= offered.amount;
    auto& open = worldPart<MaterialMarket>().open;
    open.insert(open.begin(), {std::to_string(newId()), player.main.userId, offered, asked});
    return {1, "寄售成功"};
}

/** Who buys their own takes it back. */
StatusMessage barter(const Request& request) {
    Player& player = playerOf(request);
    auto& open = worldPart<MaterialMarket>().open;
    const auto found = std::ranges::find(open, request.text("SeedConsignID"), &Consignment::id);
    // Nothing is reserved while the question is open, so somebody else may have been quicker.
    if (found == open.end()) return {0, "这份材料已经被人换走了"};
    // A copy, since the erase below destroys the consignment while its values are still needed.
    const auto [id, sellerId, offered, asked] = *found;
    Home &own = homeOf(player), &sellers = homeOf(*findPlayer(sellerId));
    const bool isOwn = &own == &sellers;
    // A seller who takes goods back pays nothing, so their store isn't checked for the price.
    if (!isOwn && own.materials[asked.sect] < asked.amount) return lackOf(asked, own.materials[asked.sect]);
    if (!request.number("SubmitType"))
        return {1, (isOwn ? "收回自己寄售的" : "用" + asked.text() + "换取") + offered.text() + "？"};

    open.erase(found);
    own.materials[offered.sect] += offered.amount;
    if (isOwn) return {1, "收回了" + offered.text()};
    // For 10 of sect 1 against 15 of sect 2 the buyer gains the 10 and loses the 15, which go to
    // the seller. The seller's 10 left the store when they were consigned.
    own.materials[asked.sect] -= asked.amount;
    sellers.materials[asked.sect] += asked.amount;
    own.note(HomeEvent::System, "用" + asked.text() + "换得了" + offered.text());
    sellers.note(HomeEvent::System, player.main.roleName + "用" + asked.text() + "换走了" + offered.text());
    // note() puts the newest event first, so this is the line just written for the buyer.
    return {1, own.events.front().text};
}

// --- Plunder and events

/** Type 0 spares the friends. */
CPlunderFamily targets(const Request& request) {
    const auto& friends = playerOf(request).part<Relations>().friends;
    std::vector<PlunderTarget> all;
    // With any other Type the search for friends is skipped and they are listed like the rest.
    for (const CFriendDetailData& person : people)
        if (request.number("Type") || !findBy(friends, &CFriendDetailData::userId, person.userId))
            all.push_back({person.userId, person.name, int16_t(sectOf(*findPlayer(person.userId))),
                           int16_t(person.level)});
    return {.pageCount = pageCount(all, request),
            .pageIndex = request.pageIndex(),
            .targets = pageOf(all, request)};
}

CFamilySysData events(const Request& request) {
    const int type = request.number("Type");
    std::vector<HomeEventLine> all;
    // The events are kept newest first and the filter keeps that order, so page 0 has the latest.
    for (const HomeEvent& event : homeOf(playerOf(request)).events)
        if (event.type == type) all.push_back({event.text});
    return {.pageCount = pageCount(all, request),
            .pageIndex = request.pageIndex(),
            .type = type,
            .events = pageOf(all, request)};
}

const Answer answers[] = {
    {2914, consignments}, {2924, consign}, {2915, barter}, {2910, targets}, {2902, events}};

} // namespace

} // namespace sample
