#pragma once

#include "core/net/wire.h"

/** What the server tells of a guild's skills, activities and shops. No screen shows the numbered values. */

// --- Skills

/** The Types of request 2818. */
namespace Donation {
enum Type { Gold = 1, Item, Premium };
}

struct CGangSkillDetail {
    int32_t skillId = 0;
    int32_t picture = 0;
    std::string name;
    int32_t level = 0;
    int32_t experience = 0;
    int32_t experienceNeeded = 0; // below 1: there is no further level
    std::string description;
    auto wire() { return std::tie(skillId, picture, name, level, experience, experienceNeeded, description); }
};

/** How often the player has made one kind of donation today. */
struct DonationCount {
    int32_t count = 0, limit = 0;
    auto wire() { return std::tie(count, limit); }
};

/** Reply 2817. */
struct CGangSkillData {
    int32_t gold = 0; // these three: what one donation takes
    int32_t goodsId = 0;
    int32_t premium = 0;
    DonationCount ofGold, ofItems, ofPremium;
    int32_t itemsHeld = 0;
    std::vector<CGangSkillDetail> skills;
    auto wire() { return std::tie(gold, goodsId, premium, ofGold, ofItems, ofPremium, itemsHeld, skills); }
};

/** A page whose countdown the server starts at 0 asks again, but only this often: in seconds. */
constexpr float OverduePause = 10;

// --- Activities

/** Those that have a page. */
namespace GuildActivity {
enum Id { FiveElements = 1, Trial, Boss };
}

struct CGangActivityDetail {
    int32_t activityId = 0;
    std::string name;
    int16_t value3 = 0;
    int32_t picture = 0;
    uint8_t value5 = 0;
    auto wire() { return std::tie(activityId, name, value3, picture, value5); }
};

/** Reply 2816. */
struct CGangActivityData {
    int32_t value1 = 0;
    std::vector<CGangActivityDetail> activities;
    auto wire() { return std::tie(value1, activities); }
};

/** Reply 2833, of the boss. The replies of the other activities begin with it. */
struct ActivityState {
    static constexpr int WithoutEnd = -1;

    int32_t picture = 0;
    std::string name;
    uint8_t state = 0;
    int32_t secondsLeft = 0;
    std::string description;
    auto wire() { return std::tie(picture, name, state, secondsLeft, description); }
    bool operator==(const ActivityState&) const = default;

    bool isOpen() const { return state == 1; }
    /** Its time is up, but the server hasn't closed it yet. */
    bool isOverdue() const { return isOpen() && secondsLeft <= 0 && secondsLeft != WithoutEnd; }
};

struct CFiveDropDetail {
    int32_t value1 = 0;
    std::string value2;
    int32_t value3 = 0;
    int32_t icon = 0;
    auto wire() { return std::tie(value1, value2, value3, icon); }
    bool operator==(const CFiveDropDetail&) const = default;
};

/** Reply 2822. */
struct CFiveDropData {
    ActivityState activity;
    std::vector<CFiveDropDetail> elements;
    auto wire() { return std::tie(activity, elements); }
    bool operator==(const CFiveDropData&) const = default;
};

/** Reply 2825. */
struct CEndlessData {
    ActivityState activity;
    int32_t bestEver = 0, bestToday = 0; // in waves
    auto wire() { return std::tie(activity, bestEver, bestToday); }
};

struct CEndlessRankDetail {
    int32_t value1 = 0;
    std::string name;
    int32_t level = 0;
    int32_t portrait = 0;
    std::string gangName;
    int32_t bestWaves = 0;
    auto wire() { return std::tie(value1, name, level, portrait, gangName, bestWaves); }
};

/** Reply 2826, the best first. */
struct CEndlessRankData {
    std::vector<CEndlessRankDetail> ranking;
    auto wire() { return std::tie(ranking); }
};

/** Reply 2827. */
struct TrialChallenge {
    struct Battle {
        std::string id;
        auto wire() { return std::tie(id); }
    };
    uint8_t status = 0;
    std::string message;
    std::vector<Battle> battles;
    auto wire() { return std::tie(status, message, battles); }
};

// --- Shops. Prices are in contribution.

struct CGangShopDetail {
    int32_t goodsId = 0;
    int32_t limit = 0; // what the member must have earned so far
    int32_t price = 0;
    uint8_t isUnlocked = 0;
    auto wire() { return std::tie(goodsId, limit, price, isUnlocked); }
};

/** Reply 2814. */
struct CGangShopData {
    int32_t contribution = 0;
    std::vector<CGangShopDetail> goods;
    auto wire() { return std::tie(contribution, goods); }
};

struct CGangRandomShopDetail {
    int32_t rowId = 0;
    int32_t goodsId = 0;
    int32_t price = 0;
    int32_t stock = 0;
    auto wire() { return std::tie(rowId, goodsId, price, stock); }
};

/** Reply 2819. */
struct CGangRandomShopData {
    int32_t contribution = 0;
    int32_t secondsToRoll = 0;
    std::vector<CGangRandomShopDetail> goods;
    auto wire() { return std::tie(contribution, secondsToRoll, goods); }
};
