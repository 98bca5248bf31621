#pragma once

#include "items/smithy/SmithyPage.h"
#include "items/smithy/SmithyReplies.h"

struct StatusMessage;

/** Forges a piece into a new one, or upgrades it. Beside the chosen piece stands what it becomes, and below
 *  them the materials and the gold that this takes. */
class EquipForging : public SmithyPage {
public:
    enum ViewType { Forging, Upgrade };
    static EquipForging* create() { return make<EquipForging>(); }
    /** Builds the page; its host calls it once. Every request tells the server the page type. */
    EquipForging* setViewType(int viewType, int16_t pageType);

    void startGameAction() override;
    void endGameAction() override;
    void cmdHandle(ByteArray* packet) override;

private:
    void reload();
    void showList(const CPlayerForgeData& reply);
    const CPlayerCardInfo* shownHero() const;
    const CPlayerPackDetail* chosenRecipe() const;

    void askForPieces() override;
    void showChoice() override;
    bool keepsBagPage() const override { return true; }
    void showMaterials(const std::vector<CNeedItemDetail>& needs);
    void guideToPiece() override;
    Sent askForDetail(int itemId) override;

    void forge();
    void forged(const StatusMessage& result, int cost);
    void buyMaterials(int count);

    int viewType = Forging;
    int16_t pageType = 0;
    CPlayerForgeData list;
    std::vector<int> materialIds; // of the chosen piece
    bool hasBought = false;
    Weak<Node> recipe; // holds all that is shown of it
    Weak<CCButton> forgeButton;
};
