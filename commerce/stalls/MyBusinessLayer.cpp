/*
 * Shows the player's bag beside either the panel for founding a stall or the one for managing it,
 * and sends to the server what the player does there. Both panels are built once and hidden in
 * init; showStall picks one by whether the answer has a stall. That answer is kept in `stall`,
 * which the buttons read to decide what to ask for, and which setState and the renaming change in
 * place without a new request. When goods have moved between bag and shelves, both are asked for
 * again.
 */
#include "commerce/stalls/MyBusinessLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/QuantityBox.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/WayBack.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "commerce/stalls/trade.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPackInfoData.h"
#include "core/requests/CommerceRequests.h"
#include "core/requests/ItemRequests.h"

constexpr GridLayout BagCells{.first = {225, 195}, .step = {68, 68}, .rows = 3, .pager = {245, 0, 96, 25}};
constexpr int DragZ = 10;

// Without a stall.
constexpr Point AdvicePlace{100, 180}, FoundPlace{100, 116}, BuyPlace{100, 80};
constexpr Size AdviceSize{160, 0};

// With one.
constexpr Point StatePlace{20, 244}, CaptionPlace{50, 244}, NamePlace{70, 244};
constexpr Point StartPlace{224, 244}, RenamePlace{300, 244}, TransferPlace{376, 244}, DividerPlace{168, 127};
constexpr Size DividerSize{2, 200};
constexpr float NameWidth = 120;
constexpr int DividerPicture = 60188, OpenPicture = 60316, ClosedPicture = 60314, OfferedPicture = 60323;

// In the boxes that ask for a price.
constexpr Rect PriceField{70, 68, 160, 25};
constexpr Point UnitCoinPlace{57, 80}, TransferCoinPlace{56, 112};
constexpr int FieldPicture = 60148;
constexpr int PriceDigits = 9, TransferSliderEnd = 100000;

constexpr int LongestName = 100; // in bytes
constexpr float RefusalTime = 10.5f, ArrangedTime = 5;

constexpr int MarketPage = 25, BagArranged = 2003;
constexpr int CanBeSold = 1; // a bit of `restrictMask`
// The first pair goes to Action2707 and the second to Action2703, so the equal values do not get
// in each other's way.
constexpr int16_t Rename = 0, OpenOrPause = 1, PutUp = 0, TakeDown = 1;

// An empty text shows nothing, so callers can pass on a server's message without looking at it.
static void warn(const std::string& text, float seconds = RefusalTime) {
    if (!text.empty()) TipsWarnLayer::instance()->topShowDelay(nullptr, seconds, text);
}

static void warnOfNoNumber() { warn(CCLocalizedString("价格或数量不能为空")); }

bool MyBusinessLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    // The grid gets the means to ask for a page, but the answer comes to showBag, which hands the
    // cells and goods back to the grid.
    const auto askForBag = [this](int size, int page) {
        return GameAction::Action2001(size, page).then(this, &MyBusinessLayer::showBag);
    };
    bag = put(this, make<GoodsGrid>(askForBag, BagCells), {});
    shelves = put(this, make<Shelves>(), {});
    loadUncreateUI();
    loadCreatedUI();
    for (Node* part : std::initializer_list<Node*>{shelves.get(), founding.get(), managing.get()})
        part->setVisible(false);

    // Asked for anew through a function, because the icons change with each page of the bag and
    // each answer about the stall, and a fixed array would go stale.
    const auto icons = [this] { return std::array{bag->icons(), shelves->icons()}; };
    // The same cellIndex stands for different places in the bag and on the shelves, so the icon's
    // parent decides which of the two works out the cell.
    const auto cellOf = [this](const GoodsIcon& icon) {
        return isOnShelf(icon) ? Shelves::cellOf(icon.cellIndex) : bag->cellOf(icon.cellIndex);
    };
    const GoodsDrag::Listener listener{icons, cellOf, on(this, &MyBusinessLayer::tapped),
                                       on(this, &MyBusinessLayer::dropped)};
    drag = put(this, make<GoodsDrag>(listener), {}, DragZ);
    return true;
}

