/*
 * Moves a whole layer about under the window and finds out which of the things on its background
 * was tapped. Each thing is a record whose nodes become children of the background, so that they
 * move with it and are placed in its coordinates. `addSceneSkipSprite` only places and collects
 * them; `initAddSprites` sorts the list and hangs the nodes up. Finding a tap relies on that
 * sorting, as it walks the same list from the back. One finger is followed from down to up, and a
 * tap is passed on only if no drag has come between.
 */
#include "GameUIs/areas/ModelLayer.h"

#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TouchEffect.h"
#include "core/JavaBridge.h"
#include "core/data/CBuildLevelData.h"
#include "core/data/CPublicData.h"
#include "core/findBy.h"
#include "core/tables/InterfaceTables.h"

constexpr float DragStep = 7; // a larger step on either axis makes a touch a drag
// A saved x at or below this counts as no saved place.
constexpr float NoSavedPlace = -1999;

constexpr float NameHeight = 3; // above the side of the picture
constexpr Point LabelShift{-50, -8}, StatusShift{18, -13};
constexpr int NameAtFoot = 2; // the layer order of things whose names stand at their feet
constexpr float FootHeight = 12;

constexpr int LevelPicture = 60240;
constexpr float LevelInset = 5, LevelSize = 12;

namespace {

/** The nodes of a record, the picture first, and how high they lie on the background. */
struct Part {
    Weak<Node> _ModelLayerSprite::* node;
    int z;
};
// The steps of 1000 leave room for the number that `initAddSprites` adds for each record. With up
// to 1000 records the last picture lies at 1999 at most, still under the first name plate at 2000.
constexpr Part parts[] = {
    {&_ModelLayerSprite::sprite, 1000},     {&_ModelLayerSprite::namePlate, 2000},
    {&_ModelLayerSprite::nameLabel, 3000},  {&_ModelLayerSprite::decor1, 3000},
    {&_ModelLayerSprite::decor2, 4000},     {&_ModelLayerSprite::decor3, 5000},
    {&_ModelLayerSprite::statusIcon, 6000},
};
constexpr std::span names(parts + 1, std::size(parts) - 1);

/** The level that the player still lacks for a building; 0 when it is open. */
int missingLevel(int id) {
    // The comparison is strict: a building for level 20 yields 20 to a player of level 19 and 0 to
    // one of level 20. A building without a row counts as open.
    for (const CButtonCfgDetail& button : CButtonCfgData::instance()->buttons)
        if (button.buttonId == id && button.unlockLevel > CMainSceneInfo::instance()->level)
            return button.unlockLevel;
    return 0;
}

void setPlace(const Weak<Node>& node, Point position) {
    if (node) node->setPosition(position);
}

void setShown(const Weak<Node>& node, bool on) {
    if (node) node->setVisible(on);
}

} // namespace

bool ModelLayer::init() {
    Layer::init();
    setTouch(TouchMode::set);
    setTouchEnabled(true);
    setKeysEnabled(true);
    return true;
}

void ModelLayer::leave() {
    LeaveNetCommand();
    Layer::leave();
}

void ModelLayer::cutToOtherScreen(int sceneId) {
    setCutSceneID(sceneId);
    CPublicData::instance()->setReplaceId(sceneId);
    MainSceneController::instance()->replaceMainScene(sceneId, false);
}

void ModelLayer::backPressed() { finishGame(); }
void ModelLayer::pressSure(CCAlertLayer*) { finishGame(); }

// --- the background ----------------------------------------------------------

void ModelLayer::loadMotherSprite(const std::string& name, const std::string& extension) {
    background = getCCSprite(FIT_STR(name, extension));
    const Size window = contentSize(), picture = background->contentSize();
    // The larger ratio wins, so that neither side leaves a gap, and the 1 keeps a large picture
    // from shrinking. A window of 480 x 320 and a picture of 400 x 400 give 1.2 and 0.8, hence
    // 1.2.
    background->setScale(std::max({1.f, window.width / picture.width, window.height / picture.height}));
    addChild(background.get(), 0);
    setMiddlePos(false);
}

void ModelLayer::reLoadMotherSp(const std::string& name, const std::string& extension) {
    // Only nodes go here. The records stay in `sprites` until `removeAllSprite` clears them.
    if (background) background->removeFromParent();
    loadMotherSprite(name, extension);
}

