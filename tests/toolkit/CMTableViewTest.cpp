/*
 * Drives a table whose data source is the fixture itself, so a test changes `rows` and sees how
 * the table copes before and after reloadData. The table asks for count, size and cells, and the
 * buttons in the cells note their row when tapped. Expected offsets follow from rows of 49 points
 * in a view 100 high: ten rows make 490, and the upper end lies at 100 - 490 = -390.
 */
#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "engine/MemoryScreen.h"
#include "tests/toolkit/TouchTest.h"

namespace {

/** A table of 200 x 100 at (100, 100), each row with a button that says its number. */
class CMTableViewTest : public TouchTest, public CMTableViewDataSource {
protected:
    void SetUp() override {
        Stage::SetUp();
        table = CMTableView::create(this, {200, 100});
        table->setPosition(100, 100);
        scene->addChild(table);
    }
    unsigned numberOfCellsInTableView(CMTableView*) override { return rows; }
    // The table cuts this to whole points: ten rows make 490, not 497.
    float cellSizeForTable(CMTableView*, unsigned) override { return 49.7f; }
    CMTableViewCell* tableCellAtIndex(CMTableView*, unsigned row) override {
        EXPECT_LT(row, rows);
        CMTableViewCell* cell = table->dequeueCell();
        if (!cell) {
            ++made;
            cell = CMTableViewCell::create();
            // The index is read at the tap and not here, because the cell has none yet and will
            // stand for other rows when it is reused.
            auto* button =
                CCButton::buttonWithFiles([this, cell] { notes += std::to_string(cell->getIdx()) + " "; }, 0);
            button->setContentSize({80, 40});
            button->setPosition(50, 25);
            cell->addChild(button);
        }
        // New or reused, a cell arrives here without an index; the table assigns it after this
        // returns.
        EXPECT_EQ(cell->getIdx(), CMTableViewCell::None);
        return cell;
    }
    std::string inSight() {
        std::string all;
        for (unsigned row = 0; row < 20; ++row)
            if (table->cellAtIndex(row)) all += std::to_string(row) + " ";
        return all;
    }

    unsigned rows = 10;
    int made = 0;
    Ref<CMTableView> table;
};

TEST_F(CMTableViewTest, MakesOnlyTheRowsInSight) {
    EXPECT_EQ(table->getHeightOfIndex(9), 49);
    EXPECT_EQ(table->getHeightOfIndex(10), 0);
    table->reloadData();
    EXPECT_EQ(table->container()->contentSize().height, 490);
    // The view shows 390 to 490 of the content. Row 7 ends at 392, so its last two points are
    // enough to count as in sight.
    EXPECT_EQ(inSight(), "7 8 9 ") << "row 0 lies at the bottom, and the table opens at the top";
    table->scrollToFirstIndex();
    EXPECT_EQ(table->offset().y, 1);
    EXPECT_EQ(inSight(), "0 1 2 ");
    for (float y = 0; y > -390; y -= 7) table->setOffset({0, y});
    // 100 points touch at most four rows of 49, for example 1 + 49 + 49 + 1, so any further row
    // has to come from dequeueCell.
    EXPECT_LE(made, 4);

    rows = 0;
    table->reloadData();
    rows = 10;
    EXPECT_EQ(table->getHeightOfIndex(9), 49) << "they have come since";
    table->reloadData();

    rows = 3; // they are gone before the table hears of it
    // The view now shows 60 to 160, where a row 3 would begin at 147. The table must ask for the
    // count again, or tableCellAtIndex is called with a row that is gone.
    table->setOffset({0, -60});
    EXPECT_EQ(inSight(), "1 2 ");
    table->reloadData();
    table->setVerticalFillOrder(kCMTableViewFillTopDown);
    EXPECT_EQ(table->cellAtIndex(0)->position().y, 98);

    table->setDirection(ScrollView::Direction::horizontal);
    rows = 10;
    table->reloadData();
    EXPECT_EQ(inSight(), "0 1 2 3 4 ");
}

TEST_F(CMTableViewTest, ReloadKeepsThePlaceOfALongList) {
    table->reloadData();
    table->setOffset({0, -300});
    rows = 9;
    table->reloadData();
    // Nine rows allow offsets down to 100 - 441 = -341, so -300 may stay; six allow only -194, so
    // the list has to move.
    EXPECT_EQ(table->offset().y, -300);
    rows = 6;
    table->reloadData();
    wait(1);
    EXPECT_EQ(table->offset().y, 100 - 6 * 49) << "eased back to the upper end";
    rows = 1;
    table->reloadData();
    EXPECT_EQ(table->offset().y, 51) << "a short list lies at the top";
    table->scrollToFirstIndex();
    EXPECT_EQ(table->offset().y, 51);
}

TEST_F(CMTableViewTest, ReloadKeepsTheUpperRowsWhereRowZeroIsOnTop) {
    table->setVerticalFillOrder(kCMTableViewFillTopDown);
    for (const unsigned count : {0, 6, 10, 4}) {
        rows = count;
        table->reloadData();
        EXPECT_EQ(inSight(), count ? "0 1 2 " : "") << count;
    }
    // Four rows start at -96, so this leaves the view 60 points below the top. With eight rows
    // those 60 points are kept rather than the offset, and rows 1 to 3 stay.
    table->setOffset(table->offset() + Point{0, 60});
    rows = 8;
    table->reloadData();
    EXPECT_EQ(inSight(), "1 2 3 ");
}

TEST_F(CMTableViewTest, DragTakesTheFingerFromTheButtonsInTheRows) {
    table->reloadData();
    table->scrollToLasttIndex();
    const float top = table->offset().y;
    tap({150, 175}, {0, 12});
    EXPECT_EQ(take(), "9 ");
    EXPECT_EQ(table->offset().y, top);
    drag({150, 155}, {150, 190});
    EXPECT_GT(table->offset().y, top + 10);
    lift();
    EXPECT_EQ(take(), "");

    // Hidden under the finger, it neither scrolls on nor glides.
    drag({150, 155}, {150, 190}, 0.1f);
    table->setVisible(false);
    const float hidden = table->offset().y;
    // The finger is still down when the table vanishes, so both this move and the speed left at
    // the lift must have no effect.
    director.touches().moved(0, {150, 250});
    lift();
    wait(1);
    EXPECT_EQ(table->offset().y, hidden);
}

TEST_F(CMTableViewTest, ClippedBarsStayInsideTheList) {
    table->reloadData();
    Node* bar = Node::create();
    bar->setClip(Rect{0, 0, 150, 49});
    bar->addChild(ColorLayer::create(Red));
    table->cellAtIndex(8)->addChild(bar);
    // Row 8 starts at 392, so at offset -315 the bar spans y 177 to 226 and x 100 to 250 on the
    // screen. The table ends at y 200, which cuts off the second point below, and the bar's own
    // clip cuts off the third.
    table->setOffset(table->offset() + Point{0, 75});
    MemoryScreen screen;
    screen.draw();
    EXPECT_EQ(screen.at({200, 195}), Red);
    EXPECT_EQ(screen.at({200, 205}), Black);
    EXPECT_EQ(screen.at({260, 195}), Black);
}

} // namespace
