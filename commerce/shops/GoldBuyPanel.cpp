#include "commerce/shops/GoldBuyPanel.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "SkeletonFramework/UIWrapper/TableCellLayer.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/CommerceRequests.h"

// On the page
constexpr Point TipPlace{125, 210}, ChooserPlace{300, 204}, FirstRow{260, 172}, NothingPlace{268, 120},
    BuyPlace{390, 15};
constexpr Rect Pager{208, 5, 120, 20};
constexpr Size RowSize{270, 55}, ChooserTitle{50, 15};
constexpr int OffersPerPage = 3;
// On a row
constexpr Point PicturePlace{22, 30}, NamePlace{48, 30}, AmountPlace{130, 30}, PricePlace{215, 30},
    BesideCoin{10, 0};
constexpr Size SlotSize{40, 40}, PictureSize{35, 35};
constexpr float NameWidth = 70, SumWidth = 64;

constexpr int GoldPicture = 60236, PremiumPicture = 60237, SlotPicture = 60198, ArrowPicture = 60155;

bool GoldBuyPanel::init() {
    tip = put(this, CCLabelExt::create(""), TipPlace);
    tip->setAnchor(0, 0.5f);
    tip->setColor(TextColor::Gold);
    nothing = put(this, CCLabelExt::create(CCLocalizedString("T_A_MYSJU")), NothingPlace);
    pager = CCPageIndicator::CCPageIndicatorWithConfigure(Pager, true, 1, 1, ArrowPicture);
    pager->onTurn([this](int page) { turnTo(page - 1); });
    addChild(pager.get());
    put(this, textButton("M_S_GOUMAI", on(this, &GoldBuyPanel::buy)), BuyPlace);
    return true;
}

void GoldBuyPanel::start(Money money) {
    offered = money;
    tip->setText(CCLocalizedString(offered == Money::Gold ? "M_G_JBJSTIPS" : "M_G_JGBJSTIPS"));
    removeRows();
    shownPage = 0;
    pager->setCurPage(1, false);
    askFor(0);
}

void GoldBuyPanel::removeRows() {
    for (const Row& row : std::exchange(rows, {})) row.cell->removeFromParent();
    chosenGuid.clear();
    nothing->setVisible(false);
}

// --- What the server answers

Sent GoldBuyPanel::askFor(int page) {
    return GameAction::Action1501(OffersPerPage, page, int(offered), filter)
        .then(this, [this, page](const CGoldInfoData& market) {
            const int lastPage = std::max(1, market.pageCount) - 1;
            page > lastPage ? void(askFor(pageIndex = lastPage)) : showOffers(market);
        });
}

void GoldBuyPanel::showOffers(const CGoldInfoData& market) {
    removeRows();
    nothing->setVisible(market.offers.empty());
    for (const CGoldInfoDetail& offer : market.offers) {
        if (rows.size() == OffersPerPage) break;
        const Point place = FirstRow - Point{0, RowSize.height * float(rows.size())};
        auto* cell = put(this, TableCellLayer::TableCellWithFile(RowSize), place);
        cell->setIsCanSelect(true);
        fillRow(offer, cell);
        rows.push_back({offer.guid, cell});
    }
    pager->setMaxPage(std::max(1, market.pageCount));
    pager->setCurPage(market.pageIndex + 1, false);
    shownPage = pager->getCurPage() - 1;
    filters = market.filters;
    showFilters();
}

void GoldBuyPanel::showFilters() {
    std::vector<std::string> titles;
    int current = 0;
    for (const auto& [premium] : filters) {
        if (premium == filter) current = int(titles.size());
        titles.push_back(titles.empty() ? "所有" : std::to_string(premium));
    }
    if (chooser) chooser->removeFromParent();
    chooser = put(this, CSelectMenu::initCSelectMenuWithTitleSize(ChooserTitle, titles), ChooserPlace);
    chooser->setDelegate(this);
    chooser->setTitle("GOLD_BATCH");
    chooser->setTitileByIndex(current);
}

static Label* addText(Node* row, const std::string& text, Point place, float width) {
    Label* label = put(row, shrinkToWidth(CCLabelExt::create(text), width), place, 1);
    label->setAnchor(0, 0.5f);
    return label;
}

static void addSum(Node* row, bool isGold, int sum, Point place) {
    put(row, getCCSpriteByID(isGold ? GoldPicture : PremiumPicture), place, 1);
    addText(row, std::to_string(sum), place + BesideCoin, SumWidth)
        ->setColor(isGold ? TextColor::Gold : TextColor::Green);
}

void GoldBuyPanel::fillRow(const CGoldInfoDetail& offer, Node* row) const {
    put(row, getCCSpriteByID(SlotPicture, SlotSize), PicturePlace, 1);
    if (hasPicture(offer.pictureId))
        put(row, fitInto(getCCSpriteByID(offer.pictureId), PictureSize), PicturePlace, 1);
    addText(row, offer.name, NamePlace, NameWidth);
    addSum(row, offered == Money::Gold, offer.amount, AmountPlace);
    addSum(row, offered != Money::Gold, offer.price, PricePlace);
}

// --- What the player does

void GoldBuyPanel::turnTo(int page) {
    const int before = std::exchange(pageIndex, page);
    askFor(page).orElse(this, [this, before] {
        pageIndex = before;
        pager->setCurPage(shownPage + 1, false);
    });
}

void GoldBuyPanel::btnSelected(CSelectMenu*, int index) {
    const int before = std::exchange(filter, filters.at(index).premium);
    askFor(pageIndex).orElse(this, [this, before] {
        filter = before;
        showFilters();
    });
}

void GoldBuyPanel::chooseAt(Point place) {
    const auto hit =
        std::ranges::find_if(rows, [place](const Row& row) { return row.cell->box().contains(place); });
    chosenGuid = hit == rows.end() ? "" : hit->guid;
    for (auto row = rows.begin(); row != rows.end(); ++row) row->cell->setSelect(row == hit);
}

void GoldBuyPanel::buy() {
    if (chosenGuid.empty()) return CCAlertLayer::showTips(CCLocalizedString("CHOOSE_OFFER"));
    exchange(
        this, [guid = chosenGuid](int phase) { return GameAction::Action1502(guid, phase); },
        [this] { askFor(pageIndex); });
}
