/*
 * Runs the city where heroes are recruited: a map with buildings, and over it a board with the
 * kinds of recruiting. load() fills the board for the map id that init() has read; recruit() sends
 * the choice through an exchange that may ask the player first, and success leads to present().
 * The board and a building's panel take turns, as onTap() hides the board and
 * didCloseHeroComLayer() brings it back.
 */
#include "heroes/recruiting/HeroCityScene.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "core/net/SecondLook.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/WorldTables.h"
#include "core/tables/rows.h"

constexpr int GatePicture = 60352, BuildingOrder = 13;
constexpr Point GateInset{30, 27}; // from the screen's lower right
constexpr float BuildingScale = 0.8f;
constexpr size_t MostBuildings = 20;
constexpr int BoardZ = 7000, PanelZ = 7001, GateZ = 10000, PresentationZ = 10001;

bool HeroCityScene::init() {
    AreaLayer::init();
    mapId = CPublicData::instance()->getCurId();
    const auto* scene = sceneRow(mapId);
    // Without a row there is no background to load, and all that follows is placed on it.
    if (!scene) return false;
    loadMotherSprite(std::to_string(scene->sceneValue2), "jpg");
    addBuildings();
    board = put(background.get(), make<RecruitBoard>(background->contentSize()), {}, BoardZ);
    board->onRecruit = on(this, &HeroCityScene::recruit);
    board->onFreeTry = on(this, [this] { load(false); });
    cityButton = putFixed(CCButton::buttonWithFiles(on(this, &HeroCityScene::enterComAreaScene), GatePicture),
                          {contentSize().width - GateInset.x, GateInset.y}, GateZ);
    // The board glows on entering and after a recruit, but not when a free try or a second look
    // merely refreshes it.
    load(true);
    onSecondLook(this, [this] { load(false); });
    return true;
}

void HeroCityScene::addBuildings() {
    const auto* city =
        findBy(CHeroCityCfgMapData::instance()->heroCities, &CHeroCityMapInfo::heroCityId, mapId);
    if (!city) return;
    for (const CHeroCityPoint& point : city->points) {
        // Further points are left out once the scene holds twenty sprites.
        if (sprites.size() == MostBuildings) break;
        Sprite* sprite = pictureAt(point.pointPicture, point.pointX, point.pointY);
        if (!sprite) continue;
        // showPressed() returns a building to this same scale when it is let go.
        sprite->setScale(BuildingScale);
        addSceneSkipSprite({.sprite = sprite, .id = point.pointId, .layerOrder = BuildingOrder}, Centre);
    }
    initAddSprites();
}

void HeroCityScene::enterComAreaScene() { cutToOtherScreen(CMainSceneInfo::instance()->mainSceneId); }

// --- recruiting

void HeroCityScene::load(bool glows) {
    GameAction::Action5800(mapId).then(this, [this, glows](const CHeroCityData& data) {
        board->setKinds(data.kinds);
        if (glows) board->glow();
    });
}

void HeroCityScene::recruit(int kindId) {
    // Only stage 1 with a status up to Recruited can succeed; Question makes the exchange ask the
    // player, and the others count as done. A new status above Recruited would be refused.
    const auto judge = [](const RecruitResult& reply, Exchange::Verdict) {
        if (reply.stage != 1 || reply.status > RecruitResult::Recruited) return Exchange::Refused;
        return reply.status == RecruitResult::Question ? Exchange::Question : Exchange::Done;
    };
    exchange(this, [kindId](int phase) { return GameAction::Action5801(kindId, phase); },
             &HeroCityScene::present,
             {.result = Exchange::NotAtAll, .refusal = Exchange::AsTip, .judge = judge});
}

void HeroCityScene::present(const RecruitResult& hero) {
    // It hangs on the parent, since showCity(false) hides the background and would hide it too.
    auto* presentation = put(parent(), HeroComActionLayer::create(), {}, PresentationZ);
    presentation->setDelegate(this);
    presentation->setLookfaceAndQuality(hero.lookId, hero.quality, hero.message);
    showCity(false);
    // Recruiting may have changed the kinds on offer, so the board is filled anew while it is out
    // of sight.
    load(true);
}

void HeroCityScene::showCity(bool on) {
    background->setVisible(on);
    cityButton->setVisible(on);
}

// --- the buildings

void HeroCityScene::showPressed(Node& building, bool on) { building.setScale(on ? 1 : BuildingScale); }

void HeroCityScene::onTap(const _ModelLayerSprite& building) {
    // A second tap on the same building leaves its panel open; a tap on another one replaces it.
    if (comLayer && comLayer->getBattleType() == building.id) return;
    if (comLayer) comLayer->removeFromParent();
    comLayer =
        put(background.get(), HeroComLayer::create(), Rect({}, background->contentSize()).center(), PanelZ);
    comLayer->setDelegate(this);
    comLayer->setBattleType(building.id);
    board->setVisible(false);
}

void HeroCityScene::didCloseHeroComLayer(HeroComLayer* panel, int) {
    panel->removeFromParent();
    // Were this kept, the next tap on the same building would take the panel for open and do
    // nothing.
    comLayer = nullptr;
    board->setVisible(true);
}
