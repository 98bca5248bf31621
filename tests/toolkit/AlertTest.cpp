/*
 * Checks the message boxes: how long a notice stays, which buttons can be pressed while boxes lie
 * over each other, and how the tick, the number field and the dynamic box report to their
 * listeners. Most tests open a box, send touches or let frames pass, and then look at the notes
 * that the handlers wrote. Where a box should vanish, a weak pointer tells whether it still
 * exists.
 */
#include "GameUIs/messages/DynaMsgbox.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "tests/toolkit/TouchTest.h"

namespace {

class AlertTest : public TouchTest {
protected:
    // Sends a real touch to the middle of the button instead of calling its handler, so whatever
    // lies above the button can take the touch first.
    void press(const Node* button) { tap(button->windowPoint(Rect({}, button->contentSize()).center())); }
};

const Point Beside{5, 5};

} // namespace

TEST_F(AlertTest, NoticeGoesByItselfOrAtATouch) {
    Weak<CCAlertLayer> alert = notify("背包已满");
    // A notice lasts about three seconds at 60 frames a second: it still stands after 179 frames
    // and is gone after 181.
    frames(179);
    EXPECT_TRUE(alert);
    frames(2);
    EXPECT_FALSE(alert);

    for (const Point place : {Beside, Point{240, 160}}) {
        alert = notify("背包已满");
        tap(place);
        EXPECT_FALSE(alert);
    }

    alert = notify("背包已满");
    alert->setDismissTime(5);
    frames(200);
    EXPECT_TRUE(alert);
    // Together the two waits make 400 frames, well past the five seconds set before, so a time of
    // 0 stops the countdown.
    alert->setDismissTime(0);
    frames(200);
    EXPECT_TRUE(alert);
}

TEST_F(AlertTest, ButtonsWorkWhileThePlayerWaits) {
    // Takes all touches that reach it, so the box can be answered only if it is asked before the
    // waiting layer.
    struct Wait : Layer {
        bool touchBegan(const Touch&) override { return true; }
    };
    auto* wait = make<Wait>();
    wait->setTouch(Node::TouchMode::single, TouchPriority::WaitLayer);
    wait->setTouchEnabled(true);
    scene->addChild(wait, SceneZ::WaitLayer);

    int answers = 0;
    const Weak<CCAlertLayer> alert = ask("再试一次？", [&] { ++answers; });
    // Unlike a notice, a question neither closes at a touch beside it nor goes by itself.
    tap(Beside);
    frames(200);
    ASSERT_TRUE(alert);
    press(alert->getSureBtn());
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(alert);
}

TEST_F(AlertTest, GrowsWithItsText) {
    auto* alert = CCAlertLayer::alert();
    const auto heightFor = [alert](size_t bytes) {
        alert->setAlertLayer("提示", std::string(bytes, 'i'));
        return alert->getModalLayer()->contentSize().height;
    };
    // Up to 245 bytes fit the height of 200, and the next one adds 10. However long the text, the
    // box must stay lower than the screen.
    EXPECT_EQ(heightFor(245), 200);
    EXPECT_EQ(heightFor(246), 210);
    EXPECT_LT(heightFor(5000), director.size().height);
}

TEST_F(AlertTest, OnlyTheTopmostBoxAndWhatLiesInItCanBePressed) {
    auto* lower = ask("删除好友？", [&] { notes += "lower "; });
    auto* upper = ask("再试一次？", {});
    // Hidden so that it cannot be what takes the press aimed at the lower box's button.
    upper->getSureBtn()->setVisible(false);
    const auto addButton = [&](Node* parent, const char* name) {
        auto* button = textButton("A_QUEDING", [this, name] { notes += name; });
        button->setPosition(150, 150);
        parent->addChild(button);
        return button;
    };
    // Added to the scene after both boxes, as when the page beneath is rebuilt, and still out of
    // reach.
    press(addButton(scene, "rebuilt "));
    press(lower->getSureBtn());
    press(addButton(upper->getModalLayer(), "inside "));
    EXPECT_EQ(take(), "inside ");
    upper->close();
    press(lower->getSureBtn());
    EXPECT_EQ(take(), "lower ");
}

TEST_F(AlertTest, EachBoxTellsWhetherItsOwnSwitchWasTicked) {
    // The ticked box comes first, so a tick that outlived its box would give "11".
    for (const bool tick : {true, false}) {
        auto* alert =
            ask("邀请他？", [&](CCAlertLayer* box) { notes += box->getSwitchBtnState() ? "1" : "0"; });
        alert->initSwitchBtn();
        if (tick) tap({240, 105});
        press(alert->getSureBtn());
    }
    EXPECT_EQ(take(), "10");
}

TEST_F(AlertTest, PlusStopsAtTheHighestNumberAndEveryChangeIsReported) {
    struct Listener : CCAlertDelegate {
        std::string heard;
        void changeTextFiledText(CCAlertLayer* alert) override { heard += alert->getText() + ' '; }
    } listener;
    auto* alert = ask("买几个？", {});
    alert->setDelegate(&listener);
    alert->setTextField("", true, 50, 49, {160, 25});
    const Node *plus = alert->getModalLayer()->childByTag(101),
               *minus = alert->getModalLayer()->childByTag(99);
    // From 49 the first plus gives 50, the second meets the limit and reports nothing, and minus
    // goes back to 49.
    for (const Node* button : {plus, plus, minus}) press(button);
    EXPECT_EQ(std::exchange(listener.heard, ""), "50 49 ");

    tap({240, 165});
    // Deleting turns 49 into 4, the x is refused without a report, and 2 makes 42. The long number
    // stops at 2000000000, so typing is not held to the 50 that stops plus.
    Keyboard::instance().deleteBackward();
    for (const char* typed : {"x", "2", "9999999999"}) Keyboard::instance().insert(typed);
    EXPECT_EQ(listener.heard, "4 42 2000000000 ");
}

TEST_F(AlertTest, DynamicBoxMayBeFreedByItsListener) {
    struct Listener : DynaMsgboxDelegate {
        std::string heard;
        void dyMsgboxDelegate(DynaMsgbox*, int context, int button) override {
            heard += std::to_string(context) + std::to_string(button) + ' ';
            // Frees the box in the middle of its own callback, so the box may not touch its
            // members once the listener returns. The next open then has to build a new one.
            DynaMsgbox::freeInstance();
        }
    } listener;
    const auto open = [&](const std::vector<std::string>& titles) {
        DynaMsgbox::instance()->topShowString(titles, "花费20元宝恢复体力", 7, "购买体力");
        DynaMsgbox::instance()->setDelegate(&listener);
    };
    const auto pressTagged = [&](int tag) { press(scene->children().back()->childByTag(tag)); };
    open({"确定", "取消"});
    DynaMsgbox::instance()->setButtonState(0, false);
    pressTagged(10202);
    EXPECT_EQ(listener.heard, "");
    // "71" is the context 7 that was passed to topShowString, followed by button 1.
    pressTagged(10303);
    EXPECT_EQ(listener.heard, "71 ");
    open({"知道了"});
    pressTagged(10304);
    EXPECT_EQ(listener.heard, "71 72 ");
    EXPECT_EQ(scene->children().size(), 0);
}
