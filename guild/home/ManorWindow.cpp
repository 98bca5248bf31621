/*
 * Fills an alert box with the manor's level, its spirit and a countdown to the next level, and
 * adds a button for buying spirit. Buying, speeding up and the end of the countdown are passed to
 * the functions in Actions, while the events and the help are opened from here.
 */
#include "guild/home/ManorWindow.h"

#include "GameUIs/Page.h"
#include "core/net/SecondLook.h"
#include "guild/home/HomeUIModel.h"
#include "guild/home/ManorSysData.h"

constexpr Size WindowSize{300, 200};
constexpr Point LinePlaces[] = {{40, 130}, {40, 100}, {40, 70}};
constexpr int RestPicture = 60241, PressedRestPicture = 60193;
constexpr float RestX = 218, CountdownGap = 17;
constexpr int CountdownId = 5646;
constexpr int HomeLandArticle = 52; // of the help

bool ManorWindow::init(const ManorSysData& manor, Actions given) {
    CCAlertLayer::init(WindowSize);
    actions = std::move(given);
    setAlertLayer(strFormat(CCLocalizedString("S_DJY"), manor.name), "");
    initSureBtnAndCanBtn("A_QUEDING", "J_Y_INRTO");
    initMidBtn("S_SHIJ");
    // The window has two delegate bases; the cast names the one for the box's buttons.
    setDelegate(static_cast<CCAlertDelegate*>(this));

    addLine(0, "S_JYDJ", strFormat(CCLocalizedString("S_DENGJ"), manor.level));
    const Node* spirit = addLine(1, "S_LINGQIZ", strFormat("%d/%d", manor.spirit, manor.spiritLimit));
    const Node* upgrade = addLine(2, "S_JYSJHY", "");
    // The countdown begins 17 to the right of its caption, whose width depends on the translated
    // text.
    addCountdown(manor.upgradeSeconds, {upgrade->box().right() + CountdownGap, LinePlaces[2].y});

    // The action runs before the window closes, because the function belongs to the window.
    const auto rest = [this] {
        actions.buySpirit();
        close();
    };
    auto* button = CCButton::buttonWithFiles(on(this, rest), RestPicture, PressedRestPicture);
    button->setTitleForState(CCLocalizedString("S_XIUX"), CCButton::Normal);
    put(getModalLayer(), button, {RestX, spirit->box().center().y}, 1);
    onSecondLook(this, [this] { close(); }); // the upgrade may be over
    return true;
}

Node* ManorWindow::addLine(int line, const char* key, const std::string& value) {
    CColorLabel* label = captioned(key, value, TextColor::White);
    label->setColorAtIndex(0, TextColor::Gold);
    return put(getModalLayer(), label, LinePlaces[line], 1);
}

void ManorWindow::addCountdown(int seconds, Point place) {
    auto* countdown =
        put(getModalLayer(), CCTimerLabel::initTimerLabel(CountdownId, float(seconds)), place, 1);
    countdown->setNeedDay(true);
    countdown->setNeedClockSpAndBtn(true, false);
    countdown->setDelegate(static_cast<CCTimerLabelDelegate*>(this));
    // With no time left the timer is not started, so opening the window does not itself set off
    // timerEnd and a reload of the land.
    if (seconds > 0) countdown->startTimer();
}

void ManorWindow::pressMid(CCAlertLayer*) {
    close();
    HomeUIModel::showEvents();
}

void ManorWindow::pressCancel(CCAlertLayer*) { openWindow("help", HomeLandArticle); }
