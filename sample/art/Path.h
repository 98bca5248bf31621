#pragma once

#include <string>
#include <string_view>
#include <vector>

typedef struct _cairo cairo_t;

struct Point {
    double x = 0, y = 0;
};
inline Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
inline Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
inline Point operator*(Point a, double by) { return {a.x * by, a.y * by}; }

/** An outline. Lengths are points; y grows downwards. */
class Path {
public:
    Path& move(Point to) { return step(Move, {to}); }
    Path& line(Point to) { return step(Line, {to}); }
    Path& curve(Point leave, Point arrive, Point to) { return step(Curve, {leave, arrive, to}); }
    Path& close() { return step(Close, {}); }
    Path& add(const Path& other);

    static Path box(double x, double y, double w, double h);
    static Path round(double x, double y, double w, double h, double radius);
    static Path ellipse(double x, double y, double rx, double ry);
    static Path circle(double x, double y, double r) { return ellipse(x, y, r, r); }
    /** A flat ring; fills as one because its inner edge runs backwards. */
    static Path ring(double x, double y, double outer, double inner);
    /** Part of a circle's edge, clockwise, 0 degrees at the right. */
    static Path arc(double x, double y, double r, double from, double to);
    static Path polygon(const std::vector<Point>& corners);
    static Path star(double x, double y, double outer, double inner, int points, double turn = 0);
    /** A soft curve through all points. */
    static Path through(const std::vector<Point>& points, bool closed = false);
    /**
     * Drawing commands with absolute coordinates: M L C Q Z as everywhere, O x y r for a circle, R x y w h r
     * for a rounded box. A leading "=" marks the left or right half of a figure that is mirrored at x = 30:
     * it runs from that line and back to it.
     */
    static Path parse(std::string_view commands);
    /** A line of text whose ink is centred on (x, y). `size` is the height of a Chinese character. */
    static Path text(const std::string& text, const char* font, double size, double x, double y,
                     bool bold = true);

    Path moved(double dx, double dy) const;
    Path scaled(double sx, double sy, Point about = {}) const;
    Path turned(double degrees, Point about = {}) const;
    /** An open line completed by its own mirror image. */
    Path withMirror(double x) const;

    void trace(cairo_t* cr) const;
    bool empty() const { return verbs.empty(); }

private:
    enum Verb : char { Move, Line, Curve, Close };
    Path& step(Verb verb, std::initializer_list<Point> to);
    template <class Map>
    Path mapped(Map map) const;

    std::vector<Verb> verbs;
    std::vector<Point> points;
};

/** Fonts of the pictures: signs and buttons, and brush-written titles. */
inline constexpr const char* signFont = "Noto Serif CJK SC";
inline constexpr const char* plainFont = "Noto Sans CJK SC";
inline constexpr const char* brushFont = "AR PL UKai CN";
