/*
 * Opens a scrolling box with one button, its text looked up under the NPC's number plus 100000.
 */
#include "GameUIs/messages/showShopIntro.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "core/tables/uiText.h"
#include "core/text/CCLocalizedString.h"

constexpr int IntroTexts = 100000;

void showShopIntro(int npcId) {
    CCAlertLayer* box = CCAlertLayer::alert();
    box->createScrollLb(CCLocalizedString("S_RANDSHOP_INTRO"), uiText(npcId + IntroTexts));
    box->initSureBtn(CCLocalizedString("M_X_GBI"));
}
