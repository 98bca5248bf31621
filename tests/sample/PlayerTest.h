#pragma once

#include "sample/world/belongings.h"
#include "sample/world/clock.h"

#include <gtest/gtest.h>

/** Asks the sample server's answers as the veteran of account "one", without the network. */
class PlayerTest : public testing::Test {
protected:
    using Numbers = std::vector<std::pair<std::string, int>>;

    /** `ask<CPetLookInfo>(8025, {{"EudID", id}})`; a refusal in place of an answer is thrown. */
    template <class Record>
    Record ask(int action, const Numbers& numbers = {}) {
        sample::Request request = {.action = action, .pairs = {{"SessionID", session}}};
        for (const auto& [key, number] : numbers) request.pairs.emplace_back(key, std::to_string(number));
        ByteArray packet = sample::Answer::to(request, 0);
        return readReply<Record>(packet);
    }

    /** In a new world at noon, as a test's deeds may take hours of the same day. */
    static sample::Player& veteranAtNoon() {
        sample::forgetPlayers();
        const int64_t noon = int64_t(sample::today()) * sample::Day + 4 * sample::Hour; // in China
        sample::moveClock(noon - sample::now());
        return sample::rolesOf("one").front();
    }

    sample::Player& me = veteranAtNoon();
    const std::string session = sample::openSession(me);
    sample::Stacks& stacks = sample::stacksOf(me);
};