void ModelLayer::setMiddlePos(bool useSaved) {
    if (!background) return;
    // Half its scaled size puts the lower left corner of the background on the origin of the
    // layer, which the limits in `moveNode` count on. With a window 480 wide and a ground of 800,
    // the background stands at 400 and the layer at 240 - 400 = -160.
    background->setPosition(Rect({}, background->box().size()).center());
    const Point saved = CPublicData::instance()->getWorldPoint();
    const Point middle = Rect({}, contentSize()).center() - background->position();
    setPosition(useSaved && saved.x > NoSavedPlace ? saved : middle);
}

void ModelLayer::moveNode(Point step) {
    if (!dragEnabled || !background) return;
    const Size window = contentSize(), ground = background->box().size();
    const Point to = position() + step;
    // The inner minimum keeps the left edge from coming into the window, the outer maximum the
    // right one. A window of 480 over a ground of 800 lets x run from -320 to 0; a ground just as
    // wide as the window can't move at all.
    setPosition(std::max(std::min(to.x, 0.f), window.width - ground.width),
                std::max(std::min(to.y, 0.f), window.height - ground.height));
}

// --- what lies on it ---------------------------------------------------------

/** Where the name goes. */
static Point sideOf(const Node& sprite, int side) {
    const Point place = sprite.position();
    const Size size = sprite.contentSize();
    switch (side) {
    case ModelLayer::Above:
        return place + Point{0, size.height * sprite.scale() / 2};
    case ModelLayer::Below:
        return place - Point{0, size.height * sprite.scale() / 2};
    case ModelLayer::Left:
        return place - Point{size.width / 2, 0};
    case ModelLayer::Right:
        return place + Point{size.width / 2, 0};
    // `Centre` ends up here too.
    default:
        return place;
    }
}

void ModelLayer::addSceneSkipSprite(const _ModelLayerSprite& record, int labelSide) {
    // The picture must be there and already have its final place and scale, since the names are
    // placed once and don't follow it. The other nodes may be missing.
    const Point name = sideOf(*record.sprite, labelSide) + Point{0, NameHeight};
    setPlace(record.namePlate, name);
    setPlace(record.nameLabel, name + LabelShift);
    setPlace(record.decor1, name);
    setPlace(record.statusIcon, name + StatusShift);
    if (record.layerOrder == NameAtFoot) {
        // Plate and status icon keep their side; only the label and `decor1` move down. A picture
        // 100 high at y 200 gives 200 + 12 - 50 = 162.
        const float half = record.sprite->contentSize().height / 2;
        const Point foot = record.sprite->position() + Point{0, FootHeight - half};
        setPlace(record.nameLabel, foot);
        setPlace(record.decor1, foot);
    }
    sprites.push_back(record);
}

void ModelLayer::initAddSprites() {
    if (!background) return;
    // Must agree with the names being made visible below, or `showSpritenNameAndLevel` would take
    // the first change for none.
    namesShown = true;
    // Within a layer order the key is -y, so a thing at y 300 comes before one at y 120 and is
    // covered by it. Equal keys keep the order in which they were added.
    std::ranges::stable_sort(sprites, {}, [](const _ModelLayerSprite& record) {
        return std::pair(record.layerOrder, record.sprite ? -record.sprite->position().y : 0);
    });
    int order = 0;
    for (_ModelLayerSprite& record : sprites) {
        for (const Part& part : parts)
            if (record.*part.node) background->addChild((record.*part.node).get(), part.z + order);
        for (const Part& part : names) setShown(record.*part.node, true);
        // Only the locked case is written; an open building keeps the flags its record came with.
        if (const int level = record.isBuilding ? missingLevel(record.id) : 0) {
            setShown(record.namePlate, false);
            setShown(record.nameLabel, false);
            record.unlocked = false;
            record.unlockLevel = level;
        }
        ++order;
    }
}

void ModelLayer::removeAllSprite() {
    for (_ModelLayerSprite& record : sprites) {
        for (const Part& part : parts)
            if (record.*part.node) (record.*part.node)->removeFromParent();
        // `extra` isn't among the `parts`, so the loop above misses it.
        if (record.extra) record.extra->removeFromParent();
    }
    sprites.clear();
}

// The pointer leads into the vector, so don't keep it while records are added, sorted or cleared.
_ModelLayerSprite* ModelLayer::getSpriteByID(int id) { return findBy(sprites, &_ModelLayerSprite::id, id); }

