/*
 * Tells taps from drags on the icons that the page's listener lists. touchBegan picks an icon and
 * notes its place and depth in `grip`, touchMoved shifts it, and touchEnded or a cancel ends in
 * letGo, which restores all that before the page hears anything. A filled `grip` means that a
 * touch is under way, and a second one is refused.
 */
#include "GameUIs/goods/GoodsDrag.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"

constexpr float Reach = 30;    // from an icon's middle: half of its picture at full size
constexpr float DragStart = 5; // on either axis; up to there it is a tap
constexpr Point Lift{0, 5};    // out from under the finger
constexpr int FramePicture = 60199, DraggedZ = 1000;
constexpr float FrameGrowth = 1.05f;

// The larger of the two axes, so reach is a square: (3, -7) gives 7.
static float reachOf(Point way) { return std::max(std::abs(way.x), std::abs(way.y)); }

bool GoodsDrag::init(Listener page) {
    listener = std::move(page);
    frame = put(this, getCCSpriteByID(FramePicture), {});
    mark(nullptr);
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    return true;
}

void GoodsDrag::mark(const GoodsIcon* icon) {
    frame->setVisible(icon);
    if (!icon) return;
    const Rect cell = listener.cellOf(*icon);
    fitInto(frame.get(), cell.size() * FrameGrowth)->setPosition(cell.center());
}

/** The nearest one: the slots stand so close that a finger may reach two. */
GoodsIcon* GoodsDrag::iconAt(Point place) const {
    GoodsIcon* nearest = nullptr;
    float least = Reach;
    for (const Icons& side : listener.icons()) {
        for (const Ref<GoodsIcon>& icon : side) {
            const float distance = reachOf(place - listener.cellOf(*icon).center());
            // Strictly less, so an icon exactly 30 away is out of reach, and of two equally near
            // the first stays.
            if (distance < least) nearest = icon.get(), least = distance;
        }
    }
    return nearest;
}

bool GoodsDrag::touchBegan(const Touch& touch) {
    if (!isShown() || grip) return false;
    GoodsIcon* icon = iconAt(ownPoint(touch.position));
    if (!icon) return false;
    mark(icon);
    grip = Grip{icon, icon->parent(), icon->position(), icon->z(), icon->parent()->z()};
    return true;
}

void GoodsDrag::touchMoved(const Touch& touch) {
    const Point way = ownPoint(touch.position) - ownPoint(touch.start);
    // Once dragged, the icon follows the finger even back inside the limit.
    if (!grip || (!grip->isDragged && reachOf(way) <= DragStart)) return;
    grip->isDragged = true;
    grip->icon->setPosition(grip->origin + way + Lift);
    grip->icon->setZ(DraggedZ);
    // An icon's z only orders it among its siblings, so its parent has to rise as well.
    grip->holder->setZ(DraggedZ);
}

void GoodsDrag::touchEnded(const Touch& touch) {
    // Read before letGo, which empties `grip`. The frame stays round the icon until the next mark.
    const bool isDrop = grip && grip->isDragged;
    GoodsIcon* icon = letGo();
    if (!icon || !isShown()) return;
    isDrop ? listener.dropped(*icon, ownPoint(touch.position)) : listener.tapped(*icon);
}

GoodsIcon* GoodsDrag::letGo() {
    const std::optional<Grip> held = std::exchange(grip, {});
    if (!held) return nullptr;
    held->icon->setPosition(held->origin);
    held->icon->setZ(held->z);
    held->holder->setZ(held->holderZ);
    return held->icon->parent() ? held->icon.get() : nullptr;
}
