#pragma once

#include "engine/Sprite.h"

namespace engine {

/** A picture made by drawing other nodes. It stays when they change or go. */
class RenderTexture : public Sprite {
public:
    static RenderTexture* create(Size size);

    /** Draws the subtree over what is there. Its position counts from the picture's lower left. Not for use
     * while the scene is being drawn. */
    void add(Node* node);
    void clear() { setFrame(nullptr); }

private:
    Size size;
};

} // namespace engine
