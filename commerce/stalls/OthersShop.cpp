/*
 * Asks the server for one player's stall, draws the answer into a fixed set of boxes and sends the
 * customer's purchases. A purchase is followed by the same request again, so the remaining counts
 * and the state come from the server and are not worked out here. The key that came with an answer
 * is sent back with what is bought from it.
 */
#include "commerce/stalls/OthersShop.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/lists/PagedGrid.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "commerce/stalls/StallReplies.h"
#include "commerce/stalls/trade.h"
#include "core/requests/CommerceRequests.h"

constexpr GridLayout Cells{.first = {87.5f, 179}, .step = {125, 110}};
constexpr Point NamePlace{212.5f, 280}, NoticePlace{212.5f, 245}; // the name stands where others have tabs
constexpr float NameWidth = 340, IconSize = 40;

bool OthersShop::init() {
    ModelView::init();
    setContentSize(PageSize);
    for (int place = 0; place < ShelfCount; ++place)
        cells.push_back(put(this, ItemBoxLayer::ItemBoxWithFile(), Cells.placeOf(place)));
    nameLabel = put(this, CCLabelExt::create("", "Arial", 15), NamePlace);
    closedNotice = put(this, CCLabelExt::create(CCLocalizedString("PERSONAL_NOSTART")), NoticePlace);
    closedNotice->setColor(TextColor::Gold);
    closedNotice->setVisible(false);
    return true;
}

void OthersShop::startGameAction() {
    ModelView::startGameAction();
    sendAction2706();
}

// --- what the server answers

void OthersShop::sendAction2706() {
    GameAction::Action2706(CStallGoodsData::Others, ownerId).then(this, &OthersShop::updateLayerUI);
}

void OthersShop::updateLayerUI(const CStallGoodsData& stall) {
    nameLabel->setText(stall.name);
    shrinkToWidth(nameLabel.get(), NameWidth);
    closedNotice->setVisible(stall.state == StallState::Closed);
    // All boxes are emptied before the state is looked at, so a stall that has closed or sold
    // something leaves no goods of the former answer behind.
    for (const Weak<ItemBoxLayer>& cell : cells) {
        cell->releaseData();
        cell->setVisible(stall.hasStall);
    }
    showSupTipLabel(stall.hasStall, CCLocalizedString("STALL_IS_GONE"));
    // The boxes of a closed stall stay in view but empty, under the notice.
    if (stall.state == StallState::Closed) return;
    if (stall.state == StallState::Offered) return showOffer(cells.front().get(), stall);
    // Stops at the shorter of the two: with three goods the boxes after the third stay empty, and
    // goods beyond the last box are not drawn.
    for (size_t place = 0; place < std::min(cells.size(), stall.goods.size()); ++place)
        showGoods(cells[place].get(), stall.goods[place], stall.key);
}

// The stall itself is the ware here and takes the first box. The key is copied into the button's
// handler, as the answer is not kept.
void OthersShop::showOffer(ItemBoxLayer* cell, const CStallGoodsData& stall) {
    cell->reloadData(
        {.price1 = stall.transferPrice,
         .extraLine = {CCLocalizedString("PERSONAL_ZRZHONG")},
         .buttons = {{CCLocalizedString("M_S_GOUMAI"), true, [this, key = stall.key] { buyStall(key); }}}});
    cell->setIcon(getCCSpriteByID(StallPicture));
}

void OthersShop::showGoods(ItemBoxLayer* cell, const CStallGoodsDetail& goods, int stallKey) {
    const auto buy = [this, id = goods.goodsId, stallKey] { buyGoods(id, stallKey); };
    cell->reloadData({.count = goods.count,
                      .price1 = goods.price,
                      .extraLine = {goods.name},
                      .buttons = {{CCLocalizedString("M_S_GOUMAI"), true, buy}}});
    GoodsIcon* icon = shelfIcon(goods, IconSize, false);
    icon->setIsCantouch(true);
    // The handler belongs to the icon it points to, so the pointer holds as long as the handler
    // can be called by a tap.
    icon->setHandler([this, icon] { showCardOf(*icon, ownerId, this); });
    cell->setIcon(icon);
}

// --- what the player does

void OthersShop::buyStall(int stallKey) {
    buyAtStall(this, {Purchase::WholeStall, Purchase::StallKey, stallKey}, [this] {
        // Stays set from here on; PersonalBusinessUIModel reads it when the window closes, to ask
        // for the street again.
        bought = true;
        sendAction2706();
    });
}

void OthersShop::buyGoods(int goodsId, int stallKey) {
    // Id and key are copied, so the purchase names the goods and the stall as they were drawn,
    // even if a newer answer comes while the player chooses a count.
    askHowMany(this, "M_A_QSRGMSL", [=, this](int count) {
        buyAtStall(this, {Purchase::Goods, Purchase::StallKey, stallKey, goodsId, count},
                   [this] { sendAction2706(); });
    });
}
