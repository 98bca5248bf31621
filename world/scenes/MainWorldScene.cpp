/*
 * Puts sprites for the configured places on the map, then turns taps and server replies into
 * windows or a change of screen. A tap is checked against the level range and its place id stored.
 * What follows depends on the type of place: the tower window opens at once, an adventure area
 * waits for the 5003 reply, and other places wait for the 1205 reply before the cut. The first
 * role reply also resumes an interrupted trip from state kept in CPublicData.
 */
#include "world/scenes/MainWorldScene.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/TaskTab.h"
#include "GameUIs/messages/ProcessLayer.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CAdventureSceneData.h"
#include "core/data/CPublicData.h"
#include "core/findBy.h"
#include "core/net/NetService.h"
#include "core/requests/CommerceRequests.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"
#include "world/scenes/WorldAnimaView.h"

constexpr int RoleReply = 1005, GuideReply = 1205, MapsReply = 5003;
constexpr const char* Background = "1000000";
constexpr float LongestWait = 5;

constexpr int HeroCity = 1001, OwnCity = 2014;
constexpr int TravelFeature = 5; // of the beginners' guide

constexpr int MaxLevel = 1000;
constexpr int EasyBy = 10; // levels over a place's lowest
constexpr Color Outgrown{200, 100, 0}, Easy{60, 60, 60}, Adventure{1, 1, 220}, Fitting{1, 1, 1};

// A level outside 1 to 1000 counts as unknown: names then keep their look and no place is refused.
static bool isRealLevel(int level) { return level >= 1 && level <= MaxLevel; }

// --- building the map

bool MainWorldScene::init() {
    AreaLayer::init();
    loadMotherSprite(Background, "jpg");
    setMiddlePos(true);
    addPlaces();
    // Needs the places added above, since it walks their name plates and labels.
    setLevelLimit();
    // The clouds lie below the names. The birds cross the window, wherever the map is dragged.
    WorldAnimaView::instance()->setAnimation(true, background.get(), putFixed(Node::create(), {}));
    ProcessLayer::instance(LongestWait);
    scheduleOnce(&MainWorldScene::pointGuide, Director::FrameInterval); // the map isn't on screen yet
    return true;
}

void MainWorldScene::pointGuide(float) {
    BeginnersGuide* guide = BeginnersGuide::instance();
    Node* place = guide->getMainNode();
    if (CPublicData::instance()->getIsBeginGuider()) {
        guide->setRectByNode(place, guide->getParentScene());
        guide->setIsLesson();
    } else if (place && guide->getGuideIndex() == TravelFeature) {
        // Any place will do, so all stay free, and the mark moves with the map.
        put(this, TaskTab::instance(), ownPoint({}), 1)->setArrowByNode(place, 0, "");
    }
}

void MainWorldScene::addPlaces() {
    for (const CWorldMapCfgDetail& row : CWorldMapCfgData::instance()->cities) {
        const CSmallSceneDetail* scene = sceneRow(row.transmitId);
        Sprite* sprite = scene ? pictureAt(scene->sceneIcon, row.cityX, row.cityY) : nullptr;
        // Rows without a scene or a picture are left out, so setLevelLimit and onTap can use the
        // scene row of a place without a null check.
        if (!sprite) continue;
        addNamed({.sprite = sprite, .id = scene->sceneId}, scene->sceneName, Above);
        if (scene->sceneId == HeroCity || scene->sceneId == OwnCity)
            BeginnersGuide::instance()->setMainNode(sprite);
        if (scene->sceneId == OwnCity) BeginnersGuide::instance()->setMainNode2(sprite);
    }
    initAddSprites();
}

void MainWorldScene::unInit() {
    AreaLayer::unInit();
    CPublicData::instance()->setWorldPoint(position());
    WorldAnimaView::instance()->setAnimation(false, background.get());
}

// The order of the tests matters. For a place of levels 20 to 40, level 41 gives Outgrown, 31 to
// 40 give Easy, and at 30, where 30 - 10 is not above 20, the scene type decides.
static Color nameColor(const CSmallSceneDetail& scene, int level) {
    if (level > scene.sceneMaxLevel) return Outgrown;
    if (level - EasyBy > scene.sceneMinLevel) return Easy;
    return scene.sceneType == SceneType::Adventures ? Adventure : Fitting;
}

