/*
 * Keeps two records for a player, the days signed in and the activities of the current day, and
 * pays rewards for both. signOrTake leads to one of three functions; each checks its condition,
 * marks the reward as taken and ends in handOver, which gathers the matching table rows and gives
 * them. Activities come in through countActivity, and todaysActivities starts the record anew when
 * the day has changed.
 */
#include "sample/server/rewards.h"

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
    std::map<int, int> paidUntil; // by goal: the last day that its latest reward was for

    void begin(Player& player) {
        constexpr int DaysKnown = 12, MissedAgo = 4;
        // If today is day 100, a veteran starts at day 88 and has signed 88 to 99 except 96, so
        // three days in a row lead up to today. For anyone else firstDay is today and the loop
        // doesn't run.
        firstDay = today() - (player.isVeteran ? DaysKnown : 0);
        for (int day = firstDay; day < today(); ++day)
            if (day != today() - MissedAgo) days.insert(day);
    }
    /** Today doesn't break it while it lasts. */
    int lastDay() const { return days.contains(today()) ? today() : today() - 1; }
    /** How many days in a row there are for a goal. They begin anew when its reward is taken, which is how the
     * client learns of that. */
    int countFor(int goal) const {
        const auto paid = paidUntil.find(goal);
        int count = 0;
        // Walks back from lastDay until a day is missing, a paid day is reached or the goal is
        // full. With days 97 to 99 signed and 96 missed, a goal of 7 gives 3 on day 100, and 4
        // once that day is signed. The break skips the increment, so a paid day isn't counted.
        for (int day = lastDay(); days.contains(day) && count < goal; --day, ++count)
            if (paid != paidUntil.end() && day <= paid->second) break;
        return count;
    }
};

/** Of one day. */
struct Activities {
    // Evaluated whenever an Activities is made, which is how the reset in todaysActivities gets
    // the new date.
    int day = today();
    std::map<Activity, int> timesDone;
    uint32_t takenMask = 0;

    /** The veteran has been up for a while. */
    void begin(Player& player) {
        using enum Activity;
        if (player.isVeteran)
            timesDone = {{Strengthening, 1}, {Adventure, 5}, {Ring, 2}, {Letter, 1}, {Tower, 1}};
    }
};
} // namespace

/** Adds the rewards of a group that have this condition, or all of them. */
static void collect(Bundle& bundle, RewardGroup::Id group, std::optional<int> condition = {}) {
    // Rewards of other kinds are passed over. The group must exist in the table, since its row is
    // used without a check.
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
    // Adds to what the bundle already holds, so the caller's rewards and these are given together
    // and named in one message.
    collect(reward, group, condition);
    give(player, reward);
    return {1, "获得" + reward.text()};
}

// --- signing in

static RewardSignData calendarOf(const SignIns& signIns) {
    using namespace std::chrono;
    // today() counts days from 1 January 1970, as sys_days does, so it converts directly.
    const year_month_day date{sys_days(days(today()))};
    const sys_days first = date.year() / date.month() / 1;
    const int length = int(unsigned((date.year() / date.month() / last).day()));

    // The first cell is the weekday of the 1st, counted from Sunday as 0: a month that begins on a
    // Wednesday starts in cell 3.
    RewardSignData state = {.month = strFormat("%d年%d月", int(date.year()), int(unsigned(date.month()))),
                            .signedToday = signIns.days.contains(today()),
                            .firstCell = int(weekday(first).c_encoding())};
    for (int number = 1; number <= length; ++number) {
        const int day = int(first.time_since_epoch().count()) + number - 1;
        NormalSignInfo& cell = state.days.emplace_back(NormalSignInfo{number});
        // Days before firstDay, days to come and an unsigned today fall through both branches and
        // keep the cell's default state.
        if (signIns.days.contains(day)) {
            cell.state = NormalSignInfo::Signed;
            ++state.daysSigned;
        } else if (day >= signIns.firstDay && day < today()) {
            cell.state = NormalSignInfo::Missed;
        }
    }
    for (size_t goal = 0; goal < SignGoals.size(); ++goal)
        state.goalCounts[goal] = int16_t(signIns.countFor(SignGoals[goal]));
    return state;
}

static RewardSignData calendar(const Request& request) {
    return calendarOf(playerOf(request).part<SignIns>());
}

static StatusMessage signToday(Player& player) {
    SignIns& signIns = player.part<SignIns>();
    // The insertion is check and mark in one: `second` is false when today was already there.
    if (!signIns.days.insert(today()).second) return {0, "今天已经签过到了"};
    Bundle daily;
    collect(daily, RewardGroup::Daily);
    // Counted after today's insertion, so today is included. The count covers the current month
    // alone: the fifth signed day of a month brings the rewards with condition 5.
    return handOver(player, RewardGroup::ForDays, calendarOf(signIns).daysSigned, daily);
}

static StatusMessage takeForGoal(Player& player, int number) {
    SignIns& signIns = player.part<SignIns>();
    if (number < 1 || number > int(SignGoals.size())) return {0, "没有这份奖励"};
    // The client numbers the goals from 1.
    const int goal = SignGoals[number - 1];
    if (signIns.countFor(goal) < goal) return {0, "连续签到的天数还不够"};
    // The last counted day, not simply today: when today is still unsigned this is yesterday, and
    // signing today then begins the next run at 1.
    signIns.paidUntil[goal] = signIns.lastDay();
    return handOver(player, RewardGroup::ForGoals, goal);
}

// --- activity

static Activities& todaysActivities(Player& player) {
    Activities& activities = player.part<Activities>();
    // The fresh record doesn't go through begin, so a veteran's head start isn't repeated on later
    // days.
    if (activities.day != today()) activities = {};
    return activities;
}

void countActivity(Player& player, Activity activity, int times) {
    todaysActivities(player).timesDone[activity] += times;
}

static SignData activityOf(Player& player) {
    Activities& activities = todaysActivities(player);
    SignData state = {.takenMask = activities.takenMask};
    for (const SignAcviteDetail& row : tables::activities) {
        // Capped at what the row asks for: 7 done of 5 show as 5. Points come only for a full
        // count, not in proportion. An activity not yet done is entered in the map with 0.
        const int done = std::min<int>(activities.timesDone[Activity(row.activityId)], row.activityShort1);
        state.progress.push_back({int16_t(row.activityId), int16_t(done)});
        if (done == row.activityShort1) state.points += row.activityShort2;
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
    // The threshold itself is the bit's number, so 3 sets the value 8, and thresholds must stay
    // within 0 to 31. It is set in the player's record because `state` only holds a copy of the
    // mask.
    todaysActivities(player).takenMask |= 1u << threshold;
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
