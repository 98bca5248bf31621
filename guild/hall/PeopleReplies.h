#pragma once

#include "core/net/wire.h"

/** What the server tells of guilds and their people. No screen shows the numbered values. */

/** The Types of request 2801. */
namespace GuildCharter {
enum Type { Found, Dissolve };
}

/** The Types of request 2803. */
namespace GuildDeed {
enum Type { Apply = 1, Accept, Refuse, HandOver, ChangeNotice, Expel, Quit };
}

/** The Types of request 2809. */
namespace GuildLog {
enum Kind { System, Donations, Shop, Posts };
}

/** Reply 2801 to one who founds a guild. A refusal may name the item that is missing, and its offer. */
struct FoundingResult {
    uint8_t status = 0;
    std::string message;
    int32_t goodsId = 0;
    int32_t unitPrice = 0;
    uint8_t currency = 0;
    int32_t buyId = 0;
    auto wire() { return std::tie(status, message, goodsId, unitPrice, currency, buyId); }
};

struct CGangListDetail {
    int32_t gangId = 0;
    int32_t value2 = 0;
    std::string name;
    int32_t emblem = 0; // a picture
    std::string leaderName;
    int32_t level = 0;
    int32_t memberCount = 0, memberLimit = 0;
    auto wire() {
        return std::tie(gangId, value2, name, emblem, leaderName, level, memberCount, memberLimit);
    }
};

/** Reply 2802: a page of all guilds. */
struct CGangListData {
    int32_t value1 = 0, pageCount = 0, pageIndex = 0;
    std::vector<CGangListDetail> guilds;
    auto wire() { return std::tie(value1, pageCount, pageIndex, guilds); }
};

struct CGangMemberDetail {
    int32_t userId = 0;
    std::string name;
    int32_t level = 0, rating = 0, contribution = 0;
    int32_t postId = 0; // in table 9014
    int32_t portrait = 0;
    auto wire() { return std::tie(userId, name, level, rating, contribution, postId, portrait); }
};

/** Reply 2804: a page of a guild's members. */
struct CGangMemberList {
    int32_t value1 = 0, pageCount = 0, value3 = 0;
    std::vector<CGangMemberDetail> members;
    int32_t ownPostId = 0;
    auto wire() { return std::tie(value1, pageCount, value3, members, ownPostId); }
};

struct CGangAplicaDetail {
    int32_t userId = 0;
    std::string name;
    int32_t level = 0, rating = 0;
    std::string text5;
    int32_t portrait = 0;
    int32_t ranking = 0; // among all players
    auto wire() { return std::tie(userId, name, level, rating, text5, portrait, ranking); }
};

/** Reply 2806: who wants to join. */
struct CGangAplicaData {
    std::vector<CGangAplicaDetail> applicants;
    auto wire() { return std::tie(applicants); }
};

struct CGangEventDetail {
    std::string text, time;
    auto wire() { return std::tie(text, time); }
};

/** Reply 2809: a page of the guild's log. */
struct CGangEventData {
    int32_t value1 = 0, pageCount = 0, value3 = 0;
    std::vector<CGangEventDetail> events;
    auto wire() { return std::tie(value1, pageCount, value3, events); }
};

struct CGangDetail {
    int32_t userId = 0;
    std::string name;
    int32_t value3 = 0;
    int32_t postId = 0;
    int32_t value5 = 0;
    auto wire() { return std::tie(userId, name, value3, postId, value5); }
};

/** Reply 2815: all about a guild. */
struct CGangInfoData {
    int32_t gangId = 0;
    std::string name;
    int32_t level = 0, experience = 0, experienceNeeded = 0;
    int32_t leaderId = 0;
    std::string leaderName;
    int32_t value7 = 0;
    std::string text8;
    int32_t memberCount = 0, memberLimit = 0;
    int32_t ranking = 0;
    std::string notice; // may have markup
    std::vector<CGangDetail> roster;
    auto wire() {
        return std::tie(gangId, name, level, experience, experienceNeeded, leaderId, leaderName, value7,
                        text8, memberCount, memberLimit, ranking, notice, roster);
    }
};