void MyBusinessLayer::loadUncreateUI() {
    Node* panel = put(this, Node::create(), {});
    put(panel, CCLabelExt::create(CCLocalizedString("PERSONAL_CREATE_TIPS"), AdviceSize), AdvicePlace);
    put(panel, textButton("PERSONAL_CREATE", on(this, &MyBusinessLayer::createShop)), FoundPlace);
    put(panel, textButton("PERSONAL_BUYSP", on(this, &MyBusinessLayer::buyShop)), BuyPlace);
    founding = panel;
}

void MyBusinessLayer::loadCreatedUI() {
    Node* panel = put(this, Node::create(), {});
    put(panel, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
        DividerPlace);
    put(panel, getLabel(CCLocalizedString("PERSONAL_ZIHAO"), FIT_STR("content", "fnt")), CaptionPlace);
    nameLabel = put(panel, CCLabelExt::create("", "Arial", 15), NamePlace);
    nameLabel->setAnchor(0, 0.5f);
    startButton =
        put(panel, textButton("PERSONAL_KAISHIYY", on(this, &MyBusinessLayer::startBusiness)), StartPlace);
    put(panel, textButton("PERSONAL_GGZH", on(this, &MyBusinessLayer::modifyCharacter)), RenamePlace);
    transferButton =
        put(panel, textButton("PERSONAL_SPZR", on(this, &MyBusinessLayer::transShop)), TransferPlace);
    managing = panel;
}

void MyBusinessLayer::startGameAction() {
    ModelView::startGameAction();
    checkWhetherHasShopOfMyself(); // one may have been bought on the other page meanwhile
    bag->reload();
}

// --- what the server answers

void MyBusinessLayer::checkWhetherHasShopOfMyself() {
    GameAction::Action2706(CStallGoodsData::Own, 0).then(this, &MyBusinessLayer::showStall);
}

void MyBusinessLayer::showStall(const CStallGoodsData& answer) {
    // The same type of answer serves other players' stalls, and one of those must not take the
    // place of the player's own.
    if (answer.viewKind == CStallGoodsData::Others) return;
    stall = answer;
    // The marked icon and the open card may belong to goods that are about to be replaced, so both
    // are cleared before the shelves are filled.
    drag->mark(nullptr);
    closeDetailPopup();
    founding->setVisible(!stall.hasStall);
    managing->setVisible(stall.hasStall);
    shelves->setVisible(stall.hasStall);
    shelves->show(stall.goods);
    updateLayerUI();
}

// Runs for a change of page as well as after a move of goods. The mark and the card are dropped in
// either case, even if they belong to a thing on the shelves. The cells are laid out before the
// stacks are added to them.
void MyBusinessLayer::showBag(const CPackInfoData& page) {
    drag->mark(nullptr);
    closeDetailPopup();
    bag->showCells(page.pageCount, page.pageIndex, page.openCells);
    for (const CPackInfoGoods& stack : page.goods) bag->add(stack);
}

// A state other than Open and Offered is drawn as closed. The titles name what a press will do,
// not what is: an open stall offers the pause, and an offered one the withdrawal.
void MyBusinessLayer::updateLayerUI() {
    const bool isOpen = stall.state == StallState::Open, isOffered = stall.state == StallState::Offered;
    nameLabel->setText(stall.name);
    // Comes after the new text, whose width it depends on.
    shrinkToWidth(nameLabel.get(), NameWidth);
    startButton->setTitleForState(CCLocalizedString(isOpen ? "PERSONAL_ZANTYY" : "PERSONAL_KAISHIYY"),
                                  CCButton::Normal);
    transferButton->setTitleForState(CCLocalizedString(isOffered ? "PERSONAL_QXZR" : "PERSONAL_SPZR"),
                                     CCButton::Normal);
    // The icon is made anew by each call. There is none at the first; later the old one has to go,
    // or the pictures would pile up in the same place.
    if (stateIcon) stateIcon->removeFromParent();
    const int picture = isOpen ? OpenPicture : isOffered ? OfferedPicture : ClosedPicture;
    stateIcon = put(managing.get(), getCCSpriteByID(picture), StatePlace);
}

