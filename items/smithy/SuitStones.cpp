/*
 * Lists the pieces that a hero wears, or those in the bag, and sets a stone into the one whose
 * button is pressed. The heroes are asked for first, since the request for pieces needs a hero's
 * id; a piece's button then brings the stones, and choosing one starts the exchange. The choosers
 * share btnSelected, which tells them apart by pointer. petId and showsBag are the current view,
 * and a failed request for pieces puts both back.
 */
#include "items/smithy/SuitStones.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/messages/Exchange.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPackEmailData.h"
#include "core/requests/ItemRequests.h"
#include "core/tables/rows.h"
#include "items/smithy/inlayGuide.h"

using InlayGuide::Steps;

constexpr GridLayout Cells;
constexpr Point ViewChooserPlace{185, 242}, HeroChooserPlace{280, 242};
constexpr float IconSize = 45;
constexpr int BagChoice = 1;
constexpr int16_t StoneCategory = 35;

bool SuitStones::init() {
    if (!ModelView::init()) return false;
    grid = put(this, make<PagedGrid>(Cells), {});
    selectMenu = addChooser({CCLocalizedString("M_Q_ZBEI"), CCLocalizedString("M_Q_BBAO")}, ViewChooserPlace);
    return true;
}

CSelectMenu* SuitStones::addChooser(const std::vector<std::string>& choices, Point place) {
    // Order 1 puts the chooser, and so its open list, above the grid.
    auto* menu = put(this, CSelectMenu::initCSelectMenu(choices), place, 1);
    menu->setDelegate(this);
    return menu;
}

void SuitStones::startGameAction() {
    ModelView::startGameAction();
    GameAction::Action8030().then(this, &SuitStones::showHeroes);
}

void SuitStones::endGameAction() {
    ModelView::endGameAction();
    if (inlayDone) guideAt(this, Steps, InlayGuide::ClosedWhenDone);
}

// --- what the server answers

void SuitStones::showHeroes(const CPetVectoData& list) {
    // The new list is stored before the search, because kept points into it. The hero shown before
    // stays chosen if still present; otherwise the first one is taken, or id 0 when the list is
    // empty.
    heroes = list.pets;
    const CPetVectoDetail* kept = findBy(heroes, &CPetVectoDetail::petId, petId);
    petId = kept ? kept->petId : heroes.empty() ? 0 : heroes.front().petId;

    std::vector<std::string> names;
    for (const CPetVectoDetail& hero : heroes) names.push_back(hero.name);
    if (petMenu) petMenu->removeFromParent();
    petMenu = addChooser(names, HeroChooserPlace);
    // Needs the new petMenu, whose title it sets.
    showChoice();
    askForPieces();
}

void SuitStones::showChoice() {
    selectMenu->setTitileByIndex(showsBag ? BagChoice : 0);
    // The distance from the start of the vector is the menu index: the third hero gives 2. With no
    // match the title is left alone.
    if (const auto* hero = findBy(heroes, &CPetVectoDetail::petId, petId))
        petMenu->setTitileByIndex(int(hero - heroes.data()));
}

Sent SuitStones::askForPieces() {
    // Worn pieces and bag come in one answer, so only a change of hero makes it outdated; showsBag
    // is read on arrival. The Sent is returned to let btnSelected add what happens on failure.
    return GameAction::Action1103(petId).then(this, [this, asked = petId](const CEquipStrenthData& lists) {
        if (asked != petId) return;
        grid->showAll(showsBag ? lists.pack : lists.equips,
                      [this](const CEStrenthPack& piece, ItemBoxLayer* cell) { fillCell(piece, cell); });
    });
}

void SuitStones::fillCell(const CEStrenthPack& piece, ItemBoxLayer* cell) {
    const int id = piece.itemId;
    cell->reloadData({.nameLine = {piece.name},
                      .buttons = {{CCLocalizedString("T_Z_XQ"), true, [this, id] { askForStones(id); }}}});
    GoodsIcon* icon =
        GoodsIcon::create({.pictureId = piece.pictureId, .goodsTypeId = piece.typeId}, {.size = IconSize});
    // A piece in the last column has its details opened at the left.
    const bool isInLastColumn = cell->position().x == Cells.placeOf(Cells.columns - 1).x;
    icon->setHandler([this, id, isInLastColumn] { showDetail(id, isInLastColumn); });
    cell->setIcon(icon);
}

void SuitStones::showStones(int itemId, const CSpecificGoodsData& list) {
    // The earlier list goes even when no stones come back, so it can't be used for the newly asked
    // piece.
    if (stoneMenu) stoneMenu->removeFromParent();
    guideAt(this, Steps, list.goods.empty() ? InlayGuide::NoStones : InlayGuide::StonesListed);
    if (list.goods.empty()) return void(notify(CCLocalizedString("T_Z_WZHTSHI")));

    // The piece and its stones are stored together, as btnSelected later combines them.
    pieceId = itemId;
    stones = list.goods;
    std::vector<std::string> names;
    for (const CSpecificGoodsID& stone : stones) {
        const CShopGoodsDetail* row = goodsRow(stone.goodsId);
        // A stone without a table row still gets an empty name. Skipping it would shift the later
        // names, and a choice would pick the wrong entry of stones.
        names.push_back(row ? row->goodsName : "");
    }
    stoneMenu = addChooser(names, {});
    // The chooser itself stays hidden; btnEvent stands in for a press on it, and the choice comes
    // back through btnSelected.
    stoneMenu->setVisible(false);
    stoneMenu->btnEvent();
}

// --- what the player does

void SuitStones::btnSelected(CSelectMenu* menu, int index) {
    if (stoneMenu == menu) return setStone(pieceId, stones[index].fsid);
    // A copy of the view before the change. If the request fails, the grid still holds the old
    // pieces, so the ids and the titles return to match them.
    const std::pair before(petId, showsBag);
    if (petMenu == menu)
        petId = heroes[index].petId;
    else
        showsBag = index == BagChoice;
    grid->restart();
    askForPieces().orElse(this, [this, before] {
        std::tie(petId, showsBag) = before;
        showChoice();
    });
}

void SuitStones::showDetail(int itemId, bool atLeft) {
    // The hero's id goes along for a worn piece; for one in the bag it is 0.
    GameAction::Action2011(itemId, 0, showsBag ? 0 : petId, 0, 0)
        .then(this, [this, atLeft](const CGoodsDetailInfo& detail) {
            showGoodsPopup(detail, {.page = this, .left = atLeft, .as = PopupOptions::As::equipment});
        });
}

void SuitStones::askForStones(int itemId) {
    GameAction::Action2012(GoodsKind::Item, StoneCategory)
        .then(this, [this, itemId](const CSpecificGoodsData& list) { showStones(itemId, list); });
    guideAt(this, Steps, InlayGuide::StonesWanted);
}

void SuitStones::setStone(int itemId, int fsid) {
    const auto request = [itemId, fsid](int phase) {
        return GameAction::Action5300(itemId, fsid, int16_t(phase));
    };
    const auto judge = [this](const StoneResult& reply, Exchange::Verdict usual) {
        // A refusal passes through unchanged. Any other verdict marks the inlay as done, which
        // endGameAction passes on to the guide, and isFinal decides between finishing and a
        // further question.
        if (usual == Exchange::Refused) return usual;
        inlayDone = true;
        return reply.isFinal ? Exchange::Done : Exchange::Question;
    };
    exchange(this, request, [](const StoneResult&) {},
             {.title = "A_TSHI", .judge = judge, .onRefusal = [this] {
                  guideAt(this, Steps, InlayGuide::Refused);
              }});
}
