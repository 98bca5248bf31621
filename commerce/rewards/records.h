#pragma once

#include "core/net/wire.h"

/** What request 5203 does. */
namespace SignRequest {
enum Type : int16_t { SignToday = 1, TakeForPoints, TakeForGoal };
}

/** The groups of table 9035. */
namespace RewardGroup {
enum Id { Daily = 12, ForDays = 13, ForPoints = 15, ForGoals = 29 };
}

/** In days. A request names a goal by its place here, counted from 1. */
constexpr std::array SignGoals{3, 7, 30};

struct NormalSignInfo {
    enum State : uint8_t { Open, Missed, Signed };
    int32_t day = 0;
    uint8_t state = Open;
    auto wire() { return std::tie(day, state); }
};

/** Reply 5205: the days on which the player has signed in. */
struct RewardSignData {
    std::string month;
    uint8_t signedToday = 0;
    int32_t daysSigned = 0; // in this month
    int32_t firstCell = 0;  // of the calendar, where the first day stands
    std::vector<NormalSignInfo> days;
    std::array<int16_t, SignGoals.size()> goalCounts{};
    auto wire() { return std::tie(month, signedToday, daysSigned, firstCell, days, goalCounts); }
};

struct SignCompleteDetail {
    int16_t activityId = 0, timesDone = 0;
    auto wire() { return std::tie(activityId, timesDone); }
};

/** Reply 5202: how active the player has been today. */
struct SignData {
    std::string unusedText;
    uint8_t unusedByte = 0;
    int32_t points = 0;
    uint32_t takenMask = 0; // a bit for each threshold whose reward is taken
    std::vector<SignCompleteDetail> progress;
    int16_t unusedValue = 0;
    auto wire() { return std::tie(unusedText, unusedByte, points, takenMask, progress, unusedValue); }

    /** All thresholds from 31 on share the last bit. */
    bool isTaken(int threshold) const { return threshold >= 0 && (takenMask >> std::min(threshold, 31) & 1); }
};

struct AchieventType {
    std::string name;
    int32_t typeId = 0;
    auto wire() { return std::tie(name, typeId); }
};

struct AchieventDetail {
    int32_t picture = 0;
    std::string condition;
    int32_t unused1 = 0;
    int32_t gold = 0;
    std::string name;
    int32_t points = 0, count = 0;
    uint8_t unused2 = 0;
    int32_t goal = 0;
    std::string rewardGoods;
    int32_t unused3 = 0;
    auto wire() {
        return std::tie(picture, condition, unused1, gold, name, points, count, unused2, goal, rewardGoods,
                        unused3);
    }

    /** A count of 1 says "done" whatever the goal is. */
    bool isDone() const { return count == 1 || (goal > 0 && count >= goal); }
};

/** Reply 8900: all types of achievements, and a page of those of one type. */
struct AchieventData {
    int32_t unused1 = 0, pageCount = 0, unused2 = 0;
    int32_t done = 0, inAll = 0;
    std::vector<AchieventType> types;
    std::vector<AchieventDetail> achievements;
    int32_t totalPoints = 0;
    auto wire() {
        return std::tie(unused1, pageCount, unused2, done, inAll, types, achievements, totalPoints);
    }
};
