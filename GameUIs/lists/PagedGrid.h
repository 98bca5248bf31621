#pragma once

#include "GameUIs/goods/ItemBoxLayer.h"
#include "GameUIs/lists/Grid.h"

/** Cells of goods, skills or stages, usually six, and below them the pages to leaf through.
 *
 *      grid = put(this, make<PagedGrid>(), {}, 100);
 *      // on the answer
 *      grid->showAll(shop.offers, isOnSale, [this](const Offer& offer, ItemBoxLayer* cell) {
 *          cell->reloadData({.nameLine = {offer.name}, .price1 = offer.price});
 *          cell->setIcon(GoodsIcon::create(offer.goodsTypeId));
 *      });
 *
 *  Where the server cuts the pages it is `make<PagedGrid>(ask)`, `reload` and `show`, as for a `PagedList`.
 *  It lies over a page of the usual size, at the same origin. For other cells there is `SlotGrid`. */
class PagedGrid : public Grid<ItemBoxLayer> {
    ItemBoxLayer* newCell() const override {
        const int picture = layout.picture.value_or(ItemBoxLayer::GoodsBackground);
        const bool isStage = picture == ItemBoxLayer::StageBackground;
        return ItemBoxLayer::ItemBoxWithFile(picture, layout.cellSize,
                                             isStage ? ItemBoxLayer::WithHeader : ItemBoxLayer::Usual);
    }
};
