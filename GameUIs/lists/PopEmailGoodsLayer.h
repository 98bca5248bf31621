#pragma once

#include "GameUIs/lists/Grid.h"
#include "GameUIs/lists/Picker.h"

struct CPackEmailData;
struct CPackInfoDetail;

/** The bag picker: twelve stacks a page. A tap on one hands it over and closes the picker, and a long press
 *  shows its popup. There is one at most.
 *
 *      PopEmailGoodsLayer::create(on(this, &LageSpeakLayer::addLink));
 */
class PopEmailGoodsLayer : public Picker {
public:
    using Choose = std::function<void(const CPackInfoDetail& stack)>;
    static PopEmailGoodsLayer* create(Choose choose) { return make<PopEmailGoodsLayer>(std::move(choose)); }
    bool init(Choose choose);

    /** Closes the one that is open. */
    static void freeLayer();

private:
    void showStacks(const CPackEmailData& page);
    void fillSlot(const CPackInfoDetail& stack, Node* slot);

    Choose choose;
    Ref<SlotGrid> slots;
};
