/*
 * Draws vector shapes on a Cairo picture and adds glows, reliefs and colours worked out pixel by
 * pixel. fill() and stroke() go straight to Cairo; the effects turn a path into a Mask of coverage
 * in picture pixels, blur it where needed and paint the result back through put(). They share one
 * context, so its transform and clip hold for them too, and at(), inside() and layer() change that
 * state only while their callback runs.
 */
#include "sample/art/Canvas.h"
#include "sample/art/Noise.h"
#include "sample/art/Png.h"

#include <stdexcept>

Paint Paint::linear(Point from, Point to, const Stops& stops) {
    cairo_pattern_t* pattern = cairo_pattern_create_linear(from.x, from.y, to.x, to.y);
    for (auto& [at, c] : stops) cairo_pattern_add_color_stop_rgba(pattern, at, c.r, c.g, c.b, c.a);
    return pattern;
}

Paint Paint::radial(Point centre, double radius, const Stops& stops) {
    cairo_pattern_t* pattern = cairo_pattern_create_radial(centre.x, centre.y, 0, centre.x, centre.y, radius);
    for (auto& [at, c] : stops) cairo_pattern_add_color_stop_rgba(pattern, at, c.r, c.g, c.b, c.a);
    return pattern;
}

namespace {

/** One pass of a running mean over `radius` pixels to both sides. */
void mean(const float* from, float* to, int count, int step, int radius) {
    // The divisor stays the same at the ends, so what lies beyond them counts as 0: with radius 1,
    // {3, 0, 0} becomes {1, 1, 0}. `to` must be another buffer, since values of `from` are read
    // again when they leave the window.
    float sum = 0, share = 1.f / (2 * radius + 1);
    for (int i = 0; i <= radius && i < count; i++) sum += from[i * step];
    for (int i = 0; i < count; i++) {
        to[i * step] = sum * share;
        if (i + radius + 1 < count) sum += from[(i + radius + 1) * step];
        if (i - radius >= 0) sum -= from[(i - radius) * step];
    }
}

// Cairo's ARGB32 wants the parts multiplied by alpha: (1, 0.5, 0) at alpha 0.5 becomes 0x80804000.
uint32_t packed(const Colour& c) {
    auto part = [&](float v) { return uint32_t(std::clamp(v * c.a, 0.f, 1.f) * 255 + 0.5f); };
    return uint32_t(std::clamp(c.a, 0.f, 1.f) * 255 + 0.5f) << 24 | part(c.r) << 16 | part(c.g) << 8 |
           part(c.b);
}

Colour unpacked(uint32_t p) {
    float a = (p >> 24) / 255.f;
    // A clear pixel has no colour left to recover, and dividing 0 by its alpha would give NaN.
    if (a <= 0) return {0, 0, 0, 0};
    return {((p >> 16) & 255) / 255.f / a, ((p >> 8) & 255) / 255.f / a, (p & 255) / 255.f / a, a};
}

} // namespace

Mask Mask::blurred(double radius) const {
    // Three running means look like a soft lens.
    Mask soft = *this;
    // A radius of 10 gives 6, so the three passes spread 18 pixels, within the margin of twice the
    // radius that glow() and innerGlow() ask for.
    int reach = std::max(1, int(std::lround(radius * 0.58)));
    std::vector<float> other(cover.size());
    for (int pass = 0; pass < 3; pass++) {
        for (int row = 0; row < h; row++)
            mean(&soft.cover[size_t(row) * w], &other[size_t(row) * w], w, 1, reach);
        for (int column = 0; column < w; column++) mean(&other[column], &soft.cover[column], h, w, reach);
    }
    return soft;
}

Canvas::Canvas(double width, double height, double pixelsPerPoint)
    : w(width), h(height), pixels(pixelsPerPoint) {
    picture = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, int(std::lround(w * pixels)),
                                         int(std::lround(h * pixels)));
    cr = cairo_create(picture);
    cairo_scale(cr, pixels, pixels);
    cairo_set_line_cap(cr, CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(cr, CAIRO_LINE_JOIN_ROUND);
}

Canvas::~Canvas() {
    cairo_destroy(cr);
    cairo_surface_destroy(picture);
}

