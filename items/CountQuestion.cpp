/*
 * Adds a list of counts to a question and keeps the cost shown below it in step with the choice.
 * The chooser node holds the counts, the unit cost and the callback, and is the menu's delegate: a
 * selection arrives in btnSelected, which replaces the amount and then reports the count.
 */
#include "items/CountQuestion.h"

#include "GameUIs/Page.h"

constexpr Color CaptionColor{254, 200, 100};
constexpr float Left = 30, CountDepth = 60, CostDepth = 80; // below the box's upper edge
constexpr int OverTheBox = 10;

static std::vector<int> countsUpTo(int most) {
    // The maximum ends the list: 7 gives 1, 2, 5, 7 and 10 gives 1, 2, 5, 10. For 0 or less there
    // is still a 1.
    if (most > 10) return {1, 2, 5, 10, most};
    if (most > 5) return {1, 2, 5, most};
    if (most > 1) return {1, most};
    return {1};
}

namespace {

struct CountChooser : Node, CSelectMenuDelegate {
    void btnSelected(CSelectMenu*, int index) override {
        cost->removeColorLabelAtIndex(1);
        cost->setColorLabel(std::to_string(unitCost * counts[index]), TextColor::Green);
        onCount(counts[index]);
    }

    std::vector<int> counts;
    // Wider than the offer's field, so that the product with a count is computed in 64 bits.
    int64_t unitCost = 0;
    Ref<CColorLabel> cost;
    std::function<void(int)> onCount;
};

} // namespace

void addCountChooser(CCAlertLayer* question, const std::string& captionKey, const CountOffer& offer,
                     std::function<void(int)> onCount) {
    const Size box = question->getModalLayer()->contentSize();
    auto* chooser = put(question->getModalLayer(), make<CountChooser>(), {0, box.height}, OverTheBox);
    chooser->counts = countsUpTo(offer.maxCount);
    chooser->unitCost = offer.unitCost;
    chooser->onCount = std::move(onCount);

    put(chooser, CColorLabel::initColorLb(CCLocalizedString(captionKey), CaptionColor), {Left, -CountDepth});
    chooser->cost = put(chooser, CColorLabel::initColorLb(CCLocalizedString("E_XHJBI"), CaptionColor),
                        {Left, -CostDepth});

    std::vector<std::string> choices;
    for (int count : chooser->counts) choices.push_back(std::to_string(count));
    auto* menu = put(chooser, CSelectMenu::initCSelectMenu(choices), {Left, 2 - CountDepth});
    menu->setDelegate(chooser);
    // Last, because this first selection already needs the counts, the cost label and the
    // delegate.
    menu->setSelectIndex(0);
}
