#pragma once

#include "GameUIs/messages/CCAlertLayer.h"

class DynaMsgbox;

struct DynaMsgboxDelegate : virtual Trackable {
    /** `button` is 0 for sure, 1 for cancel and 2 for the middle one. */
    virtual void dyMsgboxDelegate(DynaMsgbox* box, int context, int button) {}
};

/** Opens a message box with buttons of any titles, and reports the pressed one by its number, together with a
 *  number of the caller's. There is one for all; the caller sets its listener after opening it. */
class DynaMsgbox : public Object, public CCAlertDelegate {
public:
    static DynaMsgbox* instance();
    /** Closes the box too. */
    static void freeInstance();

    /** One title is the middle button, two are sure and cancel, and a third is the middle one again. */
    void topShowString(const std::vector<std::string>& titles, const std::string& text, int context,
                       const std::string& title);
    /** Of the box that is open. */
    void setButtonState(int index, bool enabled);

    PROPERTY(Weak<DynaMsgboxDelegate>, Delegate)

private:
    void pressSure(CCAlertLayer*) override { report(0); }
    void pressCancel(CCAlertLayer*) override { report(1); }
    void pressMid(CCAlertLayer* alert) override;
    void report(int button);

    Weak<CCAlertLayer> alert;
    int context = 0;
};
