/*
 * Keeps two sets of goods, `records` for the list page in sight and `slots` for what was dragged
 * out of it, and draws both through `showGoods`. `addList` and `addSlot` register drop targets,
 * and the drag handlers turn a drop into `putIn` or `takeOut`, which derived pages may override. A
 * sprite or target carries a position that indexes `records` or `slots` according to its kind, so
 * these vectors must stay in step with what is drawn.
 */
#include "items/combining/SlotPage.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/requests/ItemRequests.h"

constexpr int DividerPicture = 60188;
constexpr Point DividerPlace{182, 130};
constexpr Size DividerSize{2, 200}, DropSize{40, 40};
constexpr float IconSize = 34;
constexpr Point AboveName{0, 1};
// Icons lie far above the slots and their captions, which take 100 and 101, so a dragged icon
// passes over both.
constexpr int SlotZ = 100, IconZ = 10000;
constexpr float FirstGathers = 0.5f, OthersGather = 0.2f, Vanishes = 0.6f; // seconds

struct SlotPage::Cells : Grid<CellBoxLayer> {
    CellBoxLayer* newCell() const override { return CellBoxLayer::CellBoxWithFile("60198"); }
};

void SlotPage::addList(const GridLayout& places, int kind, int category) {
    setContentSize(PageSize);
    dragEnabled = true;
    hitSize = DropSize;
    setIsNodeBright(true, false);
    put(this, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
        DividerPlace);

    layout = places;
    // Called by the grid for each page it wants; the answer goes to `showList`.
    const auto ask = [this, kind, category](int pageSize, int page) {
        return GameAction::Action2010(pageSize, page, kind, category, 0, 0).then(this, &SlotPage::showList);
    };
    cells = put(this, make<Cells>(ask, layout), {}, SlotZ);
    // The cells are made anew with every page, so the places for a drop are nodes of their own.
    for (int cell = 0; cell < layout.cellCount(); ++cell)
        dropTargets.push_back(
            {"", put(this, Node::create(), layout.placeOf(cell)), _ViewSprite::GoodsPlace, cell});
}

Node* SlotPage::addSlot(Point place, int picture, const std::string& caption) {
    Node* slot = put(this, getCCSpriteByID(picture), place, SlotZ);
    // The position is taken before the slot is added: the first slot gets 0. `slots` and
    // `slotViews` grow together here, since `showGoods` reads both with one index.
    dropTargets.push_back({"", slot, _ViewSprite::EquipPlace, int(slots.size())});
    slots.emplace_back();
    slotViews.push_back({place, put(this, getLabel(caption, FIT_STR("content", "fnt")), place, SlotZ + 1)});
    return slot;
}

void SlotPage::startGameAction() {
    ModelView::startGameAction();
    emptySlots();
}

void SlotPage::reload() { cells->reload(); }

void SlotPage::restart() { cells->restart(); }

bool SlotPage::isAtLastPage(const CPackEmailData& page) const {
    // The grid counts pages from 0: with three pages, page 2 is the last, as 2 + 1 >= 3. An empty
    // list with no pages counts as being at its end.
    return cells->getPage() + 1 >= page.pageCount;
}

// --- What is shown

void SlotPage::showList(const CPackEmailData& page) {
    records = page.records;
    // More records than cells would have no place in the layout, so nine cells keep the first
    // nine.
    records.resize(std::min<size_t>(records.size(), layout.cellCount()));
    // The callback does nothing, because `showGoods` fills the cells and must be able to do so
    // again without a new answer.
    cells->show(page.pageCount, records, [](const CPackInfoDetail&, CellBoxLayer*) {});
    // Has to come before `listed`, where derived pages look up icons with `iconOf`.
    showGoods();
    listed(page);
}

