/*
 * Answers a request for the achievements of one type from a fixed table. A single pass gathers the
 * rows of that type for paging and also sums up the finished rows of all types. Progress isn't
 * tracked: a flag of the player chooses between the table's counts and zero.
 */
#include "commerce/rewards/records.h"
#include "sample/world/players.h"

/** What there is to achieve. The counts stand still: a veteran has these, and a beginner none. */
namespace sample {

namespace {
// typeId refers to the numbers in the reply's types, and goods keeps the word for "none" unless a
// row names some.
struct Achievement {
    int typeId;
    const char *name, *condition;
    int picture, points, count, goal;
    const char* goods = "无";
};
} // namespace

// The gold of a row follows from its points: 5 points make 1000 gold.
constexpr int GoldForAPoint = 200;

// The client takes a count of 1 for "done", so none stands at 1 on the way to a higher goal.
constexpr Achievement Achievements[] = {
    {1, "初入画卷", "走进洗砚城", 40069, 5, 1, 1},
    {1, "小有所成", "人物达到10级", 40047, 10, 10, 10, "金创药×5"},
    {1, "渐入佳境", "人物达到30级", 40048, 20, 30, 30, "培元丹×3"},
    {1, "名动一方", "人物达到50级", 40024, 40, 35, 50, "战魂×2"},
    {1, "画中之仙", "人物达到80级", 40037, 80, 35, 80, "尘封宝箱×1"},
    {2, "旗开得胜", "赢得第一场战斗", 40001, 5, 1, 1},
    {2, "身经百战", "赢得100场战斗", 40059, 20, 100, 100, "精铜×3"},
    {2, "独步擂台", "在擂台上获胜50次", 40004, 30, 12, 50, "战魂×1"},
    {3, "以诚相邀", "拥有3位英雄", 40051, 10, 3, 3},
    {3, "群贤毕至", "拥有20位英雄", 40052, 40, 6, 20, "培元丹×10"},
    {4, "炉火初红", "强化装备10次", 40067, 10, 10, 10, "铁矿石×10"},
    {4, "百炼成钢", "锻造装备30次", 40032, 30, 4, 30, "精铜×5"},
    {5, "高朋满座", "结交10位好友", 40044, 15, 10, 10},
    {5, "鱼雁传书", "寄出50封信", 40038, 15, 8, 50},
    {6, "腰缠万贯", "在集雅街卖出100件货物", 40033, 30, 0, 100, "盘缠袋×1"},
};

static AchieventData achievements(const Request& request) {
    const bool isVeteran = playerOf(request).isVeteran;
    AchieventData reply = {
        .inAll = int(std::size(Achievements)),
        .types = {{"成长", 1}, {"征战", 2}, {"英雄", 3}, {"百炼", 4}, {"交游", 5}, {"经营", 6}}};
    std::vector<AchieventDetail> ofType;
    for (const Achievement& row : Achievements) {
        const AchieventDetail detail = {.picture = row.picture,
                                        .condition = row.condition,
                                        .gold = row.points * GoldForAPoint,
                                        .name = row.name,
                                        .points = row.points,
                                        .count = isVeteran ? row.count : 0,
                                        .goal = row.goal,
                                        .rewardGoods = row.goods};
        // Stands before the test for completion, so unfinished rows of the type are listed too.
        // The totals below count finished rows of whatever type.
        if (row.typeId == request.number("Type")) ofType.push_back(detail);
        if (!detail.isDone()) continue;
        ++reply.done;
        reply.totalPoints += row.points;
    }
    // Pages are counted over the requested type alone, unlike inAll, which is the size of the
    // whole table.
    reply.pageCount = pageCount(ofType, request);
    reply.achievements = pageOf(ofType, request);
    return reply;
}

static const Answer answers[] = {{8900, achievements}};

} // namespace sample
