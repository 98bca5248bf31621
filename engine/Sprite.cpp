/*
 * Makes sprites from textures or sheet frames and draws the one frame each holds. The factories
 * end in create(Frame*), where a missing picture becomes null. Drawing lets orient change the
 * canvas, paints, then restores the transform, so flips don't reach what is drawn later.
 */
#include "engine/Sprite.h"

namespace engine {

Sprite* Sprite::create(const std::string& file) { return create(TextureCache::instance().texture(file)); }

Sprite* Sprite::create(const std::string& file, const Rect& part) {
    return create(Frame::create(TextureCache::instance().texture(file), part));
}

Sprite* Sprite::createFromSheet(const std::string& frame) {
    return create(FrameCache::instance().frame(frame));
}

Sprite* Sprite::create(Frame* frame) {
    if (!frame) return nullptr;
    Sprite* sprite = create();
    sprite->setFrame(frame);
    return sprite;
}

bool Sprite::init() {
    setAnchor(0.5f, 0.5f);
    return true;
}

void Sprite::setFrame(Frame* frame) {
    current = frame;
    if (frame) setContentSize(frame->size());
}

void Sprite::draw(Canvas& canvas) {
    if (!current) return;
    const Transform outer = canvas.transform;
    const Rect place = orient(canvas, current->size(), current->visible());
    canvas.picture(*current->texture(), current->source(), place, paint());
    canvas.transform = outer;
}

Rect Sprite::orient(Canvas& canvas, Size whole, const Rect& place) const {
    if (flipX) canvas.transform = canvas.transform * Transform{-1, 0, 0, 1, whole.width, 0};
    if (flipY) canvas.transform = canvas.transform * Transform{1, 0, 0, -1, 0, whole.height};
    if (!current->isTurned()) return place;
    // A quarter turn: (x, y) lands on (right - y, bottom + x). For a place {2, 3, 10, 20}, the
    // returned {0, 0, 20, 10} covers x 2 to 12 and y 3 to 23.
    canvas.transform = canvas.transform * Transform{0, 1, -1, 0, place.right(), place.y};
    return {0, 0, place.height, place.width};
}

} // namespace engine
