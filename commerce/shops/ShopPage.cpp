/*
 * Draws the shelves that the shops share and leads a purchase from a button to the quantity box
 * and on to the shop's own buy. A shop calls initShop once; startAs then sets the NPC or type and
 * sends for the goods through gameAction. The answer comes back by showPage, if the server cuts
 * the pages, or by showAll, if the grid does. Either way fillCell draws each offer, looking up its
 * name and kind in the table of goods.
 */
#include "commerce/shops/ShopPage.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/messages/QuantityBox.h"
#include "core/tables/rows.h"

constexpr int DiscountPicture = 60416;
constexpr Color SoldOutColor{254, 70, 70}, RimColor{1, 1, 1};

/** Gold and the premium currency have the cell's own pictures. */
constexpr struct PriceSign {
    int kind;
    // With 0 the cell keeps its own picture.
    int picture = 0;
    // Shown by name instead of by picture, for currencies that have none here.
    const char* word = nullptr;
} PriceSigns[] = {{PriceKind::Premium},
                  {PriceKind::Gold},
                  {PriceKind::Tokens, PictureId::Token},
                  {PriceKind::Merit, 0, "F_GF"},
                  {PriceKind::Prestige, 0, "F_SW"},
                  {PriceKind::Honour, 0, "F_RY"}};
constexpr float CharacterWidth = 0.65f; // of a picture's

// On the page
constexpr GridLayout Shelves{.first = {92.5f, 183}, .pager = {152.5f, 3, 120, 20}, .showsEmptyCells = false};
constexpr Point TokenPlace{50, 246}, TokensPlace{60, 239}, PrestigePlace{162, 239}, HonourPlace{282, 239};
// On a cell
constexpr Point TimeLeftPlace{4, 26}, SoldOutPlace{100, 26}, DiscountPlace{95, 90};
constexpr float TimeLeftFont = 9, SoldOutFont = 11;
constexpr int MarkZ = 600;

std::string timeLeftText(int seconds) {
    constexpr std::pair<int, const char*> Units[] = {{86400, "天"}, {3600, "小时"}, {60, "分钟"}};
    // The largest unit that the time exceeds is taken, and a started one counts as whole: 90000
    // seconds give 89999 / 86400 + 1 = 2 days. Exactly 86400 do not exceed a day and give 86399 /
    // 3600 + 1 = 24 hours.
    for (const auto& [length, name] : Units)
        if (seconds > length) return std::to_string((seconds - 1) / length + 1) + name;
    return "";
}

bool ShopPage::initShop(Paging::Ask ask) {
    if (!ModelView::init()) return false;
    setContentSize(PageSize);
    grid = put(this, make<PagedGrid>(std::move(ask), Shelves), {});
    balances = put(this, Node::create(), {});
    return true;
}

void ShopPage::startAs(int id) {
    if (std::exchange(shopId, id) != id) { // the last shop's goods would be bought in the name of this one
        grid->setVisible(false);
        closeDetailPopup();
    }
    // Comes before the request so that the flag is up when the answer reaches showAll, even if the
    // shop is the same as before.
    leafBack();
    startGameAction();
}

void ShopPage::startGameAction() {
    ModelView::startGameAction();
    if (shopId != NoShop) gameAction();
}

// --- What the server answers

void ShopPage::showPage(int pageCount, const std::vector<ShopOffer>& offers) {
    // An open card belongs to an offer of the old list, and its button would still buy that one.
    closeDetailPopup();
    showSupTipLabel(int(offers.size()));
    grid->setVisible(true);
    grid->show(pageCount, offers, std::bind_front(&ShopPage::fillCell, this));
}

void ShopPage::showAll(std::vector<ShopOffer> offers) {
    closeDetailPopup();
    // Done before the count and the paging, so that the remaining goods close up and the tip label
    // gets their number only.
    std::erase_if(offers, [](const ShopOffer& offer) { return !goodsRow(offer.goodsTypeId); });
    showSupTipLabel(int(offers.size()));
    grid->setVisible(true);
    grid->showAll(std::move(offers), std::bind_front(&ShopPage::fillCell, this));
    // The flag is used up here. A later answer without leafBack, such as one to a plain
    // startGameAction, does not restart the grid.
    if (std::exchange(isNewList, false)) grid->restart();
}

