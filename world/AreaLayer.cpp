/*
 * Places tappable things on a background and turns touches into taps. A touch that begins on a
 * thing shifts its sprite and keeps it in touched; a move or the end shifts it back and clears
 * touched. So a finger that moves at all gives up its tap.
 */
#include "world/AreaLayer.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/CPublicData.h"
#include "core/findBy.h"
#include "core/tables/WorldTables.h"

constexpr int PlatePicture = 60291;
constexpr Size NameSize{100, 15};
constexpr Color NameColor{1, 1, 1};
constexpr Point PressedShift{1, 1};

void AreaLayer::loadBackground() {
    const int id = CPublicData::instance()->getCurId();
    if (const auto* scene = findBy(CSmallSceneData::instance()->scenes, &CSmallSceneDetail::sceneId, id))
        loadMotherSprite(std::to_string(scene->sceneValue2), "jpg");
}

Point AreaLayer::placeOf(int x, int y) const {
    // Until a background is loaded, the layer's own height stands in for it.
    return mapPosition(x, y, background ? background->contentSize().height : contentSize().height);
}

Sprite* AreaLayer::addThing(int id, int picture, Point place, const std::string& name, LabelSide side) {
    if (picture == 0) return nullptr;
    Sprite* sprite = getCCSpriteByID(picture);
    sprite->setPosition(place);
    _ModelLayerSprite thing{.sprite = sprite, .id = id, .sceneValue = picture};
    if (!name.empty()) {
        auto* label = CCLabelExt::create(name, NameSize, Align::center, "Arial", 10);
        label->setAnchor(0, 0);
        label->setColor(NameColor);
        thing.nameLabel = label;
        thing.namePlate = getCCSpriteByID(PlatePicture);
    }
    addSceneSkipSprite(thing, side);
    return sprite;
}

// --- taps

void AreaLayer::press(Node& sprite, bool on) {
    sprite.setPosition(on ? sprite.position() + PressedShift : sprite.position() - PressedShift);
}

void AreaLayer::clickBeginAction(Point point) {
    touched = clickSpriteForLayer(point);
    if (touched.sprite) press(*touched.sprite, true);
}

void AreaLayer::clickMoveAction(Point) {
    if (touched.sprite) press(*touched.sprite, false);
    // Clearing it keeps a second move from shifting the sprite back once more.
    touched = {};
}

void AreaLayer::clickEndAction(Point point) {
    // The copy is needed because clickMoveAction clears touched. The sprite is back in its place
    // before the point is looked up again, and onTap comes last.
    const _ModelLayerSprite thing = touched;
    clickMoveAction(point);
    if (thing.sprite && clickSpriteForLayer(point).sprite == thing.sprite) onTap(thing);
}
