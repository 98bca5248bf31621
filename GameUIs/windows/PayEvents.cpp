/*
 * Leads the player from a purchase to the platform's payment. `showPurchaseResult` offers a
 * recharge when the purchase needs one; agreeing closes the window and opens the question for an
 * amount, which `payFor` then hands to the platform.
 */
#include "GameUIs/windows/PayEvents.h"

#include "GameUIs/messages/QuantityBox.h"
#include "GameUIs/messages/ResultNotice.h"
#include "GameUIs/messages/leaveToPlatform.h"
#include "GameUIs/messages/refreshDisplay.h"
#include "GameUIs/windows/ViewControl.h"
#include "core/JavaBridge.h"
#include "core/data/HistoryData.h"
#include "core/text/CCLocalizedString.h"

constexpr const char* Currency = "晶币"; // as the platform knows it
constexpr float Price = 0.1f;

static void payFor(int amount) {
    pay("", std::to_string(HistoryData::instance()->MQuHao).c_str(), Currency, Price, Price, amount, "");
}

void PayEvents::payClick() {
    const QuantityQuestion question = {.title = "M_X_CZ",
                                       .text = "RECHARGE_RATE",
                                       .placeholder = "请输入充值数量",
                                       .start = 0,
                                       .most = 16,
                                       .allowsZero = true,
                                       .allowsMore = true};
    // `amount` is copied into the inner step, so that it still holds if the step runs only after
    // this function has returned.
    make<QuantityBox>(question, [](int amount) { leaveToPlatform([amount] { payFor(amount); }); });
}

void leaveForRecharge() {
    ViewControl::instance()->closeModelLayer();
    PayEvents::payClick();
}

void offerRecharge(const std::string& message) {
    ask(resultText(false, message), leaveForRecharge)->setSureAndCancelTitle(CCLocalizedString("M_X_CZ"), "");
}

// True only for `Bought`, and only then is the display refreshed. With `NeedsRecharge` the
// question itself carries the message, so no separate notice is shown.
bool showPurchaseResult(const PurchaseResult& result) {
    const bool isBought = result.status == PurchaseResult::Bought;
    if (result.status == PurchaseResult::NeedsRecharge)
        offerRecharge(result.message);
    else
        showResult(isBought, result.message);
    if (isBought) refreshDisplay();
    return isBought;
}
