#pragma once

#include "core/game.h"

/** A rectangle of the screen that can't be touched. A touch on its very edge passes. */
class UnTouchedLayer : public Layer {
public:
    static UnTouchedLayer* create(const Rect& area = {});
    /** Darkens it. */
    void addColorLayer() { addChild(ColorLayer::create({1, 1, 1}, 120, contentSize()), 1); }
    bool touchBegan(const Touch& touch) override;
};
