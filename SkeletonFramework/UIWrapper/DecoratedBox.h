#pragma once

#include "core/game.h"

/** A framed box, panel or line of any size, tiled from the thirds of one small picture and centred on its
 *  position. It draws whole tiles only, and its content size is one tile less than what is drawn: it reaches
 *  from the centre of the first tile to that of the last. */
class DecoratedBox : public Node {
public:
    /** `picture` by id; picture 60271 stands in for a missing one. */
    static DecoratedBox* decoratedBoxWithFile(int picture, float width, float height) {
        return make<DecoratedBox>(picture, width, height);
    }
    bool init(int picture, float width, float height);

    void resizeToWidth(float width, float height);

    float getCellSizeX() const { return cell.width; }
    float getCellSizeY() const { return cell.height; }
    float getBoxWidth() const { return contentSize().width; }
    float getBoxHeight() const { return contentSize().height; }

    void setOpacity(uint8_t value) override;
    void setColor(Color value) override;
    /** Off: the tiles keep their own colours, whatever the box's is. */
    void setCascadeColorEnabled(bool on);

protected:
    void draw(Canvas& canvas) override;

private:
    void addTile(const Rect& source, Point center);
    void paint();

    Ref<Texture> texture;
    Size cell;
    bool tinted = false;
    std::vector<Canvas::Vertex> vertices; // two triangles a tile
};
