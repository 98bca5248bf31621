#pragma once

#include "SkeletonFramework/UIWrapper/CCTextFieldExt.h"
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"

/** Where the player offers so much of one material for so much of another. It lies over the material market's
 *  page, at the same origin. */
class ConsignPanel : public Node, public CSelectMenuDelegate, public CCTextFieldExtDelegate {
public:
    bool init() override;
    void clearAmount();

private:
    void addField(const Rect& box);
    void consign();

    void btnSelected(CSelectMenu* chooser, int index) override;
    void notifyKeyboardWillShow(CCTextFieldExt*, const KeyboardInfo&) override;
    void notifyKeyboardWillHide(CCTextFieldExt*, const KeyboardInfo&) override;

    int offered = 1, offeredAmount = 0, asked = 1;
    Weak<CSelectMenu> offeredChooser, askedChooser;
    Weak<CCTextFieldExt> askedAmount;
};
