#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

/** A colour with straight alpha; every part lies between 0 and 1. */
struct Colour {
    float r = 0, g = 0, b = 0, a = 1;

    Colour() = default;
    constexpr Colour(float r, float g, float b, float a) : r(r), g(g), b(b), a(a) {}
    /** From 0xRRGGBB. */
    constexpr Colour(uint32_t rgb, float a = 1)
        : r(((rgb >> 16) & 255) / 255.f), g(((rgb >> 8) & 255) / 255.f), b((rgb & 255) / 255.f), a(a) {}

    Colour alpha(float by) const { return {r, g, b, a * by}; }
};

inline double clamp01(double v) { return std::clamp(v, 0.0, 1.0); }
inline double lerp(double a, double b, double t) { return a + (b - a) * t; }
/** 0 up to `from`, 1 from `to` on, smooth between; `from` may be the larger one. */
inline double smooth(double from, double to, double v) {
    double t = clamp01((v - from) / (to - from));
    return t * t * (3 - 2 * t);
}

inline Colour mix(const Colour& a, const Colour& b, double t) {
    float f = float(clamp01(t));
    return {a.r + (b.r - a.r) * f, a.g + (b.g - a.g) * f, a.b + (b.b - a.b) * f, a.a + (b.a - a.a) * f};
}
inline Colour lighter(const Colour& c, double by) { return mix(c, {1, 1, 1, c.a}, by); }
inline Colour darker(const Colour& c, double by) { return mix(c, {0, 0, 0, c.a}, by); }
/** `over` lies on `under`. */
inline Colour blend(const Colour& under, const Colour& over) {
    float a = over.a + under.a * (1 - over.a);
    if (a <= 0) return {0, 0, 0, 0};
    auto part = [&](float u, float o) { return (o * over.a + u * under.a * (1 - over.a)) / a; };
    return {part(under.r, over.r), part(under.g, over.g), part(under.b, over.b), a};
}

/** The colours of the game's world: mineral pigments, lacquer, gold and paper. */
namespace pigment {
inline constexpr Colour ink{0x17120f}, lacquer{0x2a1613}, wood{0x6d4526}, night{0x141b33};
inline constexpr Colour gold{0xd9a94e}, jade{0x3f9a76}, cinnabar{0xc2402a};
inline constexpr Colour paper{0xf1e3c4}, white{0xfffaf0};
} // namespace pigment
