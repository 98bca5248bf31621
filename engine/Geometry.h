/*
 * Plain value types for places, sizes, boxes, colours and flat transforms, without shared state.
 * Rect is made of a Point and a Size and derives its other edges from them; y grows upwards, so
 * top() is the larger one. A Transform takes points from one coordinate system to another, and its
 * inverse takes them back.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace engine {

struct Point {
    float x = 0, y = 0;
    friend constexpr Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Point operator*(Point a, float factor) { return {a.x * factor, a.y * factor}; }
    friend bool operator==(Point, Point) = default;
    float length() const { return std::hypot(x, y); }
};

struct Size {
    float width = 0, height = 0;
    friend constexpr Size operator*(Size a, float factor) { return {a.width * factor, a.height * factor}; }
    friend bool operator==(Size, Size) = default;
};

/** Origin at the lower left. */
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;
    Rect() = default;
    constexpr Rect(float x, float y, float width, float height) : x(x), y(y), width(width), height(height) {}
    constexpr Rect(Point origin, Size size) : Rect(origin.x, origin.y, size.width, size.height) {}
    constexpr Point origin() const { return {x, y}; }
    constexpr Size size() const { return {width, height}; }
    constexpr Point center() const { return {x + width / 2, y + height / 2}; }
    constexpr float right() const { return x + width; }
    constexpr float top() const { return y + height; }
    constexpr bool isEmpty() const { return width <= 0 || height <= 0; }
    // All four edges count as inside, so a point on the common edge of two neighbours is in both.
    // overlaps() is strict: rects that merely touch don't overlap.
    constexpr bool contains(Point p) const { return p.x >= x && p.x <= right() && p.y >= y && p.y <= top(); }
    constexpr bool overlaps(const Rect& o) const {
        return x < o.right() && o.x < right() && y < o.top() && o.y < top();
    }
    // Rects that lie apart give an empty result, not a negative size: with x from 0 to 4 and from
    // 6 to 9, left is 6 and the width max(0, 4 - 6) = 0.
    constexpr Rect intersection(const Rect& o) const {
        const float left = std::max(x, o.x), bottom = std::max(y, o.y);
        return {left, bottom, std::max(0.f, std::min(right(), o.right()) - left),
                std::max(0.f, std::min(top(), o.top()) - bottom)};
    }
    friend bool operator==(const Rect&, const Rect&) = default;
};

// Must stay three bytes in the order r, g, b: MemoryScreen::at() lets SDL write an RGB24 pixel
// straight into it.
struct Color {
    uint8_t r = 255, g = 255, b = 255;
    friend bool operator==(Color, Color) = default;
};

constexpr Color White{255, 255, 255}, Black{0, 0, 0}, Red{255, 0, 0}, Green{0, 255, 0}, Blue{0, 0, 255},
    Yellow{255, 255, 0}, Orange{255, 127, 0};

/** x' = a x + c y + tx, y' = b x + d y + ty */
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point operator()(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }

    /** First `inner`, then `outer`. */
    friend Transform operator*(const Transform& outer, const Transform& inner) {
        // The order matters: scaling by 2 after a shift by 3 gives tx = 2 * 3 = 6, shifting after
        // the scaling leaves it at 3.
        return {outer.a * inner.a + outer.c * inner.b,
                outer.b * inner.a + outer.d * inner.b,
                outer.a * inner.c + outer.c * inner.d,
                outer.b * inner.c + outer.d * inner.d,
                outer.a * inner.tx + outer.c * inner.ty + outer.tx,
                outer.b * inner.tx + outer.d * inner.ty + outer.ty};
    }

    /** A transform that flattens everything (scale 0) has no way back: its inverse maps all points far away.
     */
    Transform inverse() const {
        const float determinant = a * d - b * c;
        // Dividing by 0 would give infinite factors. With factors of 0 the point itself no longer
        // counts, only the shift.
        if (determinant == 0) return {0, 0, 0, 0, -1e9f, -1e9f};
        const float n = 1 / determinant;
        return {d * n, -b * n, -c * n, a * n, (c * ty - d * tx) * n, (b * tx - a * ty) * n};
    }

    /** The upright box around the transformed rectangle. */
    Rect bounds(const Rect& r) const {
        // The sides' shares in x and y are enough to find all four corners. A quarter turn (a 0, b
        // 1, c -1, d 0) of a 4 by 2 rect at the origin has wy = 4 and hx = -2, so the box runs
        // from -2 to 0 across and from 0 to 4 upwards.
        const float w = a * r.width, h = d * r.height, wy = b * r.width, hx = c * r.height;
        const Point p = (*this)(r.origin());
        const float left = p.x + std::min({0.f, w, hx, w + hx}), right = p.x + std::max({0.f, w, hx, w + hx});
        const float bottom = p.y + std::min({0.f, wy, h, wy + h}), top = p.y + std::max({0.f, wy, h, wy + h});
        return {left, bottom, right - left, top - bottom};
    }
};

} // namespace engine
