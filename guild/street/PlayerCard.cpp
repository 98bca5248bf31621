/*
 * Puts up a card about another player, with a common part and two kinds built on it. PlayerCard
 * draws the frame and passes the loaded profile on through initRoleSprite; each kind adds its
 * buttons and decides how to word the profile and how to report the answer to request 4002. The
 * buttons work with the `userId` and `name` that initRoleSprite stores, so it has to run before
 * they are of use.
 */
#include "guild/street/PlayerCard.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CLookUserInfo.h"
#include "core/requests/SocialRequests.h"

constexpr Size CardSize{300, 200};
constexpr Point Middle{CardSize.width / 2, CardSize.height / 2};
constexpr int CardZ = 19000; // over the display, below windows
constexpr int BoxPicture = 60271, ClosePicture = 60160, BoxOpacity = 230;

// From the card's middle.
constexpr Point ClosePlace{130, 80}, PortraitPlace{-85, 35}, InfoPlace{-30, 35};
constexpr Size SlotSize{80, 80}, PortraitSize{68, 68}, InfoSize{150, 0};
constexpr Point ResidentButtons[] = {{-70, -35}, {0, -35}, {70, -35}}, HomePlace{-70, -70};
constexpr Point FamilyButtons[] = {{-35, -70}, {35, -70}};
constexpr std::pair<const char*, Point> FamilyNotes[] = {{"S_BFLLTS", {0, -22}}, {"S_BFCSTS", {0, -42}}};
constexpr int PortraitTag = 1000;

constexpr int Friends = 0, Visit = 0;
constexpr int HomeLevel = 32;
constexpr float ResultTime = 10.5f;

// --- both cards

bool PlayerCard::init() {
    CCModalLayer::init(CardSize);
    put(this, DecoratedBox::decoratedBoxWithFile(BoxPicture, CardSize.width, CardSize.height), Middle)
        ->setOpacity(BoxOpacity);
    put(this, getCCSpriteByID(PictureId::Slot, SlotSize), Middle + PortraitPlace);
    info = put(this, CCLabelExt::create("", InfoSize, Align::left, "Arial", 14), Middle + InfoPlace);
    info->setAnchor(0, 0.5f);
    // The close button and the end of the scene or session share this one way out.
    const auto close = on(this, [this] { dimiss(); });
    put(this, CCButton::buttonWithFiles(close, ClosePicture), Middle + ClosePlace);
    closeAt(SceneSwitches | LogOut, this, close);
    show();
    setZ(CardZ);
    return true;
}

// Places count from the card's middle at (150, 100): (-70, -35) puts a button at (80, 65).
CCButton* PlayerCard::addButton(const char* titleKey, Point place, std::function<void()> pressed) {
    return put(this, textButton(titleKey, std::move(pressed)), Middle + place);
}

// Reads the shared profile, which must already hold the player this card is for. It may run again:
// the old portrait is removed by its tag first, so portraits do not pile up.
void PlayerCard::initRoleSprite() {
    const CLookUserInfo& profile = *CLookUserInfo::instance();
    userId = profile.userId;
    name = profile.name;
    removeChildByTag(PortraitTag);
    // Without a picture for the portrait the slot stays empty.
    if (hasPicture(profile.portrait))
        put(this, fitInto(getCCSpriteByID(profile.portrait), PortraitSize), Middle + PortraitPlace, 1,
            PortraitTag);
    showProfile(profile);
}

void PlayerCard::look() {
    openWindow("player", userId);
    dimiss();
}

void PlayerCard::Action4002() {
    // The answer goes to the befriended of the card's own kind.
    GameAction::Action4002(userId, "", Friends).then(this, &PlayerCard::befriended);
}

// --- a neighbour

bool PopResidentLayer::init() {
    // The common part has already shown the card by the time the buttons are added.
    PlayerCard::init();
    addButton("W_R_CKZBEI", ResidentButtons[0], [this] { look(); });
    addButton("W_R_JWHYOU", ResidentButtons[1], [this] { Action4002(); });
    addButton("M_X_YJIAN", ResidentButtons[2], [this] { write(); });
    return true;
}

void PopResidentLayer::freeInstance() {
    // Does nothing when no such card is open.
    if (current) current->dimiss();
}

void PopResidentLayer::showProfile(const CLookUserInfo& profile) {
    info->setText(strFormat("昵称:%s \n等级:%d", profile.name, profile.level));
    // Taken away first, so that a second profile neither doubles the button nor keeps one that no
    // longer applies.
    if (homeButton) homeButton->removeFromParent();
    const CMainSceneInfo& me = *CMainSceneInfo::instance();
    // The player shown must have a home, and the level that counts is the viewer's own: at 31
    // there is no button, at 32 there is. On the viewer's own card it bears another title.
    if (profile.hasHome == 1 && me.level >= HomeLevel)
        homeButton =
            addButton(userId == me.userId ? "J_Y_MYHOME" : "J_Y_BFJYUAN", HomePlace, [this] { visit(); });
}

void PopResidentLayer::befriended(const StatusMessage& result) {
    if (!result.message.empty()) notify(result.message);
}

void PopResidentLayer::write() {
    // The name is stored before the letter window is made, so it is in place when that window
    // starts.
    strExtern = name;
    make<ModelUI>(2, MenuWindow::Letter);
    dimiss();
}

void PopResidentLayer::visit() {
    // Whom to visit and how is stored before the scene is replaced. Nothing of the card is used
    // after dimiss.
    CPublicData::instance()->setCurUserId(userId);
    CPublicData::instance()->setVisitType(Visit);
    dimiss();
    MainSceneController::instance()->replaceMainScene(SceneId::HomeLand, false);
}

// --- a home

bool PopFamilyLayer::init() {
    PlayerCard::init();
    addButton("进入房屋", FamilyButtons[0], [this] { look(); });
    // Sends the same request as the neighbour's card does; the two differ in how they report the
    // answer.
    addButton("邻里拜访", FamilyButtons[1], [this] { Action4002(); });
    for (const auto& [key, place] : FamilyNotes)
        put(this, CCLabelExt::create(CCLocalizedString(key)), Middle + place);
    return true;
}

void PopFamilyLayer::freeInstance() {
    if (current) current->dimiss();
}

void PopFamilyLayer::showProfile(const CLookUserInfo& profile) {
    info->setText(strFormat("昵称:%s(Lv.%d)的家园", profile.name, profile.level));
}

void PopFamilyLayer::befriended(const StatusMessage& result) {
    // Any status but 0 counts as success here, and the result is put up even when the server sends
    // no message, unlike on the neighbour's card.
    TipsWarnLayer::instance()->topShowDelay(nullptr, ResultTime,
                                            resultText(result.status != 0, result.message));
}
