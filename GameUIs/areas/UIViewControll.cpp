/*
 * Keeps the one display over an area and feeds it from the server. `showView` makes the pieces and
 * starts a poll that sends request 1005; the answer comes to `cmdHandle`, and each piece is handed
 * the figures from before it. Some of these answers also set off a request for the loudspeakers'
 * news. The pieces hang on the host and are only weakly held here, so `freeInstance` has to remove
 * them itself, along with the timer and the server connection.
 */
#include "GameUIs/areas/UIViewControll.h"

#include "GameUIs/messages/CMessageLayer.h"
#include "GameUIs/messages/CTipsLayer.h"
#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "core/data/CPublicData.h"
#include "core/data/LogInfoData.h"
#include "core/data/SpeakerInfoData.h"
#include "core/net/SecondLook.h"
#include "core/requests/SocialRequests.h"
#include "core/requests/WorldRequests.h"

constexpr float PollInterval = 30;
constexpr int RepliesPerSpeakers = 7;

constexpr const char* LevelUpFigure = "8000240";
constexpr Point LevelUpPlace{240, 60};
constexpr float LevelUpTick = 0.08f;

static Ref<UIViewControll> current;
// These go on from one area to the next.
static int speakerIndex = 0;
static int repliesToSpeakers = 1; // replies 1005 until the loudspeakers are asked for again

UIViewControll* UIViewControll::instance() {
    if (!current) {
        current = new UIViewControll;
        current->IntoDealNetCommand();
        onSecondLook(current.get(), updataAllData);
    }
    return current;
}

void UIViewControll::freeInstance() {
    if (!current) return;
    // `current` is emptied first, so that static calls made during the clean-up find no display,
    // while `old` keeps the object alive to the end of the function.
    const Ref<UIViewControll> old = std::exchange(current, nullptr);
    CMessageLayer::freeInstance();
    old->LeaveNetCommand();
    Director::instance().scheduler().unscheduleAll(old.get());
    for (const Weak<DisplayPiece>& piece : old->pieces)
        if (piece) piece->removeFromParent();
    // This figure hangs on the running scene and not among the pieces, so it needs its own
    // removal.
    if (old->levelUp) old->levelUp->removeFromParent();
}

void UIViewControll::endSession() {
    freeInstance();
    // These two outlive `freeInstance` on purpose when only the area changes, so a log-out has to
    // reset them.
    speakerIndex = 0;
    repliesToSpeakers = 1;
    SpeakerInfoData::freeInstance();
    LogInfoData::freeInstance();
}

DisplayPiece* UIViewControll::find(DisplayPart part) {
    return current ? current->pieces[part].get() : nullptr;
}

void UIViewControll::showView(Node* host, const DisplayFlags& shown) {
    for (int part = 0; host && part < DisplayPartCount; ++part) {
        if (part == ShortCut) continue;
        Weak<DisplayPiece>& piece = pieces[part];
        // A piece that is still there stays on the host it was first given; only its visibility
        // changes.
        if (!piece) {
            const DisplayEntry entry = findDisplayPiece(DisplayPart(part));
            piece = entry.create();
            host->addChild(piece.get(), entry.z);
        }
        piece->setVisible(shown[part]);
    }
    // Only these parts make the poll necessary. The first request goes out a frame later.
    if (shown[Header] || shown[GoldValue] || shown[RoleState]) pollAfter(Director::FrameInterval);
}

// --- the player's figures

void UIViewControll::pollAfter(float seconds) {
    // Each firing sets the same key again with the long interval. In a battle the timer runs on,
    // but `updataAllData` sends nothing.
    Director::instance().scheduler().schedule(this, "poll", seconds, [this](float) {
        pollAfter(PollInterval);
        updataAllData();
    });
}

void UIViewControll::updataAllData() {
    if (current && !CPublicData::instance()->getIsInBattle()) GameAction::Action1005();
}

