/*
 * Draws the stall's places in two columns and three rows, and tells where each of them lies. Every
 * call of show starts afresh: it empties the node and the icon list, then fills the places in
 * order. Drawing and hit tests take their positions from the same layout, so a change to it moves
 * both together.
 */
#include "commerce/stalls/Shelves.h"

#include "GameUIs/lists/Grid.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "commerce/stalls/StallReplies.h"
#include "commerce/stalls/trade.h"

constexpr GridLayout Places{.first = {42, 195}, .step = {68, 68}, .columns = 2, .rows = 3};
constexpr Size CellSize{63, 63}, CoinSize{10, 10};
constexpr int IconZ = 1;

// From a cell's middle.
constexpr Point CoinPlace{-22, 23}, PricePlace{-15, 23}, IconPlace{0, 1.5f};
constexpr float IconSize = 30, PriceWidth = 43, PriceFont = 9;

void Shelves::show(const std::vector<CStallGoodsDetail>& goods) {
    removeAllChildren();
    stacks.clear();
    for (int place = 0; place < ShelfCount; ++place) {
        const Point middle = Places.placeOf(place);
        put(this, getCCSpriteByID(PictureId::Slot), middle);
        // With two stacks, places 2 to 5 get the slot picture and nothing else.
        if (place >= std::ssize(goods)) continue;
        put(this, getCCSpriteByID(PictureId::Coin, CoinSize), middle + CoinPlace);
        auto* price = CCLabelExt::create(std::to_string(goods[place].price), "Arial", PriceFont);
        price->setColor(TextColor::Gold);
        put(this, shrinkToWidth(price, PriceWidth), middle + PricePlace)->setAnchor(0, 0.5f);
        stacks.push_back(put(this, shelfIcon(goods[place], IconSize, true), middle + IconPlace, IconZ));
        stacks.back()->cellIndex = place;
    }
}

// The layout gives middles, so half a cell is taken off: a middle of (42, 195) has its corner at
// (10.5, 163.5).
Rect Shelves::cellOf(int place) { return {Places.placeOf(place) - Rect({}, CellSize).center(), CellSize}; }

// No point counts while the shelves are hidden. Cells of 63 stand 68 apart, so the gaps of 5
// between them belong to no place.
bool Shelves::holds(Point point) const {
    for (int place = 0; place < ShelfCount; ++place)
        if (cellOf(place).contains(point)) return isVisible();
    return false;
}
