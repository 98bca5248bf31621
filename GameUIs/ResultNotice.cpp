#include "GameUIs/ResultNotice.h"

#include "GameUIs/CCAlertLayer.h"
#include "core/CCLocalizedString.h"

void showResult(bool isDone, const std::string& message) {
    CCAlertLayer::showTips(message.empty() ? CCLocalizedString(isDone ? "A_CZCGONG" : "A_CZSBAI") : message);
}
