/*
 * Draws the escort map and walks the player's cart over it. The ground, the hidden cart and the
 * stations are laid down first, then comes the bar, whose summaries call setFlagMove. Each summary
 * redraws the road and sets the cart off anew from the time left, so no progress is kept here
 * between two answers.
 */
#include "battle/escort/ChargeDartScene.h"

#include "GameUIs/windows/OtherUIModel.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "battle/escort/ChargeDartView.h"
#include "battle/escort/carts.h"
#include "battle/escort/records.h"
#include "core/findBy.h"
#include "core/tables/WorldTables.h"

constexpr const char *Ground = "1000001", *CartFigure = "9000007";
constexpr int StationOrder = 11;
constexpr int CartZ = 1999; // over the stations, under their names
constexpr int BarZ = 16001;
constexpr float CartTick = 0.05f;

constexpr int DotPicture = 60188;
constexpr Color DotColor{150, 40, 20}; // its own hardly shows on the meadows
constexpr float DotStep = 10;
constexpr int MostDots = 1000; // whatever places the table has

bool ChargeDartScene::init() {
    AreaLayer::init();
    initBackGround();
    initDartData();
    putFixed(ChargeDartView::instance(), {}, BarZ)->onSummary(on(this, &ChargeDartScene::setFlagMove));
    return true;
}

void ChargeDartScene::unInit() {
    // The bar hangs on a static pointer, so it is freed along with the map; the next visit builds
    // a new one, which asks the server afresh.
    AreaLayer::unInit();
    ChargeDartView::freeInstance();
}

void ChargeDartScene::initBackGround() {
    loadMotherSprite(Ground, "jpg");
    cart = CCMPlayer::figure(CartFigure);
    if (!cart) return;
    cart->setVisible(false);
    background->addChild(cart.get(), CartZ);
}

void ChargeDartScene::initDartData() {
    for (const ChargeDartMapDetail& station : ChargeDartMapInfo::instance()->stations) {
        if (!hasPicture(station.mapValue)) continue;
        Sprite* house = pictureAt(station.mapValue, station.mapX, station.mapY);
        addNamed({.sprite = house, .id = station.mapStationId, .layerOrder = StationOrder},
                 station.mapStationName, Above);
    }
    initAddSprites();
}

Point ChargeDartScene::placeOf(int stationId) const {
    const auto* station =
        findBy(ChargeDartMapInfo::instance()->stations, &ChargeDartMapDetail::mapStationId, stationId);
    return station ? mapPosition(station->mapX, station->mapY, background->contentSize().height) : Point{};
}

// The dots share one node, so that taking it away clears the whole old road.
void ChargeDartScene::showRoad(const ChartDartLineInfo* route) {
    if (road) road->removeFromParent();
    if (!route) return;
    road = put(background.get(), Node::create(), {});
    int dots = 0;
    for (const ChargeDartCfgDetail& station : route->stations) {
        // A station whose next one isn't on this route ends the line, so no dots start there.
        if (!findBy(route->stations, &ChargeDartCfgDetail::stationId, station.stationValue)) continue;
        const Point start = placeOf(station.stationId), way = placeOf(station.stationValue) - start;
        const float length = way.length();
        // A leg 35 long gets dots at 0, 10, 20 and 30. One of length 0 skips the loop, so nothing
        // is divided by zero.
        for (float done = 0; done < length && dots < MostDots; done += DotStep, ++dots)
            put(road.get(), getCCSpriteByID(DotPicture), start + way * (done / length))->setColor(DotColor);
    }
}

void ChargeDartScene::setFlagMove() {
    ChargeDartTip& run = *ChargeDartTip::instance();
    // This changes the shared record: from here on the bar's start and finish also take the run
    // for ended.
    if (run.secondsLeft < 1) run.isRunning = 0;
    const auto& routes = ChargeDartCfgInfo::instance()->routes;
    const auto* route = run.isRunning ? findBy(routes, &ChartDartLineInfo::routeId, run.routeId) : nullptr;
    showRoad(route);
    if (!cart) return;
    cart->stopAnimation();
    cart->stopAllActions();
    cart->setVisible(false);

    if (!route) return;
    const auto leg =
        cartLeg(*route, run.secondsLeft, run.secondsALeg, [this](int id) { return placeOf(id); });
    if (!leg) return;
    cart->play(leg->heading, true, CartTick);
    cart->setVisible(true);
    cart->setPosition(leg->place);
    // The walk lasts just the rest of this leg. The next leg starts with the summary that the bar
    // requests when its leg timer ends.
    cart->run(moveTo(float(leg->seconds), leg->goal));
}

void ChargeDartScene::onTap(const _ModelLayerSprite& station) { OtherUIModel::showDartList(station.id); }
