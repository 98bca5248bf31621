/*
 * Shows a request's outcome as a tip, with a localized text for success or failure when the
 * message is empty.
 */
#include "GameUIs/messages/ResultNotice.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "core/text/CCLocalizedString.h"

std::string resultText(bool isDone, const std::string& message) {
    return message.empty() ? CCLocalizedString(isDone ? "A_CZCGONG" : "A_CZSBAI") : message;
}

void showResult(bool isDone, const std::string& message) {
    CCAlertLayer::showTips(resultText(isDone, message));
}
