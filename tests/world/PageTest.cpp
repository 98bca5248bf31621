/*
 * Tests how a page turns touches into taps, selections and drops. Bag fills the page's own lists
 * with plain nodes and overrides its hooks, so that a hook notes its name in heard and answers
 * with accepts. A test moves a finger from one point to another and then compares heard and the
 * positions of the nodes. An accepted drop leaves the picture at its target, a refused one sends
 * it back.
 */
#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "tests/toolkit/TouchTest.h"

namespace {

constexpr int Goods = _ViewSprite::Goods, Equipped = _ViewSprite::Equipped,
              GoodsPlace = _ViewSprite::GoodsPlace, EquipPlace = _ViewSprite::EquipPlace;

/** A bag of 20 x 20 points wide pictures that notes what it hears. */
class Bag : public ModelView {
public:
    // The base goes first, so that the scale and the dragging set here hold. With a scale of 1 the
    // test's points are also the page's points.
    bool init() override {
        ModelView::init();
        setScale(1);
        dragEnabled = true;
        return true;
    }
    // The anchor is the middle, so a picture placed at x 100 covers 90 to 110.
    Node* add(int kind, Point place, const std::string& id = "") {
        Node* node = Node::create();
        node->setContentSize({20, 20});
        node->setAnchor(0.5f, 0.5f);
        node->setPosition(place);
        addChild(node);
        // Places can merely receive a drop and pictures can also be dragged, hence the two lists.
        const bool isPlace = kind == GoodsPlace || kind == EquipPlace;
        (isPlace ? dropTargets : dragSprites).push_back({id, node, kind, int(dragSprites.size())});
        return node;
    }
    void keep() { keepSelection = true; }
    std::string selection() const { return selectedSprite() ? selectedSprite()->idText : "none"; }

    // What the hooks answer, and whether a hook first empties the page's lists while the page is
    // still handling the touch.
    bool accepts = true, rebuilds = false;
    std::string heard;

private:
    bool hear(const char* what) {
        heard += what;
        if (rebuilds) {
            removeAllSprite();
            // Once the lists are emptied, neither the selected nor the target picture may still be
            // given out; "stale" in the text would show it.
            heard += selectedSprite() || targetSprite() ? " stale" : " empty";
        }
        return accepts;
    }
    void selectGoods() override { hear("tap"); }
    bool addIntoGoods() override { return hear("add"); }
    bool insteadGoods() override { return hear("instead"); }
    bool intoOthGoods() override { return hear("place"); }
    bool equipGoods() override { return hear("equip"); }
    bool reEquipGoods() override { return hear("take off"); }
    bool inEquipGoods() override { return hear("exchange"); }
};

class PageTest : public TouchTest {
protected:
    void SetUp() override {
        TouchTest::SetUp();
        begin();
    }
    // Gives a case empty lists and an empty heard. The former bag leaves the scene before its
    // pointer is replaced.
    void begin() {
        if (bag) bag->removeFromParent();
        bag = make<Bag>();
        scene->addChild(bag);
    }
    void move(Point from, Point to) {
        drag(from, to, 0.1f);
        lift();
    }
    Bag* bag = nullptr;
};

} // namespace

TEST_F(PageTest, EachDropHasItsHookThatAcceptsOrRefuses) {
    // The dragged picture has the id "same", which decides between add and instead when goods fall
    // on goods. An empty hook means that none is called.
    const struct {
        int dragged, below;
        const char *id, *hook;
    } cases[] = {
        {Goods, Goods, "same", "add"},     {Goods, Goods, "other", "instead"},
        {Goods, Equipped, "", "exchange"}, {Equipped, Goods, "", "exchange"},
        {Equipped, Equipped, "", ""},      {Goods, GoodsPlace, "", "place"},
        {Goods, EquipPlace, "", "equip"},  {Equipped, GoodsPlace, "", "take off"},
        {Equipped, EquipPlace, "", ""},
    };
    const Point from{100, 100}, to{200, 100};
    for (const auto& [dragged, below, id, hook] : cases)
        for (const bool accepts : {true, false}) {
            SCOPED_TRACE(std::string(hook) + (accepts ? "" : " refused"));
            begin();
            bag->accepts = accepts;
            Node *moved = bag->add(dragged, from, "same"), *other = bag->add(below, to, id);
            move(from, to + Point{19, 19}); // the drop's box is twice as large as the picture
            EXPECT_EQ(bag->heard, hook);
            // A drop takes effect if its hook exists and accepts. Over another picture the two
            // change places: goods from 100 end at 200 and the equipped one at 100. Over a place
            // the place itself stays put.
            const bool lies = accepts && *hook, swaps = lies && (below == Goods || below == Equipped);
            EXPECT_EQ(moved->position(), lies ? to : from);
            EXPECT_EQ(other->position(), swaps ? from : to);
        }
}

