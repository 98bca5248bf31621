#pragma once

#include "core/game.h"

class ModelView;

/** A frame in the middle of the screen around an `AdentModel`. Touches beside it reach the scene. */
class PopAdventLayer : public Layer {
public:
    /** Opens it, on the running scene unless another is named. */
    static PopAdventLayer* instance(Node* scene = nullptr);
    static void freeInstance();
    /** Shows or hides it, if it is open. */
    static void setInstance(bool visible);

    bool init() override;
    bool touchBegan(const Touch& touch) override;

private:
    static inline Weak<PopAdventLayer> current;
    Weak<ModelView> page;
};
