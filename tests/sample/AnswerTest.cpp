/*
 * Checks that a second Answer for an action throws, and how a list is cut into pages.
 */
#include "sample/server/Answer.h"

#include <gtest/gtest.h>

using namespace sample;

TEST(SampleAnswers, ADoubledActionFailsAndIsNamed) {
    try {
        Answer(4001, [](const Request&) { return 0; });
        FAIL();
    } catch (const std::logic_error& error) {
        EXPECT_TRUE(std::string(error.what()).ends_with("4001"));
    }
}

TEST(SampleAnswers, PagesAreAskedForInEitherSpelling) {
    // Pages count from 0: with two entries to a page, page 2 holds just the 5, and there are 3
    // pages.
    const std::vector list{1, 2, 3, 4, 5};
    for (const Request& request : {Request{.pairs = {{"PageSize", "2"}, {"PageIndex", "2"}}},
                                   Request{.pairs = {{"pageSize", "2"}, {"pageIndex", "2"}}}}) {
        EXPECT_EQ(pageOf(list, request), std::vector{5});
        EXPECT_EQ(pageCount(list, request), 3);
    }
}
