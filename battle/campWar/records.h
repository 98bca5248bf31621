#pragma once

#include "core/net/wire.h"

/** Reply 3104: how the coming war stands. */
struct CampWarState {
    uint8_t status = 0;  // 1: it is still to begin
    std::string message; // why not, with any other status
    std::string campId;
    int32_t alliance = 0, tribes = 0; // the strength of the two camps
    int32_t countdown = 0;            // seconds until it begins
    void wire(auto& field) {
        field(status, message, campId);
        if (status == 1) field(alliance, tribes, countdown);
    }
};

/** Reply 3101, to joining or leaving. */
struct CampWarJoining {
    uint8_t isLeaving = 0, result = 0;
    std::string message, campId;
    auto wire() { return std::tie(isLeaving, result, message, campId); }

    bool hasJoined() const { return isLeaving == 0 && result == 1; }
};

struct CampBattleDetail {
    std::string description;
    std::string battleId; // empty: there is nothing to watch
    auto wire() { return std::tie(description, battleId); }
};

/** Reply 3102: the battles of the war. */
struct CampBattleField {
    std::string unreadText;
    std::array<int32_t, 3> unread{};
    uint8_t hasList = 0; // 1: the battles follow; else the message
    std::vector<CampBattleDetail> battles;
    std::string message;
    void wire(auto& field) {
        field(unreadText, unread, hasList);
        hasList == 1 ? field(battles) : field(message);
    }
};

struct CampHistoryDetail {
    enum Outcome : int16_t { AllianceWon = 1, TribesWon = 2 }; // any other is a draw
    std::string unread, title;
    int16_t outcome = 0;
    int32_t winnersPoints = 0, winners = 0, losersPoints = 0, losers = 0;
    int16_t rounds = 0;
    auto wire() {
        return std::tie(unread, title, outcome, winnersPoints, winners, losersPoints, losers, rounds);
    }
};

/** Reply 3103: a page of past wars. */
struct CampHistoryInfo {
    int32_t unread1 = 0, pageCount = 0, unread2 = 0;
    std::vector<CampHistoryDetail> wars;
    auto wire() { return std::tie(unread1, pageCount, unread2, wars); }
};
