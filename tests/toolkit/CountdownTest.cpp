/*
 * Runs countdown labels on simulated frames and compares their text and what the delegate hears; a
 * last test checks how coloured pieces of text are placed. Labels depend on the TimerManager,
 * which the fixture starts after the stage and purges before the stage goes.
 */
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "tests/engine/Stage.h"

namespace {

struct Page : CCTimerLabelDelegate {
    std::string heard;
    int restarts = 0;
    void timerPerFrame(CCTimerLabel*, int seconds) override { heard += std::to_string(seconds) + ' '; }
    void timerEnd(CCTimerLabel* label) override {
        heard += "end ";
        // The count drops after the comparison, so restarts = 1 starts the label anew at the first
        // end and stops at the second.
        if (restarts-- <= 0) return;
        label->setTimeStruct(7, 2);
        label->startTimer();
    }
};

class CountdownTest : public Stage {
protected:
    void SetUp() override {
        Stage::SetUp();
        TimerManager::Instance()->startSchedule();
    }
    void TearDown() override {
        TimerManager::purgeInstance();
        Stage::TearDown();
    }
    CCTimerLabel* start(float seconds, bool days = false) {
        auto* label = CCTimerLabel::initTimerLabel(7, seconds);
        label->setNeedDay(days);
        label->setDelegate(&page);
        scene->addChild(label);
        label->startTimer();
        return label;
    }
    static std::string text(const CCTimerLabel* label) { return label->children()[0]->shownText(); }

    Page page;
};

} // namespace

TEST_F(CountdownTest, ShowsDaysOnRequest) {
    EXPECT_EQ(text(start(3661)), "01:01:01");
    EXPECT_EQ(text(start(86400 + 3661, true)), "1天01:01:01");
    EXPECT_EQ(text(start(3661, true)), "01:01:01");
    // Without days the hours run on past 24.
    EXPECT_EQ(text(start(100 * 3600)), "100:00:00");
    // As a float, INT_MAX becomes 2147483648, which no int holds. The label shows 2000000000
    // seconds instead: 23148 days and 12800 seconds.
    EXPECT_EQ(text(start(float(INT_MAX), true)), "23148天03:33:20");
}

TEST_F(CountdownTest, CanBeStartedAnewAtItsEnd) {
    page.restarts = 1;
    start(2);
    frames(60 * 6);
    // The last second is reported as the end and not as 0, so two seconds give "1 end".
    EXPECT_EQ(page.heard, "1 end 1 end ");
}

TEST_F(CountdownTest, EndsWhenItLeavesTheScene) {
    // The Ref keeps the label alive once the scene lets go, so its text can still be read.
    const Ref label = start(5);
    frames(70);
    label->removeFromParent();
    frames(120);
    EXPECT_EQ(page.heard, "4 ");
    EXPECT_EQ(text(label), "00:00:04");
}

TEST(ColorLabel, PiecesStayWhenOthersGo) {
    auto* label = CColorLabel::initColorLb("价格", White);
    label->setColorLabel("100", Yellow);
    label->setColorLabel("金币", White);
    const auto place = [&](int index) { return label->children()[index]->position(); };
    const Point value = place(1), unit = place(2);
    const int width = label->getFrameWidth();
    // There is no piece 5, and asking to remove it changes nothing.
    label->removeColorLabelAtIndex(5);
    label->removeColorLabelAtIndex(1);
    // The unit moves up to index 1 but keeps its position, which leaves a gap where the value was.
    EXPECT_EQ(place(1), unit);
    label->setColorLabel("250", Yellow);
    EXPECT_EQ(place(2), value) << "the new value stands where the old one stood";
    EXPECT_EQ(label->getFrameWidth(), width);
    label->reSetColorLabel("价格", White);
    EXPECT_EQ(place(0), (Point{0, label->contentSize().height / 2}));
}
