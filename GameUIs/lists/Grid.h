#pragma once

#include "GameUIs/lists/Paging.h"

/** A page names what it has otherwise: `constexpr GridLayout Gifts{.first = {230, 178}, .columns = 2}`. */
struct GridLayout {
    Point first{100, 183}; // the middle of the upper left cell
    Size step{120, 105};   // to the right, and down
    int columns = 3, rows = 2;
    std::span<const Point> places; // in place of all that, for cells that stand in no rows
    Rect pager{157.5f, 3, 120, 20};

    std::optional<int> picture; // of a cell, if not the usual one; 0 for none
    Size cellSize;              // of a slot, or of a cell without a picture
    bool showsEmptyCells = true;

    int cellCount() const { return places.empty() ? columns * rows : int(places.size()); }
    Point placeOf(int cell) const;
};

/** What `PagedGrid` and `SlotGrid` have in common. They are filled row by row. */
template <class Cell>
class Grid : public Paged<Cell> {
public:
    bool init(Paging::Ask ask, const GridLayout& places = {}) {
        layout = places;
        this->initPaging(layout.cellCount(), layout.pager, std::move(ask));
        return true;
    }
    bool init(const GridLayout& places) { return init(nullptr, places); }
    bool init() override { return init(GridLayout{}); }

protected:
    virtual Cell* newCell() const = 0;
    GridLayout layout;

private:
    Node* makeCell(int place, bool isEmpty) override {
        Node* cell = isEmpty && !layout.showsEmptyCells ? nullptr : newCell();
        if (cell) cell->setPosition(layout.placeOf(place));
        return cell;
    }
};

/** A grid of square slots, for icons, cards or anything else. A slot's origin is its middle.
 *
 *      constexpr GridLayout Slots{.first = {60, 200}, .step = {50, 50}, .columns = 4, .cellSize = {44, 44}};
 *      slots = put(this, make<SlotGrid>(Slots), {});
 *      slots->showAll(goodsIds, [](int id, Node* slot) { slot->addChild(GoodsIcon::create(id)); });
 */
class SlotGrid : public Grid<Node> {
    Node* newCell() const override;
};
