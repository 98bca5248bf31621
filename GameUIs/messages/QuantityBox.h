#pragma once

#include "GameUIs/messages/CCAlertLayer.h"

/** What the player is asked, and which numbers may come of it. */
struct QuantityQuestion {
    /** Keys, or texts. The second stands below the field. */
    std::string title, text;
    std::string placeholder = "A_QSRSL";
    /** 0: the field begins empty, has no plus and minus, and counts as 0 while it is empty. */
    int start = 1;
    /** The slider's end. */
    int most = 100;
    /** Whether 0, and a typed number above `most`, are handed over. */
    bool allowsZero = false, allowsMore = false;

    /** The field stands on the middle of the box, under its slider. Heights 40 to 100 are free. */
    Size size{300, 200};
    float fieldWidth = 160, fieldDrop = 0;
};

/** Asks how many. What isn't a number that the question allows gets a tip, and the box stays open.
 *
 *      auto* box = askQuantity(this, {.title = "J_Y_MAKE"}, [this, pill](int count) { … });
 *      auto* need = put(box->getModalLayer(), CCLabelExt::create(""), {150, 75});
 *      box->onChange([need, each](int count) { need->setText(std::to_string(int64_t(count) * each)); });
 *
 *  The guide points at `getSureBtn()`. The box goes when its owner closes or is hidden. */
class QuantityBox : public CCAlertLayer {
public:
    bool init(const QuantityQuestion& question, std::function<void(int)> onQuantity);

    /** Called now and after every change, with 0 while the field holds no number. */
    void onChange(std::function<void(int)> function);
    /** For further buttons: the number, or nothing and the tip that says why. */
    std::optional<int> quantity() const;

private:
    std::optional<int> number() const;
    bool takesSure() override { return !needsQuantity || quantity(); }
    void notifyTextChanged(CCTextFieldExt*) override;

    QuantityQuestion question;
    std::function<void(int)> changed;
    bool needsQuantity = true;
};

/** Without a function the sure button takes no number, and does what `setHandler` says. */
QuantityBox* askQuantity(Trackable* owner, const QuantityQuestion& question,
                         std::function<void(int)> onQuantity);
