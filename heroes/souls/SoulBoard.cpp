/*
 * The common base of the soul pages: a hero's figure with slots, a bag of cells, and two pagers
 * that fetch them. Starting the page loads the hero; heroCame then has the souls loaded for that
 * hero, and soulsCame stores them, rebuilds the icons and calls the derived page. The stored lists
 * decide where a soul is, so touches and drops only send requests, after which the lists are
 * loaded again. A derived page must call initPackSoul first in order to have its cells and pagers.
 */
#include "heroes/souls/SoulBoard.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/EquipShowInfo.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CPetManListData.h"
#include "core/requests/HeroRequests.h"

constexpr int EmptyPicture = 60257, ArrowPicture = 60234;
constexpr int CellZ = 1, PagerZ = 400, IconZ = 10000;
constexpr float CellTextInset = 7; // from the lower edge
constexpr Size HuntButtonSize{40, 24};
constexpr Size DropSize{22, 22}; // so that no drop reaches the next cell or slot

constexpr int OfHero = 1; // in place of the role's own souls
// The values go to the server as they are, 0 for Wear and 1 for TakeOff, so the order must not
// change.
enum Wearing { Wear, TakeOff };

bool SoulBoard::initPackSoul(const Layout& places) {
    if (!ModelView::init()) return false;
    // Kept before anything is built, because addCells, addHuntButton and the icon code read their
    // places from it.
    layout = places;
    setContentSize(PageSize);
    dragEnabled = true;
    hitSize = DropSize;

    figure = SoulFigure(this, layout.figure, layout.slots);
    for (const Weak<Node>& slot : figure.getSlots())
        dropTargets.push_back({"", slot, _ViewSprite::EquipPlace});
    addCells();
    addHuntButton();

    // One hero to a page, so turning the page is what changes the hero.
    heroPager = make<BarePager>(1, layout.heroPager, [this](int size, int page) {
        return GameAction::Action2402(size, page, 0).then(this, &SoulBoard::heroCame);
    });
    // The page size is the number of cells, so addCells must have run: five columns by two rows
    // ask for ten souls, three by three for nine.
    bagPager = make<BarePager>(int(cells.size()), layout.bagPager, [this](int size, int page) {
        return GameAction::Action2101(size, page, OfHero, heroId).then(this, &SoulBoard::soulsCame);
    });
    addChild(heroPager, PagerZ);
    addChild(bagPager, PagerZ);
    heroPager->setVisible(false);
    return true;
}

// Only the hero is asked for here. The souls need heroId, which is known once heroCame has run.
void SoulBoard::startGameAction() {
    ModelView::startGameAction();
    heroPager->reload();
}

void SoulBoard::addCells() {
    for (int row = 0; row < layout.rows; ++row)
        for (int column = 0; column < layout.columns; ++column) {
            // Cells run rightwards, then down, in the order of the bag list. With a first cell at
            // 210, 224 and steps of 50 and 52, row 1, column 2 stands at 310, 172.
            const Point place =
                layout.firstCell + Point{layout.cellStep.width * column, -layout.cellStep.height * row};
            Node* box = put(this, getCCSpriteByID(PictureId::Slot), place, CellZ);
            box->setScale(layout.cellScale);
            // The text sits just above the cell's lower edge, and the inset shrinks with the cell:
            // 7 at scale 1, 4.9 at 0.7. It is drawn one layer over the icons.
            Label* text = put(this, CCLabelExt::create("", "Arial", 9),
                              {place.x, box->box().y + CellTextInset * layout.cellScale}, IconZ + 1);
            text->setColor(TextColor::Gold);
            text->setOutline({0, 0, 0});
            cells.push_back({box, text});
            dropTargets.push_back({"", box, _ViewSprite::GoodsPlace});
        }
}

void SoulBoard::addHuntButton() {
    auto* hint =
        put(this, CCLabelExt::create(CCLocalizedString("T_A_NKYQSYLSLHQ"), "Arial", 11), layout.hint, CellZ);
    hint->setColor(TextColor::Gold);

    auto* button = CCButton::buttonWithFiles(on(this, &SoulBoard::skipMap), EmptyPicture);
    button->setTitleForState(CCLocalizedString("W_N_NPC29"), CCButton::Normal);
    button->setContentSize(HuntButtonSize);
    put(button, getCCSpriteByID(ArrowPicture), {HuntButtonSize.width, HuntButtonSize.height / 2}, 1);
    huntButton = put(this, button, layout.huntButton, CellZ);
}

// --- what the server answers

void SoulBoard::heroCame(const CPetManListData& list) {
    const int page = heroPager->getPage();
    heroPager->setPageCount(list.pageCount);
    if (heroPager->getPage() != page) return; // that hero has gone; the last one is sent for

    const CPetManListDetail* hero = list.rows.empty() ? nullptr : &list.rows.front();
    // Without a hero the id becomes 0, which also makes wearOrTakeOff do nothing.
    const int shownId = std::exchange(heroId, hero ? hero->petId : 0);
    heroPager->setVisible(hero);
    showHero(hero);
    if (heroId != shownId) { // the last one's souls would stay, if the answer to come is lost
        souls.worn.clear();
        initSoulGoods();
    }
    reloadSouls();
}

