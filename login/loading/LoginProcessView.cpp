/*
 * Drives the loading of the tables and the entry into the game. A `TableSync` does the loading and
 * reports steps, tips and its end to this screen, which then asks for the main scene with 1005 or
 * goes to role creation. A timer runs beside it: each answer starts it anew, and when it runs out
 * the player is offered a new login. Tips are typed out independently of all this, so the entry
 * happens only when both the 1005 answer is there and the current tip is finished.
 */
#include "login/loading/LoginProcessView.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "core/GameApplication.h"
#include "core/data/CRoleInfoData.h"
#include "core/data/HistoryData.h"
#include "core/luck.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"
#include "core/requests/GameAction.h"
#include "core/tables/InterfaceTables.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "login/Backdrop.h"
#include "login/LoginEvents.h"
#include "login/loading/enterMainScene.h"
#include "login/loading/forgetLastRole.h"
#include "login/roles/CreatRoleView.h"

constexpr float StepsPerBar = 50;
constexpr float StepLeft = 0.21739130434782608f; // the bar moves so far with every step
constexpr int BarPicture = 60132, TroughPicture = 60133, FlamePicture = 60131;
constexpr Rect Trough{70, 30, 340, 20}, Cap{75, 30, 40, 20};
constexpr Point BarPlace{111, 33.5f}, FlameShift{-20, 5};
constexpr Size BarSize{286, 20};
constexpr Point StatusPlace{160, 295};

constexpr int TipFrame = 429, TipText = 430, TipTitle = 431; // tags
constexpr Point TipPlace{240 - 45, 180};                     // the right edge of its frame
constexpr float TipWidth = 200, TipGap = 10, TitleDepth = 10;

constexpr float Patience = 30; // seconds for one answer
constexpr float Pause = 1;     // until the same is asked again

Scene* LoginProcessView::scene() {
    Scene* scene = Scene::create();
    scene->addChild(create(), 0, SceneTag::Area);
    return scene;
}

bool LoginProcessView::init() {
    ModelLayer::init();
    addBackdrop(this, Backdrop::night);
    addBar();
    status = CCLabelExt::create("", {300, 0}, Align::left, "Thonburi", 12);
    status->setPosition(StatusPlace);
    addChild(status.get(), 1002);
    showStatus(CCLocalizedString("D_L_ZRBBXXI"));
    // Not at once: `forgetLastRole` frees stores that the screen before this one may still use
    // until the frame ends.
    scheduleOnce(&LoginProcessView::initBinData, Director::FrameInterval);
    return true;
}

void LoginProcessView::initBinData(float) {
    // Has to come before the loading, since it also frees the stores that the loading fills.
    forgetLastRole();
    IntoDealNetCommand();
    for (const char* list : {"SkillCfg.plist", "WeaponRotation.plist", "playerActionCfg.plist"})
        CPublicData::instance()->readLocalPlist(list);
    TextureCache::instance().removeUnused();
    // The timer is already running when the first request goes out, so a silent server is noticed
    // from the start.
    awaitAnswer();
    sync.emplace(*this).start();
}

void LoginProcessView::leave() {
    sync.reset();
    ModelLayer::leave();
}

// --- How far it is

void LoginProcessView::addBar() {
    auto* trough = DecoratedBox::decoratedBoxWithFile(TroughPicture, Trough.width, Trough.height);
    trough->setPosition(Trough.center());
    addChild(trough, 1000);

    bar = DecoratedBox::decoratedBoxWithFile(BarPicture, BarSize.width, BarSize.height);
    bar->setAnchor(0, 0);
    bar->setPosition(BarPlace);
    addChild(bar.get(), 1003);
    // The same picture again, cut to a piece of 40 by 20. It keeps its size while the bar is
    // scaled, and is left out if the picture can't be loaded.
    if (Sprite* cap = Sprite::create(FIT_STR(std::to_string(BarPicture), "png"), Rect({}, Cap.size()))) {
        cap->setPosition(Cap.center());
        addChild(cap, 1003);
    }

    flame = getCCSpriteByID(FlamePicture);
    flame->setAnchor(0, 0.5f);
    addChild(flame.get(), 1003);
    auto* sparks = Particles::create(ParticleStyle::flower("fire.png"));
    sparks->setScale(0.7f);
    sparks->setPosition(Rect({}, flame->contentSize()).center());
    flame->addChild(sparks);
    setProcessLoad();
}

