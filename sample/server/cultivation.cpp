/*
 * Raises a hero's cultivation in two steps: pills fill the progress of a level, then gold carries
 * the full level to its next stage. Both actions ask obstacleTo first, and both first answer a
 * request that merely asks, then carry out one that confirms. pillsRequired is the shared measure:
 * eating stops at it, and breaking through demands it.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "heroes/training/records.h"
#include "sample/world/belongings.h"

/** Cultivation: pills are eaten, and a full level breaks through to its next stage. */
namespace sample {

namespace {

constexpr int Pill = 40043;

// Level 3 at stage 1 needs 2 * 3 + 4 * 2 = 14 pills.
int pillsRequired(const Cultivation& each) { return 2 * each.level + 4 * (each.stage + 1); }

AshramData cultivations(const Request& request) {
    Player& player = playerOf(request);
    const Hero& hero = heroOf(player, request.number("EudID"));
    AshramData reply = {
        hero.cultivationReached().level, hero.cultivationReached().stage, {}, cardOf(player, hero)};
    for (const Cultivation& each : hero.cultivations)
        reply.entries.push_back({each.level, each.stage, each.progress, pillsRequired(each), 0, Pill,
                                 rowOfGoods(Pill).goodsName});
    return reply;
}

/** Why a level can't be worked on; empty when it can. */
std::string obstacleTo(const Hero& hero, int level) {
    const Cultivation* wanted = findBy(hero.cultivations, &Cultivation::level, level);
    // Level 1 has none below it, so the pointer is null and the check is skipped. Level 2 stays
    // closed until level 1 has reached stage 1.
    const Cultivation* below = findBy(hero.cultivations, &Cultivation::level, level - 1);
    if (!wanted) return "没有这一重修为";
    if (below && below->stage == 0) return "请先突破前一重修为";
    return wanted->stage == Cultivation::TopStage ? "这一重修为已臻极致" : "";
}

StatusMessage eat(const Request& request) {
    Player& player = playerOf(request);
    Hero& hero = heroOf(player, request.number("EudID"));
    const int level = request.number("RepairLv");
    if (const std::string why = obstacleTo(hero, level); !why.empty()) return {0, why};
    // Takes the entries to be in order of level from 1 on; obstacleTo has made sure that this
    // level exists.
    Cultivation& entry = hero.cultivations[level - 1];
    if (entry.progress >= pillsRequired(entry)) return {0, "修为已满，可以突破了"};
    // Cuts the request down to what still fits: with 10 of 14 reached, asking for 9 eats 4.
    const int count = std::min(request.number("Num"), pillsRequired(entry) - entry.progress);
    if (count < 1) return {0, "请输入数量"};

    // What the bag lacks comes from the home's store, where new pills lie.
    const int atHand = std::min(count, stacksOf(player).countOf(Pill, Container::Bag));
    // The bag is used first. For 6 pills with 4 in the bag, 2 come from the store.
    const Bundle pills = {.goods = {{Pill, count}}}, stored = {.goods = {{Pill, count - atHand}}};
    // The bag's share is no more than was counted there, so only the store can fall short. That is
    // why the two payments below ignore their results.
    if (auto lack = lackOf(player, stored, Container::HomeStore)) return {0, lack.message};
    if (request.number("SubmitType") == 0) return {1, "让" + hero.name + "服下" + pills.text() + "吗？"};
    (void)pay(player, stored, Container::HomeStore);
    (void)pay(player, {.goods = {{Pill, atHand}}});
    entry.progress += count;
    return {1, "修为增加了" + std::to_string(count) + "点"};
}

Breakthrough breakThrough(const Request& request) {
    Player& player = playerOf(request);
    Hero& hero = heroOf(player, request.number("EudID"));
    const uint8_t does = request.number("Submit") != 0;
    const int level = request.number("Repair_Type1");
    if (const std::string why = obstacleTo(hero, level); !why.empty()) return {does, 0, why};
    Cultivation& entry = hero.cultivations[level - 1];
    // The client names the stage it wants to leave. A confirmation sent twice is refused the
    // second time, as the stage has moved on.
    if (entry.stage != request.number("Repair_Type2") || entry.progress < pillsRequired(entry))
        return {does, 0, "修为未满，还不能突破"};

    // Level 2 at stage 1 costs 200 * 2 * 2 = 800 gold.
    const Bundle price = {.gold = 200 * level * (entry.stage + 1)};
    if (auto lack = does ? pay(player, price) : lackOf(player, price)) return {does, 0, lack.message};
    if (!does) return {does, 1, "花费" + price.text() + "突破吗？"};
    // Replaces the whole entry, so the progress falls back to its default and the next stage is
    // filled anew.
    entry = {level, entry.stage + 1};
    return {does, 1, "突破成功！"};
}

const Answer answers[] = {{2906, cultivations}, {2921, eat}, {2922, breakThrough}};

} // namespace

} // namespace sample
