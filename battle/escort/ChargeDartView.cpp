/*
 * Shows how the player's escort run stands and takes their orders for it. Once built, the bar asks
 * the server for a summary; cmdHandle stores each one in ChargeDartTip, redraws counts, timers and
 * buttons from it, and then tells the map. A hidden timer ends with each leg and asks again, so
 * that a run moves on from summary to summary. The buttons change nothing on the bar themselves
 * but wait for the next answer.
 */
#include "battle/escort/ChargeDartView.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/Polling.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/escort/carts.h"
#include "battle/escort/records.h"
#include "core/net/SecondLook.h"
#include "core/requests/BattleRequests.h"

namespace Picture {
constexpr int Box = 60289, Button = 60362, Pressed = 60361, Plus = 60358;
}

// On the screen.
constexpr Rect Box{10, 285, 420, 40}, TouchRoom{0, 275, 440, 60};
constexpr Point LeavePlace{55, 301}, BuyPlace{165, 301}, StartPlace{390, 301};
constexpr Point RobberiesPlace{89, 294}, RunPlace{185, 294}, TimePlace{215, 294}, RidesPlace{285, 294};
constexpr float CountRoom = 65, TitleScale = 0.9f;
constexpr Color Ink{1, 1, 1}, CountColor{254, 30, 30};

constexpr int Summary = 8802;
constexpr int MoreTries = 3, FinishAtOnce = 4; // what 1701 sells
constexpr uint32_t MayBuy = 8, MayFinish = 16; // among the player's flags
constexpr int RunTimerId = 1238, LegTimerId = 1239;
constexpr int GuideStep = 4;
constexpr float NoticeTime = 10;
constexpr int PauseAfterLoss = 10; // seconds

// Each privilege is a single bit: flags of 24 hold both 8 and 16.
static bool may(uint32_t privilege) { return CMainSceneInfo::instance()->flags & privilege; }

/** At 0 it shows its zeros, and stands. */
static void countDown(CCTimerLabel& timer, int id, int seconds) {
    timer.stopTimer();
    timer.setTimeStruct(id, float(seconds));
    timer.startTimer();
    if (seconds == 0) timer.stopTimer();
}

// The pointer is weak and doesn't keep the bar alive; the map does so by taking it in as a child.
ChargeDartView* ChargeDartView::instance() {
    if (!current) current = make<ChargeDartView>();
    return current.get();
}

void ChargeDartView::freeInstance() {
    // The pointer is emptied before the removal, so that nobody can get hold of the bar while it
    // goes.
    if (current) std::exchange(current, nullptr)->removeFromParent();
}

bool ChargeDartView::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::Control + 1); // the side menu reaches into its margin
    setTouchEnabled(true);
    ChargeDartTip::freeInstance(); // of an earlier visit
    initBackScene();
    // Enlists for the server's packets before the first request goes out, so that its answer finds
    // a receiver; leave undoes it.
    IntoDealNetCommand();
    ask();
    onSecondLook(this, [this] { ask(); });
    return true;
}

void ChargeDartView::leave() {
    LeaveNetCommand();
    // By now another bar may be the current one, and that one must stay known.
    if (current == this) current = nullptr;
    Layer::leave();
}

CCButton* ChargeDartView::addButton(const char* title, Point place, Handler<CCButton> pressed) {
    auto* button = CCButton::buttonWithFiles(std::move(pressed), Picture::Button, Picture::Pressed);
    button->setTitleForState(CCLocalizedString(title), CCButton::Normal);
    button->setTitleScale(TitleScale);
    return put(this, button, place);
}

void ChargeDartView::initBackScene() {
    put(this, DecoratedBox::decoratedBoxWithFile(Picture::Box, Box.width, Box.height), Box.center());
    counts = put(this, Node::create(), {});
    put(this, CColorLabel::initColorLb(CCLocalizedString("W_Y_JRYBCSHU"), Ink), RunPlace);
    runTimer = put(this, CCTimerLabel::initTimerLabel(RunTimerId, 0), TimePlace);
    runTimer->setLabelColor(TextColor::Gold); // its digits have a dark rim, with which ink would run together
    legTimer = put(this, CCTimerLabel::initTimerLabel(LegTimerId, 0), {});
    // It is there only for its end, which calls timerEnd; the player sees the time of the whole
    // run instead.
    legTimer->setVisible(false);
    legTimer->setDelegate(this);

    if (may(MayBuy))
        put(this, CCButton::buttonWithFiles(on(this, [this] { buy(MoreTries); }), Picture::Plus), BuyPlace);
    startButton = addButton("S_YB", StartPlace, on(this, &ChargeDartView::start));
    // It shares its place with the start button, so only one of the two may be visible at a time;
    // initTimesData sees to that.
    finishButton = addButton("S_WCYB", StartPlace, on(this, &ChargeDartView::finish));
    finishButton->setVisible(false);
    leaveButton = addButton("C_Z_LKAI", LeavePlace, on(this, &ChargeDartView::retCallBack));
}

