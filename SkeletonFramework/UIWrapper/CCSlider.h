#pragma once

#include "SkeletonFramework/UIWrapper/CCClipLayer.h"

class CCSlider;

struct CCSliderDelegate : virtual Trackable {
    virtual void didMoveSlider(CCSlider* slider, float value) {}
};

/** A bar that fills up to a knob, which the player drags to choose a value. */
class CCSlider : public Layer {
public:
    /** Pictures by id: the empty bar, the full one, and the knob. */
    static CCSlider* sliderWithSpriteFile(int background, int progress, int thumb) {
        return make<CCSlider>(background, progress, thumb);
    }
    bool init(int background, int progress, int thumb);

    /** Until there is one, the knob doesn't move. */
    PROPERTY(float, MaxValue, 0)
    PROPERTY(float, MinValue, 0)
    /** Setting it moves nothing. */
    PROPERTY(float, CurValue, 0)
    PROPERTY(Weak<CCSliderDelegate>, Delegate)

    void resetSliderContentSize(Size size);

    bool touchBegan(const Touch& touch) override { return thumb->isTouchedAt(touch.position); }
    void touchMoved(const Touch& touch) override;

private:
    Ref<Sprite> thumb;
    Ref<CCClipLayer> fill;
};
