/*
 * Lets the player drag two heroes from a paged list onto an altar and sends the pair off to be
 * merged. A subclass sets up the grid and drop targets with initAltar, feeds the answer to
 * askForList into showList, and makes the request in offer. Two stores drive the drawing: listed
 * holds the page in sight, slots the placed heroes, and showHeroes rebuilds the icons from both.
 * Drops refer to heroes by their index in these, so a change goes into the store first and is
 * drawn afterwards.
 */
#include "heroes/altars/AltarPage.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/messages/ProcessLayer.h"
#include "GameUIs/windows/playEffect.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CPetLookInfo.h"
#include "core/data/CPetManListData.h"
#include "core/requests/HeroRequests.h"

constexpr GridLayout Cells{
    .first = {230, 200}, .step = {70, 65}, .columns = 3, .rows = 3, .pager = {235, 5, 130, 20}};
constexpr int DividerPicture = 60188;
constexpr Point DividerPlace{186, 130};
constexpr Size DividerSize{2, 200};
constexpr Size DropSize{35, 32.5f}; // counts twice, and so the cells' boxes just meet

// From the middle of a cell.
constexpr Point NameOffset{0, -24}, ValuesOffset{0, 24.5f};
constexpr float CaptionWidth = 52, NameFontSize = 9, ValueFontSize = 10;

constexpr int AllHeroes = 500;
constexpr int IconZ = 10000, CaptionZ = 10000;
constexpr float GatherSeconds[] = {0.5f, 0.2f}, VanishSeconds = 0.6f, WaitSeconds = 30;

void AltarPage::initAltar(const Layout& places) {
    layout = places;
    setContentSize(PageSize);
    dragEnabled = true;
    hitSize = DropSize;
    put(this, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
        DividerPlace);

    // When the list can't be had, the last one is drawn again, since reload has already taken the
    // icons away.
    const auto ask = [this](int pageSize, int page) {
        return askForList(pageSize, page).orElse(this, [this] { showHeroes(); });
    };
    cells = put(this, make<SlotGrid>(ask, Cells), {});
    captions = put(this, Node::create(), {}, CaptionZ);
    for (int slot : {0, 1})
        dropTargets.push_back(
            {"", put(this, Node::create(), layout.slots[slot]), _ViewSprite::EquipPlace, slot});
    for (int cell = 0; cell < Cells.cellCount(); ++cell)
        dropTargets.push_back(
            {"", put(this, Node::create(), Cells.placeOf(cell)), _ViewSprite::GoodsPlace, cell});
}

void AltarPage::startGameAction() {
    ModelView::startGameAction();
    // With two free slots there is nothing to check. Otherwise the player's heroes are fetched
    // first, and a placed one that isn't among them is cleared before the cells load. If that
    // request fails, the slots stay as they are.
    if (!slots[0].id && !slots[1].id) return void(cells->reload());
    // Another tab may have let a hero go who stands here. The list's own pages don't tell.
    GameAction::Action2402(AllHeroes, 0, 0)
        .then(this,
              [this](const CPetManListData& own) {
                  for (Hero& hero : slots)
                      if (!findBy(own.rows, &CPetManListDetail::petId, hero.id)) hero = {};
                  cells->reload();
              })
        .orElse(this, [this] { cells->reload(); });
}

void AltarPage::reload() {
    removeAllSprite();
    captions->removeAllChildren();
    cells->reload();
}

// --- what is shown

void AltarPage::showList(int pageCount, std::vector<Hero> heroes) {
    listed = std::move(heroes);
    // Indexes into listed serve as cell numbers, so a longer answer is cut to the 9 cells of the 3
    // by 3 grid.
    listed.resize(std::min<size_t>(listed.size(), Cells.cellCount()));
    cells->setPageCount(pageCount);
    showHeroes();
}

