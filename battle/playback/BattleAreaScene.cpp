#include "battle/playback/BattleAreaScene.h"

#include "GameUIs/areas/startBattle.h"
#include "GameUIs/goods/CDetailLayer.h"
#include "GameUIs/goods/popups.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "battle/playback/CBattleSkill.h"
#include "battle/playback/FightResult.h"
#include "battle/playback/Playback.h"
#include "battle/playback/timing.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "core/tables/InterfaceTables.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

namespace {

constexpr Point SkipPlace{270, 20}, SpeedPlace{210, 20};
constexpr int PlaybackZ = 1, ButtonZ = 10;
constexpr int OpenPicture = 60193, LockedPicture = 60196;
constexpr float NormalSpeed = 10000;
constexpr uint32_t MaySkip = 1;                // of the player's privileges
constexpr float PopupY = 36, PopupWidth = 150; // above the buttons

CPublicData& state() { return *CPublicData::instance(); }
HistoryData& series() { return *HistoryData::instance(); }

int skipLevel() { return CEmailCfgData::instance()->secondSetting; }

bool isSkipLocked() {
    const CMainSceneInfo& player = *CMainSceneInfo::instance();
    return !(player.flags & MaySkip) && !state().getIsJump() && player.level < skipLevel();
}

float fastSpeed() { return CEmailCfgData::instance()->battleSpeed / NormalSpeed; }

} // namespace

// --- coming and going

bool BattleAreaScene::init() {
    if (!ModelLayer::init()) return false;
    setTouch(TouchMode::single, TouchPriority::Control, false);
    setTouchEnabled(true);
    addChild(BattleField::background());
    // Every battle needs these, and their pictures stay loaded while somebody holds them.
    for (const char* key : {"attack", "attacked"})
        keptEffects.push_back(CBattleSkill::showWithDictionary(CBattleSkill::entryOf(key)));

    skipButton = put(this, textButton("W_S_JGUO", [this] { btnEvent(); }), SkipPlace, ButtonZ);
    speedButton = put(this, textButton("S_JS", [this] { addSpeed(); }), SpeedPlace, ButtonZ);
    if (isSkipLocked()) {
        skipButton->setImageForState(getCCSpriteByID(LockedPicture), CCButton::Normal);
        skipButton->setDelegate(this);
        skipButton->setCDTime(BattleTime::SkipLock);
    }
    applySpeed();
    initUI();
    return true;
}

void BattleAreaScene::unInit() {
    ModelLayer::unInit();
    if (playback) playback->stop();
    if (result) result->close();
    Director::instance().setTimeScale(1);
}

void BattleAreaScene::leave() {
    Director::instance().setTimeScale(1);
    ModelLayer::leave();
}

// --- the series

void BattleAreaScene::initUI() {
    const auto& held = series().fightList;
    const auto battle = m_baCount < std::ssize(held) ? held[m_baCount]
                                                     : std::make_shared<CFightData>(*CFightData::instance());
    CFightData::setInstance(battle);
    closeDetail();
    if (playback) playback->removeFromParent();
    playback = put(this, make<Playback>(battle, [this] { endBattle(); }), {}, PlaybackZ);
    skipButton->setVisible(true);
    speedButton->setVisible(true);
}

void BattleAreaScene::endBattle() {
    playback->stop();
    closeDetail();
    const HistoryData& all = series();
    if (++m_baCount >= std::min<int>(all.battleTotal, all.battleIdList.size())) return showResult();
    if (m_baCount < std::ssize(all.fightList)) return initUI();
    isFetching = true;
    fetchBattle(this, all.battleIdList[m_baCount], [this](auto battle) { fetched(std::move(battle)); });
}

void BattleAreaScene::fetched(std::shared_ptr<CFightData> battle) {
    isFetching = false;
    if (battle) {
        series().fightList.push_back(std::move(battle));
        return initUI();
    }
    series().battleTotal = m_baCount--; // the series ends with the battle on screen
    skipButton->setCDTime(0);
    unlockSkip();
}

void BattleAreaScene::showResult() {
    std::exchange(playback, nullptr)->removeFromParent();
    skipButton->setVisible(false);
    speedButton->setVisible(false);
    result = FightResult::initFightResult(this);
}

void BattleAreaScene::replay() {
    m_baCount = 0;
    unlockSkip();
    initUI();
}

// --- the buttons

void BattleAreaScene::btnEvent() {
    if (isFetching || !playback) return;
    if (isSkipLocked())
        notify(strFormat(CCLocalizedString("TPS_VIPTPS"), skipLevel()));
    else
        endBattle();
}

void BattleAreaScene::unlockSkip() {
    state().setIsJump(true);
    skipButton->setImageForState(getCCSpriteByID(OpenPicture), CCButton::Normal);
}

void BattleAreaScene::addSpeed() {
    if (fastSpeed() < 1) return;
    state().setIsAddSpeed(!state().getIsAddSpeed());
    applySpeed();
}

void BattleAreaScene::applySpeed() {
    const bool isFast = state().getIsAddSpeed() && fastSpeed() >= 1;
    Director::instance().setTimeScale(isFast ? fastSpeed() : 1);
    speedButton->setTitleForState(CCLocalizedString(isFast ? "S_CS" : "S_JS"), CCButton::Normal);
}

// --- a figure's details

bool BattleAreaScene::touchBegan(const Touch& touch) {
    CBattleRole* figure = playback ? playback->field()->figureAt(touch.position) : nullptr;
    const bool wasShown = popup && detailed == figure;
    closeDetail();
    if (figure && !wasShown) showPlayerDetail(figure);
    return true;
}

void BattleAreaScene::showPlayerDetail(CBattleRole* figure) {
    const Rect card = figure->cardBox();
    const float x = card.center().x < contentSize().width / 2 ? card.right() : card.x - PopupWidth;
    detailed = figure;
    popup = showLinesPopup(figure->record().name, figure->record().lookId, figure->details(),
                           {.page = parent(), .at = Point{x, PopupY}, .list = true});
    popup->setCloseSelfEnabled(false); // the scene does that, and knows then whose it was
    popup->setIsClickRemoveSelef(true);
    figure->onChange = [shown = popup, figure] {
        if (!shown) return;
        shown->setLines(figure->details());
        shown->resetPosition();
    };
}

void BattleAreaScene::closeDetail() {
    if (popup) std::exchange(popup, nullptr)->close();
    if (detailed) std::exchange(detailed, nullptr)->onChange = nullptr;
}
