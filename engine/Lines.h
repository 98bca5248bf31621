#pragma once

#include "engine/Canvas.h"
#include "engine/Node.h"

namespace engine {

/** Straight lines and points of plain colours, drawn together. */
class Lines : public Node {
public:
    static Lines* create() { return make<Lines>(); }
    void add(Point from, Point to, Color color, float width = 1);
    /** A square of `size` around `place`. */
    void addPoint(Point place, Color color, float size = 1) {
        add(place - Point{size / 2, 0}, place + Point{size / 2, 0}, color, size);
    }
    void clear() { vertices.clear(); }

protected:
    void draw(Canvas& canvas) override;

private:
    std::vector<Canvas::Vertex> vertices;
};

} // namespace engine
