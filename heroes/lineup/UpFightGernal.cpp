/*
 * Lists the formations that the player has and upgrades them through the server. Request 1303
 * answers with ids, which showFormations() turns into table rows for the grid to draw through
 * fill(). The button of a cell carries the id and price of its row to upgrade(), and a successful
 * upgrade asks for the list again.
 */
#include "heroes/lineup/UpFightGernal.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/CItemSprite.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/HeroRequests.h"
#include "heroes/lineup/formations.h"

constexpr GridLayout Cells{
    .first = {80, 190}, .step = {125, 110}, .pager = {160, 3, 100, 20}, .showsEmptyCells = false};
constexpr Size IconSize{45, 45};
constexpr Point PopupAtLeft{10, 10}, PopupAtRight{110, 10}; // away from the picture that is tapped
constexpr float RightHalf = 240;

bool UpFightGernal::init() {
    ModelView::init();
    grid = put(this, make<PagedGrid>(Cells), {}, 2);
    return true;
}

void UpFightGernal::startGameAction() {
    ModelView::startGameAction();
    gameAction();
}

void UpFightGernal::gameAction() { GameAction::Action1303(0, 0).then(this, &UpFightGernal::showFormations); }

// --- what the server answers

void UpFightGernal::showFormations(const CMatrixUIData& list) {
    std::vector<CMatrixInfoDetail> rows;
    // An id that the table doesn't know is left out, so the grid can show fewer formations than
    // the reply holds.
    for (const CMatrixUIDetail& owned : list.formations)
        if (const CMatrixInfoDetail* row = formationRow(owned.formationId)) rows.push_back(*row);
    grid->showAll(rows, [this](const CMatrixInfoDetail& row, ItemBoxLayer* cell) { fill(row, cell); });
}

void UpFightGernal::fill(const CMatrixInfoDetail& row, ItemBoxLayer* cell) {
    const auto press = [this, id = row.matrixId, price = row.matrixValue3] { upgrade(id, price); };
    cell->reloadData({.nameLine = {row.matrixName},
                      .price1 = hasNextLevel(row) ? row.matrixValue3 : -1,
                      .extraLine = {strFormat("Lv%d", row.matrixValue1)},
                      .buttons = {{CCLocalizedString("M_J_SJI"), hasNextLevel(row), press}}});
    auto* icon = fitInto(CItemSprite::itemSpriteWithID(row.matrixValue7), IconSize);
    icon->setIsCantouch(true);
    // The popup opens on the side away from the cell: one at x 80 is left of 240 and gets it at x
    // 110, one at x 330 gets it at x 10.
    const Point place = cell->position().x < RightHalf ? PopupAtRight : PopupAtLeft;
    // The row is captured by value, since the list that showFormations() builds is gone by the
    // time of a tap.
    icon->setHandler(
        [this, row, place] { showFormationPopup(row, "M_K_ZUIGAOJI", {.page = this, .at = place}); });
    cell->setIcon(icon);
}

// --- what the player does

void UpFightGernal::upgrade(int formationId, int price) {
    GameAction::Action1302(formationId, UpgradeFormation, 0, 0)
        .then(this, [this, price](const StatusMessage& result) {
            // Any status but 1 only shows the message; the money and the list stay as they were.
            if (result.status != 1) return void(notify(resultText(false, result.message)));
            UIViewControll::updateMoney(-price);
            // The upgraded formation has another id at its new level, so the cells must be filled
            // from a new reply before their buttons are used again.
            gameAction();
            notify(CCLocalizedString("M_M_SJZFCG"));
        });
}