/** Adds to an amount, which never falls below 0. */
static void change(int32_t CMainSceneInfo::* amount, int difference) {
    // Without a display the amount isn't changed either.
    if (!current) return;
    CMainSceneInfo& player = *CMainSceneInfo::instance();
    const CMainSceneInfo before = player;
    // With 200 left, a difference of -300 gives 0.
    player.*amount = std::max(0, player.*amount + difference);
    if (DisplayPiece* money = UIViewControll::find(GoldValue)) money->updateData(before);
}

void UIViewControll::updateMoney(int difference) { change(&CMainSceneInfo::gold, difference); }
void UIViewControll::updateEMoney(int difference) { change(&CMainSceneInfo::premium, difference); }

// --- answers

void UIViewControll::cmdHandle(ByteArray* packet) {
    switch (packet->tag) {
    case 1005:
        return readPlayer(*packet);
    case 9100:
        return readSpeakers(*packet);
    case 9200:
        // An empty log opens no window.
        if (!LogInfoData::fillFrom(*packet)->types.empty()) openWindow("logEntries");
    }
}

void UIViewControll::readPlayer(ByteArray& packet) {
    // A copy, taken before the packet is read, so that the old level and figures are still there
    // to compare with.
    const CMainSceneInfo before = *CMainSceneInfo::instance();
    CPublicData& state = *CPublicData::instance();
    std::vector<CMainSceneMsgInfo>& news = state.getMainSceneList();
    const bool isInBattle = state.getIsInBattle();
    if (state.getIsClearTipsInfo()) news.clear(); // they have been told
    const CMainSceneInfo& player = *readMainScene(packet);
    std::erase_if(news, [](const CMainSceneMsgInfo& message) { return message.text.empty(); });
    if (!isInBattle) {
        // Marks the messages as told, so that the next reply drops them before it reads new ones.
        // A reply during a battle shows nothing and doesn't mark them.
        state.setIsClearTipsInfo(true);
        if (before.level < player.level) roleLvUp();
        updateData(before);
        if (player.guideIndex == 0)
            for (const CMainSceneMsgInfo& message : news) CTipsLayer::initTipsLayer(message.text);
    }
    // Starting from 1, the first reply brings the count to 0 and asks at once. The count is then
    // 7, so six replies pass and the seventh asks again, about every 210 seconds if only the poll
    // sends 1005. Without a loudspeaker the count stands still, as the first test ends the
    // condition.
    if (!find(Loudspeaker) || --repliesToSpeakers > 0) return;
    repliesToSpeakers = RepliesPerSpeakers;
    Action9100();
}

void UIViewControll::updateData(const CMainSceneInfo& before) {
    for (const Weak<DisplayPiece>& piece : pieces)
        if (piece) piece->updateData(before);
}

void UIViewControll::roleLvUp() {
    Scene* scene = Director::instance().runningScene();
    // A second level gained while the figure still plays replaces it.
    if (levelUp) levelUp->removeFromParent();
    // With this object as its delegate, the figure is removed by `notifyCCMPlayerEndAnimation`
    // once it has played.
    levelUp = CCMPlayer::figure(LevelUpFigure, this);
    if (!levelUp || !scene) return;
    levelUp->setPosition(LevelUpPlace);
    scene->addChild(levelUp.get(), SceneZ::LevelUp);
    levelUp->play(0, false, LevelUpTick);
}

void UIViewControll::notifyCCMPlayerEndAnimation(CCMPlayer* player, int) { player->removeFromParent(); }

void UIViewControll::Action9100() { GameAction::Action9100(speakerIndex); }

void UIViewControll::readSpeakers(ByteArray& packet) {
    const SpeakerInfoData& news = *SpeakerInfoData::fillFrom(packet);
    // Kept even when no messages came, as the next request starts from it.
    speakerIndex = news.index;
    if (!news.messages.empty()) updataData2();
}

void UIViewControll::updataData2() {
    for (const DisplayPart part : {Loudspeaker, Chat})
        if (DisplayPiece* piece = find(part)) piece->startSpeaker();
}
