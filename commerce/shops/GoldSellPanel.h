#pragma once

#include "SkeletonFramework/UIWrapper/CCTextFieldExt.h"
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "commerce/shops/CGoldTradeData.h"

/** Where the player consigns one currency for the other. Whichever is sold, the gold is typed and the premium
 *  currency is chosen among the server's batches. It lies over the gold market's page, at the same origin. */
class GoldSellPanel : public Node, public CSelectMenuDelegate, public CCTextFieldExtDelegate {
public:
    bool init() override;
    void start(Money sold);
    /** Asks for the batches, unless they are known. */
    void reload();
    void clearAmount();

private:
    void addField();
    void showBatches(const CGoldTradeData& market);
    void arrange();
    void consign();

    void btnSelected(CSelectMenu*, int batch) override;
    void notifyKeyboardWillShow(CCTextFieldExt*, const KeyboardInfo&) override;
    void notifyKeyboardWillHide(CCTextFieldExt*, const KeyboardInfo&) override;

    Money sold = Money::Gold;
    std::optional<std::vector<CGoldTradeDetail>> batches; // none before the server has told them
    int premium = 0;

    Weak<Label> average, soldCaption, priceCaption;
    Weak<Node> goldLine, premiumLine;
    Weak<CCTextFieldExt> gold;
    Weak<CSelectMenu> chooser;
};
