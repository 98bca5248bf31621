/*
 * Shows a paged grid of stalls for sale, from which the player can buy one or jump to a page. The
 * grid asks for its pages through request 2708, and each reply goes to reloadUI, which sets the
 * page count and fills the cells. Loading begins in startGameAction, and a purchase reloads the
 * grid so that it shows the market as it is afterwards.
 */
#include "commerce/stalls/SaleStoreModel.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/QuantityBox.h"
#include "commerce/stalls/StallReplies.h"
#include "commerce/stalls/trade.h"
#include "core/requests/CommerceRequests.h"

constexpr GridLayout Cells{.first = {87.5f, 190}, .step = {125, 108}, .pager = {155, 5, 115, 20}};
constexpr Point JumpPlace{320, 15};
constexpr int NoPrice = -1;

bool SaleStoreModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    const auto askForPage = [this](int size, int page) {
        return GameAction::Action2708(size, page).then(this, &SaleStoreModel::reloadUI);
    };
    grid = put(this, make<PagedGrid>(askForPage, Cells), {});
    put(this, textButton("跳转", on(this, &SaleStoreModel::jumpBtnEvent)), JumpPlace);
    return true;
}

void SaleStoreModel::startGameAction() {
    ModelView::startGameAction();
    grid->reload();
}

void SaleStoreModel::reloadUI(const CSaleListData& market) {
    grid->show(market.pageCount, market.entries, [this](const CSaleStoreList& entry, ItemBoxLayer* cell) {
        // One price slot is filled and the other gets NoPrice: 500 in gold gives 500 and -1, 500
        // in crystals gives -1 and 500. The button copies the id, since the entry belongs to the
        // reply.
        cell->reloadData(
            {.price1 = entry.isGold ? entry.price : NoPrice,
             .price2 = entry.isGold ? NoPrice : entry.price,
             .extraLine = {entry.name},
             .buttons = {{CCLocalizedString("M_S_GOUMAI"), true, [this, id = entry.entryId] { buy(id); }}}});
        cell->setIcon(getCCSpriteByID(StallPicture));
    });
}

// The entry's id travels as the purchase's position; goodsId and count keep their defaults of 0
// and 1.
void SaleStoreModel::buy(int entryId) {
    buyAtStall(this, {Purchase::WholeStall, Purchase::MarketEntry, entryId}, [this] { grid->reload(); });
}

void SaleStoreModel::jumpBtnEvent() {
    const QuantityQuestion question{.title = "PERSONAL_TZDAO",
                                    .placeholder = "PERSONAL_SRYSHU",
                                    .start = 0,
                                    .allowsZero = true,
                                    .allowsMore = true};
    askQuantity(this, question, [this](int number) { grid->jumpTo(number); });
}
