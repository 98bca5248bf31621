/*
 * Turns the buttons of a message box into numbers: `topShowString` opens the box with this object
 * as its delegate, and a press reaches the caller's delegate through `report`, along with the
 * caller's own number.
 */
#include "GameUIs/messages/DynaMsgbox.h"

static Ref<DynaMsgbox> current;

DynaMsgbox* DynaMsgbox::instance() {
    if (!current) current = new DynaMsgbox;
    return current;
}

void DynaMsgbox::freeInstance() {
    if (current && current->alert) current->alert->close();
    current = nullptr;
}

void DynaMsgbox::topShowString(const std::vector<std::string>& titles, const std::string& text,
                               int callersNumber, const std::string& title) {
    context = callersNumber;
    alert = CCAlertLayer::alert();
    alert->setAlertLayer(title, text);
    alert->setDelegate(this);
    // A single title reports 2, not 0. Without titles the box stays a notice and reports nothing.
    if (titles.size() == 1) alert->initMidBtn(titles[0]);
    if (titles.size() >= 2) alert->initSureBtnAndCanBtn(titles[0], titles[1]);
    if (titles.size() >= 3) alert->initMidBtn(titles[2]);
}

void DynaMsgbox::setButtonState(int index, bool enabled) {
    if (!alert) return;
    CCButton* const buttons[] = {alert->getSureBtn(), alert->getCancelBtn(), alert->getMidBtn()};
    if (index >= 0 && index < 3 && buttons[index]) buttons[index]->setDisable(!enabled);
}

void DynaMsgbox::pressMid(CCAlertLayer* pressed) {
    // The middle button leaves its box open, so a short timer closes it after this call.
    pressed->setDismissTime(0.01f);
    report(2);
}

void DynaMsgbox::report(int button) {
    if (getDelegate()) getDelegate()->dyMsgboxDelegate(this, context, button);
}
