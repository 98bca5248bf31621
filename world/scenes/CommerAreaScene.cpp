/*
 * Builds a city from its table rows, asks the server for the buildings' levels and writes them
 * into the names when the reply comes. What the arrival calls for is decided during init but
 * carried out a moment later, and until then taps are turned away if the player comes from a
 * battle. A tap makes the building glow, checks its unlock level and then opens the pop-up or,
 * under the guide, mostly the window itself. The client state shared with the guide decides
 * between these paths.
 */
#include "world/scenes/CommerAreaScene.h"

#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/areas/endLesson.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/data/CBuildLevelData.h"
#include "core/data/SharedValues.h"
#include "core/net/SecondLook.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/WorldTables.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "world/city/PopUpGradeLayer.h"
#include "world/city/buildings.h"

constexpr int RoleReply = 1005, LevelsReply = 5700;
constexpr float Moment = 0.1f; // until all that follows from a change has happened

constexpr int RainZ = 1999; // over the buildings, below their names
constexpr int Drops = 700;  // in the air at a time
constexpr float FallTime = 1.5f;

constexpr int GlowPictures = 100; // so much higher than the number of its building's picture
constexpr float GlowTime = 2;

constexpr int Tower = 5002;
/** Buildings whose touch area isn't their picture. */
constexpr struct {
    int building;
    Size size;
    bool isCentred; // or has the picture's lower left corner
} TouchAreas[] = {
    {Tower, {50, 100}, true},
    {5003, {100, 140}, false},
    {5004, {140, 70}, false},
    {5005, {140, 100}, false},
};

/** Where the guide goes on inside a building: for a feature or a story, whichever isn't 0, at this tab. */
constexpr struct {
    int building, feature, story, tab;
} GuidedTabs[] = {
    {5001, 26, 0, 1}, {Tower, 0, 2, 1}, {Tower, 0, 3, 2}, {5003, 16, 0, 1}, {5003, 18, 0, 2},
};
constexpr int LastGuidedBuilding = 5004;
/** All other guides go past the pop-up. */
const std::vector<int> UpgradeGuides = {31, 32, 33, 34, 43};

/** It falls everywhere at once, as it looks from above. */
static Particles* rainOver(Size ground) {
    ParticleStyle style = ParticleStyle::rain("fire.png", Drops);
    style.life = {FallTime};
    // The centre of a rectangle at the origin is also half its size, so one value serves as spread
    // and as position: ground of 800 by 600 gives 400 by 300 for both.
    style.area = Rect({}, ground).center();
    auto* rain = Particles::create(style);
    rain->setPosition(style.area);
    return rain;
}

// --- building the city

bool CommerAreaScene::init() {
    AreaLayer::init();
    initBackGround();
    initCommerSprite();
    // The buildings are put up before this, because the reply renames sprites that must already be
    // there.
    Action5700();
    onSecondLook(this, [this] { Action5700(); });
    // This has to be read now, since arrive clears two of the flags that the decision rests on.
    arrival = cityArrival(*CMainSceneInfo::instance(), *CPublicData::instance());
    scheduleOnce(&CommerAreaScene::arrive, Moment);
    return true;
}

void CommerAreaScene::initBackGround() {
    const auto* scene = sceneRow(CPublicData::instance()->getCurId());
    if (!scene) return;
    loadMotherSprite(std::to_string(scene->sceneValue2), "jpg");
    if (scene->sceneValue1)
        putFixed(getCCSpriteByID(scene->sceneValue1), {0, contentSize().height})->setAnchor(0, 1);
    background->addChild(rainOver(background->contentSize()), RainZ);
}

void CommerAreaScene::initCommerSprite() {
    for (const CCommerciadDetail& row : buildingsHere())
        if (Sprite* sprite = pictureAt(row.buildingPicture, row.buildingX, row.buildingY))
            addNamed({.sprite = sprite,
                      .id = row.buildingId,
                      .isBuilding = true,
                      .sceneValue = row.buildingPicture},
                     row.buildingName, Centre);
    initAddSprites();
    CPublicData::instance()->setBeginGuiderNode(sprites);
}

