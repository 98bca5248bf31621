#pragma once

#include "engine/Canvas.h"
#include "engine/Node.h"

namespace engine {

/** A layer filled with one colour. */
class ColorLayer : public Layer {
public:
    /** As large as the screen when no size is given. */
    static ColorLayer* create(Color color, uint8_t opacity = 255, Size size = {}) {
        auto* layer = make<ColorLayer>();
        layer->setColor(color);
        layer->setOpacity(opacity);
        if (!(size == Size{})) layer->setContentSize(size);
        return layer;
    }

protected:
    void draw(Canvas& canvas) override { canvas.rectangle({Point{}, contentSize()}, color(), opacity()); }
};

} // namespace engine