void AltarPage::showHeroes() {
    removeAllSprite();
    captions->removeAllChildren();
    for (int slot : {0, 1})
        if (slots[slot].id) addIcon(slots[slot], layout.slots[slot], _ViewSprite::Equipped, slot);
    for (int cell = 0; cell < std::ssize(listed); ++cell) {
        // A placed hero is skipped but keeps its index: with the hero of cell 2 on the altar, the
        // next one still stands in cell 3.
        if (findBy(slots, &Hero::id, listed[cell].id)) continue;
        addIcon(listed[cell], Cells.placeOf(cell), _ViewSprite::Goods, cell);
        addCaptions(listed[cell], Cells.placeOf(cell));
    }
}

void AltarPage::addIcon(const Hero& hero, Point place, int kind, int position) {
    const float side = kind == _ViewSprite::Equipped ? layout.placedSize : layout.listedSize;
    Sprite* icon = fitInto(getCCSpriteByID(hero.picture), {side, side});
    if (hero.frame) {
        const Size size = icon->contentSize();
        put(icon, getCCSpriteByID(hero.frame, size), Rect({}, size).center());
    }
    // The position is what a drop reads back: an index into slots for a placed hero, into listed
    // for the others.
    dragSprites.push_back({std::to_string(hero.id), put(this, icon, place, IconZ), kind, position});
}

void AltarPage::addCaptions(const Hero& hero, Point cell) {
    auto* name = CCLabelExt::create(hero.name.text, "Arial", NameFontSize);
    put(captions.get(), shrinkToWidth(name, CaptionWidth), cell + NameOffset)->setColor(hero.name.color);

    auto* values = make<CColorLabel>();
    for (const _ColorLineInfo& value : hero.values)
        values->setColorLabel(value.text, value.color, "Arial", ValueFontSize);
    values->setAnchor(0.5f, 0.5f);
    put(captions.get(), shrinkToWidth(values, CaptionWidth), cell + ValuesOffset);
}

// --- what the player does. Icons go back after every drop; what has changed is drawn anew.

void AltarPage::selectGoods() {
    const _ViewSprite& tapped = *selectedSprite();
    const bool isListed = tapped.kind == _ViewSprite::Goods;
    GameAction::Action8025(std::stoi(tapped.idText), 0)
        .then(this, [this, isListed](const CPetLookInfo& hero) {
            showHeroPopup(hero, {.page = this, .left = isListed});
        });
}

bool AltarPage::equipGoods() {
    // The slot gets a copy, so the hero stays there when listed changes. A hero that stood there
    // before is overwritten, and shows in its cell again if its page is in sight.
    slots[targetSprite()->position] = listed[selectedSprite()->position];
    showHeroes();
    return false;
}

bool AltarPage::reEquipGoods() {
    slots[selectedSprite()->position] = {};
    reload();
    return false;
}

/** A hero can go back onto a taken cell too: its own may lie on another page. */
bool AltarPage::inEquipGoods() {
    if (selectedSprite()->kind == _ViewSprite::Equipped) return reEquipGoods();
    equipGoods();
    cells->reload();
    return false;
}

void AltarPage::merge() {
    ProcessLayer::instance(WaitSeconds);
    for (const _ViewSprite& entry : dragSprites) {
        if (entry.kind != _ViewSprite::Equipped) continue;
        // The position picks the speed: the hero of slot 0 takes 0.5 s to the meeting point, that
        // of slot 1 0.2 s. Each then shrinks for 0.6 s.
        entry.sprite->run(sequence(
            {moveTo(GatherSeconds[entry.position], layout.merge), scaleTo(VanishSeconds, 0), hide()}));
    }
    const auto send = [this] {
        // The slots are emptied before the request goes out, so what is drawn after the answer
        // finds the altar free.
        const int firstId = std::exchange(slots[0], {}).id, secondId = std::exchange(slots[1], {}).id;
        offer(firstId, secondId).orElse(this, [this] { mergeFailed(); });
    };
    // If the effect is broken off before send has run, the slots are still filled and mergeFailed
    // can draw the heroes back on the altar. The waiting layer is closed here because no request
    // is under way.
    const auto cutShort = [this] {
        ProcessLayer::freeInstance();
        mergeFailed();
    };
    playEffect(this, {.name = Effect, .secondsATick = SecondsATick, .at = layout.merge, .z = OverTheHeroes},
               send, cutShort);
}
