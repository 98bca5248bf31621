#pragma once

#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/windows/ModelView.h"
#include "guild/home/PageReplies.h"

struct StatusMessage;

/** The pills that the player can make of the home land's materials. A tap on one shows its recipe. */
class MakeModel : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

private:
    void showPills(const MakeDanData& list);
    void fillCell(const MakeDanDetail& pill, ItemBoxLayer* cell);
    void showStock();
    void showRecipe(const PillData& recipe);
    void made(const StatusMessage& result);

    void askHowMany(const MakeDanDetail& pill);

    Ref<PagedGrid> grid;
    Weak<Node> stockLine;
    std::optional<int> stock; // of materials, once the server has told it
};