void SoulBoard::soulsCame(const CSoulSysData& lists) {
    const int page = bagPager->getPage();
    bagPager->setPageCount(lists.pageCount);
    // Setting a smaller page count may move the pager to another page. This reply is then for a
    // page no longer shown, and is dropped.
    if (bagPager->getPage() != page) return;

    souls = lists;
    // Souls beyond the last cell could not be drawn, so they are cut off; a shorter list keeps its
    // length.
    souls.bag.resize(std::min(souls.bag.size(), cells.size()));
    initSoulGoods();
    soulsShown();
}

// Rebuilds all icons from the stored lists. Pointers to earlier icons must not be kept across this
// call; iconOf finds the new one by id.
void SoulBoard::initSoulGoods() {
    EquipShowInfo::freeInstance();
    removeAllSprite();
    for (size_t i = 0; i < cells.size(); ++i) {
        const auto& [box, text] = cells[i];
        const bool isFilled = i < souls.bag.size();
        text->setText(isFilled ? cellText(souls.bag[i]) : "");
        shrinkToWidth(text.get(), box->box().width);
        if (isFilled) addIcon(souls.bag[i], *box, _ViewSprite::Goods);
    }
    for (const CSoulEquipDetail& soul : souls.worn) {
        const Node* slot = figure.slotAt(soul.slot);
        // A soul whose slot the figure lacks is drawn at slot 1 if the layout allows it, and is
        // otherwise left out.
        if (!slot && layout.takesStraySouls) slot = figure.slotAt(1);
        if (slot) addIcon(soul, *slot, _ViewSprite::Equipped);
    }
}

void SoulBoard::addIcon(const CSoulGoodsDetail& soul, const Node& place, int kind) {
    // A soul without a picture gets no icon, though it stays in the lists and isInBag and findSoul
    // still find it.
    if (Sprite* icon = soulIcon(soul.pictureId))
        dragSprites.push_back({std::to_string(soul.soulId), put(this, icon, place.position(), IconZ), kind});
}

// Ends each change, whether it worked or not. The message is shown only for status 0, but the
// lists are loaded again in either case.
void SoulBoard::changed(int status, const std::string& message) {
    if (status == 0) CCAlertLayer::showTips(message);
    reloadSouls();
}

bool SoulBoard::isInBag(int soulId) const { return findBy(souls.bag, &CSoulGoodsDetail::soulId, soulId); }

// Searches the bag first and then the worn souls. The pointer leads into the stored lists, so it
// holds only until they are next replaced; null means that the soul is in neither.
const CSoulGoodsDetail* SoulBoard::findSoul(int soulId) const {
    return findBy(isInBag(soulId) ? souls.bag : souls.worn, &CSoulGoodsDetail::soulId, soulId);
}

Node* SoulBoard::iconOf(int soulId) const {
    const _ViewSprite* entry = findBy(dragSprites, &_ViewSprite::idText, std::to_string(soulId));
    return entry ? entry->sprite.get() : nullptr;
}

// --- what the player does

/** The server chooses the slot. */
void SoulBoard::wearOrTakeOff(int soulId) {
    // A button can still name a soul that has left the lists since it was shown; nothing is sent
    // then.
    if (!heroId || !findSoul(soulId)) return;
    const bool wears = isInBag(soulId);
    GameAction::Action2102(soulId, wears ? Wear : TakeOff, OfHero, heroId)
        .then(this, [this, wears](const WearResult& result) {
            // The derived page hears the outcome before the reload begins, so it can drop its
            // selection before new lists arrive.
            wearAnswered(wears, result.status == 1);
            changed(result.status, result.message);
        });
}

void SoulBoard::merge(int takerId, int swallowedId) {
    GameAction::Action2103(takerId, swallowedId).then(this, [this](const StatusMessage& result) {
        changed(result.status, result.message);
    });
}

// A dropped soul always goes back: only the server's lists move it.

bool SoulBoard::equipGoods() {
    wearOrTakeOff(touchedId());
    return false;
}

bool SoulBoard::inEquipGoods() { return askToMerge("\n" + CCLocalizedString("T_A_QDYTSGWP1")); }

bool SoulBoard::askToMerge(const std::string& warning) {
    // Both sprites must stand for souls in the stored lists. Icons made by addIcon do, since they
    // are rebuilt whenever the lists are replaced.
    const CSoulGoodsDetail &swallowed = *findSoul(touchedId()), &taker = *findSoul(idOf(targetSprite()));
    const std::string question = strFormat(CCLocalizedString("T_A_QDYTSGWP"), swallowed.name, taker.name);
    // Takes ids, not the references above: the lists may be replaced while the question is open.
    // The dragged soul is swallowed, and the one it was dropped on remains.
    const auto yes = [this, takerId = taker.soulId, id = swallowed.soulId] { merge(takerId, id); };
    auto* box = CCAlertLayer::alert();
    box->setAlertLayer(CCLocalizedString("T_A_TSHI"), question + warning);
    box->initSureBtnAndCanBtn();
    box->setHandler(on(this, yes));
    box->closeWith(this);
    return false;
}

void SoulBoard::skipMap() {
    // Opens the hunt's window before closing this one.
    make<ModelUI>(2, MenuWindow::Hunt);
    closeWindow();
}
