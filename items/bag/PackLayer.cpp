/*
 * Runs the bag page: a grid of stacks beside the equipment of the hero on show. An answer to
 * request 2001 is kept in `bag`, from which showBag refills the grid, the hero's slots, the title
 * and the guide. Taps fetch the details for a popup; drops and buttons send requests whose success
 * mostly leads to a reload, so icons follow the server's state instead of being moved here.
 * `tappedItemId` outlives a reload to open a package again, while `cardFound` and `cardUsed` steer
 * the guide's search for a hero card.
 */
#include "items/bag/PackLayer.h"

#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/goods/CDetailLayer.h"
#include "GameUIs/goods/arrangeButton.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/QuantityBox.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/ItemRequests.h"
#include "core/tables/HeroTables.h"
#include "core/tables/cultivation.h"
#include "items/UseResult.h"
#include "items/bag/containers.h"
#include "items/bag/itemUses.h"

constexpr GridLayout Cells{.first = {252, 205}, .step = {68, 68}, .rows = 3, .pager = {270, 5, 100, 20}};
constexpr Point RepairPlace{30, 15}, ExpandPlace{240, 15}, ArrangePlace{400, 15};
constexpr Rect HeroArea{1, 37, 205, 208}; // equipment that is dropped here is put on
constexpr int DragZ = 10;
constexpr int ExpandSound = 9;

constexpr int EverythingWorn = 0; // in place of an item's id
constexpr int LineupButton = 2;   // of the side menu

namespace {
enum Moment {
    Listed,
    CardListed,
    CardMissing,
    CardShown,
    CardUsed,
    CardRefused,
    ExpandAsked,
    Expanded,
    Refused,
    Closed
};
constexpr int ExpandGuide = 20, CardGuide = 12, SummonsGuide = 46;
// Closed has a row for each guide because they part there: only SummonsGuide goes on to a control,
// the side menu button that endGameAction passes.
const GuideStep Steps[] = {
    {{ExpandGuide}, Listed, 2, Guide::Control},
    {{ExpandGuide}, ExpandAsked, 3, Guide::Control},
    {{ExpandGuide}, Expanded, 4, Guide::CloseButton, Guide::Report},
    {{ExpandGuide}, Refused, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::End},
    {{ExpandGuide}, Closed, 5, Guide::Handbook, Guide::End},

    {{CardGuide, SummonsGuide}, CardListed, 6, Guide::Control},
    {{CardGuide, SummonsGuide}, CardMissing, 8, Guide::CloseButton, Guide::Report},
    {{CardGuide, SummonsGuide}, CardShown, 7, Guide::BrightControl},
    {{CardGuide, SummonsGuide}, CardUsed, 8, Guide::CloseButton, Guide::Report},
    {{CardGuide, SummonsGuide}, CardRefused, Guide::SameStep, Guide::Nothing, Guide::Unmark},
    {{CardGuide}, Closed, Guide::SameStep, Guide::Handbook, Guide::End},
    {{SummonsGuide}, Closed, 9, Guide::Control},
};
} // namespace

// A worn icon counts whatever its kind, since showHero builds it from four fields and the kind
// isn't among them.
static bool isEquipment(const GoodsIcon& icon) {
    return icon.isEquipped || icon.kind == GoodsKind::Equipment;
}

static bool isHeroCard(const GoodsIcon& icon) {
    return icon.kind == GoodsKind::Item && icon.itemType == GoodsNumbers::heroCardCategory;
}