void SlotPage::showGoods() {
    removeAllSprite();
    for (int slot = 0; slot < std::ssize(slots); ++slot) {
        slotViews[slot].caption->setVisible(!slots[slot].itemId);
        if (slots[slot].itemId) addIcon(slots[slot], slotViews[slot].place, _ViewSprite::Equipped, slot);
    }
    for (int place = 0; place < std::ssize(records); ++place) {
        const CPackInfoDetail& goods = records[place];
        CellBoxLayer* cell = cells->cellAt(place);
        if (!cell) break;
        // Cleared before the check below, so that goods lying in a slot leave an empty cell
        // behind. Having no icon there, they can't be dragged from the list a second time.
        cell->releaseData();
        if (findBy(slots, &CPackInfoDetail::itemId, goods.itemId)) continue;
        cell->reloadData(describe(goods));
        addIcon(goods, layout.placeOf(place) + AboveName, _ViewSprite::Goods, place);
    }
}

void SlotPage::addIcon(CPackInfoDetail goods, Point place, int kind, int position) {
    // The parameter is a copy, so the substitute picture stays out of `records` and `slots`.
    if (!goods.pictureId) goods.pictureId = standInPicture;
    auto* icon = put(this, GoodsIcon::create(goods, {.size = IconSize, .count = goods.count}), place, IconZ);
    icon->setIsCantouch(false); // the page tells taps from drags
    dragSprites.push_back({std::to_string(goods.itemId), icon, kind, position});
}

GoodsIcon* SlotPage::iconOf(int itemId) const {
    const _ViewSprite* entry = findBy(dragSprites, &_ViewSprite::idText, std::to_string(itemId));
    return entry ? static_cast<GoodsIcon*>(entry->sprite.get()) : nullptr;
}

void SlotPage::emptySlots() {
    std::ranges::fill(slots, CPackInfoDetail{});
    showGoods();
}

void SlotPage::gatherAt(Point place) {
    resetNodeBright();
    for (const _ViewSprite& entry : dragSprites) {
        if (entry.kind != _ViewSprite::Equipped) continue;
        // The first icon arrives after 0.5 seconds and is gone after 1.1, the others after 0.2 and
        // 0.8. `slots` stays filled, so `showGoods` can bring them back.
        entry.sprite->run(sequence({moveTo(entry.position == 0 ? FirstGathers : OthersGather, place),
                                    scaleTo(Vanishes, 0), hide()}));
    }
}

// --- What the player does. Icons go back after every drop; what has changed is drawn anew.

void SlotPage::selectGoods() {
    auto* icon = static_cast<GoodsIcon*>(selectedSprite()->sprite.get());
    icon->popup.nameColor = TextColor::Gold;
    icon->popup.as =
        icon->kind == GoodsKind::Equipment ? PopupOptions::As::equipment : PopupOptions::As::item;
    icon->showPopup();
}

bool SlotPage::equipGoods() {
    // The target's position is a slot, the dragged icon's an index into `records`.
    putIn(targetSprite()->position, records[selectedSprite()->position]);
    return false;
}

bool SlotPage::reEquipGoods() {
    takeOut(selectedSprite()->position);
    return false;
}

bool SlotPage::inEquipGoods() {
    const _ViewSprite *inList = selectedSprite(), *inSlot = targetSprite();
    // The player may drag either icon onto the other. With slot 2 dropped on the goods in cell 4
    // the two are swapped here, and `putIn` gets slot 2 and record 4 as in the other direction.
    if (inList->kind != _ViewSprite::Goods) std::swap(inList, inSlot);
    putIn(inSlot->position, records[inList->position]);
    return false;
}

void SlotPage::putIn(int slot, const CPackInfoDetail& goods) {
    // `std::exchange` hands back what lay there before. A drop on an empty slot needs no request,
    // as `showGoods` blanks the cell; goods that were pushed out go back to the list, which is
    // sent for again.
    const bool swaps = std::exchange(slots[slot], goods).itemId != 0;
    showGoods();
    if (swaps) reload();
}

void SlotPage::takeOut(int slot) {
    slots[slot] = {};
    showGoods();
    reload();
}
