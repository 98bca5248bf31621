#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/heroes/HeroCarousel.h"
#include "core/data/CPetData.h"
#include "heroes/detail/HeroSheet.h"

/** Somebody's heroes, one at a time: the cards on the left, and on the right all about the one on show. Card, values and `hero()` always belong together. */
class HeroDetailView : public ModelView {
public:
    void endGameAction() override;
    void cmdHandle(ByteArray* packet) override;

    /** Whose heroes; at first the player's own. */
    PROPERTY(int, LookUserID, 0)
    /** Asks for a hero, and shows it. 0 is the first one. */
    void Action8001(int heroId);

protected:
    bool initWith(bool isObserved);
    /** Null without one. */
    const CPetDetailData* hero() const { return shown.heroes.empty() ? nullptr : &shown.detail; }
    const std::string& planText() const { return shown.planText; }
    /** Every reply ends here. */
    virtual void heroShown() {}

private:
    void showHero(const CPetData& reply, int askedId);
    void showDetails();
    void showPotential();

    CPetData shown;
    Ref<HeroCarousel> cards;
    Ref<HeroSheet> sheet;
    Ref<CCButton> potentialButton;
    Weak<CCModalLayer> details;
};

/** The heroes in the window of another player, who is named before it starts. */
class ObPetInfoLayer : public HeroDetailView {
public:
    static ObPetInfoLayer* create() { return make<ObPetInfoLayer>(); }
    bool init() override { return initWith(true); }
    void startGameAction() override;
};