Rect ModelLayer::touchArea(const _ModelLayerSprite& record) const {
    const Node& sprite = *record.sprite;
    const Size size{sprite.contentSize().width * sprite.scaleX(),
                    sprite.contentSize().height * sprite.scaleY()};
    return {sprite.position() - Rect({}, size).center(), size};
}

_ModelLayerSprite ModelLayer::clickSpriteForLayer(Point point) {
    if (background) {
        const Point place = background->ownPoint(point);
        // Backwards, because later records are drawn over earlier ones. The caller gets a copy,
        // and changes to it don't reach the list.
        for (auto record = sprites.rbegin(); record != sprites.rend(); ++record)
            if (record->sprite && touchArea(*record).contains(place)) return *record;
    }
    return {.unlocked = false};
}

void ModelLayer::reSetSpriteNameAndLevel() {
    for (const CBuildLevelInfo& build : CBuildLevelData::instance()->builds)
        if (_ModelLayerSprite* record = getSpriteByID(build.buildId))
            record->setNameAndLv(build.level, missingLevel(build.buildId) == 0);
}

void ModelLayer::showSpritenNameAndLevel(bool on) {
    if (CPublicData::instance()->getCurId() != CMainSceneInfo::instance()->mainSceneId) return;
    // Every step of a drag calls this, but the records are walked only when the state changes.
    // Locked ones stay hidden even when names come back.
    if (std::exchange(namesShown, on) == on) return;
    for (_ModelLayerSprite& record : sprites)
        for (const Part& part : names) setShown(record.*part.node, on && record.unlocked);
}

void _ModelLayerSprite::setNameAndLv(int newLevel, bool open) {
    level = newLevel;
    unlocked = open;
    setShown(namePlate, open);
    setShown(nameLabel, open);
    if (!namePlate) return;
    // Icon and label are made once, at the first level; after that only the text changes.
    if (!levelIcon) {
        levelIcon = getCCSpriteByID(LevelPicture);
        // An icon 30 wide gets its centre at 5 - 15 = -10, so it sticks out to the left and
        // overlaps the plate by 5.
        levelIcon->setPosition(LevelInset - levelIcon->contentSize().width / 2,
                               namePlate->contentSize().height / 2);
        namePlate->addChild(levelIcon.get());
        levelLabel = CCLabelExt::create("", "Arial", LevelSize);
        levelLabel->setPosition(levelIcon->position());
        namePlate->addChild(levelLabel.get());
    }
    static_cast<Label*>(levelLabel.get())->setText(std::to_string(level));
}

// --- touches -----------------------------------------------------------------

void ModelLayer::touchesBegan(const Touches& touches) {
    const Touch& touch = touches.front();
    showTouchEffect(touch.position);
    // Cancelling empties `finger`, so the first finger's moves and its lift no longer match
    // either, until a finger comes down anew.
    if (finger && *finger != touch.finger) return touchesCancelled(touches); // two fingers do nothing
    finger = touch.finger;
    dragged = false;
    clickBeginAction(touch.position);
}

void ModelLayer::touchesMoved(const Touches& touches) {
    const Touch& touch = touches.front();
    const BeginnersGuide* guide = BeginnersGuide::find();
    // `dragged` stays false as well, so an unsteady finger can still tap what is marked.
    if (finger != touch.finger || (guide && guide->mark())) return; // what is marked stays below its mark
    const Point step = touch.step();
    // Smaller steps still move the map below, but leave the touch a tap.
    if (std::abs(step.x) > DragStep || std::abs(step.y) > DragStep) {
        dragged = true;
        clickMoveAction(touch.position);
        showSpritenNameAndLevel(false);
    }
    moveNode(step);
}

void ModelLayer::touchesEnded(const Touches& touches) {
    const Touch& touch = touches.front();
    showSpritenNameAndLevel(true);
    showTouchEffect(touch.position);
    // Has to be read before the reset, after which no finger would match.
    const bool alone = finger == touch.finger;
    finger.reset();
    if (alone && !dragged) clickEndAction(touch.position);
}

void ModelLayer::touchesCancelled(const Touches& touches) {
    showSpritenNameAndLevel(true);
    // Tells the scene that this touch won't become a tap.
    if (finger) clickMoveAction(touches.front().position);
    finger.reset();
}

void ModelLayer::hiddenParticle() {
    hideTouchEffect();
    hiddenParticle2();
}

void ModelLayer::hiddenParticle2() {
    if (Scene* scene = Director::instance().runningScene()) scene->removeChildByTag(99999);
}