// Has to run once for each step, because the shift to the left adds to the bar's present position.
// After 10 steps the scale is 10 / 50 = 0.2, and the bar, shifted 11 times with the call from
// `addBar`, stands at 111 - 11 * 0.217 = 108.6. The flame is placed at the end of the scaled bar.
void LoginProcessView::setProcessLoad() {
    const float share = float(stepCount) / StepsPerBar;
    bar->setPosition(bar->position() - Point{StepLeft, 0});
    bar->setScale(share, 1);
    flame->setPosition(bar->position() + FlameShift + Point{bar->getBoxWidth() * share, 0});
}

void LoginProcessView::showStatus(const std::string& text) {
    status->setText(strFormat(CCLocalizedString("S_DYCTS"), text));
}

void LoginProcessView::stepDone() {
    ++stepCount;
    setProcessLoad();
}

// --- Tips to read meanwhile

void LoginProcessView::tipsLoaded() {
    const size_t count = CLoadingData::instance()->tips.size();
    // Without tips `typing` stays false, so the entry waits for nothing, and the index is never
    // taken modulo zero.
    if (count == 0) return;
    tipIndex = tipStartIndex = randomBelow(int(count));
    showLoadingMess();
}

/** The tip's picture in its frame. One of an unknown kind has none, and its text stands as beside a hero. */
static Node* framed(const CLoadingInfo& tip) {
    Sprite* frame = getCCSpriteByID(tip.tipKind == 1 ? 30007 : 30000);
    const Point center = Rect({}, frame->contentSize()).center();
    if (tip.tipKind == 1) {
        Sprite* picture = getCCSpriteByID(tip.tipPicture);
        picture->setScale(0.85f);
        picture->setPosition(center);
        frame->addChild(picture);
    } else if (tip.tipKind == 0) {
        Sprite* picture = getCCSprite(FIT_STR(std::to_string(tip.tipPicture), "jpg"));
        picture->setPosition(center - Point{0, 4});
        frame->addChild(picture, -1); // the frame is open in the middle
    } else {
        frame->setVisible(false);
    }
    return frame;
}

// Puts the tip at `tipIndex` in place of the one before. From here until `ccLabelExtHTMLIniteEnd`
// the entry into the game is held back.
void LoginProcessView::showLoadingMess() {
    typing = true;
    for (const int part : {TipFrame, TipText, TipTitle}) removeChildByTag(part);
    const CLoadingInfo& tip = CLoadingData::instance()->tips.at(tipIndex);

    Node* frame = framed(tip);
    const Size size = frame->contentSize();
    // The position is that of the frame's middle. A frame 100 wide stands at 195 - 50 = 145, and
    // its text begins at 145 + 50 + 10 = 205, as it does beside a frame of any other width.
    frame->setPosition(TipPlace - Point{size.width / 2, 0});
    addChild(frame, 10000, TipFrame);

    auto* text = CCLabelExtHTML::create(tip.tipMarkup, {TipWidth, 0}, Align::left, "Arial", 13, White, true);
    text->setPosition(frame->position() + Point{size.width / 2 + TipGap, size.height / 2});
    text->setDelegate(this);
    addChild(text, 10000, TipText);

    const float inset = tip.tipKind == 1 ? 11 : 0;
    auto* title = CColorLabel::initColorLb(tip.tipTitle, {254, 254, 254});
    title->setShowBlackBack(true);
    title->setAnchor(0.5f, 0.5f);
    title->setPosition(frame->position() + Point{inset, size.height / 2 - TitleDepth});
    // Long titles are shrunk and short ones left as they are: with 100 to fill, a title 200 wide
    // gets 0.5 and one 80 wide gets 1. The inner `max` avoids a division by zero for an empty
    // title.
    title->setScale(std::min(1.f, (size.width - inset) / std::max(1.f, title->contentSize().width)));
    addChild(title, 10000, TipTitle);
}

