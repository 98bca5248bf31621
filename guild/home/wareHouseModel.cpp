/*
 * Fills a grid with the stored items, one page at a time, and lets the player sell or arrange
 * them. Each page that arrives replaces the icons of the last one, and a sale or a successful
 * arranging leads to a reload instead of changing icons by hand. The slot number ties an icon to
 * its entry in `dragSprites`, which is how a tap finds the icon again.
 */
#include "guild/home/wareHouseModel.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/arrangeButton.h"
#include "GameUIs/messages/Exchange.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPackInfoData.h"
#include "core/requests/GuildRequests.h"
#include "core/requests/ItemRequests.h"

constexpr GridLayout Slots{
    .first = {90, 210}, .step = {83, 73}, .columns = 4, .rows = 3, .pager = {150, 10, 100, 10}};
constexpr Point ArrangePlace{360, 15};
constexpr int RingPicture = 52219;
constexpr Size RingSize{45, 45};

constexpr int HomeStore = 4; // as request 2003 names it

bool wareHouseModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    setIsNodeBright(true, false);
    const auto ask = [this](int size, int page) {
        return GameAction::Action2916(size, page).then(this, &wareHouseModel::showItems);
    };
    grid = put(this, make<GoodsGrid>(ask, Slots), {});
    // The list is asked for anew only when the arranging succeeded; otherwise the icons stay as
    // they are.
    const auto arranged = [this](const StatusMessage& result) {
        if (result.status == 1) grid->reload();
    };
    put(this, arrangeButton(this, HomeStore, arranged), ArrangePlace);
    return true;
}

void wareHouseModel::startGameAction() {
    ModelView::startGameAction();
    grid->reload();
}

// --- what the server answers

void wareHouseModel::showItems(const HwareHouseData& store) {
    // The popup stands beside an icon, so it is closed before the icons give way to the new page.
    closeDetailPopup();
    removeAllSprite();
    grid->showCells(store.pageCount, {}, store.openSlots); // the items have no places
    // Items take the slots in the order they arrive. With 5 items slots 0 to 4 are filled; items
    // beyond the number of cells are not drawn.
    for (int slot = 0; slot < std::min<int>(store.items.size(), grid->cellCount()); ++slot)
        addItem(store.items[slot], slot);
}

void wareHouseModel::addItem(const HwareHouseList& item, int slot) {
    GoodsIcon* icon = grid->add({.itemId = std::atoi(item.itemId.c_str()),
                                 .goodsTypeId = item.goodsTypeId,
                                 .name = item.name,
                                 .pictureId = item.goodsTypeId,
                                 .position = int16_t(slot)});
    // A count of 0 or less writes no number on the icon.
    if (item.count > 0) icon->setCountText(strFormat("x%d", item.count), TextColor::White);
    // The ring lies at depth -1, behind the icon's own picture.
    if (item.kind == HwareHouseList::HomePill) icon->addChild(getCCSpriteByID(RingPicture, RingSize), -1);
    dragSprites.push_back({.sprite = icon, .position = slot});
}

// --- what the player does

/** The player has tapped an item. */
void wareHouseModel::selectGoods() {
    closeDetailPopup();
    // Held weakly, because a new page can remove the icon before the details arrive; the answer is
    // then dropped.
    const Weak<GoodsIcon> icon = grid->iconAt(selectedSprite()->position);
    // The details are taken by value, since the name and picture are filled in from the icon
    // before they are shown.
    GameAction::Action2011(icon->itemId, 0, 0, 0, 0).then(this, [this, icon](CGoodsDetailInfo detail) {
        if (!icon) return; // a new list has come meanwhile
        detail.name = icon->name;
        detail.pictureId = icon->pictureId;
        showGoodsPopup(detail, {.beside = icon.get(),
                                .buttons = {{"M_A_CSHOU", [this, id = icon->itemId] { sell(id); }}},
                                .as = PopupOptions::As::item});
    });
}

void wareHouseModel::sell(int itemId) {
    // The exchange calls this with the phase it has reached, so the same request serves for asking
    // and for selling.
    const auto request = [itemId](int phase) { return GameAction::Action2005(itemId, phase); };
    exchange(this, request, [this] { grid->reload(); }, {.asksWith = 1});
}
