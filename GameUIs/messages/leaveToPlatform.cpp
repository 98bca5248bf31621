/*
 * Calls the given function when `javaCall` is set, and otherwise shows a tip.
 */
#include "GameUIs/messages/leaveToPlatform.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "core/JavaBridge.h"
#include "core/text/CCLocalizedString.h"

void leaveToPlatform(const std::function<void()>& open) {
    javaCall ? open() : CCAlertLayer::showTips(CCLocalizedString("PHONE_ONLY"));
}