// Changes the local copy alone, so it belongs in the handlers of answers and not in the press of a
// button.
void MyBusinessLayer::setState(uint8_t state) {
    stall.state = state;
    updateLayerUI();
}

// The message is shown whatever the status, but a status other than 1 leaves both sides as they
// are. After a success the shelves and the bag are both asked for, since what has left one is now
// in the other.
void MyBusinessLayer::goodsMoved(const StatusMessage& result) {
    if (!result.message.empty()) notify(result.message)->initSureBtn();
    if (result.status != 1) return;
    checkWhetherHasShopOfMyself();
    bag->reload();
}

/** Another page may tidy the bag. */
void MyBusinessLayer::cmdHandle(ByteArray* packet) {
    if (packet->tag != BagArranged) return;
    const auto result = readReply<StatusMessage>(*packet);
    // A failed tidying leaves the bag as it is drawn, yet its message is still shown below.
    if (result.status == 1) bag->reload();
    warn(result.message, ArrangedTime);
}

// --- what the player does with the stall

void MyBusinessLayer::createShop() {
    // Once founded, the stall is asked for like at the start of the page, and showStall then swaps
    // the founding panel for the managing one.
    exchange(this, GameAction::Action2701, &MyBusinessLayer::checkWhetherHasShopOfMyself,
             {.title = "A_TSHI"});
}

// Looks through the tabs of the surrounding window for the page with the market's interface id and
// jumps to it by its row id. If the parent is no ModelUI, or no tab has that page, nothing
// happens.
void MyBusinessLayer::buyShop() {
    const auto* window = dynamic_cast<ModelUI*>(parent());
    if (!window) return;
    for (const _PageFun& tab : window->getTabs())
        if (const CPageInfo* row = findBy(tab.pages, &CPageInfo::interfaceId, MarketPage))
            return void(jumpToPage(row->pageRowId));
}

void MyBusinessLayer::modifyCharacter() {
    const auto rename = [this](const std::string& name) {
        const auto request = [name](int phase) { return GameAction::Action2707(Rename, name, phase); };
        // The local name is changed here and not when the text is entered, because until the
        // exchange is done the old one still holds.
        const auto renamed = [this, name] {
            stall.name = name;
            updateLayerUI();
        };
        exchange(this, request, renamed, {.title = "A_TSHI"});
    };
    askForText(CCLocalizedString("T_A_TSHI"), CCLocalizedString("PERSONAL_SRXIANZHI"), LongestName,
               on(this, rename))
        ->closeWith(this);
}

// Opens the stall, or pauses it if it is open. An offered one does neither: the offer has to be
// withdrawn first, which leaves the stall closed.
void MyBusinessLayer::startBusiness() {
    if (stall.state == StallState::Offered) return;
    const bool opens = stall.state != StallState::Open;
    // The name is left empty in one case, phase 0 of an opening. The later phases of an opening
    // and all phases of a pause carry it.
    const auto request = [opens, name = stall.name](int phase) {
        return GameAction::Action2707(OpenOrPause, opens && phase == 0 ? "" : name, phase);
    };
    // The direction was settled at the press, so the result does not depend on a state that may
    // have changed while the exchange ran.
    const auto done = [this, opens] { setState(opens ? StallState::Open : StallState::Closed); };
    exchange(this, request, done, {.title = "A_TSHI"});
}

