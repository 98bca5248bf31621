#pragma once

#include "engine/Sprite.h"

namespace engine {

/** A node for many parts of one picture. What shares a texture and follows one another is drawn in one go. */
class SpriteBatch : public Node {
public:
    static SpriteBatch* create(const std::string& file) {
        return create(TextureCache::instance().texture(file));
    }
    /** Null without a texture. */
    static SpriteBatch* create(Texture* texture) { return make<SpriteBatch>(texture); }

    Texture* texture() const { return picture; }
    /** `area` in points from the picture's upper left. */
    Sprite* addPart(const Rect& area) {
        Sprite* part = Sprite::create(Frame::create(picture, area));
        addChild(part);
        return part;
    }

private:
    template <class T, class... Arguments>
    friend T* engine::make(Arguments&&... arguments);
    bool init(Texture* texture) {
        picture = texture;
        return texture;
    }
    Ref<Texture> picture;
};

} // namespace engine
