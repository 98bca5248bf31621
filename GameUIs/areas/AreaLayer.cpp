/*
 * Turns touches into taps on an area's things and looks after the controls that stay put while the
 * ground moves. The start of a touch remembers the thing under it and shows it pressed, a move or
 * the end lets go of it, and an end near the start on the same thing reaches `onTap`.
 */
#include "GameUIs/areas/AreaLayer.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/tables/WorldTables.h"

constexpr int PlatePicture = 60291;
constexpr Size NameBox{100, 15};
constexpr Color NameColor{1, 1, 1};
constexpr Point PressedShift{1, 1};
constexpr float TapReach = 7; // a finger that ends farther away has dragged the ground, however slowly

bool AreaLayer::init() {
    ModelLayer::init();
    dragEnabled = true;
    IntoDealNetCommand();
    return true;
}

Sprite* AreaLayer::pictureAt(int picture, int x, int y) const {
    // The background has to be loaded first, since its height goes into the position.
    if (!picture || !background) return nullptr;
    Sprite* sprite = getCCSpriteByID(picture);
    sprite->setPosition(mapPosition(x, y, background->contentSize().height));
    return sprite;
}

void AreaLayer::addNamed(_ModelLayerSprite thing, const std::string& name, LabelSide side) {
    auto* label = CCLabelExt::create(name, NameBox, Align::center, "Arial", 10);
    label->setAnchor(0, 0);
    label->setColor(NameColor);
    thing.nameLabel = label;
    if (!thing.namePlate) thing.namePlate = getCCSpriteByID(PlatePicture);
    addSceneSkipSprite(thing, side);
}

// --- fixed controls

void AreaLayer::hang(Node* control) {
    std::erase_if(fixed, [](const Weak<Node>& each) { return !each; });
    fixed.push_back(control);
    (isRunning() ? parent() : this)->addChild(control); // while an area is built, it has no container yet
}

void AreaLayer::enter() {
    // Controls hung while the area was built move to its container now. The loop runs over a copy,
    // so a change to `fixed` can't break it.
    for (const Weak<Node>& control : std::vector(fixed))
        if (control && control->parent() == this) parent()->addChild(control.get());
    ModelLayer::enter();
}

void AreaLayer::leave() {
    // They are the container's children, so removing the area alone would leave them on screen.
    for (const Weak<Node>& control : std::exchange(fixed, {}))
        if (control) control->removeFromParent();
    ModelLayer::leave();
}

// --- taps

_ModelLayerSprite AreaLayer::clickSpriteForLayer(Point point) {
    const _ModelLayerSprite thing = ModelLayer::clickSpriteForLayer(point);
    if (thing.sprite) return thing;
    // Pictures win over name plates; of several plates under the finger, the first in `sprites`
    // counts.
    const auto named = std::ranges::find_if(sprites, [&](const _ModelLayerSprite& each) {
        return each.namePlate && each.namePlate->isTouchedAt(point);
    });
    return named == sprites.end() ? thing : *named;
}

void AreaLayer::showPressed(Node& sprite, bool on) {
    // The shift is relative, so each press needs exactly one release, or the sprite drifts.
    sprite.setPosition(on ? sprite.position() + PressedShift : sprite.position() - PressedShift);
}

_ModelLayerSprite AreaLayer::release() {
    if (pressed.sprite) showPressed(*pressed.sprite, false);
    // Emptying `pressed` makes a repeated release harmless, as when one touch moves many times.
    return std::exchange(pressed, {});
}

void AreaLayer::clickBeginAction(Point point) {
    release();
    pressedAt = point;
    pressed = clickSpriteForLayer(point);
    if (pressed.sprite) showPressed(*pressed.sprite, true);
}

void AreaLayer::clickMoveAction(Point) { release(); }

void AreaLayer::clickEndAction(Point point) {
    const _ModelLayerSprite thing = release();
    const Point way = point - pressedAt;
    // The larger axis decides: a way of (7, 7) still taps, (8, 0) doesn't.
    if (std::max(std::abs(way.x), std::abs(way.y)) > TapReach) return;
    if (thing.sprite && clickSpriteForLayer(point).sprite == thing.sprite) onTap(thing);
}
