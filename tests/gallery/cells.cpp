/*
 * Shows eight goods cells on a gallery page, each with another mix of prices, marks, lines and
 * buttons. `addCell` does the common work and returns the cell, so that a call can add what the
 * box does not describe. A click on a cell's button is reported with place, button and goods
 * number.
 */
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/goods/ItemBoxLayer.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/tables/rows.h"
#include "tests/gallery/Gallery.h"

namespace {

struct Shop : ItemBoxLayerDelegate {
    void ItemBoxLayerDele(int id, int button, const std::string& data) override {
        say("第" + std::to_string(id) + "格，按钮" + std::to_string(button) + "，" + data);
    }
};

// The default argument makes a new cell for each call. The box is taken by value, because place,
// data and perhaps the name are filled in here.
ItemBoxLayer* addCell(Node* page, int place, int goodsId, _ItemBox box,
                      ItemBoxLayer* cell = ItemBoxLayer::ItemBoxWithFile()) {
    static Shop shop;
    // Four cells to a row: place 6 is in column 2 of row 1, at x 299 and y 130.
    put(page, cell, {61.f + 119 * (place % 4), 250.f - 120 * (place / 4)})->setDelegate(&shop);
    box.id = place;
    box.data = std::to_string(goodsId);
    // A name given by the caller wins over the one in the goods table.
    if (box.nameLine.text.empty()) box.nameLine.text = goodsRow(goodsId)->goodsName;
    cell->reloadData(box);
    cell->setIcon(GoodsIcon::create(goodsId, {.size = 56}));
    return cell;
}

} // namespace

static GalleryPage page("物品格", [](Node* page) {
    const _ItemBox::Button buy{"购买"};
    addCell(page, 0, 40001, {.price1 = 200, .buttons = {buy}});
    addCell(page, 1, 40052,
            {.count = 12, .price1 = 2000000, .price2 = 6800, .buttons = {{"查看"}, {"出售", false}}});
    addCell(page, 2, 40057, {.count = 99999, .price1 = 35, .buttons = {buy}})->setGoldName("声望", 1.3f);
    addCell(page, 3, 40054, {.price1 = 15, .stamp = true})->setGoldLookface(52217);
    addCell(page, 4, 40046,
            {.mark1 = true,
             .price1 = 12000,
             .extraLine = {.text = "Lv35\n排名12", .color = TextColor::Gold},
             .buttons = {{"升级"}}});
    // The name is too long for the cell. Caption and price are set on the returned cell, after
    // `reloadData` has applied the box.
    addCell(page, 5, 40063,
            {.nameLine = {.text = "一块名字长得写不下的上品战魂", .color = TextColor::Green},
             .buttons = {{"兑换"}}})
        ->setGoldNameAndPrice("消耗贡献度：", 1500);
    addCell(page, 6, 40006,
            {.price1 = 300, .price2 = 20, .extraLine = {"第三层"}, .buttons = {{"挑战"}, {"扫荡"}}},
            ItemBoxLayer::ItemBoxWithFile(ItemBoxLayer::StageBackground, {}, ItemBoxLayer::WithHeader));
    addCell(page, 7, 40069,
            {.extraLine = {.text = "画中迷境", .fontSize = 14}, .buttons = {{"进入"}, {"重置"}}},
            ItemBoxLayer::ItemBoxWithFile(ItemBoxLayer::NoBackground, {110, 100}));
});
