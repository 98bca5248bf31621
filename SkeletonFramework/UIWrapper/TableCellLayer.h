#pragma once

#include "core/game.h"
#include "core/property.h"

/** The ground of a row in a list: a divider at its foot, and a frame around the chosen one. */
class TableCellLayer : public Node {
public:
    static TableCellLayer* TableCellWithFile(Size size) { return make<TableCellLayer>(size); }
    bool init(Size size);

    /** Off: the row never shows its frame. */
    PROPERTY(bool, IsCanSelect, false)
    void setSelect(bool on);

private:
    Ref<Sprite> selection;
};
