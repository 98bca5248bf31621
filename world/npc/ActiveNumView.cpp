/*
 * Runs the entry of a code from question to result. instance opens the view with its question,
 * pressSure checks the input and sends it, and redeemed tells the answer; every way out ends in
 * freeInstance.
 */
#include "world/npc/ActiveNumView.h"

#include "GameUIs/Page.h"
#include "core/requests/WorldRequests.h"

constexpr int Z = 19004;
constexpr int LongestCode = 15;
constexpr Size FieldSize{160, 25};
constexpr float ReminderTime = 10.5f, ResultTime = 1.5f;

ActiveNumView* ActiveNumView::instance() {
    if (!current) current = put(Director::instance().runningScene(), make<ActiveNumView>(), {}, Z);
    // The view can outlive its question, for instance while the server's answer is awaited. A
    // further call then asks again in the same view.
    if (!current->question) current->askForCode();
    return current.get();
}

void ActiveNumView::freeInstance() {
    // current is emptied before the view is removed, and a second call finds nothing to do.
    if (current) std::exchange(current, nullptr)->removeFromParent();
}

void ActiveNumView::askForCode() {
    question = CCAlertLayer::alert();
    question->setAlertLayer(CCLocalizedString("A_TSHI"), "");
    question->setTextField(CCLocalizedString("T_A_QSRJHUOHAO"), false, LongestCode, 0, FieldSize);
    question->initSureBtnAndCanBtn();
    question->setDelegate(this);
}

void ActiveNumView::pressSure(CCAlertLayer* alert) {
    std::string code = alert->getText();
    if (code.empty()) {
        freeInstance();
        return TipsWarnLayer::instance()->topShowDelay(nullptr, ReminderTime,
                                                       CCLocalizedString("T_A_QSRJHUOHAO"));
    }
    // Only a to z are changed, so "ab-1" is sent as "AB-1".
    for (char& letter : code)
        if (letter >= 'a' && letter <= 'z') letter += 'A' - 'a';
    GameAction::Action3301(code).then(this, &ActiveNumView::redeemed).orElse(this, freeInstance);
}

void ActiveNumView::redeemed(const StatusMessage& result) {
    // Any status but 0 counts as success here, and only then is the player's data fetched again.
    const bool isDone = result.status != 0;
    TipsWarnLayer::instance()->topShowDelay(nullptr, ResultTime, resultText(isDone, result.message));
    if (isDone) UIViewControll::updataAllData();
    freeInstance();
}
