/*
 * Plays fingers on a scrolling list and a menu, and compares what rows, buttons and items note
 * down with what was touched. The fixture is the list's delegate, so it supplies the rows and
 * hears their taps. Buttons in the rows write into the same notes, which shows the order of events
 * across both, and take() hands the notes over and empties them. A test sets count and across
 * before show(), and calls reload() after a later change of count.
 */
#include "engine/MemoryScreen.h"
#include "tests/engine/Stage.h"

using namespace engine;

namespace {

struct Button : Node {
    static Button* create(std::string* notes) {
        auto* button = new Button;
        button->notes = notes;
        button->setContentSize({40, 20});
        button->setTouch(TouchMode::single, -128);
        button->setTouchEnabled(true);
        return button;
    }
    // Claims the touch only inside the button's own 40 x 20 points; a touch elsewhere is left to
    // the row or whatever else lies there.
    bool touchBegan(const Touch& touch) override {
        return Rect{{}, contentSize()}.contains(ownPoint(touch.position));
    }
    void touchEnded(const Touch&) override { *notes += "click"; }
    void touchCancelled(const Touch&) override { *notes += "cancel"; }
    // Points to the fixture's string, which has to outlive the button.
    std::string* notes;
};

/** A list of 200 x 100 at (100, 100): rows of 30, 50, 30, 50 ... points, each with a button at its left. */
class ListTest : public Stage, protected ListViewDelegate {
protected:
    void show() {
        const auto direction = across ? ListView::Direction::horizontal : ListView::Direction::vertical;
        list = ListView::create({200, 100}, this, direction);
        list->setPosition(100, 100);
        scene->addChild(list);
        list->onScroll = [this] { ++notices; };
    }
    int rowCount(ListView*) override { return count; }
    Node* rowNode(ListView*, int row) override {
        Node* node = Node::create();
        const float extent = row % 2 ? 50 : 30;
        node->setContentSize(across ? Size{extent, 100} : Size{200, extent});
        node->addChild(Button::create(&notes));
        return node;
    }
    void rowTapped(ListView*, int row) override { notes += "row" + std::to_string(row); }

    // Leaves the finger down, so that a test can let it rest before lift(). One frame follows each
    // move, so the number of steps sets the speed: 80 points in 4 steps are 20 a frame.
    void drag(Point from, Point to, int steps) {
        director.touches().began(0, from);
        for (int i = 1; i <= steps; ++i) {
            director.touches().moved(0, from + (to - from) * (float(i) / steps));
            director.step();
        }
    }
    // Ends the touch at the origin, not where the finger was. A test that cares about the place
    // calls ended() itself.
    void lift() { director.touches().ended(0, {}); }
    void tap(Point point) {
        director.touches().began(0, point);
        director.touches().ended(0, point);
    }
    // The height of the row's upper edge in the window, where the list reaches from 100 to 200.
    float top(int row) { return list->row(row)->windowPoint({0, list->row(row)->contentSize().height}).y; }

