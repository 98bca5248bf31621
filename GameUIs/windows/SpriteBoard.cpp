/*
 * Turns touches on a board of pictures into taps, drags and drops. A touch selects a picture, a
 * long enough move drags it, and lifting the finger either reports a tap or looks for what lies
 * below and calls the hook that suits the two kinds. When the hook gives false, both pictures go
 * back to where they were. The selection is kept as weak nodes and not as pointers to entries,
 * because a hook may fill the lists anew and such pointers would dangle.
 */
#include "GameUIs/windows/SpriteBoard.h"

#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "SkeletonFramework/UIWrapper/TouchEffect.h"

constexpr float DragStart = 30; // points on either axis; up to there it is a tap
constexpr int RestingZ = 10000, DraggedZ = 10001, BrightZ = 20000;
constexpr int BrightPicture = 60199;

bool SpriteBoard::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::Control, false);
    setTouchEnabled(true);
    return true;
}

// --- pictures

const _ViewSprite* SpriteBoard::find(const Weak<Node>& sprite) const {
    // Without this check an empty reference could match an entry whose picture has ended. The
    // pointer that is returned leads into one of the vectors, so it holds until that list changes.
    if (!sprite) return nullptr;
    for (const auto* list : {&dragSprites, &dropTargets})
        for (const _ViewSprite& entry : *list)
            if (entry.sprite == sprite) return &entry;
    return nullptr;
}

void SpriteBoard::removeAllSprite(int kinds) {
    // The kinds are bits: Goods | Equipped is 10, which leaves entries of kind 1 and 4 in the
    // list. The selection is forgotten even if its picture stays.
    std::erase_if(dragSprites, [kinds](const _ViewSprite& entry) {
        if (kinds && !(entry.kind & kinds)) return false;
        if (entry.sprite) entry.sprite->removeFromParent();
        return true;
    });
    selected = target = nullptr;
    resetNodeBright();
}

/** A picture's size on the board. */
static Size sizeOf(const Node& sprite) {
    const Size size = sprite.contentSize();
    return {size.width * sprite.scaleX(), size.height * sprite.scaleY()};
}

static Rect around(const Node& sprite, Size size) {
    return {sprite.position() - Point{size.width / 2, size.height / 2}, size};
}

// The first match in the order of the list wins, whatever lies on top.
const _ViewSprite* SpriteBoard::clickSpriteForLayer(Point place) const {
    for (const _ViewSprite& entry : dragSprites) {
        const Node* sprite = entry.sprite.get();
        if (sprite && sprite->isVisible() && around(*sprite, sizeOf(*sprite)).contains(place)) return &entry;
    }
    return keepSelection ? selectedSprite() : nullptr;
}

// --- touches

bool SpriteBoard::touchBegan(const Touch& touch) {
    if (!isShown()) return false;
    if (isMoved) touchCancelled(touch); // a second finger ends the drag of the first
    showTouchEffect(touch.position);
    const _ViewSprite* hit = clickSpriteForLayer(ownPoint(touch.position));
    selected = hit ? hit->sprite : nullptr;
    target = nullptr;
    if (!keepSelection) resetNodeBright();
    if (!selected) {
        closeFloating(EmptyPlace); // now, so that what an icon opens at the end of this tap stays
        return true;
    }
    dragStartPos = selected->position();
    if (dragEnabled) selected->setZ(DraggedZ);
    return true;
}

void SpriteBoard::touchMoved(const Touch& touch) {
    hideTouchEffect();
    const Point place = ownPoint(touch.position), way = place - dragStartPos;
    // The way is measured from the picture's position and not from where the finger came down. A
    // way of 30 is still a tap, 31 is a drag. Once begun, a drag stays one even if the finger
    // comes back.
    if (std::max(std::abs(way.x), std::abs(way.y)) > DragStart) moveNode(place);
}

void SpriteBoard::moveNode(Point place) {
    if (!dragEnabled) {
        // On a board without dragging, a long move drops the selection, so that lifting the finger
        // doesn't count as a tap.
        if (!keepSelection) selected = nullptr;
        target = nullptr;
    } else if (selected) {
        isMoved = true;
        selected->setPosition(std::clamp(place.x, 0.f, contentSize().width),
                              std::clamp(place.y, 0.f, contentSize().height));
    }
}

void SpriteBoard::touchEnded(const Touch& touch) {
    showTouchEffect(touch.position);
    resetPosSprite();
    clickEnd();
}

void SpriteBoard::touchCancelled(const Touch&) {
    if (std::exchange(isMoved, false)) retSpriteFromPos();
}

