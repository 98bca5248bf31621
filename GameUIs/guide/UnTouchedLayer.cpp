/*
 * Makes a rectangle that claims single touches at the guide's blocker priority. Only points
 * strictly inside count: in a layer 100 wide, x = 0 and x = 100 are let through.
 */
#include "GameUIs/guide/UnTouchedLayer.h"

#include "SkeletonFramework/UIWrapper/SceneOrder.h"

UnTouchedLayer* UnTouchedLayer::create(const Rect& area) {
    auto* layer = make<UnTouchedLayer>();
    layer->setPosition(area.origin());
    layer->setContentSize(area.size());
    layer->setTouch(TouchMode::single, TouchPriority::GuideBlocker);
    layer->setTouchEnabled(true);
    return layer;
}

bool UnTouchedLayer::touchBegan(const Touch& touch) {
    const Point place = ownPoint(touch.position);
    const Size size = contentSize();
    return place.x > 0 && place.x < size.width && place.y > 0 && place.y < size.height;
}
