/*
 * Fills a paged grid with the leading players. RankingPage fetches the answer and calls show(),
 * which passes its board to the grid with fillCell() as the builder of a cell.
 */
#include "battle/ranking/HeroSortView.h"

#include "battle/lookAtPlayer.h"

constexpr GridLayout Cells{.first = {87.5f, 182}, .step = {125, 105}, .pager = {152.5f, 2, 120, 20}};

static void fillCell(const CThreeSortDetaill& entry, ItemBoxLayer* cell) {
    const std::string standing =
        strFormat("Lv%2d\n%s%d", entry.level, CCLocalizedString("W_S_PM"), entry.rank);
    cell->reloadData(
        {.nameLine = {entry.name},
         .extraLine = {.text = standing, .color = TextColor::Gold},
         .buttons = {{CCLocalizedString("W_S_CK"), true, [id = entry.userId] { lookAtPlayer(id); }}}});
    // Without a known picture the cell still has its name, standing and button.
    if (hasPicture(entry.portrait)) cell->setIcon(getCCSpriteByID(entry.portrait));
}

bool HeroSortView::init() {
    RankingPage::init();
    grid = put(this, make<PagedGrid>(Cells), {});
    return true;
}

void HeroSortView::show(const CThreeSortSysData& arena) { grid->showAll(arena.board, fillCell); }
