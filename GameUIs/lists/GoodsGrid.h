#pragma once

#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/lists/Grid.h"

struct CPackInfoGoods;

/** A container of goods in which every stack has its place, a page at a time. Places count from 0 across the
 *  pages. The grid stands at the page's origin; `GoodsDrag` lets the player move its icons. */
class GoodsGrid : public SlotGrid {
public:
    /** Empties the cells, and hides those that aren't the player's yet. Without a page's index its places count
     *  from 0. */
    void showCells(int pageCount, std::optional<int> pageIndex, int openCells);
    /** Puts a stack on its place, which is then the icon's `cellIndex`. Null for a place that isn't on show. */
    GoodsIcon* add(const CPackInfoGoods& stack);

    int cellCount() const { return layout.cellCount(); }
    /** Of the open cell at a point of the page. */
    std::optional<int> placeAt(Point point) const;
    /** Null where it is free. */
    GoodsIcon* iconAt(int place) const;
    const std::vector<Ref<GoodsIcon>>& icons() const { return goods; }
    /** Of a place that is on show. */
    Rect cellOf(int place) const;

private:
    int firstPlace = 0;
    std::vector<Ref<GoodsIcon>> goods;
};

/** The icon of a stack, with the picture and the name that the server gives it. */
GoodsIcon* stackIcon(const CPackInfoGoods& stack, const GoodsLook& look);

/** The popup of an icon's stack: under the name and the picture that the icon has. */
CDetailLayer* showStackPopup(CGoodsDetailInfo detail, const GoodsIcon& icon, PopupOptions options);
