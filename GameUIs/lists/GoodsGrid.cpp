/*
 * Shows one page of a container whose stacks keep fixed places. `showCells` comes before `add`: it
 * drops the old icons and sets `firstPlace`, by which the other methods turn a place counted
 * across all pages into a cell of this page. The icons are children of the grid and not of its
 * cells, so `goods` keeps track of them, and `iconAt` finds them by the place in their
 * `cellIndex`.
 */
#include "GameUIs/lists/GoodsGrid.h"

#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPackEmailData.h"
#include "core/data/CPackInfoData.h"

constexpr float CellSize = 63, IconSize = 38;
constexpr Point IconLift{0, 7}; // makes room for the name
constexpr int IconZ = 2;
constexpr int NoPictureYet = 111, SackPicture = 52220;

GoodsIcon* stackIcon(const CPackInfoGoods& stack, const GoodsLook& look) {
    const CPackInfoDetail listed{.itemId = stack.itemId,
                                 .name = stack.name,
                                 .pictureId = stack.pictureId == NoPictureYet ? SackPicture : stack.pictureId,
                                 .goodsTypeId = stack.goodsTypeId};
    GoodsIcon* icon = GoodsIcon::create(listed, look);
    icon->kind = stack.kind;
    icon->itemType = stack.subType;
    icon->detailValue = stack.count;
    icon->setIsCantouch(false); // taps come through `GoodsDrag`
    return icon;
}

void GoodsGrid::showCells(int pageCount, std::optional<int> pageIndex, int openCells) {
    // Filling the cells anew wouldn't take the icons away, as they don't belong to the cells.
    for (const Ref<GoodsIcon>& icon : std::exchange(goods, {})) icon->removeFromParent();
    // With 20 cells a page, page index 2 starts at place 40.
    firstPlace = pageIndex.value_or(0) * layout.cellCount();
    // Has to be set before the cells are filled: `makeCell` then gives null for those beyond
    // `openCells`.
    layout.showsEmptyCells = false;
    setPageCount(pageCount, pageIndex);
    fillCells(0, std::max(0, openCells), [](size_t, Node*) {});
}

GoodsIcon* GoodsGrid::add(const CPackInfoGoods& stack) {
    const int cell = stack.position - firstPlace;
    // With 20 cells from place 40 on, positions 40 to 59 pass; stacks of other pages are left out.
    if (cell < 0 || cell >= layout.cellCount()) return nullptr;
    GoodsIcon* icon = stackIcon(stack, {.size = IconSize, .count = stack.count, .named = true});
    icon->cellIndex = stack.position;
    goods.push_back(icon);
    return put(this, icon, layout.placeOf(cell) + IconLift, IconZ);
}

Rect GoodsGrid::cellOf(int place) const {
    // `placeOf` gives the middle of a cell, and the rectangle starts half a cell to the left and
    // below.
    return {layout.placeOf(place - firstPlace) - Point{CellSize / 2, CellSize / 2}, Size{CellSize, CellSize}};
}

std::optional<int> GoodsGrid::placeAt(Point point) const {
    // Open cells come first on a page, so the search can end at the first one that is missing.
    for (int place = firstPlace; cellAt(place - firstPlace); ++place)
        if (cellOf(place).contains(point)) return place;
    return {};
}

GoodsIcon* GoodsGrid::iconAt(int place) const {
    const auto icon = std::ranges::find(goods, place, [](const auto& each) { return each->cellIndex; });
    return icon == goods.end() ? nullptr : icon->get();
}

CDetailLayer* showStackPopup(CGoodsDetailInfo detail, const GoodsIcon& icon, PopupOptions options) {
    detail.name = icon.name;
    detail.pictureId = icon.pictureId;
    options.nameColor = TextColor::Gold;
    options.as = detail.kind == GoodsKind::Equipment ? PopupOptions::As::equipment : PopupOptions::As::item;
    return showGoodsPopup(detail, options);
}
