/*
 * Lays a full bar, seen through a clip layer, over an empty one, with a knob on top. A drag that
 * starts on the knob sets the knob's place, the clip's width, the value and then tells the
 * delegate.
 */
#include "SkeletonFramework/UIWrapper/CCSlider.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"

bool CCSlider::init(int backgroundId, int progressId, int thumbId) {
    Layer::init();
    Sprite* background = getCCSpriteByID(backgroundId);
    setContentSize(background->contentSize());
    const float middle = contentSize().height / 2;
    background->setPosition(contentSize().width / 2, middle);
    addChild(background, 1);

    Sprite* progress = getCCSpriteByID(progressId);
    const Size full = progress->contentSize();
    progress->setPosition(full.width / 2, full.height / 2);
    // The clip starts 1 point wide, so the bar looks empty until the first drag.
    fill = CCClipLayer::CCClipLayerWithFrame({{0, middle - full.height / 2}, {1, full.height}});
    fill->addChild(progress);
    addChild(fill, 2);

    thumb = getCCSpriteByID(thumbId);
    thumb->setPosition(thumb->contentSize().width / 2, middle);
    addChild(thumb, 3);

    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    return true;
}

void CCSlider::resetSliderContentSize(Size size) {
    // Scales against the unscaled content size, so repeated calls don't add up.
    setScale(size.width / contentSize().width, size.height / contentSize().height);
}

void CCSlider::touchMoved(const Touch& touch) {
    if (getMaxValue() == 0 || getMaxValue() < getMinValue()) return;
    const float width = contentSize().width;
    const float x = std::clamp(ownPoint(touch.position).x, 0.f, width);
    thumb->setPosition(x, thumb->position().y);
    fill->setContentSize({x, fill->contentSize().height});
    // With a width of 200 and a range of 10 to 60, x 50 gives 10 + 50 * 50 / 200 = 22.5.
    setCurValue(getMinValue() + (getMaxValue() - getMinValue()) * x / width);
    if (getDelegate()) getDelegate()->didMoveSlider(this, getCurValue());
}
