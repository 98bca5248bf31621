/*
 * Gives item tests a player with an emptied bag, plus helpers that fill it, look for requests and
 * prepare a refusal. The stacks belong to the sample world, so tests change them and check results
 * there directly.
 */
#pragma once

#include "core/data/StatusMessage.h"
#include "core/text/strFormat.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

/** A player whose bag of 15 places holds only what the test puts there. */
class BagPageTest : public GameTest {
protected:
    using Container = sample::Container;
    enum Goods { Sword = 40001, Helmet = 40011, Ore = 40031, Tea = 40041, Purse = 40056 };

    BagPageTest() {
        sample::tables::load();
        /* Only bag stacks go; worn gear stays, and the dressing tests need it. */
        std::erase_if(stacks.all,
                      [](const sample::Stack& stack) { return stack.container == Container::Bag; });
        stacks.capacity[Container::Bag] = 15;
    }
    /** Gives the stack's id. */
    int add(int goodsId, int count = 1, Container container = Container::Bag) {
        return stacks.add(sample::newStack(goodsId, count), container).id;
    }
    /* The tests count on a request already matched not being found again. */
    bool sent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }
    void refuse(int action) { server.mishap(action, {.body = replyOf(action, StatusMessage{0, "不行"})}); }

    sample::Player& me = enter("one");
    sample::Stacks& stacks = sample::stacksOf(me);
};
