/*
 * Shows a request's outcome as a tip, choosing a localized success or failure line when the
 * message is empty.
 */
#include "GameUIs/ResultNotice.h"

#include "GameUIs/CCAlertLayer.h"
#include "core/CCLocalizedString.h"

std::string resultText(bool isDone, const std::string& message) {
    return message.empty() ? CCLocalizedString(isDone ? "A_CZCGONG" : "A_CZSBAI") : message;
}

void showResult(bool isDone, const std::string& message) {
    CCAlertLayer::showTips(resultText(isDone, message));
}
