#pragma once

#include "engine/Sprite.h"

namespace engine {

/** A picture of which a share is shown: a sweep clockwise from the top, or a bar from the left. */
class Progress : public Sprite {
public:
    enum class Kind { radial, bar };
    /** Null without a frame. Starts at 0 percent. */
    static Progress* create(Frame* frame, Kind kind = Kind::radial);

    float percent() const { return share * 100; }
    void setPercent(float value) { share = std::clamp(value / 100, 0.f, 1.f); }

protected:
    void draw(Canvas& canvas) override;

private:
    void drawSweep(Canvas& canvas, const Rect& place) const;
    Kind kind = Kind::radial;
    float share = 0;
};

} // namespace engine