/** Pixels a point, with the scale of the present place. */
double Canvas::unit() const {
    cairo_matrix_t m;
    cairo_get_matrix(cr, &m);
    // The root of the determinant is not changed by turning: 2 pixels a point, inside at() with
    // scale 1.5, give 3 at any angle.
    return std::sqrt(std::abs(m.xx * m.yy - m.xy * m.yx));
}

void Canvas::fill(const Path& path, const Paint& paint) {
    path.trace(cr);
    cairo_set_source(cr, paint.pattern());
    cairo_fill(cr);
}

void Canvas::stroke(const Path& path, double width, const Paint& paint) {
    path.trace(cr);
    cairo_set_line_width(cr, width);
    cairo_set_source(cr, paint.pattern());
    cairo_stroke(cr);
}

Mask Canvas::mask(const Path& path, double margin, double grow) const {
    cairo_matrix_t m;
    cairo_get_matrix(cr, &m);
    cairo_save(cr);
    cairo_identity_matrix(cr);
    cairo_new_path(cr);
    cairo_set_matrix(cr, &m);
    path.trace(cr);
    // The path keeps its place when the matrix changes, so the extents now come out in pixels.
    cairo_identity_matrix(cr);
    double left, top, right, low;
    cairo_path_extents(cr, &left, &top, &right, &low);
    // cairo_save() does not cover the path, so it is cleared by hand.
    cairo_new_path(cr);
    cairo_restore(cr);

    // What lies outside the picture only matters as far as it shines in.
    double reach = margin + grow * unit() + 2;
    int wide = cairo_image_surface_get_width(picture), high = cairo_image_surface_get_height(picture);
    Mask mask;
    mask.x = int(std::floor(std::max(left - reach, -reach)));
    mask.y = int(std::floor(std::max(top - reach, -reach)));
    mask.w = std::max(1, int(std::ceil(std::min(right + reach, wide + reach))) - mask.x);
    mask.h = std::max(1, int(std::ceil(std::min(low + reach, high + reach))) - mask.y);

    cairo_surface_t* cover = cairo_image_surface_create(CAIRO_FORMAT_A8, mask.w, mask.h);
    cairo_t* pen = cairo_create(cover);
    // The shift comes before the transform, so it counts in whole pixels and the shape meets the
    // same pixel grid as in the picture.
    cairo_translate(pen, -mask.x, -mask.y);
    cairo_transform(pen, &m);
    path.trace(pen);
    if (grow > 0) {
        cairo_fill_preserve(pen);
        cairo_set_line_join(pen, CAIRO_LINE_JOIN_ROUND);
        // Half of the line falls outside the path, so twice `grow` widens the shape by `grow`.
        cairo_set_line_width(pen, grow * 2);
        cairo_stroke(pen);
    } else
        cairo_fill(pen);
    cairo_surface_flush(cover);
    const unsigned char* data = cairo_image_surface_get_data(cover);
    int stride = cairo_image_surface_get_stride(cover);
    mask.cover.resize(size_t(mask.w) * mask.h);
    for (int y = 0; y < mask.h; y++)
        for (int x = 0; x < mask.w; x++) mask.cover[size_t(y) * mask.w + x] = data[y * stride + x] / 255.f;
    cairo_destroy(pen);
    cairo_surface_destroy(cover);
    return mask;
}

// Takes only place and size from the mask; the callback must work the coverage into its colour,
// and gets pixels counted from the mask's corner.
void Canvas::put(const Mask& where, const std::function<Colour(int, int)>& colour) {
    cairo_surface_t* part = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, where.w, where.h);
    cairo_surface_flush(part);
    unsigned char* data = cairo_image_surface_get_data(part);
    int stride = cairo_image_surface_get_stride(part);
    for (int y = 0; y < where.h; y++) {
        uint32_t* row = reinterpret_cast<uint32_t*>(data + y * stride);
        for (int x = 0; x < where.w; x++) row[x] = packed(colour(x, y));
    }
    cairo_surface_mark_dirty(part);
    cairo_save(cr);
    cairo_identity_matrix(cr);
    cairo_set_source_surface(cr, part, where.x, where.y);
    cairo_paint(cr);
    cairo_restore(cr);
    cairo_surface_destroy(part);
}