// Either enters the game, if that has been waiting for the tip, or goes on to the next one. Five
// tips that start at 3 are shown as 3, 4, 0, 1, 2; then the index is back at the start and the
// last tip stays. A single tip is shown once.
void LoginProcessView::ccLabelExtHTMLIniteEnd(CCLabelExtHTML*) {
    typing = false;
    if (entering) return enterToMainScene();
    tipIndex = (tipIndex + 1) % CLoadingData::instance()->tips.size();
    if (tipIndex != tipStartIndex) showLoadingMess();
}

// --- When an answer stays away. Nothing is asked twice, so the only way on is a new login.

void LoginProcessView::awaitAnswer() {
    // Clears the old timer first, so every answer gives the next one the full 30 seconds, and an
    // alert that is already open goes away.
    stopWaiting();
    scheduleOnce(&LoginProcessView::giveUp, Patience);
}

void LoginProcessView::stopWaiting() {
    unschedule(&LoginProcessView::giveUp);
    unschedule(&LoginProcessView::askAgain);
    if (reLoginAlert) reLoginAlert->close();
    reLoginAlert = nullptr;
}

// A packet with tag -1 brings up the network alert, whose handler leads to the same offer of a new
// login. Any other carries a message from the server, which becomes the text of the offer.
int LoginProcessView::notifyResponseState(ByteArray* packet) {
    if (packet->tag == -1) {
        stopWaiting();
        GameApplication::getGameApplication().showNetworkAlert(on(this, [this] { giveUp(); }));
    } else {
        offerReLogin(serverMessage(*packet));
    }
    return 1;
}

void LoginProcessView::giveUp(float) { offerReLogin(""); }

void LoginProcessView::offerReLogin(const std::string& reason) {
    // Closes an earlier offer too, so there is one at a time, and stops a planned repetition from
    // going out behind it.
    stopWaiting();
    waitLayer.close();
    reLoginAlert = notify(reason.empty() ? CCLocalizedString("D_L_ZRWWC") : reason);
    reLoginAlert->initSureBtn(CCLocalizedString("重 登"));
    reLoginAlert->setHandler([] { GameApplication::getGameApplication().reLogin(); });
}

// --- Into the game

void LoginProcessView::tablesLoaded() {
    // Without a role there is no main scene to ask for; role creation sends 1005 itself later on.
    if (HistoryData::instance()->needCreateRole) {
        saveToLocalBinData();
        return Director::instance().replaceScene(CreatRoleView::scene());
    }
    showStatus(CCLocalizedString("D_L_ZRZCJXXI"));
    stepDone();
    // The tables are complete, but the 1005 answer is still to come and gets its own 30 seconds.
    awaitAnswer();
    GameAction::Action1005().keepWaiting();
}

void LoginProcessView::askAgain(float) {
    NetService::Instance()->sendAction(unanswered, Delivery::Repeatable).keepWaiting();
}

void LoginProcessView::cmdHandle(ByteArray* packet) {
    if (packet->tag == 1003) return enterByOldLogin(*packet);
    if (packet->tag == 1006) CRoleInfoData::fillFrom(*packet);
    const int asked = actionOf(packet->request);
    // If 1006 comes in reply to a request for 1005, that request is kept and sent again after a
    // second. A later one replaces it, and `stopWaiting` cancels it. While the new login is being
    // offered, nothing is repeated.
    if (asked && asked != packet->tag && !reLoginAlert) { // the server had something else to say first
        unanswered = packet->request;
        scheduleOnce(&LoginProcessView::askAgain, Pause);
    }
    // 1005 can be answered twice, since it may have been asked again. While the entry waits for a
    // tip, a second answer must not save and enter once more.
    if (packet->tag != 1005 || entering) return;
    readMainScene(*packet);
    saveToLocalBinData();
    enterToMainScene();
}

// The common end of both ways out of this screen; it needs a `sync` that has been started. The
// timer must stop here, because the entry may still wait for a tip, and `giveUp` would then offer
// a new login although everything has arrived.
void LoginProcessView::saveToLocalBinData() {
    SoundController::Instance()->playBgSound(0, true);
    LeaveNetCommand();
    stopWaiting();
    sync->saveToLocalBinData();
}

void LoginProcessView::enterToMainScene() {
    // If a tip is still being typed, the flag makes `ccLabelExtHTMLIniteEnd` call this again when
    // it ends.
    entering = true;
    if (!typing) enterMainScene();
}
