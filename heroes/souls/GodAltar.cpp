/*
 * Sets nine gods around an altar and plays the show of a hunt on them. startCircling() sets the
 * light going, grant() stops it at a god, and then jump, burst and flight follow, each started by
 * the end of the one before through play(). The three share one actor, so there is one moving
 * sprite at a time. rest() breaks the show off at any stage and puts the ring back in order.
 */
#include "heroes/souls/GodAltar.h"

#include "GameUIs/areas/UIViewControll.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/findBy.h"
#include "core/tables/rows.h"
#include "heroes/CirclingMarker.h"
#include "heroes/animatePictures.h"
#include "heroes/souls/SoulFigure.h"

constexpr int AltarPicture = 60823, RingPicture = 60820, MarkerPicture = 60824;
constexpr int FirstBurst = 60825, LastBurst = 60830, FirstFlame = 60831, LastFlame = 60836;
constexpr Point AltarPlace{150, 120};
/** From the altar's lower left. */
constexpr Point Spots[] = {{45, 36},      {18.5f, 82}, {27, 139.5f}, {70.5f, 176.5f}, {129, 176.5f},
                           {172, 139.5f}, {183, 82},   {153.5f, 36}, {99.5f, 15.5f}};
constexpr int GodZ = 10, ActorZ = 20;

constexpr CirclingMarker::Pace Pace{.stepSeconds = 0.05f, .laps = 1};
constexpr float JumpTime = 0.5f, JumpHeight = 10, FrameTime = 0.15f, FlightTime = 0.75f;

static const CShopGoodsDetail* godOf(int subKind) {
    for (const CShopGoodsDetail& row : CShopGoodsCfgInfo::instance()->goods)
        if (row.kind == GoodsKind::Soul && row.subType == 0 && row.subKind == subKind) return &row;
    return nullptr;
}

// Gives an empty node if there is no god or no icon, so callers can place the result without
// asking.
static Node* pictureOf(const CShopGoodsDetail* god) {
    Node* icon = god ? soulIcon(god->goodsIcon) : nullptr;
    return icon ? icon : Node::create();
}

bool GodAltar::init() {
    const Point corner = put(this, getCCSpriteByID(AltarPicture), AltarPlace)->box().origin();
    std::vector<Point> spots;
    for (const Point spot : Spots) {
        spots.push_back(corner + spot);
        put(this, getCCSpriteByID(RingPicture), spots.back());
        // The spot is already in the list, so its size counts from 1: the first spot takes the god
        // of subKind 1, the ninth that of 9. A spot without a god keeps its ring and gets goods id
        // 0.
        const CShopGoodsDetail* god = godOf(int(spots.size()));
        gods.push_back({god ? god->goodsId : 0, put(this, pictureOf(god), spots.back(), GodZ)});
    }
    marker = make<CirclingMarker>(getCCSpriteByID(MarkerPicture), spots, Pace);
    addChild(marker.get(), GodZ);
    return true;
}

void GodAltar::startCircling() {
    if (DisplayPiece* menu = UIViewControll::getMainScene()) menu->checkShowScrolMenu(true);
    marker->start();
}

void GodAltar::grant(int godId, std::function<void()> onJump, std::function<void()> onEnd) {
    // The pointer is kept until the light stops. That holds because gods is filled in init() and
    // not changed afterwards.
    const God* god = findBy(gods, &God::goodsId, godId);
    marker->stopAt(god ? int(god - gods.data()) : -1, [=, this] {
        onJump();
        marker->setVisible(false);
        // The god in the ring is hidden while a second picture of it does the jumping. rest()
        // shows it again.
        if (god) god->picture->setVisible(false);
        play(pictureOf(goodsRow(godId)), marker->position(), jumpTo(JumpTime, AltarPlace, JumpHeight, 2),
             [=, this] { burst(onEnd); });
    });
}

void GodAltar::burst(std::function<void()> onEnd) {
    play(getCCSpriteByID(FirstBurst), AltarPlace, animatePictures(FirstBurst, LastBurst, FrameTime),
         [=, this] { fly(onEnd); });
}

/** To the bag's button, or else out at the upper right. */
void GodAltar::fly(std::function<void()> onEnd) {
    DisplayPiece* menu = UIViewControll::getMainScene();
    const Node* bag = menu ? menu->guideButton(0) : nullptr;
    const Size screen = Director::instance().size();
    // The button's position counts from its parent, so it is turned into a window point here and
    // into one of the altar's own below.
    const Point goal = bag ? bag->parent()->windowPoint(bag->position()) : Point{screen.width, screen.height};
    play(getCCSpriteByID(FirstFlame), AltarPlace, moveTo(FlightTime, ownPoint(goal)), std::move(onEnd));
    // Runs beside the flight on the same actor, so it has to come after play() has set that actor.
    // It has no end of its own and stops when the actor is removed.
    actor->run(repeatForever(animatePictures(FirstFlame, LastFlame, FrameTime)));
}

// Puts a new actor in place of the last one and calls next once its action is over. Removing the
// actor earlier drops that call with it, which is how rest() silences the show.
void GodAltar::play(Node* sprite, Point place, Action* action, std::function<void()> next) {
    if (actor) actor->removeFromParent();
    actor = put(this, sprite, place, ActorZ);
    sprite->run(sequence({action, call(std::move(next))}));
}

void GodAltar::rest() {
    if (actor) actor->removeFromParent();
    marker->stop();
    marker->setVisible(true);
    for (const God& god : gods) god.picture->setVisible(true);
}
