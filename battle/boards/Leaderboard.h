#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/PagedList.h"
#include "battle/boards/CPetSortData.h"

/** One of the server's rankings, five rows a page: how each stands today, and how they stood yesterday. */
class Leaderboard : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    /** Before the page is started. */
    void setSortType(int value) { type = value; }

protected:
    explicit Leaderboard(int type) : type(type) {}

private:
    void showRows(const CPetSortData& board);
    void fillRow(const CPetSortDetail& entry, TableCellLayer* row) const;

    int type;
    Ref<PagedList> list;
};

struct PlayerSortSys : Leaderboard {
    PlayerSortSys() : Leaderboard(BoardType::Levels) {}
};

struct PetSortSys : Leaderboard {
    PetSortSys() : Leaderboard(BoardType::Heroes) {}
};
