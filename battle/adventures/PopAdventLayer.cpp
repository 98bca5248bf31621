/*
 * Keeps at most one popup at a time through the static pointer current, and sets an AdentModel in
 * the middle of its box. init() builds and starts that page; freeInstance() ends it before the
 * layer leaves the scene.
 */
#include "battle/adventures/PopAdventLayer.h"

#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "battle/adventures/AdentModel.h"

constexpr Size BoxSize{400, 240};
constexpr int BoxPicture = 60271, BoxOpacity = 245, PopupZ = 19000;

PopAdventLayer* PopAdventLayer::instance(Node* scene) {
    // An open popup is returned where it is, even if another scene is named now.
    if (current) return current.get();
    current = make<PopAdventLayer>();
    (scene ? scene : Director::instance().runningScene())->addChild(current.get(), PopupZ);
    closeAt(SceneSwitches | LogOut, current.get(), &PopAdventLayer::freeInstance);
    return current.get();
}

void PopAdventLayer::freeInstance() {
    // Emptied first, so a call that comes back here while the page ends finds nothing to close.
    const Weak<PopAdventLayer> popup = std::exchange(current, nullptr);
    if (!popup) return;
    popup->page->endGameAction();
    popup->removeFromParent();
}

void PopAdventLayer::setInstance(bool visible) {
    if (current) current->setVisible(visible);
}

bool PopAdventLayer::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    const Point middle = Rect({}, contentSize()).center();
    put(this, DecoratedBox::decoratedBoxWithFile(BoxPicture, BoxSize.width, BoxSize.height), middle, 1)
        ->setOpacity(BoxOpacity);
    page = put(this, make<AdentModel>(), middle, 2);
    page->setAnchorsPosition(true);
    page->setAnchor(0.5f, 0.5f);
    page->startGameAction();
    return true;
}

bool PopAdventLayer::touchBegan(const Touch& touch) {
    // Measured from the middle: in a box 400 wide, a touch 200 to the side still counts, one at
    // 201 doesn't.
    const Point way = ownPoint(touch.position) - Rect({}, contentSize()).center();
    return isShown() && std::abs(way.x) <= BoxSize.width / 2 && std::abs(way.y) <= BoxSize.height / 2;
}