    int count = 10, notices = 0;
    bool across = false;
    ListView* list = nullptr;
};

TEST_F(ListTest, RowsLieFromTheTopDownAndAreTapped) {
    show();
    EXPECT_EQ(top(0), 200);
    EXPECT_EQ(top(1), 170);
    EXPECT_EQ(top(2), 120);
    // Rows 0 to 2 end at 200 - 30 - 50 - 30 = 90, already below the list, so row 3 is out of
    // sight.
    EXPECT_FALSE(list->row(3)->isVisible());
    tap({250, 185});
    tap({250, 160});
    tap({110, 155}); // below the button in row 1, which lies at its bottom
    tap({110, 130});
    // Row 2 reaches down to 90, but the list ends at 100, so this tap goes to nobody.
    tap({250, 95});
    EXPECT_EQ(take(), "row0row1row1click");

    count = 2;
    list->reload();
    EXPECT_EQ(top(0), 200) << "few rows lie at the top too";
    tap({250, 110});
    EXPECT_EQ(take(), "");
}

TEST_F(ListTest, PressedRowAndSeparatorsAreDrawnInsideTheList) {
    MemoryScreen screen;
    show();
    list->setPressedColor(Blue);
    list->setSeparator(Red);
    // Lifts the rows by 10: row 0 now covers 180 to 210, of which the part above 200 is cut off,
    // and the separator lies at 180.
    list->setOffset(list->offset() + Point{0, 10});
    director.touches().began(0, {250, 190});
    screen.draw();
    EXPECT_EQ(screen.at({250, 198}), Blue);
    EXPECT_EQ(screen.at({250, 205}), Black) << "the row goes on, the list doesn't";
    EXPECT_EQ(screen.at({250, 179.5f}), Red);
    EXPECT_EQ(screen.at({250, 170}), Black);
    director.touches().moved(0, {250, 170});
    screen.draw();
    EXPECT_EQ(screen.at({250, 190}), Black) << "a drag presses no row";
}

TEST_F(ListTest, DraggedContentFollowsTheFingerAndFillsTheView) {
    show();
    drag({250, 120}, {250, 190}, 10);
    const float moved = top(0) - 200;
    // The finger went 70 points. Up to 15 may be lost before its movement counts as a drag.
    EXPECT_GT(moved, 55);
    EXPECT_LE(moved, 70);
    frames(30); // the finger rests: no glide
    lift();
    frames(60);
    EXPECT_EQ(top(0), 200 + moved);
    EXPECT_EQ(take(), "") << "a drag is no tap";

    drag({250, 190}, {250, 10}, 10);
    EXPECT_LT(top(0), 190) << "pulled off the upper end";
    lift();
    frames(60);
    EXPECT_EQ(top(0), 200);
    // Once the content is back in its place, onScroll must fall silent.
    const int before = notices;
    frames(10);
    EXPECT_EQ(notices, before);
}

TEST_F(ListTest, FlickGlidesOnUntilAFingerCatchesIt) {
    count = 100;
    show();
    // 20 points a frame and no rest before lifting, so the list keeps the speed.
    drag({250, 110}, {250, 190}, 4);
    lift();
    const float released = top(0);
    frames(10);
    EXPECT_GT(top(0), released + 50);
    tap({110, 150});
    const std::string caughtBy = take();
    // The gliding content decides whether a button happens to lie under the finger. If so it may
    // hear a cancel, but neither a click nor a row tap may come of it.
    EXPECT_TRUE(caughtBy == "" || caughtBy == "cancel") << caughtBy;
    tap({250, 150});
    const float caught = top(0);
    frames(30);
    EXPECT_EQ(top(0), caught);
    EXPECT_EQ(take().substr(0, 3), "row");

    list->setOffset({}, true);
    frames(90);
    EXPECT_EQ(list->offset(), Point{});
    // At offset zero the content's lower edge lies on the list's, at 100, so the last row of 50
    // ends at 150.
    EXPECT_EQ(top(99), 150);
}

TEST_F(ListTest, DragOnAButtonScrollsAndCancelsTheButton) {
    show();
    drag({110, 125}, {110, 128}, 2);
    lift();
    EXPECT_EQ(take(), "click") << "a finger is never quite still";
    drag({110, 125}, {110, 195}, 10);
    EXPECT_EQ(take(), "cancel");
    EXPECT_GT(top(0), 250);
    lift();
    EXPECT_EQ(take(), "");
}

TEST_F(ListTest, SceneBehindAnOpenListHearsTapsButNoDrags) {
    struct Ground : Node {
        void touchesBegan(const Touches&) override { heard += "b"; }
        void touchesMoved(const Touches&) override { heard += "m"; }
        void touchesEnded(const Touches&) override { heard += "e"; }
        void touchesCancelled(const Touches&) override { heard += "c"; }
        std::string heard;
    };
    auto* ground = new Ground;
    ground->setTouch(Node::TouchMode::set);
    ground->setTouchEnabled(true);
    scene->addChild(ground);
    show();
    list->setTouch(Node::TouchMode::single, -128, false);
    tap({250, 150});
    drag({250, 110}, {250, 190}, 2);
    lift();
    // The tap is heard whole as "be". The drag begins with "b", and then the list takes the finger
    // over, so the ground hears a cancel in place of moves and an end.
    EXPECT_EQ(ground->heard, "bebc");
}

TEST_F(ListTest, WhatIsScrolledOutOfSightTakesNoTouch) {
    Node* behind = Button::create(&notes);
    behind->setPosition(100, 205);
    scene->addChild(behind);
    show();
    list->setOffset(list->offset() + Point{0, 30});
    EXPECT_EQ(list->row(0)->windowPoint({}).y, 200);
    // Shown by hand, so that being outside the list is what keeps the touch from it, not being
    // hidden.
    list->row(0)->setVisible(true);
    tap({110, 210});
    EXPECT_EQ(take(), "click") << "the button behind, not the one in the row";
    list->setVisible(false);
    tap({110, 160});
    EXPECT_EQ(take(), "");
}

TEST_F(ListTest, ReloadKeepsItsPlace) {
    show();
    list->setOffset(list->offset() + Point{0, 100});
    count = 8;
    list->reload();
    // Offsets count from the content's lower end. Two rows less make it 80 lower, so the offset
    // has to change by 80 for row 0 to stay at 300.
    EXPECT_EQ(top(0), 300);
    count = 3;
    list->reload();
    // Three rows are 110 high. Kept at 300 they would end at 190 and leave the list half empty, so
    // they sink until row 2 covers 100 to 130.
    EXPECT_EQ(top(2), 130) << "the last row at the bottom";
}

TEST_F(ListTest, HorizontalListsRunFromLeftToRight) {
    across = true;
    show();
    tap({105, 190});
    tap({135, 190});
    EXPECT_EQ(take(), "row0row1");
    // The finger also rises by 40, which a horizontal list ignores.
    drag({250, 150}, {150, 190}, 20);
    frames(20);
    lift();
    EXPECT_LT(list->offset().x, -85);
    EXPECT_EQ(list->offset().y, 0);
}

TEST_F(ListTest, MenuChoosesTheItemUnderTheLiftedFinger) {
    const auto item = [&](float x, const char* name) {
        // Called three times per item, since each of its states needs a node of its own.
        const auto look = [] {
            Node* node = Node::create();
            node->setContentSize({40, 20});
            return node;
        };
        auto* made = MenuItem::create(look(), look(), look(), [this, name] { notes += name; });
        made->setPosition(x, 50);
        return made;
    };
    MenuItem *a = item(50, "a"), *b = item(100, "b"), *c = item(150, "c");
    Node* behind = Button::create(&notes);
    // Covers the same 130 to 170 as the disabled item c.
    behind->setPosition(130, 40);
    scene->addChild(behind);
    Menu* menu = Menu::create({a, b, c});
    scene->addChild(menu);
    c->setEnabled(false);

    tap({50, 50});
    tap({150, 50});
    EXPECT_EQ(take(), "aclick") << "a disabled item lets the touch through";
    director.touches().began(0, {50, 50});
    EXPECT_FALSE(a->children()[0]->isVisible());
    director.touches().moved(0, {100, 50});
    // Sliding off a gives it back its usual look, and lifting over b chooses b. The drag after it
    // ends over no item and notes nothing.
    EXPECT_TRUE(a->children()[0]->isVisible());
    director.touches().ended(0, {100, 50});
    drag({50, 50}, {50, 90}, 2);
    lift();
    EXPECT_EQ(take(), "b");
}

} // namespace
