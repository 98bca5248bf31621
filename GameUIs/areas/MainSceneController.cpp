/*
 * Swaps the area inside the one running scene. `replaceMainScene` decides whether to switch and
 * what to fall back on; `replaceNextScene` takes the old area down, then builds the new one and
 * its display under a common host. The battle transition and the loading cover both come back to
 * `replaceMainScene` when they end, with the target kept in `pending` or in the replace id of
 * `CPublicData`.
 */
#include "GameUIs/areas/MainSceneController.h"

#include "GameUIs/areas/LoadProcessScene.h"
#include "GameUIs/areas/TranProcessScene.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/areas/endLesson.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/messages/CTipsLayer.h"
#include "GameUIs/messages/TipsWarnLayer.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "core/data/CGeneralSceneData.h"
#include "core/data/CPublicData.h"
#include "core/findBy.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"
#include "core/text/CCLocalizedString.h"

static Ref<MainSceneController> current;

MainSceneController* MainSceneController::instance() {
    if (!current) current = new MainSceneController;
    return current;
}

void MainSceneController::purgeInstance() {
    // `old` keeps the controller alive until the function ends, though `current` is already empty.
    // The area is shut down first, while the shared data still exists.
    const Ref<MainSceneController> old = std::exchange(current, nullptr);
    if (!old) return;
    if (old->area) old->area->unInit();
    closeFloating(LogOut);
    TipsWarnLayer::freeInstance();
    UIViewControll::endSession();
    CGeneralSceneData::freeInstance();
    CPublicData::freeInstance();
}

// --- the way to another area

void MainSceneController::replaceMainScene(int sceneId, bool force) {
    if (sceneId == SceneId::None) return;
    // The first call only starts the transition; the second, from `popProcessScene`, builds the
    // battle. That call has to come while the transition still exists, or another one would start
    // here.
    if (sceneId == SceneId::Battle && area && !transition && findArea(sceneId)) return showProcessScene();
    // A battle is exempt, so one can follow straight on another.
    if (sceneId == areaId && sceneId != SceneId::Battle && !force) {
        notify(CCLocalizedString("T_A_YZCJZHONG"));
        return;
    }
    const int from = CPublicData::instance()->getCurId();
    if (replaceNextScene(sceneId)) return;
    notify(CCLocalizedString("T_A_QHCJSBAI"));
    // The old area is already gone when a switch fails, so it is built again, or else the own
    // city.
    if (from != SceneState::NoScene)
        replaceNextScene(from) || replaceNextScene(CMainSceneInfo::instance()->mainSceneId);
}

void MainSceneController::showProcessScene() {
    Scene* scene = Director::instance().runningScene();
    if (!scene) return;
    pending = SceneId::Battle;
    transition = make<TranProcessScene>();
    scene->addChild(transition.get(), SceneZ::Transition);
}

void MainSceneController::popProcessScene() {
    if (pending != SceneId::None) replaceMainScene(pending, false);
}

void MainSceneController::showLoadProcess() {
    Scene* scene = Director::instance().runningScene();
    if (!scene) return;
    // Two covers never lie over each other.
    if (loading) loading->removeFromParent();
    loading = make<LoadProcessScene>();
    scene->addChild(loading.get(), SceneZ::Transition);
}

void MainSceneController::popLoadProcess(bool goesOn) {
    CPublicData& state = *CPublicData::instance();
    const int target = state.getReplaceId();
    // Cleared before the switch, so the id serves for one loading only.
    state.setReplaceId(SceneId::None);
    // Forced, because going back to the area on screen would otherwise end in a notice and build
    // nothing.
    replaceMainScene(goesOn && target != SceneId::None ? target : state.getCurId(), true);
}

void MainSceneController::leaveArea() {
    closeFloating(SceneSwitches);
    UIViewControll::freeInstance();
    if (area) area->unInit();
    // From here until the next area is built, `getArea` gives null and not the old one.
    area = nullptr;
    areaId = SceneId::None;
    Scene* scene = Director::instance().runningScene();
    scene->removeChildByTag(SceneTag::TouchEffect);
    scene->removeChildByTag(SceneTag::Area); // at first this is the last screen of the login
    scene->unscheduleAll();
}

static void dropUnusedPictures(float) {
    FrameCache::instance().removeUnused();
    TextureCache::instance().removeUnused();
    Glyphs::instance().removeUnused();
}

static bool isCityLike(int sceneType) {
    return sceneType == SceneType::HeroCity || sceneType == SceneType::City ||
           sceneType == SceneType::Residents || sceneType == SceneType::Stalls;
}

// Returns false when no area was built. The old one is taken down before the lookup, so an unknown
// id leaves the scene empty and the caller has to fill it.
bool MainSceneController::replaceNextScene(int sceneId) {
    Scene* scene = Director::instance().runningScene();
    if (!scene) return false;
    leaveArea();
    const Area* plan = findArea(sceneId);
    if (!plan) return false;
    if (sceneId == SceneId::Battle) {
        // Otherwise a later `popProcessScene` would start the battle again.
        pending = SceneId::None;
        CTipsLayer::clearTipsLayer();
    }

    CPublicData& state = *CPublicData::instance();
    // Copies only the `SceneState` part of the shared data, to be put back if `create` yields no
    // area.
    const SceneState before = state;
    // Areas and their display read these while they are built.
    areaId = sceneId;
    if (plan->becomesCurrent) state.setCurId(sceneId);
    state.setIsInBattle(sceneId == SceneId::Battle);
    const bool isOwnCity = sceneId == CMainSceneInfo::instance()->mainSceneId;
    if (plan->forgetsWindow || (plan->sceneType >= 0 && !isOwnCity)) state.setCurInterface({});

    Node* host = make<AreaHolder>();
    const auto addDisplay = [&] {
        if (plan->display) UIViewControll::instance()->showView(host, *plan->display);
    };
    if (plan->displayFirst) addDisplay();
    area = plan->create();
    if (!area) {
        areaId = SceneId::None;
        // With `displayFirst` the display exists already and must go too.
        UIViewControll::freeInstance();
        static_cast<SceneState&>(state) = before;
        return false;
    }
    if (isCityLike(plan->sceneType)) state.insertNewId();
    host->addChild(area.get(), 0, SceneTag::Area);
    if (!plan->displayFirst) addDisplay();
    // The host joins the scene once all is built; until then the area isn't running, and its fixed
    // controls wait on the area itself. `leaveArea` finds the host by this tag and so removes area
    // and display together.
    scene->addChild(host, 0, SceneTag::Area);
    host->schedule("pictures", 0.1f, dropUnusedPictures, 1); // the old area uses its own until the frame ends
    setGuideIndex(plan->sceneType, host);
    return true;
}

void MainSceneController::setGuideIndex(int sceneType, Node* host) {
    BeginnersGuide& guide = *BeginnersGuide::instance(); // from the first area on it hears the server
    if (sceneType == SceneType::HeroCity || sceneType == SceneType::City || sceneType == Area::GuidedType)
        guide.setParentScene(host);
}

void MainSceneController::setCurSmallScene(int sceneId) {
    // A scene that no place on the world map leads to leaves the kept one unchanged.
    if (findBy(CWorldMapCfgData::instance()->cities, &CWorldMapCfgDetail::transmitId, sceneId))
        CPublicData::instance()->setSmallID(sceneId);
}
