#pragma once

#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "core/game.h"
#include "core/property.h"

/** Shows its children only inside its own rectangle, which may change: so bars grow and banners roll by. */
class CCClipLayer : public Layer {
public:
    static CCClipLayer* CCClipLayerWithFrame(const Rect& rect) { return make<CCClipLayer>(rect); }
    bool init(const Rect& rect) {
        Layer::init();
        setPosition(rect.origin());
        setContentSize(rect.size());
        setClipsToBounds(true);
        setTouch(TouchMode::single, TouchPriority::Control);
        return true;
    }

    bool getClipsToBounds() const { return clip().has_value(); }
    void setClipsToBounds(bool on) { setClip(on ? std::optional(Rect({}, contentSize())) : std::nullopt); }
    void setContentSize(Size size) override {
        Layer::setContentSize(size);
        if (getClipsToBounds()) setClipsToBounds(true);
    }

    /** On: touches pass through. Off, and with touches enabled, the layer keeps all of them from what lies
     *  below, wherever they are. */
    PROPERTY(bool, TouchDispatch, false)
    bool touchBegan(const Touch& touch) override { return !getTouchDispatch(); }
};
