#pragma once

#include "GameUIs/goods/GoodsIcon.h"

struct CStallGoodsDetail;

/** The six places of the own stall, each with a stack and its price. They stand at the page's origin;
 *  `GoodsDrag` lets the player move the icons. */
class Shelves : public Node {
public:
    /** Those that fit, in their order. */
    void show(const std::vector<CStallGoodsDetail>& goods);

    const std::vector<Ref<GoodsIcon>>& icons() const { return stacks; }
    /** Of a place, which is an icon's `cellIndex`. */
    static Rect cellOf(int place);
    /** Whether a point of the page lies on a place. */
    bool holds(Point point) const;

private:
    std::vector<Ref<GoodsIcon>> stacks;
};
