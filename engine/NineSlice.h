#pragma once

#include "engine/Sprite.h"

namespace engine {

/** A panel of any size made of one picture: the corners keep their size, the sides and the middle third
 * stretch. */
class NineSlice : public Sprite {
public:
    /** Null when there is no such picture. Without a size it is the picture's. */
    static NineSlice* create(const std::string& file, Size size = {});
    static NineSlice* create(Frame* frame, Size size = {});

protected:
    void draw(Canvas& canvas) override;
};

} // namespace engine
