#pragma once

#include "GameUIs/lists/Picker.h"
#include "heroes/training/records.h"

/** The window in which the player ticks the cards that a hero shall swallow, and sees where they would bring
 *  its evolution. It is open as soon as it is made. */
class PopSwallowLayer : public Picker {
public:
    /** Gets at least one card, in the order of their choice. */
    using Chosen = std::function<void(const std::vector<int>& itemIds)>;
    bool init(const CPetEatCardData& offer, Chosen onChosen);

private:
    void fill(const CPetEatCardDetail& card, Node* slot);
    void showTotal();
    /** Whether the card is chosen now. */
    bool toggle(const CPetEatCardDetail& card);
    void confirm();

    Chosen onChosen;
    std::vector<int> chosen;
    int64_t total = 0, needed = 0; // experience
    Ref<Node> progress;
};