void MainWorldScene::setLevelLimit(float) {
    const int level = CMainSceneInfo::instance()->level;
    if (!isRealLevel(level)) return;
    for (const _ModelLayerSprite& place : sprites) {
        const CSmallSceneDetail& scene = *sceneRow(place.id);
        // A place above the player's level keeps its picture and loses only its name; onTap then
        // refuses a tap on it.
        const bool isInReach = scene.sceneMinLevel <= level;
        place.namePlate->setVisible(isInReach);
        place.nameLabel->setVisible(isInReach);
        place.nameLabel->setColor(nameColor(scene, level));
    }
}

// --- going places

bool MainWorldScene::getIsCanInto(int placeId) {
    const int level = CMainSceneInfo::instance()->level;
    const CSmallSceneDetail* scene = sceneRow(placeId);
    // Both ends count: with 20 to 40, levels 20 and 40 pass and 41 doesn't. An unknown level or
    // place passes too.
    return !isRealLevel(level) || !scene || (scene->sceneMinLevel <= level && level <= scene->sceneMaxLevel);
}

// Without the qualifier the call would find this method again and never end.
void MainWorldScene::Action5003(int transmitId) { GameAction::Action5003(transmitId); }

void MainWorldScene::Action5001() {
    setTouchEnabled(false);
    cutToOtherScreen(getCutSceneID());
}

void MainWorldScene::onTap(const _ModelLayerSprite& place) {
    if (!getIsCanInto(place.id)) {
        notify(CCLocalizedString("T_A_DJXZBNJRG"));
        return;
    }
    // Stored before the request, because Action5001 reads it only when the answer comes.
    setCutSceneID(place.id);
    const int type = sceneRow(place.id)->sceneType;
    if (type != SceneType::Tower && type != SceneType::Adventures) {
        isWaitGuideReply = true;
        GameAction::Action1205(TravelFeature);
        return;
    }
    CPublicData::instance()->setAdentNum(0);
    CPublicData::instance()->setAdentMapId(place.id);
    if (type == SceneType::Tower)
        openWindow("tower");
    else
        Action5003(place.id);
}

void MainWorldScene::cmdHandle(ByteArray* packet) {
    switch (packet->tag) {
    case RoleReply:
        // The display reads the new level after this.
        scheduleOnce(&MainWorldScene::setLevelLimit, Director::FrameInterval);
        // Only the first role reply resumes a trip; later ones just refresh the names.
        if (std::exchange(isFirstRoleData, false))
            scheduleOnce(&MainWorldScene::setLimitTouch, Director::FrameInterval);
        break;
    case GuideReply:
        // Clearing the flag here keeps a further 1205 reply, or one that no tap asked for, from
        // changing the screen.
        if (std::exchange(isWaitGuideReply, false)) Action5001();
        break;
    case MapsReply:
        if (!CAdventureSceneData::fillFrom(*packet)->scenes.empty()) openWindow("adventures");
    }
}

// --- coming back

/** Whether there is still something to do for the task that the player travels to. Its stage is what the
 *  window of the adventure area then shows. */
static bool isTaskLeft() {
    constexpr int Done = 2;
    CPublicData& state = *CPublicData::instance();
    const int questId = state.getTaskingQuestId();
    const auto* task = findBy(CMainSceneInfo::instance()->taskList, &CMainTaskInfo::questId, questId);
    // A finished task clears the whole trip; with map id 0, a later setLimitTouch stops early. A
    // task not found in the list counts as still open.
    if (task && task->questState == Done) {
        state.setIsTasking(false);
        state.setTaskTargetId(-1);
        state.setTaskingQuestId(-1);
        state.setAdentMapId(0);
        state.setAdentNum(0);
        return false;
    }
    const auto* quest = findBy(CQuestCfgData::instance()->quests, &CQuestCfgDetail::questId, questId);
    const auto* step = task && quest ? findBy(quest->steps, &CQuestCfgInfo::stepId, task->stepId) : nullptr;
    if (step) state.setTaskTargetId(step->stepValue4);
    return true;
}

void MainWorldScene::setLimitTouch(float) {
    if (!NetService::Instance()->isAwaited()) ProcessLayer::freeInstance();
    CPublicData& state = *CPublicData::instance();
    // Read before it is cleared, so that one battle reopens a window only once.
    const bool isFromBattle = state.getLastIsBattle();
    state.setLastIsBattle(false);
    if (isFromBattle && state.backToTower) return openWindow("tower");
    if (state.getAdentMapId() == 0) return;
    // On a task the battle doesn't matter, only whether work is left; without a task, the area
    // reopens only after a battle.
    if (state.getIsTasking() ? !isTaskLeft() : !isFromBattle) return;
    setCutSceneID(state.getAdentMapId());
    Action5003(state.getAdentMapId());
}
