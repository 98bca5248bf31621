/*
 * Registers the leaderboards as numbered pages and as a window that holds two of them, the levels
 * and the heroes.
 */
#include "battle/boards/Boards.h"

#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/PageRegistry.h"
#include "battle/boards/Leaderboard.h"

struct SortUIModel : ModelUIView {
    bool init() {
        return openWith({{"M_P_RWPHANG", make<PlayerSortSys>}, {"M_P_CWPHANG", make<PetSortSys>}});
    }
};

// The type is a template argument so that each board is a plain function the page table can hold.
// It replaces the constructor's type before the page starts.
template <int type>
static ModelView* playerBoard() {
    auto* board = make<PlayerSortSys>();
    board->setSortType(type);
    return board;
}

void addBoards() {
    addPages({
        {20, playerBoard<BoardType::Levels>},
        {21, make<PetSortSys>},
        {91, playerBoard<BoardType::Fame>},
        {92, playerBoard<BoardType::Tower>},
    });
    addWindows({
        {"boards", [](int) { make<SortUIModel>(); }},
    });
}
