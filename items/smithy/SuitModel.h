#pragma once

#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "items/smithy/SmithyPage.h"

struct CFightGhostData;
struct CFightGhostInfoData;
struct StatusMessage;

/** The inlay of a piece: what it gives now and next, a bar of its experience, and links to the goods that it
 *  has to do with. It grows by splinters, by crystals, or by refining. */
class SuitModel : public SmithyPage, private CCLabelExtHTMLDelegate {
public:
    static SuitModel* create() { return make<SuitModel>(); }
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { askForInfo(); }
    void endGameAction() override;

private:
    void askForPieces() override;
    void showLists(const CFightGhostData& lists);
    void guideToPiece() override;
    void showChoice() override;
    void askForInfo();
    void showItemInfo(const CFightGhostInfoData* inlay);
    void showBar(int exp, int most);
    void showLink(int goodsId, int place);

    void ccLabelExtHTMLTouchedEnded(CCLabelExtHTML*, const _CSringHTML& link) override;
    CCButton* addCommand(const char* titleKey, Point place, void (SuitModel::*command)(int pieceId));
    void combine(int pieceId);
    void combined(const StatusMessage& result);
    void addCrystals(int pieceId);
    void refine(int pieceId);

    int splinters = 0;
    bool inlayDone = false;
    Weak<Node> info;
    Weak<CCButton> combineButton, crystalButton;
};