bool PackLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    const auto ask = [this](int size, int page) {
        return GameAction::Action2001(size, page).then(this, &PackLayer::showBag);
    };
    grid = put(this, make<GoodsGrid>(ask, Cells), {});
    // Another hero changes only the slots. `bag` already holds the equipment of all heroes listed,
    // so no request is needed.
    const auto turned = [this](int) {
        tappedItemId = 0;
        showHero();
    };
    outfit = put(this, make<HeroOutfit>(turned), {});

    // Functions rather than lists, because the icons are replaced with each answer and the drag
    // has to see the present ones.
    const auto icons = [this] { return std::array{grid->icons(), outfit->icons()}; };
    const auto cellOf = [this](const GoodsIcon& icon) {
        return icon.isEquipped ? HeroOutfit::boxOf(icon.slotIndex) : grid->cellOf(icon.cellIndex);
    };
    const GoodsDrag::Listener listener{icons, cellOf, on(this, &PackLayer::tapped),
                                       on(this, &PackLayer::dropped)};
    drag = put(this, make<GoodsDrag>(listener), {}, DragZ);

    put(this, textButton("M_W_QUANX", [this] { repair(EverythingWorn); }), RepairPlace);
    expandButton = put(this, textButton("M_W_SHENGJICK", on(this, &PackLayer::expand)), ExpandPlace);
    put(this, arrangeButton(this, InBag, on(this, &PackLayer::moved)), ArrangePlace);
    return true;
}

void PackLayer::startGameAction() {
    ModelView::startGameAction();
    reload();
}

void PackLayer::endGameAction() {
    ModelView::endGameAction();
    // Only the summons lesson needs the main scene's menu; otherwise the guide gets no button.
    DisplayPiece* menu = isGuiding({SummonsGuide}) ? UIViewControll::getMainScene() : nullptr;
    guideAt(this, Steps, Closed, menu ? menu->guideButton(LineupButton) : nullptr);
}

// The grid asks for its page again through `ask`. The answer also carries the heroes and the
// cultivation, so this one request refreshes the whole page.
void PackLayer::reload() { grid->reload(); }

// --- what the server answers

void PackLayer::showBag(const CPackInfoData& reply) {
    // A lesson's search goes on from here: by what the answers name, it might turn to the same page for ever.
    const int askedFor = grid->getPage();
    // Stored first, since the steps below read `bag` and not the reply.
    bag = reply;
    grid->showCells(bag.pageCount, bag.pageIndex, bag.openCells);
    // The slot lets dropped compare a stack with a worn piece. A part without a slot of its own
    // gives 0 here, whereas HeroOutfit puts it into the last slot.
    for (const CPackInfoGoods& stack : bag.goods)
        if (GoodsIcon* icon = grid->add(stack)) icon->slotIndex = EquipmentSlots::slotOf(stack.part, 0);
    // Before showHero, which asks the carousel for the hero on show.
    outfit->heroes()->setHeroes(bag.heroes, &CPackHeros::heroId, &CPackHeros::heroKind, &CPackHeros::card,
                                &CPackHeros::badgeGroup, &CPackHeros::badgeStep);
    showHero();
    showCultivation();
    reopenPackage();
    guideOn(std::max(askedFor, bag.pageIndex));
}

void PackLayer::showHero() {
    // Cleared before the worn icons are removed, as the mark may be on one of them.
    drag->mark(nullptr);
    outfit->undress();
    const CPackHeros* hero = findBy(bag.heroes, &CPackHeros::heroId, outfit->heroId());
    if (!hero) return;
    for (const CPackInfoEquip& piece : hero->equipment) {
        const CPackInfoGoods stack{piece.itemId, piece.goodsTypeId, piece.name, piece.pictureId};
        outfit->wear(stackIcon(stack, HeroOutfit::Worn), piece.part);
    }
}

void PackLayer::showCultivation() {
    // Emptied first, so that both ways out below leave no old title behind.
    outfit->setTitle("");
    if (CMainSceneInfo::instance()->xiuWeiShown != 1) return;
    if (const auto* row = cultivationRow(bag.xiuWeiKey1, bag.xiuWeiKey2, CultivationRows::Reached))
        outfit->setTitle(row->xiuWeiName, row->xiuWeiValue1);
}

/** So the player opens one after another. */
void PackLayer::reopenPackage() {
    // Taken and set to 0, so that a reload without a new tap doesn't open it again. If the stack
    // is still on this page, tapped stores its id once more, and the chain lasts until the package
    // is used up.
    const int itemId = std::exchange(tappedItemId, 0);
    for (const Ref<GoodsIcon>& icon : grid->icons()) {
        if (icon->itemId != itemId || icon->kind != GoodsKind::Item || !isPackage(icon->itemType)) continue;
        drag->mark(icon);
        tapped(*icon);
    }
}

