#pragma once

#include "engine/Canvas.h"
#include "engine/Node.h"

namespace engine {

/** A picture. It lies with its lower left on that of the node and keeps its size when the content size is
 * set. */
class Sprite : public Node {
public:
    /** Empty until it gets a frame. */
    static Sprite* create() { return make<Sprite>(); }
    /** These give null when there is no such picture. */
    static Sprite* create(const std::string& file);
    /** `part` in points from the picture's upper left. */
    static Sprite* create(const std::string& file, const Rect& part);
    static Sprite* create(Texture* texture) { return create(Frame::create(texture)); }
    static Sprite* create(Frame* frame);
    /** A frame of a sheet that has been added. */
    static Sprite* createFromSheet(const std::string& frame);

    bool init() override;

    Frame* frame() const { return current; }
    /** The content size follows. */
    void setFrame(Frame* frame);

    /** Mirror the picture alone, not the children. */
    void setFlipX(bool on) { flipX = on; }
    void setFlipY(bool on) { flipY = on; }
    bool isFlippedX() const { return flipX; }
    bool isFlippedY() const { return flipY; }
    void setBlend(Blend value) { blend = value; }

protected:
    void draw(Canvas& canvas) override;
    /** Mirrors and turns the canvas so that the frame can be drawn as the sheet holds it. Gives back where
     * `place`, a part of `whole`, lies then. */
    Rect orient(Canvas& canvas, Size whole, const Rect& place) const;
    Canvas::Paint paint() const { return {color(), opacity(), blend}; }

private:
    Ref<Frame> current;
    bool flipX = false, flipY = false;
    Blend blend = Blend::normal;
};

} // namespace engine
