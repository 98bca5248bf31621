/*
 * Lists the offers of an NPC and trades one of them a chosen number of times. The NPC's id has to
 * be set before startGameAction, which sends it. From a cell's button the path runs through
 * choose, which asks for the number, to trade, which lets the server put its question first.
 */
#include "world/city/PopSelectMenu.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/QuantityBox.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/rows.h"

constexpr int OfferType = 1;
constexpr float BargainFont = 11;

// Goods without a row get an empty name, so the offer still has a cell.
static std::string ItemName(int goodsId) {
    const CShopGoodsDetail* row = goodsRow(goodsId);
    return row ? row->goodsName : "";
}

bool PopSelectMenu::init() {
    ModelView::init();
    setContentSize(PageSize);
    grid = put(this, make<PagedGrid>(), {});
    return true;
}

void PopSelectMenu::startGameAction() {
    ModelView::startGameAction();
    GameAction::Action5301(getNpcID(), OfferType).then(this, &PopSelectMenu::showOffers);
}

// --- what the server answers

void PopSelectMenu::showOffers(const CGhostExchangeData& reply) {
    grid->showAll(reply.offers, on(this, &PopSelectMenu::fillCell));
}

void PopSelectMenu::fillCell(const CGhostExchangeList& offer, ItemBoxLayer* cell) {
    // One label in two colours: for an amount of 5, the name in white is followed by "+5" in
    // green.
    auto* bargain =
        CColorLabel::initColorLb(ItemName(offer.secondGoodsId), TextColor::White, "Arial", BargainFont);
    bargain->setColorLabel(strFormat("+%d", offer.amount), TextColor::Green, "Arial", BargainFont);
    cell->reloadData(
        {.nameLine = {ItemName(offer.goodsId)},
         .extraLine = {.node = bargain},
         .buttons = {{CCLocalizedString("T_Z_DUIHUAN"), true, [this, id = offer.offerId] { choose(id); }}}});
    GoodsIcon* icon = GoodsIcon::create(offer.goodsId);
    if (icon) icon->popup = {.as = PopupOptions::As::item, .hidePrice = true};
    cell->setIcon(icon);
}

// --- what the player does

void PopSelectMenu::choose(int offerId) {
    askQuantity(this, {.title = "T_Z_DUIHUAN"}, [this, offerId](int times) { trade(offerId, times); });
}

void PopSelectMenu::trade(int offerId, int times) {
    // Offer and number are copied, so the question and the trade that follows it carry the same
    // values.
    const auto request = [=](int phase) { return GameAction::Action5302(offerId, int16_t(phase), times); };
    const auto judge = [](const GhostExchangeResult& reply, Exchange::Verdict usual) {
        // A refusal stands whatever the phase. Otherwise phase 0 means that the message is a
        // question to agree to, and another phase that the trade is done.
        return usual == Exchange::Refused ? usual : reply.phase == 0 ? Exchange::Question : Exchange::Done;
    };
    exchange(this, request, [](const GhostExchangeResult&) {}, {.title = "A_TSHI", .judge = judge});
}