void ShopPage::showBalances(int tokens, int prestige, std::optional<int> honour) {
    Node* head = balances.get();
    // The whole line is built anew with each answer, so no old number stays beneath a new one.
    head->removeAllChildren();
    put(head, getCCSpriteByID(PictureId::Token), TokenPlace);
    put(head, CColorLabel::initColorLb(strFormat(" %d", tokens), TextColor::Gold), TokensPlace);
    put(head, captioned("B_P_SWZHI", std::to_string(prestige), TextColor::Gold), PrestigePlace);
    if (honour) put(head, captioned("B_P_RYZHI", std::to_string(*honour), TextColor::Gold), HonourPlace);
}

static Label* addMark(ItemBoxLayer* cell, const std::string& text, float font, Point place) {
    Label* label = put(cell, CCLabelExt::create(text, "Arial", font), place, MarkZ);
    label->setOutline(RimColor);
    return label;
}

static void addMarks(const ShopOffer& offer, ItemBoxLayer* cell) {
    if (offer.stock == 0) {
        Label* soldOut = addMark(cell, CCLocalizedString("S_SQIN"), SoldOutFont, SoldOutPlace);
        // Anchored at its right end, so a longer word grows to the left, into the cell.
        soldOut->setAnchor(1, 0);
        soldOut->setColor(SoldOutColor);
    }
    if (offer.secondsLeft > 0)
        addMark(cell, timeLeftText(offer.secondsLeft), TimeLeftFont, TimeLeftPlace)->setAnchor(0, 0);
}

void ShopPage::fillCell(const ShopOffer& offer, ItemBoxLayer* cell) {
    const CShopGoodsDetail* row = goodsRow(offer.goodsTypeId);
    // Happens on pages cut by the server, where the place has to stay empty; showAll has already
    // taken such offers out.
    if (!row) return cell->setVisible(false);

    if (offer.isDiscounted)
        put(cell, getCCSpriteByID(DiscountPicture), DiscountPlace, MarkZ, ItemBoxLayer::Mark2Tag);
    // Shared by the cell's button and the card's. It keeps a copy of the id, since it runs long
    // after this offer was passed in.
    const auto purchase = on(this, [this, id = offer.id] { askHowMany(id); });
    _ItemBox box = {.count = offer.stock,
                    .nameLine = {row->goodsName},
                    .mark2 = offer.isDiscounted,
                    .buttons = {{CCLocalizedString("M_S_GOUMAI"), true, purchase}}};
    const PriceSign* sign = findBy(PriceSigns, &PriceSign::kind, offer.priceKind);
    // The premium currency has a price field of its own; all others share price1 and differ by the
    // sign set below. An offer of unknown kind shows a price only if it is discounted.
    if (sign || offer.isDiscounted)
        (offer.priceKind == PriceKind::Premium ? box.price2 : box.price1) = offer.price;
    cell->reloadData(box);
    if (sign && sign->picture) cell->setGoldLookface(sign->picture);
    if (sign && sign->word) {
        const std::string& word = CCLocalizedString(sign->word);
        // The width follows the length of the word: two characters ask for 1.3.
        cell->setGoldName(word, CharacterWidth * float(characterCount(word)));
    }
    addMarks(offer, cell);

    GoodsIcon* icon = GoodsIcon::create(offer.goodsTypeId);
    // Without an icon there is no card either, but the cell's own button still buys.
    if (!icon) return;
    icon->popup.buttons = {{"M_S_GOUMAI", purchase}};
    icon->popup.as = row->kind == GoodsKind::Item ? PopupOptions::As::item : PopupOptions::As::equipment;
    icon->popup.hidePrice = hidesSellPrice;
    cell->setIcon(icon);
}

// --- What the player does

void ShopPage::askHowMany(int offerId) {
    askQuantity(this,
                {.title = "M_A_GOUMAI", .placeholder = "M_A_QSRGMSL", .allowsZero = true, .allowsMore = true},
                [this, offerId](int count) { buy(offerId, count); });
}