void CommerAreaScene::unInit() {
    AreaLayer::unInit();
    // The shared state outlives this scene, so the node handed over in initCommerSprite is taken
    // back here.
    CPublicData::instance()->setBeginGuiderNode({});
}

// --- coming in

void CommerAreaScene::arrive(float) {
    CPublicData& state = *CPublicData::instance();
    // From here on clickSpriteForLayer lets taps through again after a battle.
    state.setLastIsBattle(false);
    state.setCreateRoleNeedBeginGuide(false);
    if (arrival.guide == CityArrival::Guide::unmarks) BeginnersGuide::removeFlagAndArrow();
    if (arrival.guide == CityArrival::Guide::ends || arrival.guide == CityArrival::Guide::endsAtTask)
        endLesson();
    if (arrival.guide == CityArrival::Guide::endsAtTask) {
        state.setGuideStepIndex(-1);
        // Without a handbook button to point at, the lesson has still ended and the rest of the
        // arrival goes on.
        if (DisplayPiece* handbook = UIViewControll::getTaskGuid()) {
            BeginnersGuide::instance()->setRectTaskGuide(handbook->guideButton(0));
            BeginnersGuide::instance()->setIsLesson();
        }
    }
    // This can't overwrite the -1 above, as cityArrival sets no step for a guide that ends.
    if (arrival.guideStep) state.setGuideStepIndex(*arrival.guideStep);
    if (arrival.reopensWindow && state.getCurInterface().interfaceId != 0)
        ModelUI::reopen(state.getCurInterface());
    // It comes last, so a welcome window opens after one that was reopened.
    welcome();
}

void CommerAreaScene::welcome() {
    using Welcome = CityArrival::Welcome;
    constexpr int RewardsTab = 2;
    if (arrival.welcome == Welcome::none) return;
    // Once this is cleared, the next arrival goes by commerceHelp instead of the branch for new
    // roles.
    CPublicData::instance()->setIsCreatRole(false);
    switch (arrival.welcome) {
    case Welcome::guide:
        // From now on the tap handlers treat the player as guided: the map can't be dragged, and
        // most taps skip the pop-up.
        CPublicData::instance()->setIsBeginGuider(true);
        make<ModelUI>(1, Tower);
        break;
    case Welcome::handbook:
        openWindow("handbook");
        break;
    case Welcome::rewards:
        make<ModelUI>(2, MenuWindow::Help)->setMenuItemSelectedIndex(RewardsTab, true);
        break;
    case Welcome::home:
        make<ModelUI>(2, MenuWindow::Home);
        break;
    default:
        make<ModelUI>(2, MenuWindow::Help);
    }
}

void CommerAreaScene::Action5700() { GameAction::Action5700(); }

void CommerAreaScene::cmdHandle(ByteArray* packet) {
    if (packet->tag == LevelsReply) {
        // The new levels are stored first, because the names are then rebuilt from them.
        CBuildLevelData::fillFrom(*packet);
        reSetSpriteNameAndLevel();
    } else if (packet->tag == RoleReply) {
        scheduleOnce(&CommerAreaScene::refreshNames, Moment); // the display reads the new level first
    }
}

// --- taps

_ModelLayerSprite CommerAreaScene::clickSpriteForLayer(Point point) {
    // Who comes from a battle first gets back the window that led there.
    if (CPublicData::instance()->getLastIsBattle()) return {.unlocked = false};
    return AreaLayer::clickSpriteForLayer(point);
}

Rect CommerAreaScene::touchArea(const _ModelLayerSprite& building) const {
    const Rect picture = AreaLayer::touchArea(building);
    for (const auto& [id, size, isCentred] : TouchAreas)
        if (id == building.id)
            return {isCentred ? picture.center() - Rect({}, size).center() : picture.origin(), size};
    return picture;
}

void CommerAreaScene::clickMoveAction(Point point) {
    if (CPublicData::instance()->getIsBeginGuider())
        dragged = false; // beginners drag where they are to tap
    else
        AreaLayer::clickMoveAction(point);
}

