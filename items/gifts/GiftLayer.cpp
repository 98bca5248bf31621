/*
 * Runs two shops and the player's list of gift packs side by side. `gameActionWithNpcID` picks a
 * shop and clears the old one's goods, but sends nothing; `askForShop` fetches the goods, and
 * `showShop` then has the gifts loaded as well. Buying and refreshing go back through
 * `askForShop`, so both halves are renewed together, while opening a pack reloads the gifts alone.
 * `isNewShop` decides whether an answer starts the lists over or leaves them where the player was.
 */
#include "items/gifts/GiftLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/goods/goodsWords.h"
#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/QuantityBox.h"
#include "GameUIs/messages/showShopIntro.h"
#include "GameUIs/windows/PayEvents.h"
#include "GameUIs/windows/playEffect.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/CommerceRequests.h"
#include "core/requests/ItemRequests.h"
#include "core/tables/rows.h"
#include "items/UseResult.h"
#include "items/gifts/CGiftData.h"

constexpr struct {
    int npcId;
    const char* title;
    Point place;
} Shops[] = {{30000, "M_J_CWLIBAO", {48, 243}}, {30001, "M_J_OHLIBAO", {150, 243}}};
constexpr int PlatePicture = 52238, ClockPicture = 60256, RowPicture = 60158;
constexpr Color ChosenColor{255, 225, 90}, SoldOutColor{254, 70, 70};

constexpr Rect ShopArea{0, 28, 198, 200};
constexpr Point CountdownPlace{18, 4}, RefreshPlace{108, 11}, IntroPlace{170, 11};
constexpr int CountdownTimer = 303;

// A row of the shop
constexpr float RowHeight = 50, IconSize = 36, NameWidth = 84, SmallFont = 11;
constexpr Size RowBox{190, 45}, CoinSize{14, 14};
constexpr uint8_t RowOpacity = 100;
constexpr Point IconPlace{28, 25}, NamePlace{52, 34}, CoinPlace{59, 16}, PricePlace{68, 16},
    BuyPlace{162, 25};

constexpr Point HeadingPlace{313, 243};
constexpr GridLayout Gifts{
    .first = {258, 178}, .step = {110, 105}, .columns = 2, .rows = 2, .pager = {263, 0, 100, 20}};
constexpr int GiftContainer = 7, MostAtOnce = 99;

bool GiftLayer::init() {
    if (!ModelView::init()) return false;
    setContentSize(PageSize);
    addTabs();
    // The page is the table's data source: each `reloadData` comes back to it for the number of
    // rows, their height and the rows themselves.
    shopTable = put(this, CMTableView::create(this, ShopArea.size()), ShopArea.origin());
    shopTable->setVerticalFillOrder(kCMTableViewFillTopDown);
    put(this, textButton("S_SX", on(this, &GiftLayer::refresh)), RefreshPlace);
    put(this, textButton("S_RANDSHOP_INTRO", [this] { showShopIntro(npcId); }), IntroPlace);

    put(this, getCCSpriteByID(PlatePicture), HeadingPlace);
    put(this, CCLabelExt::create(CCLocalizedString("M_J_MYLIBAO")), HeadingPlace);
    const auto askForGifts = [this](int pageSize, int page) {
        return GameAction::Action2016(int16_t(pageSize), int16_t(page), GiftContainer)
            .then(this, &GiftLayer::showGifts);
    };
    gifts = put(this, make<PagedGrid>(askForGifts, Gifts), {});
    // Needs the tab titles and the table made above, since it colours the one and reloads the
    // other. The request follows in `startGameAction`.
    gameActionWithNpcID(Shops[0].npcId);
    return true;
}

void GiftLayer::addTabs() {
    for (const auto& shop : Shops) {
        const auto choose = [this, npc = shop.npcId] {
            // Choosing comes before asking, as the request takes its shop from `npcId`.
            gameActionWithNpcID(npc);
            askForShop();
        };
        put(this, CCButton::buttonWithFiles(choose, PlatePicture, PlatePicture), shop.place);
        tabTitles[shop.npcId] = put(this, CCLabelExt::create(CCLocalizedString(shop.title)), shop.place, 1);
    }
}

