#pragma once

#include "GameUIs/windows/ModelView.h"
#include "core/data/CPetVectoData.h"
#include "core/net/Sent.h"
#include "items/smithy/SmithyReplies.h"

class ItemBoxLayer;
class PagedGrid;

/** Sets a suit stone into a piece. What a hero wears, or the bag, stands in cells; a cell's button lists the
 *  player's stones. */
class SuitStones : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

private:
    void showHeroes(const CPetVectoData& list);
    void showChoice();
    Sent askForPieces();
    void fillCell(const CEStrenthPack& piece, ItemBoxLayer* cell);
    void showStones(int itemId, const CSpecificGoodsData& list);
    CSelectMenu* addChooser(const std::vector<std::string>& choices, Point place);

    void btnSelected(CSelectMenu* menu, int index) override;
    void showDetail(int itemId, bool atLeft);
    void askForStones(int itemId);
    void setStone(int itemId, int fsid);

    std::vector<CPetVectoDetail> heroes;
    int petId = 0;
    bool showsBag = false;
    bool inlayDone = false;

    // While the player chooses a stone.
    int pieceId = 0;
    std::vector<CSpecificGoodsID> stones;

    Weak<PagedGrid> grid;
    Weak<CSelectMenu> petMenu, stoneMenu;
};