void Canvas::shade(const Path& path, const std::function<Colour(double, double)>& colour) {
    Mask shape = mask(path, 0);
    cairo_matrix_t back;
    cairo_get_matrix(cr, &back);
    cairo_matrix_invert(&back);
    put(shape, [&](int px, int py) {
        float cover = shape.at(px, py);
        if (cover <= 0) return Colour(0, 0, 0, 0);
        // The centre of the pixel, taken back to the caller's coordinates: with a plain scale of
        // 2, picture pixel 10 asks for the colour at 5.25.
        double x = px + shape.x + 0.5, y = py + shape.y + 0.5;
        cairo_matrix_transform_point(&back, &x, &y);
        return colour(x, y).alpha(cover);
    });
}

// Painted under the whole shape and not only around it, so the shape itself has to be drawn
// afterwards, as piece() does.
void Canvas::glow(const Path& path, double radius, const Colour& colour, double grow) {
    double reach = radius * unit();
    Mask soft = mask(path, reach * 2, grow).blurred(reach);
    put(soft, [&](int x, int y) { return colour.alpha(soft.at(x, y)); });
}

void Canvas::innerGlow(const Path& path, double radius, const Colour& colour) {
    double reach = radius * unit();
    Mask shape = mask(path, reach * 2), soft = shape.blurred(reach);
    // On a straight edge the blur is about 0.5, which gives full strength; at 0.75 half of it is
    // left, and deep inside, at 1, nothing.
    put(shape,
        [&](int x, int y) { return colour.alpha(shape.at(x, y) * std::min(1.f, 2 * (1 - soft.at(x, y)))); });
}

void Canvas::relief(const Path& path, const Material& m, double depth, double grow) {
    double reach = std::max(1.0, depth * unit());
    Mask shape = mask(path, reach * 1.5, grow), wide = shape.blurred(reach), fine = shape.blurred(reach / 3);
    // A bright sky above dark ground, as polished metal mirrors it.
    auto mirrored = [](double up) {
        return 0.2 + 0.9 * smooth(0.03, 0.5, up) - 1.0 * smooth(-0.03, -0.45, up) +
               0.3 * smooth(-0.4, -0.9, up);
    };
    constexpr double lx = -0.42, ly = -0.68, lz = 0.6;
    uint32_t seed = uint32_t(shape.w * 31 + shape.h);
    put(shape, [&](int x, int y) {
        float cover = shape.at(x, y);
        if (cover <= 0) return Colour(0, 0, 0, 0);
        auto slope = [&](const Mask& s, int dx, int dy) {
            return s.at(x + dx, y + dy) - s.at(x - dx, y - dy);
        };
        // The blurred coverage serves as height, and the normal leans away from the rise: at a
        // left edge it points left, into the light. Wider blurs have flatter slopes, which the
        // factor `reach` makes up for.
        double nx = -(slope(wide, 1, 0) * 1.5 + slope(fine, 1, 0) * 0.35) * reach * 0.8;
        double ny = -(slope(wide, 0, 1) * 1.5 + slope(fine, 0, 1) * 0.35) * reach * 0.8;
        double length = std::sqrt(nx * nx + ny * ny + 1);
        nx /= length, ny /= length;
        // lz is taken off so that flat ground, where nz is 1, gives 0 before sky, metal and grain
        // are added.
        double nz = 1 / length, light = (nx * lx + ny * ly + nz * lz - lz) * 1.5;
        light += m.sky * (0.16 - 0.32 * double(y) / shape.h);
        if (m.metal > 0)
            light = lerp(light, mirrored(-ny * 0.85 - nx * 0.5) + light * 0.35,
                         m.metal * std::min(1.0, 1.6 * (1 - nz) + 0.25));
        if (m.grain > 0) light += m.grain * 2 * clouds(x * 0.11, y * 0.33, 3, seed);
        Colour c = light < 0 ? mix(m.base, m.shade, -light * 1.25) : mix(m.base, m.light, light);
        double hx = lx * 0.6, hy = ly * 0.6, hz = std::sqrt(1 - hx * hx - hy * hy);
        // Flat ground reaches about 0.04, which is taken off again, so only slopes towards the
        // light shine.
        double spot = std::pow(std::max(0.0, nx * hx + ny * hy + nz * hz), 24) - std::pow(hz, 24);
        if (spot > 0) c = mix(c, {1, 1, 1, 1}, spot * m.shine);
        return c.alpha(cover);
    });
}

