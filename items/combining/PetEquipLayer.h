#pragma once

#include "items/combining/CPetEquipListData.h"
#include "items/combining/SlotPage.h"

/** One pet at a time between its three slots. The player drags equipment from the bag onto it, and back. */
class PetEquipLayer : public SlotPage {
public:
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { askForPets(&PetEquipLayer::reload); }

private:
    enum Change { PutOn, TakeOff };

    void askForPets(void (SlotPage::*thenList)());
    const CPetEquipListDetail* shownPet() const;
    void showPet();
    void showFigure(int figureId);
    _CellBox describe(const CPackInfoDetail& goods) const override;

    void putIn(int, const CPackInfoDetail& goods) override { change(goods.itemId, PutOn); }
    void takeOut(int slot) override { change(slots[slot].itemId, TakeOff); }
    void change(int itemId, Change how);
    void selectGoods() override;

    std::vector<CPetEquipListDetail> pets;
    Weak<CCPageIndicator> petIndicator;
    Weak<Label> petName;
    Weak<Node> figure;
};
