#pragma once

#include "GameUIs/lists/Grid.h"
#include "GameUIs/lists/Picker.h"

struct CPackEmailData;
struct CPackInfoDetail;

/** Some of the bag's stacks with their names, twelve a page. A tap on one shows its popup, whose button takes
 *  it. */
class PackItemsLayer : public Picker {
public:
    using Choose = std::function<void(const CPackInfoDetail& stack)>;

    /** What can be traded. The chosen stack is handed over, and the picker closes. */
    static PackItemsLayer* forTrade(Choose choose);
    /** The skill books. The hero learns from the chosen one; after a refusal the picker stays. */
    static PackItemsLayer* forLearning(int heroId, std::function<void()> learnt);

    struct Mode;
    bool init(const Mode& mode);

private:
    void showStacks(const CPackEmailData& page);
    void fillSlot(const CPackInfoDetail& stack, Node* slot);
    void learn(int itemId, int heroId, const std::function<void()>& learnt);

    std::string buttonKey;
    Choose take;
    Ref<SlotGrid> slots;
};
