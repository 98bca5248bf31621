#pragma once

#include "items/combining/SlotPage.h"

struct CountOffer;

/** The player lays up to four items on an altar, and has them combined or taken apart for gold. */
class ItemComLayer : public SlotPage {
public:
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

private:
    enum Operation { Combine = 1, TakeApart };

    void listed(const CPackEmailData& page) override;
    void putIn(int slot, const CPackInfoDetail& goods) override;
    void work(Operation operation);
    void animate(std::function<void()> then);
    void done(const CountOffer& result);

    // For the beginners' guide
    Weak<Node> firstSlot, combineButton, pagerArea;
    CPackInfoDetail unheard; // splinters that may be combined, as the answer was lost
    bool finished = false;
};
