#pragma once

#include "heroes/altars/AltarPage.h"

class CCTimerLabel;
struct CPetCombinBufData;
struct CPetCombinData;

/** Combining: the secondary hero goes into the main one, and the player reads what that has changed. */
class PetComBin : public AltarPage {
public:
    bool init() override;
    void endGameAction() override;
    void cmdHandle(ByteArray* packet) override;

private:
    void addAltar();
    Sent askForList(int pageSize, int page) override;
    void showAnswer(const CPetCombinData& list);
    void showCost(const std::string& gold);
    Sent offer(int mainId, int secondaryId) override;
    void combined(const CPetCombinBufData& result);

    void combine();

    Weak<CCTimerLabel> countdown;
    Weak<Node> cost;
};

/** A line for each value that differs: "潜能：240->264". */
std::string changeText(const CPetCombinBufData& result);
