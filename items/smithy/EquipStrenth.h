#pragma once

#include "items/smithy/SmithyPage.h"

struct CEquipStrenthData;
struct EquipStenLook;
struct StatusMessage;

/** Strengthens a piece, once or ten times. Its values stand beside those of the next level, above the cost
 *  and the level that the player needs. */
class EquipStrenth : public SmithyPage {
public:
    static EquipStrenth* create() { return make<EquipStrenth>(); }
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { askForPreview(); }
    void endGameAction() override;

private:
    void askForPieces() override;
    void showLists(const CEquipStrenthData& lists);
    void showChoice() override;
    void askForPreview();
    void showStrenthEffect(const EquipStenLook& look);
    void showDemands(const std::string& cost, const std::string& level);

    void strengthen(int16_t numType);
    void strengthened(const StatusMessage& result);

    void guideToPiece() override;
    void guideToForging();

    bool isTried = false; // the guide then points at nothing more
    int guideSuccessCount = 0;
    Weak<Node> preview;
    Weak<CCButton> onceButton, tenTimesButton;
};
