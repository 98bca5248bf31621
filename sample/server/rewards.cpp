#include "commerce/rewards/records.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "core/text/strFormat.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"

#include <chrono>
#include <set>

/** Signing in, and the points for the day's activities. What they bring stands in table 9035. */
namespace sample {

namespace {
/** Days are counted as `today` does. */
struct SignIns {
    int firstDay = 0; // before it nothing was missed
    std::set<int> days;
    std::set<int> goalsTaken;
    std::map<int, uint32_t> pointsTaken; // the mask of each day

    void begin(Player& player) {
        constexpr int DaysKnown = 12, MissedAgo = 4;
        firstDay = today() - (player.isVeteran ? DaysKnown : 0);
        for (int day = firstDay; day < today(); ++day)
            if (day != today() - MissedAgo) days.insert(day);
    }
    /** Today doesn't break it while it lasts. */
    int streak() const {
        const int last = days.contains(today()) ? today() : today() - 1;
        int length = 0;
        while (days.contains(last - length)) ++length;
        return length;
    }
};
} // namespace

/** Adds the rewards of a group that have this condition, or all of them. */
static void collect(Bundle& bundle, RewardGroup::Id group, std::optional<int> condition = {}) {
    constexpr int Gold = 1, Goods = 5, Premium = 9;
    for (const auto& reward :
         findBy(tables::signRewards.rewardDays, &SignRewardNumData::rewardDay, group)->rewards) {
        if (condition && reward.condition != condition) continue;
        if (reward.kind == Gold) bundle.gold += reward.amount;
        if (reward.kind == Premium) bundle.premium += reward.amount;
        if (reward.kind == Goods) bundle.goods.push_back({reward.goodsId, reward.amount});
    }
}

static StatusMessage handOver(Player& player, RewardGroup::Id group, int condition, Bundle reward = {}) {
    collect(reward, group, condition);
    give(player, reward);
    return {1, "获得" + reward.text()};
}

// --- signing in

static RewardSignData calendarOf(const SignIns& signIns) {
    using namespace std::chrono;
    const year_month_day date{sys_days(days(today()))};
    const sys_days first = date.year() / date.month() / 1;
    const int length = int(unsigned((date.year() / date.month() / last).day()));

    RewardSignData state = {.month = strFormat("%d年%d月", int(date.year()), int(unsigned(date.month()))),
                            .signedToday = signIns.days.contains(today()),
                            .firstCell = int(weekday(first).c_encoding())};
    for (int number = 1; number <= length; ++number) {
        const int day = int(first.time_since_epoch().count()) + number - 1;
        NormalSignInfo& cell = state.days.emplace_back(NormalSignInfo{number});
        if (signIns.days.contains(day)) {
            cell.state = NormalSignInfo::Signed;
            ++state.daysSigned;
        } else if (day >= signIns.firstDay && day < today()) {
            cell.state = NormalSignInfo::Missed;
        }
    }
    for (size_t goal = 0; goal < SignGoals.size(); ++goal)
        state.goalCounts[goal] = int16_t(std::min(signIns.streak(), SignGoals[goal]));
    return state;
}

static RewardSignData calendar(const Request& request) {
    return calendarOf(playerOf(request).part<SignIns>());
}

static StatusMessage signToday(Player& player) {
    SignIns& signIns = player.part<SignIns>();
    if (!signIns.days.insert(today()).second) return {0, "今天已经签过到了"};
    Bundle daily;
    collect(daily, RewardGroup::Daily);
    return handOver(player, RewardGroup::ForDays, calendarOf(signIns).daysSigned, daily);
}

static StatusMessage takeForGoal(Player& player, int number) {
    SignIns& signIns = player.part<SignIns>();
    if (number < 1 || number > int(SignGoals.size())) return {0, "没有这份奖励"};
    const int goal = SignGoals[number - 1];
    if (signIns.streak() < goal) return {0, "连续签到的天数还不够"};
    if (!signIns.goalsTaken.insert(goal).second) return {0, "这份奖励已经领过了"};
    return handOver(player, RewardGroup::ForGoals, goal);
}

// --- activity

/** The counts stand still: a veteran has done these every day, and a beginner nothing. */
static SignData activityOf(Player& player) {
    SignData state = {.takenMask = player.part<SignIns>().pointsTaken[today()]};
    if (player.isVeteran) state.progress = {{1, 1}, {2, 5}, {3, 2}, {5, 2}, {7, 1}};
    for (const SignCompleteDetail& record : state.progress) {
        const auto* row = findBy(tables::activities, &SignAcviteDetail::activityId, record.activityId);
        if (record.timesDone >= row->activityShort1) state.points += row->activityShort2;
    }
    return state;
}

static SignData activity(const Request& request) { return activityOf(playerOf(request)); }

static StatusMessage takeForPoints(Player& player, int threshold) {
    const auto* needed =
        findBy(tables::signRewards.activityRewards, &SignActivityNumDetail::threshold, threshold);
    if (!needed) return {0, "没有这份奖励"};
    const SignData state = activityOf(player);
    if (state.isTaken(threshold)) return {0, "这份奖励已经领过了"};
    if (state.points < needed->points) return {0, strFormat("还差%d点活跃度", needed->points - state.points)};
    player.part<SignIns>().pointsTaken[today()] |= 1u << threshold;
    return handOver(player, RewardGroup::ForPoints, threshold);
}

static StatusMessage signOrTake(const Request& request) {
    Player& player = playerOf(request);
    switch (request.number("Type")) {
    case SignRequest::SignToday:
        return signToday(player);
    case SignRequest::TakeForPoints:
        return takeForPoints(player, request.number("Param"));
    case SignRequest::TakeForGoal:
        return takeForGoal(player, request.number("Param"));
    default:
        return {0, "没有这份奖励"};
    }
}

static const Answer answers[] = {{5202, activity}, {5203, signOrTake}, {5205, calendar}};

} // namespace sample
