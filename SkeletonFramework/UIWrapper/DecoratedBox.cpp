/*
 * Covers a rectangle with whole tiles cut from a three by three grid of one picture, and keeps
 * them as a list of triangles ready to draw. init finds the tile size, which resizeToWidth needs
 * to rebuild the list. Changes of colour or opacity leave the geometry alone and only go over the
 * vertices in paint.
 */
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"

constexpr const char* MissingFrame = "60271";

bool DecoratedBox::init(int picture, float width, float height) {
    TextureCache& pictures = TextureCache::instance();
    texture = pictures.texture(FIT_STR(std::to_string(picture), "png"));
    if (!texture) texture = pictures.texture(FIT_STR(MissingFrame, "png"));
    if (texture) cell = texture->size() * (1 / 3.f);
    setAnchor(0.5f, 0.5f);
    resizeToWidth(width, height);
    return true;
}

/** How many tiles fit. */
static int count(float length, float tile) {
    constexpr float Rounding = 0.001f;
    // The small addition keeps an exact fit from losing a tile to float error. A length of 35 with
    // tiles of 10 gives 3, and the last 5 points stay bare. A negative length or a tile without
    // size gives 0.
    return tile > 0 ? int(std::max(0.f, length / tile + Rounding)) : 0;
}

/** Which third of the picture a tile shows. */
static int third(int index, int count) { return index == 0 ? 0 : index == count - 1 ? 2 : 1; }

void DecoratedBox::resizeToWidth(float width, float height) {
    // With tiles of 10, a box of 40 by 30 has 4 columns, showing thirds 0, 1, 1, 2, and 3 rows.
    // Row 0 is the picture's top and lies highest, at y = 20. The content size becomes 30 by 20.
    const int columns = count(width, cell.width), rows = count(height, cell.height);
    vertices.clear();
    for (int row = 0; row < rows; ++row) // from the top, as in the picture
        for (int column = 0; column < columns; ++column)
            addTile({{third(column, columns) * cell.width, third(row, rows) * cell.height}, cell},
                    {column * cell.width, (rows - 1 - row) * cell.height});
    // Without the check for no tiles, a count of 0 would give a negative size.
    setContentSize(vertices.empty() ? Size{} : Size{(columns - 1) * cell.width, (rows - 1) * cell.height});
    // addTile writes plain white, so the tint has to be put on after each rebuild.
    paint();
}

void DecoratedBox::addTile(const Rect& source, Point center) {
    const float density = texture->pixelsPerPoint();
    // The corners of two triangles. y runs down in the picture but up on the screen, hence 0.5f -
    // y for the place.
    for (const auto [x, y] : {Point{0, 0}, {1, 0}, {1, 1}, {0, 0}, {1, 1}, {0, 1}}) {
        const Point place{center.x + (x - 0.5f) * cell.width, center.y + (0.5f - y) * cell.height};
        const Point pixel{source.x + x * source.width, source.y + y * source.height};
        vertices.push_back({place, pixel * density, White, opacity()});
    }
}

void DecoratedBox::setOpacity(uint8_t value) {
    Node::setOpacity(value);
    paint();
}

void DecoratedBox::setColor(Color value) {
    Node::setColor(value);
    paint();
}

void DecoratedBox::setCascadeColorEnabled(bool on) {
    tinted = on;
    paint();
}

void DecoratedBox::paint() {
    for (auto& vertex : vertices) {
        vertex.color = tinted ? color() : White;
        vertex.opacity = opacity();
    }
}

void DecoratedBox::draw(Canvas& canvas) {
    const Size size{contentSize().width + cell.width, contentSize().height + cell.height};
    // The first tile is centred on the origin, so the drawing reaches half a tile beyond the
    // content on each side.
    const Rect drawn({-cell.width / 2, -cell.height / 2}, size);
    if (canvas.transform.bounds(drawn).overlaps(canvas.clip())) canvas.triangles(texture, vertices);
}