void GiftLayer::startGameAction() {
    ModelView::startGameAction();
    askForShop();
}

void GiftLayer::gameActionWithNpcID(int npc) {
    npcId = npc;
    // Read and cleared by `showShop` with the next answer.
    isNewShop = true;
    for (const auto& [shop, title] : tabTitles) title->setColor(shop == npc ? ChosenColor : TextColor::White);
    // The rows of the shop left behind go at once, so that nothing of it can be bought under the
    // other title while the answer is on its way.
    offers.clear();
    shopTable->reloadData();
    showCountdown(0);
}

// --- What the server answers

void GiftLayer::askForShop() { GameAction::Action3005(npcId).then(this, &GiftLayer::showShop); }

void GiftLayer::showShop(const CRandomShopData& shop) {
    offers = shop.offers;
    // The offers must be replaced first, because the table reads them while it reloads.
    shopTable->reloadData();
    showCountdown(shop.refreshSeconds);
    // An answer for the same shop, as after buying, keeps the place in the shop's table and the
    // page of the gifts. After a change of shop the table is scrolled and the gifts start at their
    // first page.
    if (!std::exchange(isNewShop, false)) return void(gifts->reload());
    shopTable->scrollToLasttIndex();
    gifts->restart();
}

void GiftLayer::showCountdown(int seconds) {
    // The old label goes first, so there is never more than one countdown. With less than a second
    // left none takes its place, which is how `gameActionWithNpcID` clears it with 0.
    if (const auto old = std::exchange(countdown, nullptr)) old->removeFromParent();
    if (seconds < 1) return;
    countdown = put(this, CCTimerLabel::initTimerLabel(CountdownTimer, float(seconds)), CountdownPlace);
    Sprite* clock = getCCSpriteByID(ClockPicture);
    // The clock is a child of the label and is removed with it. Its middle lies half its width and
    // one more to the left: a clock 20 wide sits at -11 and ends just before the text.
    put(countdown.get(), clock, {-clock->contentSize().width / 2 - 1, countdown->contentSize().height / 2});
    countdown->startTimer();
}

float GiftLayer::cellSizeForTable(CMTableView*, unsigned) { return RowHeight; }

CMTableViewCell* GiftLayer::tableCellAtIndex(CMTableView* table, unsigned index) {
    CMTableViewCell* row = table->emptyCell();
    row->setContentSize({ShopArea.width, RowHeight});
    // An index past the offers gives an empty row of the usual size.
    if (index < offers.size()) fillRow(row, offers[index]);
    return row;
}

static int pictureOfCurrency(int currency) {
    if (currency == PriceKind::Premium) return PictureId::Crystal;
    // Any currency other than these two is shown as coins.
    return currency == PriceKind::Tokens ? PictureId::Token : PictureId::Coin;
}

static std::string priceText(int price) {
    constexpr int Myriad = 10000;
    // Whole myriads, the rest dropped: 25000 becomes 2万. Exactly 10000 is still written out, as
    // only more than that is shortened.
    return price > Myriad ? strFormat("%d万", price / Myriad) : std::to_string(price);
}

static Label* addSmallText(Node* row, const std::string& text, Point place) {
    Label* label = put(row, CCLabelExt::create(text, "Arial", SmallFont), place);
    // Anchored at the middle of its left edge, so texts of different lengths begin at the same
    // place.
    label->setAnchor(0, 0.5f);
    return label;
}