void CommerAreaScene::clickEndAction(Point point) {
    if (!CPublicData::instance()->getIsBeginGuider()) return AreaLayer::clickEndAction(point);
    // The sprite is null when the finger was not on a building, and then nothing happens.
    if (const _ModelLayerSprite building = release(); building.sprite) onTap(building);
}

Sprite* CommerAreaScene::lightUp(const _ModelLayerSprite& building) {
    // The previous glow goes first, so there is one at a time, whichever building it was on.
    if (light) light->removeFromParent();
    // A building with picture 12 glows with picture 112, so each new building picture needs its
    // counterpart 100 higher.
    light = getCCSpriteByID(building.sceneValue + GlowPictures);
    light->setPosition(building.sprite->position());
    // The background becomes the owner here, as the member is only a weak reference.
    background->addChild(light.get(), building.sprite->z()); // over it, and behind what stands before it
    return light.get();
}

void CommerAreaScene::showLightSprite(const _ModelLayerSprite& building) {
    if (!building.sprite) return;
    Action* fade = fadeOut(GlowTime);
    // Fading out and back takes two seconds each, so one pulse lasts four, and it repeats until
    // another glow replaces it.
    lightUp(building)->run(repeatForever(sequence({fade, fade->reversed()})));
}

void CommerAreaScene::onTap(const _ModelLayerSprite& tapped) {
    // The glow is hidden after two seconds but stays in the background until lightUp next removes
    // it. It shows for locked buildings too.
    lightUp(tapped)->run(sequence({delay(GlowTime), hide()}));
    const CCommerciadDetail* building = findBuilding(tapped.id);
    if (!building) return;
    // The station's level is kept before the lock check, so it is set even if the tap leads no
    // further.
    if (isStation(tapped.id)) CityLv = tapped.level;

    const CPublicData& state = *CPublicData::instance();
    const bool isGuided = state.getIsBeginGuider();
    // Under the guide the lock counts only for the building it names. A tap elsewhere passes, as
    // it is led to the named building below whenever that id isn't 0.
    const bool isMeant = !isGuided || tapped.id == state.getGuideBuildID();
    // Reaching the level is enough: with an unlock level of 10, a player at 9 is turned away and
    // one at 10 gets in.
    if (isMeant && tapped.unlockLevel > CMainSceneInfo::instance()->level) {
        notify(strFormat(CCLocalizedString("C_CANNOTENTER"), tapped.unlockLevel, building->buildingName));
        // The guide can't lead into a building that stays shut, so the lesson ends here.
        if (isGuided) endLesson();
        return;
    }
    if (!isGuided)
        PopUpGradeLayer::showBuilding(tapped.id);
    else if (isGuiding(UpgradeGuides))
        PopUpGradeLayer::showBuilding(state.getGuideBuildID() ? state.getGuideBuildID() : tapped.id);
    else
        enterBuilding(tapped.id);
}

void CommerAreaScene::enterBuilding(int id) {
    const CPublicData& state = *CPublicData::instance();
    const bool isGuided = state.getIsBeginGuider();
    // The guide's building replaces the tapped one before the station test, so the test and
    // everything after it go by the new id.
    if (isGuided && state.getGuideBuildID() != 0) id = state.getGuideBuildID();
    if (isStation(id)) return openWindow("cities");

    auto* window = make<ModelUI>(1, id);
    if (!isGuided) return;
    // A 0 in a row matches anything: story 3 in the Tower opens tab 2, and feature 16 in 5003
    // opens tab 1. At most one row fits, since rows for the same building differ in feature or
    // story.
    for (const auto& [place, feature, story, tab] : GuidedTabs)
        if (place == id && (!feature || feature == state.getGuideIndex()) &&
            (!story || story == state.getGuideStoryType()))
            window->setMenuItemSelectedIndex(tab, true);
    // The guide's mark stays for 5001 to 5004 and is removed elsewhere, such as in 5005.
    if (id < 5001 || id > LastGuidedBuilding) BeginnersGuide::removeFlagAndArrow();
}
