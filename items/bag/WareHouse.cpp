/*
 * Shows two grids side by side and turns taps and drops into server requests. Each grid asks for
 * its pages through the callback given to `build`, and the reply passes through `show`, which
 * marks every icon with its side in `hostCode`. Later steps read the side from there. Nothing
 * moves on the screen by itself: a move or discard ends in `reloadBoth`, while arranging and
 * expanding reload only the grid they concern.
 */
#include "items/bag/WareHouse.h"

#include "GameUIs/goods/arrangeButton.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPackInfoData.h"
#include "core/requests/ItemRequests.h"
#include "items/bag/CWareHouseInfoData.h"

struct WareHouse::Look {
    GridLayout cells;
    Point arrange, word; // the counter follows the word
    int wordPicture;
};
constexpr Point ExpandPlace{385, 244}, DividerPlace{175, 127}, CounterShift{22, 0};
constexpr Size DividerSize{2, 200};
constexpr int DividerPicture = 60188, DragZ = 10;

// Sent by the popup's button, where the player has pointed at no place. A drop sends the place it
// hit.
constexpr int AnyPlace = -1;

// Tells the player about a refusal only. Any status but 1 counts as one.
static bool agrees(const StatusMessage& result) {
    if (result.status != 1) notify(resultText(false, result.message));
    return result.status == 1;
}

bool WareHouse::init() {
    constexpr Look BagLook{
        {.first = {45, 195}, .step = {68, 68}, .columns = 2, .rows = 3, .pager = {29, 2, 100, 20}},
        {39, 244},
        {88, 244},
        60182};
    constexpr Look StoreLook{{.first = {240, 195}, .step = {68, 68}, .rows = 3, .pager = {258, 2, 100, 20}},
                             {234, 244},
                             {286, 244},
                             60181};
    ModelView::init();
    setContentSize(PageSize);
    build(bag, BagLook, [this](int size, int page) {
        return GameAction::Action2001(size, page).then(this, &WareHouse::showBag);
    });
    build(store, StoreLook, [this](int size, int page) {
        return GameAction::Action2008(size, page).then(this, &WareHouse::showStore);
    });
    put(this, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
        DividerPlace);
    const auto expand = [this] { exchange(this, GameAction::Action2007, [this] { store.grid->reload(); }); };
    put(this, textButton("M_W_SHENGJICK", expand), ExpandPlace);

    // One list covers both grids, so goods can be dragged across from either side to the other.
    const auto icons = [this] { return std::array{store.grid->icons(), bag.grid->icons()}; };
    // A cell index counts within its own grid, so the side has to be found first.
    const auto cellOf = [this](const GoodsIcon& icon) { return sideOf(icon).grid->cellOf(icon.cellIndex); };
    const GoodsDrag::Listener listener{icons, cellOf, on(this, &WareHouse::tapped),
                                       on(this, &WareHouse::dropped)};
    drag = put(this, make<GoodsDrag>(listener), {}, DragZ);
    return true;
}

// The callback for arranging keeps a reference to `side`, which must therefore live as long as the
// layer does, as its two members do.
void WareHouse::build(Side& side, const Look& look, Paging::Ask ask) {
    side.grid = put(this, make<GoodsGrid>(std::move(ask), look.cells), {});
    put(this, getCCSpriteByID(look.wordPicture), look.word);
    side.counter = put(this, CCLabelExt::create(""), look.word + CounterShift);
    side.counter->setAnchor(0, 0.5f);
    const auto arranged = [&side](const StatusMessage& result) {
        // The verdict isn't used here: the grid reloads after a refusal too.
        agrees(result);
        side.grid->reload();
    };
    put(this, arrangeButton(this, side.id, arranged), look.arrange);
}

const WareHouse::Side& WareHouse::sideOf(const GoodsIcon& icon) const {
    return icon.hostCode == InBag ? bag : store;
}

void WareHouse::startGameAction() {
    ModelView::startGameAction();
    reloadBoth();
}

// --- what the server answers

void WareHouse::reloadBoth() {
    // The bag is asked for only once the warehouse has answered, so the two requests don't
    // overlap. Both grids stay on the page they show.
    GameAction::Action2008(store.grid->cellCount(), store.grid->getPage())
        .then(this, [this](const CWareHouseInfoData& page) {
            showStore(page);
            bag.grid->reload();
        });
}

void WareHouse::showBag(const CPackInfoData& page) { show(bag, page); }
void WareHouse::showStore(const CWareHouseInfoData& page) { show(store, page); }

/** The warehouse tells no qualities, so neither side has frames. */
template <class Page>
void WareHouse::show(Side& side, const Page& page) {
    // The mark goes before the icons are filled in anew, so it can't outlive the page it was set
    // on.
    drag->mark(nullptr);
    side.counter->setText(strFormat("%d/%d", page.usedCount, page.capacity));
    side.grid->showCells(page.pageCount, page.pageIndex, page.openCells);
    for (const auto& stack : page.goods) {
        GoodsIcon* icon = side.grid->add({.itemId = stack.itemId,
                                          .name = stack.name,
                                          .pictureId = stack.pictureId,
                                          .position = stack.position,
                                          .count = stack.count});
        // A stack for which the grid gives no icon is skipped, and the rest are still shown.
        if (!icon) continue;
        icon->hostCode = side.id;
        icon->setisEquipBackGroundVisable(false, false);
        if (stack.count == 1) icon->setCountText("x1", TextColor::White);
    }
}

// --- what the player does

void WareHouse::tapped(GoodsIcon& icon) {
    // The buttons take the id and the side as copies, because the icon may be gone by the time one
    // is pressed.
    const int id = icon.itemId;
    const bool isInBag = icon.hostCode == InBag;
    const std::vector<PopupOptions::Button> buttons = {
        {isInBag ? "M_A_CHUNR" : "M_A_QUC",
         on(this, [this, id, isInBag] { move(id, AnyPlace, isInBag ? InWarehouse : InBag); })},
        {"M_A_DQ", on(this, [this, id] { discard(id); })},
    };
    // The `Ref` keeps the icon alive until the details arrive. A reload may have taken it off the
    // page meanwhile; it then has no parent, and the popup gets no icon to stand beside.
    GameAction::Action2011(id, 0, 0, 0, 0)
        .then(this, [this, icon = Ref<GoodsIcon>(&icon), buttons](const CGoodsDetailInfo& detail) {
            Node* beside = icon->parent() ? icon.get() : nullptr;
            showStackPopup(detail, *icon, {.beside = beside, .page = this, .list = true, .buttons = buttons});
        });
}

// Takes the first side with a place under the point. An icon dropped on its own cell, or outside
// both grids, sends nothing. A cell that holds another icon is sent like an empty one: for place 4
// of the warehouse the request carries the item, 4 and `InWarehouse`.
void WareHouse::dropped(GoodsIcon& icon, Point point) {
    for (const Side* side : {&bag, &store}) {
        const std::optional<int> place = side->grid->placeAt(point);
        if (place && side->grid->iconAt(*place) != &icon) return move(icon.itemId, *place, side->id);
    }
}

// The request names the item and its target, not where it comes from. Both sides reload on
// agreement, since goods may have left one for the other.
void WareHouse::move(int itemId, int place, ContainerId to) {
    GameAction::Action2014(itemId, place, to).then(this, [this](const StatusMessage& result) {
        if (agrees(result)) reloadBoth();
    });
}

void WareHouse::discard(int itemId) {
    const auto request = [itemId](int phase) { return GameAction::Action2005(itemId, phase); };
    exchange(this, request, &WareHouse::reloadBoth, {.asksWith = 1});
}
