/*
 * Fills two kinds of grid from the shop's goods table, each on a sheet inside its own modal
 * window. The grids take the rows and call back with a cell or slot to fill. The first also takes
 * a filter, so that its pages hold equipment alone.
 */
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/tables/GoodsTables.h"
#include "tests/gallery/Gallery.h"

/** A page in its window. */
static Node* sheetOn(Node* page) {
    auto* window = CCModalLayer::create({435, 292});
    window->initBgImageAndCloseButton();
    window->show(page);
    auto* sheet = put(window, make<ModelView>(), {5, 5});
    sheet->setContentSize(ModelView::PageSize);
    return sheet;
}

static GalleryPage cells("分页格", [](Node* page) {
    const auto isEquipment = [](const CShopGoodsDetail& row) { return row.kind == GoodsKind::Equipment; };
    const auto fill = [](const CShopGoodsDetail& row, ItemBoxLayer* cell) {
        cell->reloadData({.nameLine = {row.goodsName},
                          .price1 = row.price,
                          .buttons = {{"购买", true, [name = row.goodsName] { say("买" + name); }}}});
        cell->setIcon(GoodsIcon::create(row.goodsId, {.size = 50}));
    };
    put(sheetOn(page), make<PagedGrid>(), {})
        ->showAll(CShopGoodsCfgInfo::instance()->goods, isEquipment, fill);
});

static GalleryPage slots("分页槽", [](Node* page) {
    // One page has 6 × 3 = 18 slots. Steps of 66 and 70 with cells of 50 leave gaps of 16 across
    // and 20 down.
    constexpr GridLayout Slots{
        .first = {47, 215}, .step = {66, 70}, .columns = 6, .rows = 3, .cellSize = {50, 50}};
    put(sheetOn(page), make<SlotGrid>(Slots), {})
        ->showAll(CShopGoodsCfgInfo::instance()->goods, [](const CShopGoodsDetail& row, Node* slot) {
            // No icon may come back for a row; its slot then stays empty.
            if (auto* icon = GoodsIcon::create(row.goodsId, {.size = 46, .named = true}))
                slot->addChild(icon);
        });
});