// --- what the server answers

void ChargeDartView::cmdHandle(ByteArray* packet) {
    if (packet->tag != Summary) return;
    const std::string& notice = ChargeDartTip::fillFrom(*packet)->notice;
    if (!notice.empty()) TipsWarnLayer::instance()->topShowDelay(nullptr, NoticeTime, notice);
    initTimesData();
    // Comes last, since the map reads the record just filled and may clear isRunning in it.
    if (summarized) summarized();
}

void ChargeDartView::showCounts(int robberies, int friendRides) {
    // One label holds the caption, the number in its own colour and the unit, and is shrunk as a
    // whole so that it keeps to its room.
    const auto show = [this](const char* caption, int count, Point place) {
        auto* label = CColorLabel::initColorLb(CCLocalizedString(caption), Ink);
        label->setColorLabel(std::to_string(count), CountColor);
        label->setColorLabel(CCLocalizedString("W_Y_CI"), Ink);
        put(counts.get(), shrinkToWidth(label, CountRoom), place);
    };
    counts->removeAllChildren();
    show("W_Y_JRLJCSHU", robberies, RobberiesPlace);
    show("W_Y_HYHSCSHU", friendRides, RidesPlace);
}

void ChargeDartView::initTimesData() {
    const ChargeDartTip& run = *ChargeDartTip::instance();
    if (BeginnersGuide::checkGuideIndex(EscortGuide, GuideStep))
        BeginnersGuide::instance()->setRectByButton((run.isRunning ? leaveButton : startButton).get(),
                                                    parent());
    showCounts(run.robberies, run.friendRides);
    if (run.isRunning) {
        // The time is up but the server still calls the run open: timers and buttons stay as they
        // were. A finish button still on show then asks for news instead of selling.
        if (run.secondsLeft < 1) return;
        countDown(*runTimer, RunTimerId, run.secondsLeft);
        if (run.secondsALeg < 1) return;
        // With 250 seconds left and legs of 100 the next station is 50 away. At 200 the remainder
        // is 0, at which countDown would stop the timer and nothing would ask again, so it becomes
        // 1.
        countDown(*legTimer, LegTimerId, std::max(1, run.secondsLeft % run.secondsALeg));
    } else {
        // Without a run both timers stand at zero, so that no old countdown goes on and asks.
        countDown(*runTimer, RunTimerId, 0);
        countDown(*legTimer, LegTimerId, 0);
    }
    // Finishing needs a run and the privilege. Players without it keep the start button during a
    // run, which is why start checks isRunning and answers with a notice.
    finishButton->setVisible(run.isRunning && may(MayFinish));
    startButton->setVisible(!finishButton->isVisible());
}

void ChargeDartView::timerEnd(CCTimerLabel*) { ask(true); }

/** The cart may have arrived unheard, and on this map nothing else would ask. */
void ChargeDartView::ask(bool quietly) {
    Polling::send(quietly, GameAction::Action8802).orElse(this, [this](Sent::Failure why) {
        // The leg timer doubles as an alarm: 10 seconds after a lost request its end calls
        // timerEnd, which asks again, and so on until one gets through.
        if (why == Sent::Failure::Lost) countDown(*legTimer, LegTimerId, PauseAfterLoss);
    });
}

// --- what the player does

bool ChargeDartView::touchBegan(const Touch& touch) { return TouchRoom.contains(ownPoint(touch.position)); }

void ChargeDartView::start() {
    if (ChargeDartTip::instance()->isRunning) return void(notify(CCLocalizedString("T_A_NZZYBIAO")));
    make<ModelUI>(2, MenuWindow::Escort);
}

void ChargeDartView::finish() {
    if (ChargeDartTip::instance()->isRunning) return buy(FinishAtOnce);
    GameAction::Action8802(); // the time ran out before the server ended the run, and no timer will ask again
}

void ChargeDartView::buy(int type) {
    // Both goods go through the same request and differ only in type. Afterwards a new summary is
    // requested, and cmdHandle brings the bar up to date.
    exchange(
        this, [type](int phase) { return GameAction::Action1701(type, phase); },
        [] { GameAction::Action8802(); }, {.asksWith = 1, .title = "A_TSHI"});
}

void ChargeDartView::retCallBack() {
    MainSceneController::instance()->replaceMainScene(CPublicData::instance()->getPreId(), false);
}
