#pragma once

#include "core/net/wire.h"

struct CPetAdentDetail {
    int32_t pictureId = 0;
    std::string name;
    int32_t petId = 0;
    uint8_t unread = 0;
    uint8_t hasQuiz = 0;
    auto wire() { return std::tie(pictureId, name, petId, unread, hasQuiz); }
};

/** Reply 8018: the heroes that can be dispatched, and how often. */
struct CPetAdentData {
    int32_t dispatchSeconds = 0, quizSeconds = 0; // until the next one
    int32_t dispatchesLeft = 0, quizzesLeft = 0;
    std::vector<CPetAdentDetail> heroes;
    std::array<int32_t, 3> terms{}; // they fill the description of a dispatch
    auto wire() { return std::tie(dispatchSeconds, quizSeconds, dispatchesLeft, quizzesLeft, heroes, terms); }
};

/** Reply 8020 */
struct QuizQuestion {
    uint8_t status = 0;
    std::string message;
    std::string question;
    std::array<std::string, 4> options;
    int32_t questionId = 0;

    void wire(auto& field) {
        field(status, message);
        if (status == 1) field(question, options, questionId);
    }
};