void Canvas::piece(const Path& path, const Material& m, double depth) {
    at(0.4, 1.2, 1, 0, [&] { glow(path, 1.6, Colour(0, 0, 0, 0.45), 0.5); });
    // The relief covers the inner half of this line, which leaves a dark rim of 0.75.
    stroke(path, 1.5, mix(m.shade, pigment::ink, 0.65));
    relief(path, m, depth);
}

// draw() has its origin at (x, y); `turn` is in degrees, clockwise as y grows downwards. Line
// widths scale too. `scale` must not be 0, as Cairo refuses a matrix that has no inverse.
void Canvas::at(double x, double y, double scale, double turn, const std::function<void()>& draw) {
    cairo_save(cr);
    cairo_translate(cr, x, y);
    cairo_rotate(cr, turn * M_PI / 180);
    cairo_scale(cr, scale, scale);
    draw();
    cairo_restore(cr);
}

// Clips intersect, so a nested call can only narrow the area.
void Canvas::inside(const Path& path, const std::function<void()>& draw) {
    cairo_save(cr);
    cairo_new_path(cr);
    path.trace(cr);
    cairo_clip(cr);
    draw();
    cairo_restore(cr);
}

// The shapes are drawn on a group of their own and fade as one: at 0.5, overlapping parts do not
// show through one another.
void Canvas::layer(double opacity, const std::function<void()>& draw, cairo_operator_t how) {
    cairo_push_group(cr);
    draw();
    cairo_pop_group_to_source(cr);
    cairo_save(cr);
    cairo_set_operator(cr, how);
    cairo_paint_with_alpha(cr, opacity);
    cairo_restore(cr);
}

void Canvas::lay(const Canvas& other, double x, double y, double opacity) {
    cairo_save(cr);
    cairo_translate(cr, x, y);
    // Brings the other picture's pixels back to points: 80 pixels at 2 a point cover 40 points,
    // whatever the density here.
    cairo_scale(cr, 1 / other.pixels, 1 / other.pixels);
    cairo_set_source_surface(cr, other.picture, 0, 0);
    cairo_paint_with_alpha(cr, opacity);
    cairo_restore(cr);
}

// Goes past the transform and the clip and reads the picture itself, so what a running layer()
// holds is not touched. The callback gets colours without their alpha multiplied in, and pixel
// centres in points.
void Canvas::recolour(const std::function<Colour(const Colour&, double, double)>& change) {
    cairo_surface_flush(picture);
    unsigned char* data = cairo_image_surface_get_data(picture);
    int stride = cairo_image_surface_get_stride(picture);
    int wide = cairo_image_surface_get_width(picture), high = cairo_image_surface_get_height(picture);
    for (int y = 0; y < high; y++) {
        uint32_t* row = reinterpret_cast<uint32_t*>(data + y * stride);
        for (int x = 0; x < wide; x++)
            row[x] = packed(change(unpacked(row[x]), (x + 0.5) / pixels, (y + 0.5) / pixels));
    }
    cairo_surface_mark_dirty(picture);
}

void Canvas::cut(const Path& path) {
    cairo_save(cr);
    // This operator also clears what lies outside the path, as far as the clip allows; only the
    // alpha of the source counts.
    cairo_set_operator(cr, CAIRO_OPERATOR_DEST_IN);
    path.trace(cr);
    cairo_set_source_rgba(cr, 0, 0, 0, 1);
    cairo_fill(cr);
    cairo_restore(cr);
}

void Canvas::save(const std::string& file) const { writeUncompressedPng(picture, file); }

void Canvas::saveCompressed(const std::string& file) const {
    cairo_surface_flush(picture);
    if (cairo_surface_write_to_png(picture, file.c_str()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("can't write " + file);
}
