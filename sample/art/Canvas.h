#pragma once

#include "sample/art/Colour.h"
#include "sample/art/Path.h"

#include <cairo.h>
#include <functional>
#include <memory>
#include <string>
#include <vector>

/** What fills a shape: one colour, or several that run into each other. */
class Paint {
public:
    Paint(const Colour& colour) : Paint(cairo_pattern_create_rgba(colour.r, colour.g, colour.b, colour.a)) {}
    Paint(uint32_t rgb) : Paint(Colour(rgb)) {}
    using Stops = std::vector<std::pair<double, Colour>>;
    static Paint linear(Point from, Point to, const Stops& stops);
    static Paint down(double top, double bottom, const Stops& stops) {
        return linear({0, top}, {0, bottom}, stops);
    }
    static Paint across(double left, double right, const Stops& stops) {
        return linear({left, 0}, {right, 0}, stops);
    }
    static Paint radial(Point centre, double radius, const Stops& stops);

    cairo_pattern_t* pattern() const { return held.get(); }

private:
    Paint(cairo_pattern_t* pattern) : held(pattern, cairo_pattern_destroy) {}
    std::shared_ptr<cairo_pattern_t> held;
};

/** What a raised piece is made of: its colour in shadow, in even light and in full light, and how it shines.
 */
struct Material {
    Colour shade, base, light;
    double shine = 0.4; // strength of the bright spots
    double metal = 0;   // how much it mirrors a bright sky over dark ground
    double grain = 0;   // how uneven its surface is
    double sky = 1;     // how much lighter it is above than below; 0 for what is repeated side by side
};

namespace material {
inline const Material gold{0x6b3d12, 0xd79d3f, 0xffefb8, 0.7, 1, 0};
inline const Material silver{0x3b4250, 0xa3adb8, 0xffffff, 0.7, 1, 0};
inline const Material steel{0x242b36, 0x75848f, 0xe8f3f7, 0.6, 0.8, 0};
inline const Material bronze{0x2f1d10, 0x8d5f34, 0xe7b878, 0.5, 0.8, 0.05};
inline const Material lacquer{0x0d0605, 0x2f1814, 0x8a5444, 0.35, 0, 0};
inline const Material cinnabar{0x4c0d0b, 0xb83523, 0xff9d78, 0.5, 0, 0};
inline const Material jade{0x0e3b30, 0x3b9673, 0xc4f7d8, 0.6, 0, 0};
inline const Material azure{0x102848, 0x3574a6, 0xbfe6ff, 0.6, 0, 0};
inline const Material violet{0x2a1146, 0x7c48ab, 0xe6c5ff, 0.6, 0, 0};
inline const Material amber{0x5a2707, 0xd9822b, 0xffe29a, 0.6, 0, 0};
inline const Material pearl{0x77706a, 0xe6dfd2, 0xffffff, 0.5, 0, 0};
inline const Material paper{0x9a7f52, 0xefe0bf, 0xfffaea, 0.05, 0, 0.04};
inline const Material wood{0x2f1a0d, 0x7a4f2c, 0xc99a62, 0.12, 0, 0.16};
inline const Material leather{0x2c170e, 0x7d4a2a, 0xc78e5a, 0.15, 0, 0.1};
inline const Material cloth{0x3c2a20, 0xa58c6a, 0xe8d6b4, 0.03, 0, 0.06};
inline const Material stone{0x2c2e30, 0x84857f, 0xd3d2c6, 0.06, 0, 0.2};
inline const Material iron{0x14161b, 0x4a515c, 0xa9b4c0, 0.4, 0.5, 0.06};
inline const Material leaf{0x12361d, 0x4f8f45, 0xc3e58f, 0.2, 0, 0.05};
inline const Material earth{0x2a190e, 0x6d4a2c, 0xa97f51, 0, 0, 0.25};
inline const Material skin{0xa8653f, 0xf0c59c, 0xfff1dc, 0.05, 0, 0};
inline const Material ink{0x050404, 0x1e1815, 0x54463c, 0.1, 0, 0};
} // namespace material

/** The same material for pictures that are cut into tiles. */
inline Material even(Material m) {
    m.sky = m.grain = 0;
    return m;
}

/** How much of each pixel a shape covers, for a part of a picture. */
struct Mask {
    int x = 0, y = 0, w = 0, h = 0;
    std::vector<float> cover;
    float at(int px, int py) const {
        return px < 0 || py < 0 || px >= w || py >= h ? 0 : cover[size_t(py) * w + px];
    }
    /** The mean over about `radius` pixels. */
    Mask blurred(double radius) const;
};

/** A picture being drawn. Lengths are points of two pixels; y grows downwards. */
class Canvas {
public:
    static constexpr double density = 2;

    Canvas(double width, double height, double pixelsPerPoint = density);
    Canvas(const Canvas&) = delete;
    ~Canvas();

    double width() const { return w; }
    double height() const { return h; }
    cairo_surface_t* surface() const { return picture; }
    /** For what the operations below don't offer. */
    cairo_t* cairo() const { return cr; }

    void fill(const Path& path, const Paint& paint);
    void stroke(const Path& path, double width, const Paint& paint);
    /** Colours every pixel of the shape by its place. */
    void shade(const Path& path, const std::function<Colour(double x, double y)>& colour);
    void shade(const std::function<Colour(double x, double y)>& colour) {
        shade(Path::box(0, 0, w, h), colour);
    }

    /** The shape, widened by `grow` and soft over `radius`: light around it or its shadow. */
    void glow(const Path& path, double radius, const Colour& colour, double grow = 0);
    /** The same, kept inside the shape and strongest at its edge. */
    void innerGlow(const Path& path, double radius, const Colour& colour);
    /** A piece of `material` whose edges are rounded over `depth` points, lit from the upper left. */
    void relief(const Path& path, const Material& material, double depth, double grow = 0);
    /** A relief with a dark outline and a shadow: one part of an icon. */
    void piece(const Path& path, const Material& material, double depth = 3);

    /** Draws into a place of its own: `draw` sees (x, y) as its origin. */
    void at(double x, double y, double scale, double turn, const std::function<void()>& draw);
    /** What `draw` paints shows only inside the shape. */
    void inside(const Path& path, const std::function<void()>& draw);
    /** Everything that `draw` paints is laid on the picture as one thing. */
    void layer(double opacity, const std::function<void()>& draw, cairo_operator_t how = CAIRO_OPERATOR_OVER);
    void lay(const Canvas& other, double x = 0, double y = 0, double opacity = 1);

    /** Colours every pixel anew from what it is. */
    void recolour(const std::function<Colour(const Colour& now, double x, double y)>& change);
    /** Takes away what lies outside the shape. */
    void cut(const Path& path);

    /** For the game to load. */
    void save(const std::string& file) const;
    /** For people to look at. */
    void saveCompressed(const std::string& file) const;

private:
    Mask mask(const Path& path, double margin, double grow = 0) const;
    void put(const Mask& where, const std::function<Colour(int px, int py)>& colour);
    double unit() const;

    double w, h, pixels;
    cairo_surface_t* picture;
    cairo_t* cr;
};
