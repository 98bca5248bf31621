/*
 * Drives the paged lists both ways: cutting pages from records they already hold, and asking a
 * server for one page at a time. The lists, the callbacks and the floating tooltip write into one
 * running text, so a single comparison checks what happened and in which order. Reading that text
 * with take() empties it, so each check sees only what came since the last. Pages count from 0 in
 * the lists and in requests, but from 1 in the pager.
 */
#include "GameUIs/lists/GoodsGrid.h"
#include "GameUIs/lists/PagedList.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "tests/toolkit/ServerStage.h"

#include <numeric>

namespace {

class PagingTest : public ServerStage {
protected:
    // Gives 1 to last, so a record's value tells its place in the list; 0 gives an empty list.
    static std::vector<int> upTo(int last) {
        std::vector<int> numbers(last);
        std::iota(numbers.begin(), numbers.end(), 1);
        return numbers;
    }
    // Relies on the pager being the last child of its list; a node added after it would break the
    // cast.
    static CCPageIndicator& pagerOf(Node* list) {
        return *dynamic_cast<CCPageIndicator*>(list->children().back().get());
    }
    // The child tagged with the number marks the cell, so a test can see whether a cell was
    // emptied when the page turned.
    const std::function<void(int, Node*)> note = [this](int number, Node* cell) {
        notes += std::to_string(number) + " ";
        cell->addChild(Node::create(), 0, number);
    };
    Sent sent;
    // Keeps just the newest request. A test that wants to answer an older one must copy sent
    // before the next page is asked for.
    const Paging::Ask ask = [this](int size, int page) {
        notes += "ask" + std::to_string(size) + "/" + std::to_string(page) + " ";
        return sent = Sent::leaving({{"ActionId", "1"}});
    };
};

} // namespace

TEST_F(PagingTest, TheClientCutsPagesFromWhatIsShown) {
    auto* grid = put(scene, make<SlotGrid>(), {});
    // Seven even numbers pass the filter; six fill the first page and 14 is left for the second.
    grid->showAll(upTo(14), [](int number) { return number % 2 == 0; }, note);
    EXPECT_EQ(take(), "2 4 6 8 10 12 ");
    EXPECT_EQ(pagerOf(grid).getMaxPage(), 2);
    // Three cells make a row: index 2 ends the upper one and index 3 begins the next, 105 lower.
    EXPECT_EQ(grid->cellAt(2)->position(), (Point{340, 183}));
    EXPECT_EQ(grid->cellAt(3)->position(), (Point{100, 78}));

    // The tooltip goes before the new page is filled, hence "tooltip " ahead of "14 ".
    closeAt(EmptyPlace, grid, [this] { notes += "tooltip "; });
    pagerOf(grid).forward();
    EXPECT_EQ(take(), "tooltip 14 ");
    EXPECT_FALSE(grid->cellAt(1)->childByTag(4)) << "an empty cell has nothing of the page before";
    // Six cells and the pager: cells without a record stay in place.
    EXPECT_EQ(grid->children().size(), 7u);

    grid->showAll(upTo(13), note);
    EXPECT_EQ(take(), "7 8 9 10 11 12 ") << "a new list keeps the page";
    grid->restart();
    EXPECT_EQ(take(), "1 2 3 4 5 6 ");
}

TEST_F(PagingTest, APageThatHasGoneLeadsToTheLastOne) {
    auto* list = put(scene, make<PagedList>(), {});
    list->showAll(upTo(16), note);
    // Going back from the first page leads round to the last, here the fourth of 16 records at
    // five a page.
    pagerOf(list).backward();
    take();
    list->showAll(upTo(10), note);
    EXPECT_EQ(take(), "6 7 8 9 10 ");
    EXPECT_EQ(pagerOf(list).getCurPage(), 2);

    list->showAll(upTo(0), note);
    EXPECT_EQ(list->getPage(), 0);
    EXPECT_EQ(pagerOf(list).getMaxPage(), 1);
    EXPECT_FALSE(list->cellAt(0));
}

TEST_F(PagingTest, AfterALostAnswerThePagerTellsWhatIsOnShow) {
    const auto lose = [this] { sent.answer(ByteArray()); };
    auto* list = put(scene, make<PagedList>(ask), {});
    list->show(4, upTo(5), note);
    take();
    // The second round shows that a lost answer also ends the waiting; otherwise the same page
    // could not be asked for again.
    for (int attempt = 1; attempt <= 2; ++attempt) {
        pagerOf(list).forward();
        lose();
        EXPECT_EQ(take(), "ask5/1 ") << "the same page can be asked for again";
        EXPECT_EQ(pagerOf(list).getCurPage(), 1);
    }
    pagerOf(list).forward();
    // Two questions are open now, for pages 1 and 2. Losing the older must not turn the pager
    // back, so the records shown next belong to page 2, which the pager calls 3.
    const Sent older = sent;
    pagerOf(list).forward();
    older.answer(ByteArray());
    list->show(4, upTo(5), note);
    EXPECT_EQ(pagerOf(list).getCurPage(), 3) << "the newer question counts";
    list->reload();
    lose();
    EXPECT_EQ(pagerOf(list).getCurPage(), 3);
}

TEST_F(PagingTest, ThePagerTellsWhichPageWasSent) {
    auto* bag = put(scene, make<GoodsGrid>(ask, GridLayout{}), {});
    // The rows build on each other: page 2 from the first row must survive a page beyond the
    // count, a negative one and none at all.
    const struct {
        int pageCount;
        std::optional<int> sent;
        int page;
    } answers[] = {{4, 2, 2}, {4, 4, 2}, {4, -1, 2}, {4, {}, 2}, {3, 0, 0}, {0, 0, 0}};
    for (const auto& [pageCount, sentPage, page] : answers) {
        bag->showCells(pageCount, sentPage, 6);
        EXPECT_EQ(bag->getPage(), page);
        EXPECT_EQ(pagerOf(bag).getCurPage(), page + 1);
    }
    EXPECT_EQ(take(), "") << "nothing is asked for again";
}

TEST_F(PagingTest, TheServerIsAskedForEachPage) {
    static constexpr Point Places[] = {{10, 20}, {70, 90}};
    auto* grid = put(scene, make<SlotGrid>(ask, GridLayout{.places = Places, .showsEmptyCells = false}), {});
    grid->show(4, upTo(3), note);
    EXPECT_EQ(take(), "1 2 ") << "a record too many has no place";
    EXPECT_EQ(grid->cellAt(1)->position(), Places[1]);

    pagerOf(grid).backward();
    grid->show(4, upTo(1), note);
    EXPECT_FALSE(grid->cellAt(1));
    // The last page held a single record. Without it page 3 would be empty, so page 2 is asked for
    // instead.
    grid->reloadWithoutOne();
    EXPECT_EQ(take(), "ask2/3 1 ask2/2 ");

    // Page 2 does not exist among two pages, so the list asks for the last one, page 1.
    grid->show(2, upTo(0), note);
    EXPECT_EQ(take(), "ask2/1 ");
    grid->show(0, upTo(0), note);
    grid->show(0, upTo(0), note);
    EXPECT_EQ(take(), "ask2/0 ") << "an empty list has one page, which is asked for once";
}
