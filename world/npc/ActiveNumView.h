#pragma once

#include "GameUIs/messages/CCAlertLayer.h"

struct StatusMessage;

/** Asks the player for a gift code, and tells what the server says to it. */
class ActiveNumView : public Layer, public CCAlertDelegate {
public:
    /** Opens the question, unless it is open. */
    static ActiveNumView* instance();
    static void freeInstance();

    void pressSure(CCAlertLayer* alert) override;
    void pressCancel(CCAlertLayer*) override { freeInstance(); }

private:
    void askForCode();
    void redeemed(const StatusMessage& result);

    static inline Weak<ActiveNumView> current;
    Weak<CCAlertLayer> question;
};
