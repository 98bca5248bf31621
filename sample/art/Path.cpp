/*
 * Builds outlines as a list of verbs and a separate list of the points they use, and hands them to
 * Cairo. Shapes, parsed commands and text go through move(), line(), curve() and close(), so the
 * two lists stay matched; trace() and withMirror() walk them together and rely on that. Moving,
 * scaling and turning change a copy's points and leave its verbs alone.
 */
#include "sample/art/Path.h"

#include <algorithm>
#include <cairo.h>
#include <cmath>
#include <cstdlib>

// Move and Line bring one point, Curve three (two handles, then the end) and Close none. A call
// with another number would shift the points of the verbs after it.
Path& Path::step(Verb verb, std::initializer_list<Point> to) {
    verbs.push_back(verb);
    points.insert(points.end(), to);
    return *this;
}

Path& Path::add(const Path& other) {
    verbs.insert(verbs.end(), other.verbs.begin(), other.verbs.end());
    points.insert(points.end(), other.points.begin(), other.points.end());
    return *this;
}

Path Path::box(double x, double y, double w, double h) {
    return Path().move({x, y}).line({x + w, y}).line({x + w, y + h}).line({x, y + h}).close();
}

Path Path::round(double x, double y, double w, double h, double r) {
    // Holds the radius to half the shorter side, or the corners would overlap: a box of 40 by 10
    // with radius 8 gets 5.
    r = std::min({r, w / 2, h / 2});
    // Measured from the corner, not from the arc's end, so it is 1 - 0.5523, the counterpart of
    // the factor in ellipse().
    double k = r * 0.4477, right = x + w, low = y + h;
    Path path;
    path.move({x + r, y}).line({right - r, y}).curve({right - k, y}, {right, y + k}, {right, y + r});
    path.line({right, low - r}).curve({right, low - k}, {right - k, low}, {right - r, low});
    path.line({x + r, low}).curve({x + k, low}, {x, low - k}, {x, low - r});
    path.line({x, y + r}).curve({x, y + k}, {x + k, y}, {x + r, y});
    return path.close();
}

Path Path::ellipse(double x, double y, double rx, double ry) {
    // Handle length, as a share of the radius, with which a cubic curve comes very close to a
    // quarter circle.
    double k = 0.5523;
    Path path;
    path.move({x + rx, y}).curve({x + rx, y + ry * k}, {x + rx * k, y + ry}, {x, y + ry});
    path.curve({x - rx * k, y + ry}, {x - rx, y + ry * k}, {x - rx, y});
    path.curve({x - rx, y - ry * k}, {x - rx * k, y - ry}, {x, y - ry});
    path.curve({x + rx * k, y - ry}, {x + rx, y - ry * k}, {x + rx, y});
    return path.close();
}

Path Path::ring(double x, double y, double outer, double inner) {
    // The negative radius makes the inner edge run the other way round, so the windings cancel and
    // the hole stays open under the nonzero winding rule.
    return circle(x, y, outer).add(ellipse(x, y, inner, -inner));
}

Path Path::arc(double x, double y, double r, double from, double to) {
    // Straight pieces of at most 10 degrees, and at least two of them: 0 to 90 gives 9 pieces and
    // 10 points.
    int steps = std::max(2, int(std::ceil((to - from) / 10)));
    Path path;
    for (int i = 0; i <= steps; i++) {
        double a = (from + (to - from) * i / steps) * M_PI / 180;
        Point p{x + r * std::cos(a), y + r * std::sin(a)};
        i ? path.line(p) : path.move(p);
    }
    return path;
}

Path Path::polygon(const std::vector<Point>& corners) {
    Path path;
    for (size_t i = 0; i < corners.size(); i++) i ? path.line(corners[i]) : path.move(corners[i]);
    return path.close();
}

Path Path::star(double x, double y, double outer, double inner, int rays, double turn) {
    std::vector<Point> corners;
    for (int i = 0; i < rays * 2; i++) {
        // Subtracting 90 makes the first ray point up. Outer and inner corners alternate, so five
        // rays give ten corners 36 degrees apart.
        double a = (turn - 90) * M_PI / 180 + i * M_PI / rays, r = i % 2 ? inner : outer;
        corners.push_back({x + r * std::cos(a), y + r * std::sin(a)});
    }
    return polygon(corners);
}

Path Path::through(const std::vector<Point>& p, bool closed) {
    int n = int(p.size());
    // Neighbours beyond the ends wrap round on a closed curve; on an open one the end point stands
    // in for them. There must be at least one point.
    auto at = [&](int i) { return closed ? p[(i + n) % n] : p[std::clamp(i, 0, n - 1)]; };
    Path path;
    path.move(p[0]);
    for (int i = 0; i < (closed ? n : n - 1); i++) {
        Point from = at(i), to = at(i + 1);
        // The handles at a point lie along the line between its neighbours, so the pieces join
        // without a kink. For x = 0, 30, 60 the first piece has its handles at 5 and 20.
        path.curve(from + (to - at(i - 1)) * (1 / 6.0), to - (at(i + 2) - from) * (1 / 6.0), to);
    }
    return closed ? path.close() : path;
}

