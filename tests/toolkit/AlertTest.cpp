#include "GameUIs/messages/DynaMsgbox.h"
#include "tests/toolkit/TouchTest.h"

namespace {

class AlertTest : public TouchTest {
protected:
    void press(const Node* button) { tap(button->windowPoint(Rect({}, button->contentSize()).center())); }
};

const Point Beside{5, 5};

} // namespace

TEST_F(AlertTest, NoticeGoesByItselfOrAtATouch) {
    Weak<CCAlertLayer> alert = notify("背包已满");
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
    alert->setDismissTime(0);
    frames(200);
    EXPECT_TRUE(alert);
}

TEST_F(AlertTest, ButtonsWorkWhileThePlayerWaits) {
    struct Wait : Layer {
        bool touchBegan(const Touch&) override { return true; }
    };
    auto* wait = make<Wait>();
    wait->setTouch(Node::TouchMode::single, TouchPriority::WaitLayer);
    wait->setTouchEnabled(true);
    scene->addChild(wait, SceneZ::WaitLayer);

    int answers = 0;
    const Weak<CCAlertLayer> alert = ask("再试一次？", [&] { ++answers; });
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
    EXPECT_EQ(heightFor(245), 200);
    EXPECT_EQ(heightFor(246), 210);
    EXPECT_LT(heightFor(5000), director.size().height);
}

TEST_F(AlertTest, SwitchIsKeptAfterTheListenerHeard) {
    struct Listener : CCAlertDelegate {
        bool now = false, before = true;
        void pressSure(CCAlertLayer* alert) override {
            now = alert->getSwitchBtnState();
            before = CCAlertLayer::getInviteShowAgain();
        }
    } listener;
    auto* alert = ask("邀请他？", {});
    alert->setDelegate(&listener);
    alert->initSwitchBtn();
    tap({240, 105});
    press(alert->getSureBtn());
    EXPECT_TRUE(listener.now);
    EXPECT_FALSE(listener.before);
    EXPECT_TRUE(CCAlertLayer::getInviteShowAgain());
}

TEST_F(AlertTest, DynamicBoxMayBeFreedByItsListener) {
    struct Listener : DynaMsgboxDelegate {
        std::string heard;
        void dyMsgboxDelegate(DynaMsgbox*, int context, int button) override {
            heard += std::to_string(context) + std::to_string(button) + ' ';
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
    pressTagged(10303);
    EXPECT_EQ(listener.heard, "71 ");
    open({"知道了"});
    pressTagged(10304);
    EXPECT_EQ(listener.heard, "71 72 ");
    EXPECT_EQ(scene->children().size(), 0);
}