void MyBusinessLayer::transShop() {
    if (stall.state == StallState::Offered)
        return ask(CCLocalizedString("PERSONAL_QXZRTS"), on(this, [this] { offer(true, 0); }))
            ->closeWith(this);
    const QuantityQuestion question{.title = "A_TSHI",
                                    .placeholder = "PERSONAL_SJXIANZHI",
                                    .start = 0,
                                    .most = TransferSliderEnd,
                                    .allowsZero = true,
                                    .allowsMore = true};
    QuantityBox* box = askQuantity(this, question, [this](int price) {
        if (price == 0) return warnOfNoNumber(); // the server asks no question, and would give it away
        // Looked at again, because the stall may have come up for sale while the box was open, and
        // the offer would then be made twice.
        if (stall.state != StallState::Offered) offer(false, price);
    });
    put(box->getModalLayer(), getCCSpriteByID(PictureId::Coin), TransferCoinPlace, 1);
}

void MyBusinessLayer::offer(bool isWithdrawn, int price) {
    GameAction::Action2702(isWithdrawn, price).then(this, [this, isWithdrawn](const StatusMessage& result) {
        // A refusal is explained by its message. A success needs none, as the new picture and
        // title show it.
        if (result.status != 1) return warn(result.message);
        setState(isWithdrawn ? StallState::Closed : StallState::Offered);
    });
}

// --- and with goods

void MyBusinessLayer::tapped(GoodsIcon& icon) {
    // The id and the side are copied, since the buttons are made once the detail is known and the
    // icon may have been replaced by then.
    const auto buttonsFor = [this, id = icon.itemId, isUp = isOnShelf(icon)](const CGoodsDetailInfo& detail) {
        std::vector<PopupOptions::Button> buttons;
        if (isUp)
            buttons.push_back({"PERSONAL_XJIA", on(this, [this, id] { takeDown(id); })});
        else if (stall.hasStall && detail.restrictMask & CanBeSold)
            buttons.push_back({"PERSONAL_SJIA", on(this, [this, id] { alertSalePackItem(id); })});
        return buttons;
    };
    showCardOf(icon, 0, this, buttonsFor);
}

// Only a move to the other side counts: from the shelves to a cell of the bag, or from the bag to
// the shelves. Dropped on its own side, a thing causes no request.
void MyBusinessLayer::dropped(GoodsIcon& icon, Point point) {
    if (isOnShelf(icon) && bag->placeAt(point)) takeDown(icon.itemId);
    if (!isOnShelf(icon) && shelves->holds(point)) alertSalePackItem(icon.itemId);
}

// Asks for count and price in one box, by adding a price field to the box that askHowMany makes
// for the count. Both are read together when the player confirms.
void MyBusinessLayer::alertSalePackItem(int itemId) {
    auto* priceField = CCTextFieldExt::CCTextFieldExtWithConfigure(
        PriceField, "Arial", 12, CCLocalizedString("PERSONAL_SJSJ"), Align::center);
    priceField->setBackgroundNode(
        DecoratedBox::decoratedBoxWithFile(FieldPicture, PriceField.width, PriceField.height));
    priceField->setIsDigitalOnly(true);
    // Nine digits reach 999999999 at most, which a 32-bit int still holds; ten could go beyond its
    // limit of 2147483647.
    priceField->setTextNumLimited(PriceDigits);
    // The field is made before the box so that the handler can hold a pointer to it. It becomes a
    // child of the box below, so the two last equally long.
    CCAlertLayer* box = askHowMany(this, "PERSONAL_SALE_THING", [this, itemId, priceField](int count) {
        const int price = numberIn(priceField->getTextFieldString());
        if (count <= 0 || price <= 0) return warnOfNoNumber();
        GameAction::Action2703(PutUp, itemId, count, price).then(this, &MyBusinessLayer::goodsMoved);
    });
    priceField->setTextFieldDelegate(box); // which makes room for the keyboard
    box->getModalLayer()->addChild(priceField, 1);
    put(box->getModalLayer(), getCCSpriteByID(PictureId::Coin), UnitCoinPlace, 1);
}

void MyBusinessLayer::takeDown(int goodsId) {
    // The id says what to take down; count and price have no part in this and are sent as 0.
    GameAction::Action2703(TakeDown, goodsId, 0, 0).then(this, &MyBusinessLayer::goodsMoved);
}
