/*
 * Runs the left half and the source box that the smithy's pages share. A page supplies its lists
 * through showPieces, which fills the icons; a tap on one goes to choose, which records the piece,
 * fills the source box and calls the page's showChoice. Whatever changes the icons on view, be it
 * a new list, another hero, the other tab or another page of the bag, first drops the choice, so
 * chosen and the highlight don't outlast their icon. The guide is told after that.
 */
#include "items/smithy/SmithyPage.h"

#include "GameUIs/Page.h"
#include "GameUIs/lists/Grid.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPackEmailData.h"
#include "core/data/CPetVectoData.h"
#include "core/requests/ItemRequests.h"
#include "core/tables/rows.h"
#include "items/HeroOutfit.h"

constexpr int HighlightPicture = 60199, PlatePicture = 52238, DividerPicture = 60188;
constexpr GridLayout BagCells{.first = {62, 222},
                              .step = {82, 72},
                              .columns = 2,
                              .rows = 3,
                              .pager = {43, 5, 120, 20},
                              .cellSize = {52, 52}};
constexpr GoodsLook InBag{.size = 48, .named = true}, InBox{.size = 42, .named = true};
constexpr Point ChooserPlace{142, 243}, DividerPlace{211, 130};
constexpr Size DividerSize{2, 240}, PlateSize{76, 18};
constexpr float BoxSize = 46, PlateRise = 36, HighlightRim = 8;
constexpr int IconZ = 5, HighlightZ = 11, IconTag = 1;
constexpr int BagChoice = 1;

// Has to run before a page adds its own nodes. It leaves the first showChoice to the page, because
// that method needs those nodes.
bool SmithyPage::initWithSourceAt(Point place) {
    if (!ModelView::init()) return false;
    hero = put(this, make<HeroOutfit>([this](int) { heroTurned(); }), {});
    bag = put(this, make<SlotGrid>(BagCells), {});
    bag->setVisible(false);
    bag->onTurn([this] {
        dropChoice();
        guideToPiece();
    });
    put(this, getCCSpriteByID(DividerPicture, DividerSize), DividerPlace);

    selectMenu = put(
        this, CSelectMenu::initCSelectMenu({CCLocalizedString("M_Q_ZBEI"), CCLocalizedString("M_Q_BBAO")}),
        ChooserPlace, IconZ);
    selectMenu->setDelegate(this);

    sourcePlace = place;
    addBox(place, "S_FRZB");
    source = put(this, Node::create(), {}, IconZ);
    highlight = put(this, getCCSpriteByID(HighlightPicture), {}, HighlightZ);
    highlight->setVisible(false);
    return true;
}

HeroOutfit* SmithyPage::outfit() const { return hero.get(); }

// The visibility of the bag is the one record of which side is on view.
bool SmithyPage::showsBag() const { return bag->isVisible(); }

// --- the right half

void SmithyPage::addPlate(Point place, const char* captionKey) {
    put(this, getCCSpriteByID(PlatePicture, PlateSize), place);
    put(this, CCLabelExt::create(CCLocalizedString(captionKey)), place);
}

void SmithyPage::addBox(Point place, const char* captionKey) {
    put(this, getCCSpriteByID(PictureId::Slot, {BoxSize, BoxSize}), place);
    addPlate(place + Point{0, PlateRise}, captionKey);
}

CCButton* SmithyPage::addButton(const char* titleKey, Point place, std::function<void()> press) {
    return put(this, textButton(titleKey, std::move(press)), place, IconZ);
}

GoodsIcon* SmithyPage::iconOf(const Piece& piece, const GoodsLook& look) {
    // Without a picture of its own the piece looks as its type of goods does.
    if (piece.picture <= 0) return GoodsIcon::create(piece.goodsTypeId, look);
    return GoodsIcon::create(
        {.name = piece.name, .pictureId = piece.picture, .goodsTypeId = piece.goodsTypeId}, look);
}

