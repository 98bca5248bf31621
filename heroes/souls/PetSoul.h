#pragma once

#include "heroes/souls/SoulBoard.h"

/** The compact soul page: eight slots, nine souls a page, and a tooltip whose button puts on or takes off. */
class PetSoul : public SoulBoard {
public:
    static PetSoul* create() { return make<PetSoul>(); }
    /** In a window of its own. */
    static void open();
    bool init() override;

private:
    Label* addPlate(Point place);
    void showHero(const CPetManListDetail* hero) override;
    std::string cellText(const CSoulGoodsDetail& soul) const override { return soul.name; }
    void selectGoods() override;

    Weak<Label> heroName, heroLevel;
};