void SpriteBoard::resetPosSprite() {
    const _ViewSprite* dragged = selectedSprite();
    if (dragged && dragEnabled) dragged->sprite->setZ(RestingZ);
    // The flag is cleared before the drop, so a hook already finds the drag ended.
    if (std::exchange(isMoved, false)) {
        if (dragged) drop(*dragged);
    } else if (dragged) {
        // selectGoods may replace the lists, after which `dragged` would dangle. setNodeBright
        // therefore looks the selection up again.
        selectGoods();
        setNodeBright();
    }
}

// --- drops

SpriteBoard::Hook SpriteBoard::hookFor(const _ViewSprite& dragged, const _ViewSprite& below) {
    // Goods "7" on goods "7" are added, on goods "8" they take their place. Equipment on equipment
    // has no hook, nor has equipment on a place for equipment.
    const bool isGoods = dragged.kind == _ViewSprite::Goods;
    if (!isGoods && dragged.kind != _ViewSprite::Equipped) return nullptr;
    switch (below.kind) {
    case _ViewSprite::Goods:
        if (!isGoods) return &SpriteBoard::inEquipGoods;
        return dragged.idText == below.idText ? &SpriteBoard::addIntoGoods : &SpriteBoard::insteadGoods;
    case _ViewSprite::Equipped:
        return isGoods ? &SpriteBoard::inEquipGoods : nullptr;
    case _ViewSprite::EquipPlace:
        return isGoods ? &SpriteBoard::equipGoods : nullptr;
    case _ViewSprite::GoodsPlace:
        return isGoods ? &SpriteBoard::intoOthGoods : &SpriteBoard::reEquipGoods;
    default:
        return nullptr;
    }
}

/** A near miss counts: the box for a drop is twice as wide and high as the picture. */
bool SpriteBoard::isBelow(const _ViewSprite& entry) const {
    if (!entry.sprite || entry.sprite == selected) return false;
    const Size size = hitSize.width && hitSize.height ? hitSize : sizeOf(*entry.sprite);
    // What counts is the centre of the dragged picture, not the finger. Over a picture of 50 by 50
    // it may be up to 50 points off on each axis.
    return around(*entry.sprite, size * 2).contains(selected->position());
}

void SpriteBoard::drop(const _ViewSprite& dragged) {
    bool blocked = false;
    for (const _ViewSprite& entry : dragSprites) {
        if (!isBelow(entry)) continue;
        if (const Hook hook = hookFor(dragged, entry)) return dropOn(entry, hook, true);
        // A picture that doesn't accept the drop also bars the places under it, but the search
        // goes on, since another picture nearby may accept.
        blocked = true;
    }
    for (const _ViewSprite& place : dropTargets)
        if (const Hook hook = blocked || !isBelow(place) ? nullptr : hookFor(dragged, place))
            return dropOn(place, hook, false);
    retSpriteFromPos();
}

// The target and its position are stored before the hook runs, so that the hook can ask for
// targetSprite and a refusal can be undone. With `swaps` the two pictures trade places at once; a
// place for drops stays where it is.
void SpriteBoard::dropOn(const _ViewSprite& below, Hook hook, bool swaps) {
    target = below.sprite;
    targetStartPos = target->position();
    selected->setPosition(targetStartPos);
    if (swaps) target->setPosition(dragStartPos);
    if (!(this->*hook)()) retSpriteFromPos(); // the hook may have filled the lists anew
}

void SpriteBoard::retSpriteFromPos() {
    if (selected) selected->setPosition(dragStartPos);
    if (target) target->setPosition(targetStartPos);
    target = nullptr;
}

// --- the frame around the selected picture

void SpriteBoard::setIsNodeBright(bool goods, bool equips, bool) {
    // Two times false changes nothing: a frame set up earlier keeps its flags.
    if (!goods && !equips) return;
    brightGoods = goods;
    brightEquips = equips;
    if (brightSprite) brightSprite->removeFromParent();
    brightSprite = getCCSpriteByID(BrightPicture);
    brightSprite->setVisible(false);
    addChild(brightSprite.get(), BrightZ);
}

void SpriteBoard::setNodeBright() {
    const _ViewSprite* entry = selectedSprite();
    const bool isWanted = entry && ((entry->kind == _ViewSprite::Goods && brightGoods) ||
                                    (entry->kind == _ViewSprite::Equipped && brightEquips));
    if (!isWanted || !brightSprite) return resetNodeBright();
    // The frame is a child of the board and not of the picture, so it has to be placed anew for
    // each selection.
    brightSprite->setPosition(entry->sprite->position());
    brightSprite->setVisible(true);
}

void SpriteBoard::resetNodeBright() {
    if (brightSprite) brightSprite->setVisible(false);
}
