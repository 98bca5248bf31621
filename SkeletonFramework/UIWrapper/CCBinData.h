#pragma once

#include "core/property.h"

#include <cstdint>
#include <memory>
#include <string>
#include <tuple>
#include <vector>

/** The animations of one figure, as an ".anu" file holds them: pieces cut from the figure's pictures and laid
 *  around its origin, frame by frame. All players of the figure share it.
 *
 *  Lengths are points; x grows to the right and y downwards. */
class CCBinData {
public:
    /** The first and the last of an animation's steps. */
    struct Animation {
        int16_t first = 0, last = -1;
        auto wire() { return std::tie(first, last); }
    };
    /** Shows a frame for a while, counted in ticks. The figure's owner may move it by `dx` and `dy`. */
    struct Step {
        int16_t frame = 0;
        uint8_t delay = 0;
        int16_t dx = 0, dy = 0;
        auto wire() { return std::tie(frame, delay, dx, dy); }
    };
    /** A clip with its upper left at x, y. */
    struct Placement {
        int16_t clip = 0, x = 0, y = 0;
        uint8_t flags = 0;
        auto wire() { return std::tie(clip, x, y, flags); }

        bool isHidden() const { return flags & 1; }
        /** 1 left and right, 2 up and down, 3 both. */
        int flip() const { return flags >> 1 & 3; }
        int image() const { return flags >> 3; }
        /** An area that can be hit; `clip` is then the number of its size. */
        bool isCollision() const { return flags == 15; }
    };
    /** A part of a picture, from its upper left. */
    struct Clip {
        int16_t x = 0, y = 0, width = 0, height = 0;
        auto wire() { return std::tie(x, y, width, height); }
    };
    struct Extent {
        int16_t width = 0, height = 0;
        auto wire() { return std::tie(width, height); }
    };
    /** Records that come with a figure; nothing plays them. */
    struct Long {
        int16_t a = 0, b = 0, c = 0, d = 0;
        int32_t e = 0;
        auto wire() { return std::tie(a, b, c, d, e); }
    };
    struct Short {
        int16_t a = 0, b = 0;
        int32_t c = 0;
        auto wire() { return std::tie(a, b, c); }
    };

    /** Null when the file is missing or ends before all that is shown of the figure. */
    static std::shared_ptr<CCBinData> getCCBinDataByFileName(const std::string& path);

    std::vector<Animation> animations;
    std::vector<Step> steps;
    std::vector<std::vector<Placement>> frames;
    std::vector<Clip> clips;
    std::vector<Extent> collisions;
    int images = 0;
    std::vector<Long> table1, table4;
    std::vector<Short> table2, table3;

    PROPERTY(std::string, AnuFileName)
};
