#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "heroes/training/records.h"

/** Evolution: a hero with what its level brings now and what the next would. The player feeds it cards, gold
 *  or premium currency. */
class EvolutionView : public ModelView, private CCTimerLabelDelegate {
public:
    static EvolutionView* create() { return make<EvolutionView>(); }
    bool init() override;
    void startGameAction() override;

private:
    enum Food { Cards = 1, Gold, Premium };
    Node* addFood(Food food, void (EvolutionView::*press)());

    void reload();
    void showHeroes(const CPetEvolutionData& reply);
    void showHero();
    void showEffects(const CPetEvolutionInfo& hero);
    void showCountdown(int seconds);
    void timerEnd(CCTimerLabel*) override { showCountdown(0); }

    void btnSelected(CSelectMenu*, int index) override;
    void chooseCards();
    void feedGold();
    void feedPremium();
    void feed(int heroId, Food food, const std::vector<int>& cardIds);

    std::vector<CPetEvolutionInfo> heroes;
    int chosen = 0; // within them, if there are any

    Ref<Node> sheet, goldText;
    Weak<CCTimerLabel> countdown;
};
