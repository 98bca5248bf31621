/*
 * Tests a row of pages that a finger drags sideways behind a fixed frame. A drag first has to go
 * some way before the row takes the finger, also from a button beneath it; on release the row
 * glides to a page and tells its delegate. The fixture is that delegate and notes page numbers,
 * ends and button clicks in one text, so their order can be compared. Gliding takes time, so
 * results are read after a wait.
 */
#include "GameUIs/lists/ScrollLayer.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "tests/toolkit/TouchTest.h"

namespace {

/** Three pages of 200 x 200 with gaps of 10 behind a frame at (40, 27), each with a button at its left. */
class ScrollLayerTest : public TouchTest, public ScrollLayerDelegate {
protected:
    void SetUp() override {
        Stage::SetUp();
        std::vector<Node*> pages;
        for (int i = 0; i < 3; ++i) {
            Node* page = Node::create();
            page->setContentSize({200, 200});
            auto* button = CCButton::buttonWithFiles([this] { notes += "click "; }, 0);
            button->setContentSize({100, 200});
            button->setPosition(50, 100);
            page->addChild(button);
            pages.push_back(page);
        }
        // The owner stands at x 100, so the frame covers 140 to 340 on the screen. The buttons
        // take up its left half, so a finger at 300 misses them and one at 180 hits.
        carousel = ScrollLayer::nodeWithLayers(pages, 10, {40, 27, 200, 200});
        carousel->setDelegate(this);
        Node* owner = Node::create();
        owner->setPosition(100, 0);
        owner->addChild(carousel);
        scene->addChild(owner);
    }
    void scrollLayerScrolledToPageNumber(ScrollLayer*, unsigned page) override {
        notes += std::to_string(page) + " ";
    }
    bool scrollLayerHandleTouched(const Touch&, ScrollLayer*) override { return willing; }
    void scrollLayerScrollingEnded(ScrollLayer*) override { notes += "ended "; }

