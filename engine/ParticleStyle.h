#pragma once

#include "engine/Canvas.h"

#include <array>
#include <string>

namespace engine {

/** How the particles of a system look and fly. Times in seconds, lengths in points, angles in degrees
 *  counter-clockwise from the right; a spread is how far the single particle may differ from the value. */
struct ParticleStyle {
    struct Range {
        float value = 0, spread = 0;
    };
    /** Red, green, blue and opacity, 0 to 1. */
    using Tint = std::array<Range, 4>;

    int count = 0;       // at most so many at a time
    float duration = -1; // how long new ones are born; negative: for ever
    Range life{1};
    Point position; // of the node, until it is placed elsewhere
    Point area;     // they are born up to so far from it
    Range angle, speed;
    Range startSize{1}, endSize;
    bool keepsSize = false; // `endSize` doesn't count
    Range startSpin, endSpin;
    Tint startTint{}, endTint{};

    Point gravity;
    Range outwards, sideways; // further pulls, away from the centre and around it

    bool circles = false; // around the centre instead of flying off: only these count then
    Range startRadius, endRadius, degreesPerSecond;

    Blend blend = Blend::normal;
    std::string picture;

    /** What takes the living ones along when it moves. */
    enum class Follow { nothing, parent, node } follow = Follow::nothing;

    /** From a file in the usual format of particle editors. Without the file nothing is ever born. */
    static ParticleStyle read(const std::string& plist);
    /** Drops that fall from a cloud as wide as the screen. */
    static ParticleStyle rain(const std::string& picture, int count = 1000);
    /** Lights that swing out on all sides and come back. */
    static ParticleStyle flower(const std::string& picture, int count = 250);
    /** A glowing ball with a tail. */
    static ParticleStyle meteor(const std::string& picture, int count = 150);
};

} // namespace engine