TEST_F(PageTest, ShortWayIsATapAndABlockedOrLonelyDropGoesBack) {
    const Point from{100, 100};
    Node* moved = bag->add(Equipped, from, "a");
    // The way counts for each axis by itself: 30 across together with 30 up is still a tap, while
    // 31 along one axis is a drag.
    move(from, {130, 130});
    EXPECT_EQ(std::exchange(bag->heard, ""), "tap");
    move(from, {131, 100});
    EXPECT_EQ(moved->position(), from);

    // Alone, this place would call "take off". The picture 10 points beside it is met first, and
    // equipped on equipped has no hook, so the drop goes back.
    bag->add(GoodsPlace, {200, 100});
    bag->add(Equipped, {210, 100}, "in the way");
    move(from, {200, 100});
    EXPECT_EQ(moved->position(), from);
    EXPECT_EQ(bag->heard, "");

    move({300, 300}, {300, 300});
    EXPECT_EQ(bag->selection(), "none");
    // A tap beside all pictures clears the selection, unless the page is told to keep it.
    bag->keep();
    move(from, from);
    move({300, 300}, {300, 300});
    EXPECT_EQ(bag->selection(), "a");
}

TEST_F(PageTest, FrameMarksTheKindOfPictureThatIsWanted) {
    bag->add(Goods, {100, 100});
    bag->add(Equipped, {200, 100});
    bag->setIsNodeBright(true, false);
    // The frame is the last child because it joins behind the pictures; adding a picture after
    // this call would make back() the wrong node.
    const Node* frame = bag->children().back();
    const auto isMarked = [&](Point place) { return tap(place), frame->isVisible(); };
    EXPECT_TRUE(isMarked({100, 100}));
    EXPECT_EQ(frame->position(), Point(100, 100));
    EXPECT_FALSE(isMarked({200, 100}));
    EXPECT_TRUE(isMarked({100, 100}));
    EXPECT_FALSE(isMarked({300, 300}));
}

TEST_F(PageTest, HookMayFillTheListsAnew) {
    bag->rebuilds = true;
    bag->accepts = false;
    // The first round drops on a picture with the same id and calls add, the second ends where it
    // began and is a tap. The hook empties the lists, so both rounds fill them again.
    for (const Point to : {Point{200, 100}, Point{100, 100}}) {
        bag->add(Goods, {100, 100});
        bag->add(Goods, {200, 100});
        move({100, 100}, to);
        frames(2);
    }
    EXPECT_EQ(bag->heard, "add emptytap empty");
}

TEST_F(PageTest, OnlyThePageOnShowHearsTouchesAndAnswers) {
    std::string closed;
    // The tip is bound to hiding and ending, the mark to any change of page. Starting therefore
    // closes the mark alone, while hiding closes both.
    closeAt(PageHides | PageEnds, bag, [&] { closed += "tip "; });
    closeAt(PageChanges, scene.get(), [&] { closed += "mark "; });
    bag->add(Goods, {100, 100});

    bag->startGameAction();
    EXPECT_TRUE(bag->isRegistered());
    EXPECT_EQ(std::exchange(closed, ""), "mark ");
    bag->hideGameAction();
    EXPECT_FALSE(bag->isRegistered());
    EXPECT_EQ(std::exchange(closed, ""), "tip mark ");
    move({100, 100}, {100, 100});
    EXPECT_EQ(bag->heard, "");

    bag->startGameAction();
    // Leaving the scene must unregister the page as well, even though nobody hides it first.
    bag->removeFromParent();
    EXPECT_FALSE(bag->isRegistered());
}