void GiftLayer::fillRow(Node* row, const CRandomShopDetail& offer) {
    put(row, DecoratedBox::decoratedBoxWithFile(RowPicture, RowBox.width, RowBox.height),
        {ShopArea.width / 2, RowHeight / 2})
        ->setOpacity(RowOpacity);
    // Goods for which no icon can be made get a row without icon, stock and name, but with price
    // and button.
    if (GoodsIcon* icon = GoodsIcon::create(offer.goodsTypeId, {.size = IconSize})) {
        put(row, icon, IconPlace);
        icon->popup.as = icon->kind == GoodsKind::Item ? PopupOptions::As::item : PopupOptions::As::equipment;
        if (offer.stock < 1)
            icon->setCountText(CCLocalizedString("S_SQIN"), SoldOutColor);
        else
            icon->setCountText(strFormat("x%d", offer.stock), TextColor::White);
        // The name is set at its small size and then fitted into the 84 left before the button;
        // its colour goes by the `subKind` in the goods table.
        shrinkToWidth(addSmallText(row, icon->name, NamePlace), NameWidth)
            ->setColor(getColor(goodsRow(offer.goodsTypeId)->subKind));
    }
    put(row, getCCSpriteByID(pictureOfCurrency(offer.currency), CoinSize), CoinPlace);
    addSmallText(row, priceText(offer.price), PricePlace);
    // The button holds a copy of the offer, as `offers` is replaced with every answer and a
    // reference into it would dangle.
    put(row, textButton("M_A_GOUMAI", [this, offer] { buy(offer); }), BuyPlace)->setScale(0.9f);
}

void GiftLayer::showGifts(const CGiftData& page) {
    gifts->show(page.pageCount, page.gifts, [this](const CGiftDetail& gift, ItemBoxLayer* cell) {
        // Null when no icon can be made; the cell then has an empty name but can still be opened.
        GoodsIcon* icon = GoodsIcon::create(gift.goodsTypeId);
        // The id comes as text and `open` needs a number. Text that doesn't begin with one gives
        // 0.
        const int itemId = std::atoi(gift.itemIdText.c_str());
        cell->reloadData(
            {.count = gift.count,
             .extraLine = {icon ? icon->name : ""},
             .buttons = {{CCLocalizedString("M_J_DAKAI"), true, [this, itemId] { open(itemId); }}}});
        cell->setIcon(icon);
    });
}

// --- What the player does

void GiftLayer::buy(const CRandomShopDetail& offer) {
    askQuantity(
        this, {.title = "M_A_GOUMAI", .placeholder = "M_A_QSRGMSL", .most = MostAtOnce},
        [this, offer](int count) {
            // Runs when the player has settled on a number, so it works on the captured offer and
            // not on the row, which may have been rebuilt meanwhile.
            GameAction::Action3006(offer.buyNpcId, offer.guid, count, 1).then(this, &GiftLayer::bought);
        });
}

void GiftLayer::bought(const PurchaseResult& result) {
    // Too little money is no plain failure: the player is offered a recharge in place of a notice,
    // and the lists stay as they are.
    if (result.status == PurchaseResult::NeedsRecharge) return offerRecharge(result.message);
    const bool isBought = result.status == PurchaseResult::Bought;
    notify(resultText(isBought, result.message));
    if (!isBought) return;
    UIViewControll::updataAllData();
    // Fetches the stock after the purchase, and through `showShop` the gifts too, where the bought
    // goods may turn up.
    askForShop();
}

void GiftLayer::refresh() {
    exchange<PurchaseResult>(
        this, [npc = npcId](int phase) { return GameAction::Action3007(npc, phase); },
        [this] { askForShop(); }, {.emptyQuestion = Exchange::Refused});
}

void GiftLayer::open(int itemId) {
    GameAction::Action2201(itemId, "", 1).then(this, [this](const UseResult& result) {
        // Status 0 is a failure: the message is shown, and neither the animation nor a reload
        // follows.
        if (result.status == 0) return void(notify(resultText(false, result.message)));
        // The pack is open by now, so a player who doesn't wait for the animation is told too.
        const auto tell = [text = resultText(true, result.message)] {
            notify(text);
            UIViewControll::updataAllData();
        };
        // Only the full ending touches the page, through `gifts`. `tell` holds nothing but the
        // text, so it doesn't depend on the page still being there.
        const auto tellAndReload = [this, tell] {
            tell();
            gifts->reload();
        };
        playEffect(this, {.name = "9000008"}, tellAndReload, tell);
    });
}