// Serves the expansion lesson first. For the card lessons it then looks through this page: a card
// found is marked, otherwise the grid turns to the next page, whose answer leads back here through
// showBag. After the last page the search gives up.
void PackLayer::guideOn(int page) {
    guideAt(this, Steps, Listed, expandButton);
    if (cardUsed || !isGuiding({CardGuide, SummonsGuide})) return;
    // The lesson of cards has no summons before it, so any card will do where the summoned one is gone.
    GoodsIcon* card = nullptr;
    // RECUITCARD wins wherever it stands. With two other cards before it, CardGuide first settles
    // on the foremost and then replaces it; SummonsGuide passes over both.
    for (const Ref<GoodsIcon>& icon : grid->icons()) {
        if (!isHeroCard(*icon)) continue;
        if (icon->goodsTypeId == RECUITCARD || (!card && isGuiding({CardGuide}))) card = icon;
        if (icon->goodsTypeId == RECUITCARD) break;
    }
    if (card) {
        cardFound = true;
        return void(guideAt(this, Steps, CardListed, card));
    }
    if (cardFound) return; // the server has refused it, and the player leafs through the bag
    // `page` counts from 0: on page 0 of 3, 1 < 3 holds and jumpTo gets 2, the second page. On
    // page 2, 3 < 3 fails and the search ends.
    if (page + 1 < bag.pageCount) return grid->jumpTo(page + 2); // counts from 1
    // No card was used, but the flag also stops the search, so later reloads don't start it over.
    cardUsed = true;
    guideAt(this, Steps, CardMissing);
}

/** A refusal of these needs no words: the player sees that all is as it was. */
void PackLayer::moved(const StatusMessage& result) {
    if (result.status == 1) reload();
}

void PackLayer::changed(const StatusMessage& result) {
    if (result.status == 1) return reload();
    CCAlertLayer::alert()->setAlertLayer(CCLocalizedString("ERROR"), resultText(false, result.message));
}

void PackLayer::cardWasUsed(const CardUseResult& result) {
    const bool isDone = result.status == 1;
    if (isDone || !result.isSilent) notify(resultText(isDone, result.message));
    // Once set it stays set: a refusal after a success must not start the search again.
    cardUsed |= isDone;
    guideAt(this, Steps, isDone ? CardUsed : CardRefused);
    reload(); // the card may be gone all the same
}

// --- what the player does: a tap

void PackLayer::tapped(GoodsIcon& icon) {
    tappedItemId = icon.itemId;
    // Fixed at the tap, because the carousel may have turned before the answer arrives; the
    // popup's buttons then still act for the hero that was asked about.
    const int heroId = outfit->heroId();
    // The callback holds a reference to the icon, since a reload may take it out of the grid
    // before the details come.
    GameAction::Action2011(icon.itemId, 0, heroId, 0, 0)
        .then(this, [this, icon = Ref<GoodsIcon>(&icon), heroId](const CGoodsDetailInfo& detail) {
            showPopup(detail, *icon, heroId);
        });
}

void PackLayer::showPopup(const CGoodsDetailInfo& detail, const GoodsIcon& icon, int heroId) {
    // On the page, so that it doesn't cover the news of the package that was opened before.
    CDetailLayer* popup = showStackPopup(
        detail, icon, {.page = this, .left = !icon.isEquipped, .buttons = buttonsFor(icon, heroId)});
    // A hero card in the bag isn't equipment, so buttonsFor adds its use first and button 0 is the
    // one to mark.
    if (popup && isHeroCard(icon)) guideAt(this, Steps, CardShown, popup->buttonAt(0));
}

