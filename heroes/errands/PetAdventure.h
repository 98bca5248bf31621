#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "heroes/errands/records.h"

class ItemBoxLayer;
class PagedGrid;

/** The player dispatches heroes on adventures of their own, and answers their quizzes while they are away. */
class PetAdventure : public ModelView, private CCTimerLabelDelegate {
public:
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;
    void gameAction();

private:
    enum Errand { Dispatches, Quizzes };
    void showErrands(const CPetAdentData& reply);
    void showCounter(Errand errand, const std::string& left);
    void showCountdown(Errand errand, int seconds);
    void showHero(const CPetAdentDetail& hero, ItemBoxLayer* cell);
    void timerEnd(CCTimerLabel* label) override;

    void showCard(int petId, Node* icon);
    void offerDispatch(int petId);
    void addChooser(Node* dialog, int tag, const std::vector<std::string>& choices, int chosen);
    void btnSelected(CSelectMenu* menu, int index) override;
    void dispatch(int petId);
    void buyDispatches();
    void openQuiz(int petId);

    CPetAdentData errands;
    int mode = 0; // its position in the menu, whichever modes that leaves out
    int count = 1;
    Weak<PagedGrid> grid;
    Weak<Node> counters[2];
    Weak<CCTimerLabel> countdowns[2];
};