Path Path::parse(std::string_view commands) {
    if (commands.starts_with("=")) return parse(commands.substr(1)).withMirror(30);
    // strtod needs text that ends in a zero byte, which a string_view doesn't promise.
    std::string text(commands);
    const char* at = text.c_str();
    Path path;
    Point last;
    char verb = 0;
    auto number = [&] {
        while (*at == ' ' || *at == ',') at++;
        char* end;
        double value = std::strtod(at, &end);
        at = end;
        return value;
    };
    auto point = [&] {
        double x = number();
        return Point{x, number()};
    };
    while (true) {
        while (*at == ' ' || *at == ',') at++;
        if (!*at) return path;
        // Without a new letter the last verb goes on, and M turns into L after its point: "M0 0 10
        // 0 10 10" is one move and two lines.
        if (std::isalpha(*at)) verb = *at++;
        if (verb == 'M')
            path.move(last = point()), verb = 'L';
        else if (verb == 'L')
            path.line(last = point());
        else if (verb == 'C') {
            Point leave = point(), arrive = point();
            path.curve(leave, arrive, last = point());
        } else if (verb == 'Q') {
            Point middle = point(), to = point();
            // A quadratic curve as a cubic one, each handle two thirds of the way to the middle
            // point: (0,0), (30,30), (60,0) gives handles (20,20) and (40,20).
            path.curve(last + (middle - last) * (2 / 3.0), to + (middle - to) * (2 / 3.0), to);
            last = to;
        } else if (verb == 'O') {
            Point centre = point();
            path.add(circle(centre.x, centre.y, number()));
        } else if (verb == 'R') {
            Point corner = point(), size = point();
            path.add(round(corner.x, corner.y, size.x, size.y, number()));
        } else if (verb == 'Z')
            path.close();
        else
            return path;
    }
}

Path Path::text(const std::string& text, const char* font, double size, double x, double y, bool bold) {
    // Drawn large and scaled down, so that hinting doesn't bend small letters.
    constexpr double large = 100;
    // Serves only to get a context for shaping the text; nothing is painted on it.
    cairo_surface_t* none = cairo_recording_surface_create(CAIRO_CONTENT_ALPHA, nullptr);
    cairo_t* cr = cairo_create(none);
    cairo_select_font_face(cr, font, CAIRO_FONT_SLANT_NORMAL,
                           bold ? CAIRO_FONT_WEIGHT_BOLD : CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(cr, large);
    cairo_text_path(cr, text.c_str());
    double left, top, right, low;
    cairo_path_extents(cr, &left, &top, &right, &low);
    cairo_path_t* outline = cairo_copy_path(cr);
    Path path;
    // Each element is a header followed by its points, hence the step by the header's length and
    // at(1) for the first point.
    for (int i = 0; i < outline->num_data; i += outline->data[i].header.length) {
        const cairo_path_data_t* d = &outline->data[i];
        auto at = [&](int k) { return Point{d[k].point.x, d[k].point.y}; };
        switch (d->header.type) {
        case CAIRO_PATH_MOVE_TO:
            path.move(at(1));
            break;
        case CAIRO_PATH_LINE_TO:
            path.line(at(1));
            break;
        case CAIRO_PATH_CURVE_TO:
            path.curve(at(1), at(2), at(3));
            break;
        case CAIRO_PATH_CLOSE_PATH:
            path.close();
            break;
        }
    }
    cairo_path_destroy(outline);
    cairo_destroy(cr);
    cairo_surface_destroy(none);
    // The ink's centre must come to the origin first, because scaled() works about the origin
    // here; only then does it go to (x, y).
    return path.moved(-(left + right) / 2, -(top + low) / 2).scaled(size / large, size / large).moved(x, y);
}

Path Path::withMirror(double x) const {
    Path whole = *this;
    size_t at = points.size();
    auto mirrored = [&](size_t i) { return Point{2 * x - points[i].x, points[i].y}; };
    // Walks back from the last verb to the one after the opening Move, so the line must have a
    // single Move and no Close. `at` is one past the point where the pen stands; a curve run
    // backwards swaps its handles. "M30 0 L50 20 L30 40" goes on to (10,20) and (30,0).
    for (size_t i = verbs.size(); i-- > 1;) {
        if (verbs[i] == Curve)
            whole.curve(mirrored(at - 2), mirrored(at - 3), mirrored(at - 4)), at -= 3;
        else
            whole.line(mirrored(at - 2)), at--;
    }
    return whole.close();
}

template <class Map>
Path Path::mapped(Map map) const {
    // Handles are mapped like other points, which is exact for moves, scalings and turns.
    Path path = *this;
    for (Point& p : path.points) p = map(p);
    return path;
}

Path Path::moved(double dx, double dy) const {
    return mapped([=](Point p) { return Point{p.x + dx, p.y + dy}; });
}

Path Path::scaled(double sx, double sy, Point about) const {
    return mapped(
        [=](Point p) { return Point{about.x + (p.x - about.x) * sx, about.y + (p.y - about.y) * sy}; });
}

Path Path::turned(double degrees, Point about) const {
    double s = std::sin(degrees * M_PI / 180), c = std::cos(degrees * M_PI / 180);
    return mapped([=](Point p) {
        Point d = p - about;
        // With y growing downwards, positive degrees turn clockwise: 90 takes a point on the right
        // to below.
        return Point{about.x + d.x * c - d.y * s, about.y + d.x * s + d.y * c};
    });
}

void Path::trace(cairo_t* cr) const {
    // Moves on by as many points as each verb owns. The outline is added to the context's current
    // path; filling or stroking is left to the caller.
    const Point* p = points.data();
    for (Verb verb : verbs) switch (verb) {
        case Move:
            cairo_move_to(cr, p->x, p->y), p++;
            break;
        case Line:
            cairo_line_to(cr, p->x, p->y), p++;
            break;
        case Curve:
            cairo_curve_to(cr, p->x, p->y, p[1].x, p[1].y, p[2].x, p[2].y), p += 3;
            break;
        case Close:
            cairo_close_path(cr);
            break;
        }
}