    Ref<ScrollLayer> carousel;
    bool willing = true;
};

TEST_F(ScrollLayerTest, DragTurnsPagesAndGoesRound) {
    // Between neighbours 64 points are too few and 74 turn the page. Going round from either end
    // already works at 54, though not at 40. A long drag still turns a single page: 300 points
    // from page 0 lead to 1, not 2.
    constexpr struct {
        unsigned page;
        float way;
        unsigned end;
    } Drags[] = {
        {1, -74, 2}, {1, -64, 1}, {1, 74, 0},  {0, 54, 2},  {2, -54, 0},
        {0, -54, 0}, {0, 40, 0},  {2, 300, 1}, {0, -20, 0}, {0, -300, 1},
    };
    for (const auto& [page, way, end] : Drags) {
        carousel->selectPage(page);
        drag({300, 100}, {300 + way, 100});
        lift();
        wait(0.4);
        EXPECT_EQ(carousel->getCurrentScreen(), end) << "from " << page << " by " << way;
        EXPECT_EQ(carousel->position(), carousel->positionForPageWithNumber(end));
        // The page number is told when the page changes, while the end is told after every drag.
        EXPECT_EQ(take(), end == page ? "ended " : std::to_string(end) + " ended ");
        // Once the row rests, the pages beside the current one are hidden.
        for (unsigned i = 0; i < 3; ++i) EXPECT_EQ(carousel->getPages()[i]->isVisible(), i == end);
    }
}

TEST_F(ScrollLayerTest, RowMovesBehindAFrameThatStays) {
    carousel->selectPage(2);
    // Each page takes 200 and a gap of 10, so page 2 puts the row at 40 - 2 * 210 = -380.
    EXPECT_EQ(carousel->position(), Point(-380, 27));
    // Exactly halfway between two pages counts as the lower one; a little further counts as the
    // next.
    carousel->setPosition(40 - 1.5f * 210, 27);
    EXPECT_EQ(carousel->pageNumberForPosition(), 1u);
    carousel->setPosition(40 - 1.6f * 210, 27);
    EXPECT_EQ(carousel->pageNumberForPosition(), 2u);
    // The row stands far to the left here, yet the visible part is still 140 to 340: the frame
    // does not move along.
    EXPECT_TRUE(carousel->isUnclippedAt({141, 28}));
    EXPECT_FALSE(carousel->isUnclippedAt({139, 28}));
    EXPECT_FALSE(carousel->isUnclippedAt({341, 28}));

    carousel->selectPage(0);
    // After 21 points the row has not moved yet; such a small stray must not shift it.
    drag({300, 100}, {279, 100});
    EXPECT_EQ(carousel->position().x, 40);
    lift();
    drag({300, 100}, {270, 100}, 0.01f);
    EXPECT_EQ(carousel->position().x, 40) << "no jump when the row begins to follow";
    // From the moment the row follows, it moves as far as the finger: 10 points on from 40 give
    // 30.
    director.touches().moved(0, {260, 100});
    EXPECT_EQ(carousel->position().x, 30);
}

TEST_F(ScrollLayerTest, StealsTheFingerAndGivesWayToOthers) {
    // A plain tap reaches the button and also ends a touch of the row, so both are noted.
    tap({180, 100});
    wait(0.4);
    EXPECT_EQ(take(), "click ended ");
    drag({180, 100}, {100, 100});
    EXPECT_LT(carousel->position().x, 0) << "taken from the button";
    // The button stays silent after the cancel, since the row had already taken the finger from
    // it.
    director.touches().cancelAll();
    wait(0.4);
    EXPECT_EQ(carousel->position().x, 40) << "a cancel from outside brings the row back";
    EXPECT_EQ(take(), "ended ");

    willing = false;
    tap({300, 100});
    willing = true;
    // x 130 lies left of the frame, which begins at 140.
    tap({130, 100});
    carousel->parent()->setVisible(false);
    tap({300, 100});
    wait(0.4);
    EXPECT_EQ(take(), "") << "refused, beside the frame, hidden";
}

TEST_F(ScrollLayerTest, ATapLeavesARowAloneThatTurnsToAnotherPage) {
    for (const bool isCancelled : {false, true}) {
        carousel->selectPage(0);
        drag({300, 100}, {200, 100});
        lift();
        wait(0.1);
        director.touches().began(0, {200, 100});
        // Whether the finger lifts or is cancelled, the turn under way goes on to page 1 and
        // reports its end once.
        isCancelled ? director.touches().cancelAll() : director.touches().ended(0, {200, 100});
        wait(0.4);
        EXPECT_EQ(carousel->position(), carousel->positionForPageWithNumber(1));
        EXPECT_EQ(take(), "1 ended ");
    }
}

TEST_F(ScrollLayerTest, FollowsTheScaleOfItsPage) {
    carousel->parent()->setScale(0.5f); // the frame now reaches from 120 to 220, and up to 113
    tap({225, 100});
    tap({200, 120});
    wait(0.4);
    EXPECT_EQ(take(), "");
    // At half scale 10 points on the screen are 20 in the row, so the last move takes it from 40
    // to 20.
    drag({125, 20}, {100, 20}, 0.01f);
    director.touches().moved(0, {90, 20});
    EXPECT_EQ(carousel->position().x, 20) << "the row stays under the finger";
}

TEST_F(ScrollLayerTest, RowOfPagesChanges) {
    const auto page = [] {
        Node* node = Node::create();
        node->setContentSize({200, 200});
        return node;
    };
    Node *added = page(), *instead = page();
    carousel->addPage(added, 1);
    carousel->replacePage(instead, 0);
    // After the insertion there are pages 0 to 3, so 4 names no page and the call changes nothing.
    carousel->replacePage(page(), 4);
    EXPECT_EQ(carousel->getCurrentLayer(), instead);
    EXPECT_EQ(added->position().x, 210);
    carousel->selectPage(3);
    // Taking away the page at the front shifts the others down, and the current number goes with
    // them: the last page stays current until none is left.
    for (unsigned left = 4; left > 0; --left) {
        EXPECT_EQ(carousel->getTotalScreens(), left);
        EXPECT_EQ(carousel->getCurrentScreen(), left - 1);
        carousel->removePageWithNumber(0);
    }
    // An empty row must bear a touch. A row cannot be created without pages, though; that gives a
    // null pointer.
    tap({300, 100});
    EXPECT_EQ(carousel->getCurrentLayer(), nullptr);
    EXPECT_EQ(ScrollLayer::nodeWithLayers({}, 10, {0, 0, 10, 10}), nullptr);
}

} // namespace