void SmithyPage::fillBox(Node* holder, Point place, const Piece& piece, std::function<Sent()> ask) {
    GoodsIcon* icon = iconOf(piece, InBox);
    if (!icon) return;
    // The request goes out on the tap, not when the box is filled, so the popup shows the state at
    // that time.
    put(holder, icon, place)->setHandler([this, ask] {
        ask().then(this, [this](const CGoodsDetailInfo& detail) {
            showGoodsPopup(detail, {.page = this, .left = true, .as = PopupOptions::As::equipment});
        });
    });
}

Sent SmithyPage::askForDetail(int itemId) { return GameAction::Action2011(itemId, 0, 0, 0, 0); }

// --- what the server answers

void SmithyPage::askForHeroes() {
    GameAction::Action8030().then(this, [this](const CPetVectoData& list) {
        // The pieces are asked for only once the carousel has its heroes, since that request
        // depends on the one on show.
        hero->heroes()->setHeroes(list.pets, &CPetVectoDetail::petId, &CPetVectoDetail::typeId);
        askForPieces();
    });
}

void SmithyPage::showPieces(std::vector<Piece> wornPieces, std::vector<Piece> bagPieces) {
    worn = std::move(wornPieces);
    inBag = std::move(bagPieces);
    fillLeftHalf();
    guideToPiece();
}

void SmithyPage::fillLeftHalf() {
    // Comes before the old icons go, as the highlight lies over one of them.
    dropChoice();
    hero->undress();
    for (const Piece& piece : worn) {
        GoodsIcon* icon = iconOf(piece, HeroOutfit::Worn);
        const CShopGoodsDetail* row = goodsRow(piece.goodsTypeId);
        // The part comes from the piece if it has one, else from its row in the table of goods,
        // else it is 0.
        if (icon) offer(hero->wear(icon, piece.part.value_or(row ? row->subType : 0)), piece);
    }
    bag->showAll(inBag, [this](const Piece& piece, Node* cell) {
        // The tag is how icons() finds the icon in its cell again.
        if (GoodsIcon* icon = iconOf(piece, InBag)) offer(put(cell, icon, {}, 0, IconTag), piece);
    });
}

void SmithyPage::offer(GoodsIcon* icon, const Piece& piece) {
    // The handler holds its own copy of the piece, so it doesn't depend on the lists, which a new
    // reply replaces.
    icon->setHandler([this, piece, icon] { choose(piece, icon); });
}

std::vector<GoodsIcon*> SmithyPage::icons() const {
    if (!showsBag()) return {hero->icons().begin(), hero->icons().end()};
    std::vector<GoodsIcon*> found;
    // The loop ends at the first place without a cell. Empty cells are skipped, so an index in the
    // result needn't be the number of the cell.
    for (int place = 0; Node* cell = bag->cellAt(place); ++place)
        if (auto* icon = cell->childByTag<GoodsIcon>(IconTag)) found.push_back(icon);
    return found;
}

// --- what the player does

void SmithyPage::heroTurned() {
    // Emptied before the request, so that they can't be chosen while the new hero's are awaited.
    // The bag stays as it is.
    worn.clear(); // they are the last hero's
    fillLeftHalf();
    askForPieces();
}

void SmithyPage::btnSelected(CSelectMenu*, int index) {
    // Visibility changes first, because showsBag() reads it and the calls below lead to code that
    // asks for it.
    hero->setVisible(index != BagChoice);
    bag->setVisible(index == BagChoice);
    if (!keepsBagPage()) bag->restart();
    dropChoice();
    guideToPiece();
}

void SmithyPage::choose(const Piece& piece, GoodsIcon* icon) {
    const float size = icon->contentSize().width + HighlightRim;
    // The icon lies in another node, so its place goes through window coordinates into the page's
    // own. An icon 48 wide gets a frame of 56.
    fitInto(highlight.get(), {size, size})
        ->setPosition(ownPoint(icon->parent()->windowPoint(icon->position())));
    highlight->setVisible(true);

    // Set before showChoice, which reads it through chosenId().
    chosen = piece.id;
    source->removeAllChildren();
    fillBox(source.get(), sourcePlace, piece, [this, id = piece.id] { return askForDetail(id); });
    showChoice();
}

void SmithyPage::dropChoice() {
    chosen = 0;
    highlight->setVisible(false);
    source->removeAllChildren();
    showChoice();
}