std::vector<PopupOptions::Button> PackLayer::buttonsFor(const GoodsIcon& icon, int heroId) {
    std::vector<PopupOptions::Button> buttons;
    const auto add = [&](const char* title, auto pressed) { buttons.push_back({title, on(this, pressed)}); };
    // The buttons capture these values instead of the icon, so they don't depend on it once a
    // reload has replaced it.
    const int id = icon.itemId, category = icon.itemType;
    const bool isWorn = icon.isEquipped;

    if (isEquipment(icon)) {
        add("M_W_XIUL", [this, id] { repair(id); });
        add(isWorn ? "M_A_XIEX" : "M_A_ZHUANGB", [this, id, heroId, isWorn] { equip(id, heroId, isWorn); });
    } else {
        if (category == GoodsNumbers::heroCardCategory)
            add("M_A_SCHENG",
                [this, id] { GameAction::Action2002(id, 0).then(this, &PackLayer::cardWasUsed); });
        else if (canBeUsed(category))
            add("M_A_SHIY",
                [this, id, category] { useItem(this, id, category, on(this, &PackLayer::reload)); });
        if (icon.detailValue > 1) add("M_A_CHAIFEN", [this, id] { split(id); });
    }
    if (!isWorn) add("M_A_CSHOU", [this, id] { sell(id); });
    return buttons;
}

// --- a drop

void PackLayer::dropped(GoodsIcon& icon, Point point) {
    // A drop ends the chain of packages; otherwise the reload after it would open the last one
    // tapped.
    tappedItemId = 0;
    const int heroId = outfit->heroId();
    // Any spot in the area will do: the request names the hero and the item but no slot.
    if (!icon.isEquipped && isEquipment(icon) && HeroArea.contains(point))
        return equip(icon.itemId, heroId, false);

    const std::optional<int> place = grid->placeAt(point);
    if (!place) return;
    const GoodsIcon* there = grid->iconAt(*place);
    // A stack moves to another cell, and one dropped on its own cell sends nothing. A worn piece
    // is taken off on an empty cell; on equipment for the same slot, that piece is put on instead.
    // On anything else the drop has no effect.
    if (!icon.isEquipped) {
        if (there != &icon) GameAction::Action2014(icon.itemId, *place, InBag).then(this, &PackLayer::moved);
    } else if (!there) {
        equip(icon.itemId, heroId, true);
    } else if (isEquipment(*there) && there->slotIndex == icon.slotIndex) {
        equip(there->itemId, heroId, false);
    }
}

// --- a button

void PackLayer::equip(int itemId, int heroId, bool takesOff) {
    GameAction::Action2009(itemId, takesOff, heroId).then(this, &PackLayer::changed);
}

void PackLayer::split(int itemId) {
    askQuantity(this, {.title = "M_A_CFWP", .placeholder = "M_A_QSRCFSL", .allowsMore = true},
                [this, itemId](int count) {
                    // Looked up when the count is given, not when the box opens, so the latest
                    // answer decides whether the bag has room.
                    if (bag.isFull()) return void(notify(CCLocalizedString("M_A_BBYMAN")));
                    GameAction::Action2004(itemId, count).then(this, &PackLayer::changed);
                });
}

void PackLayer::sell(int itemId) {
    const auto request = [itemId](int phase) { return GameAction::Action2005(itemId, phase); };
    exchange(this, request, &PackLayer::reload, {.asksWith = 1});
}

void PackLayer::repair(int itemId) {
    // This button belongs to no tapped stack, so the reload afterwards must not open an earlier
    // package.
    if (itemId == EverythingWorn) tappedItemId = 0;
    const auto request = [itemId](int phase) { return GameAction::Action1101(itemId, phase); };
    exchange(this, request, &PackLayer::reload, {.title = "L_C_QRXL"});
}

/** The guide leads on to the close button, with nothing in between. */
void PackLayer::expand() {
    const auto expanded = [this] {
        SoundController::Instance()->playEfSound(ExpandSound);
        // When the guide takes up this moment the page isn't reloaded: showBag would report Listed
        // and lead the guide back to the expand button.
        if (!guideAt(this, Steps, Expanded)) reload();
    };
    // The guide follows the exchange through the callbacks: the question marks its confirming
    // button, a refusal reports Refused, and success goes through `expanded`.
    exchange(
        this, GameAction::Action2013, expanded,
        {.result = isGuiding({ExpandGuide}) ? Exchange::NotAtAll : Exchange::InBox,
         .onQuestion = [this](CCAlertLayer* box) { guideAt(this, Steps, ExpandAsked, box->getSureBtn()); },
         .onRefusal = [this] { guideAt(this, Steps, Refused); }});
}
