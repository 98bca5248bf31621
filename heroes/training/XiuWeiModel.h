#pragma once

#include "GameUIs/lists/Grid.h"
#include "heroes/training/CarouselPage.h"
#include "heroes/training/records.h"

/** Cultivation: what a hero can cultivate, three entries at a time. Pills fill an entry, and a full one breaks
 *  through to its next stage. */
class XiuWeiModel : public CarouselPage {
public:
    static XiuWeiModel* create() { return make<XiuWeiModel>(); }
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

private:
    Sent askAbout(int heroId) override;
    void showEntries(const AshramData& reply);
    void fill(const AshramDetail& entry, Node* slot);
    void showSelection();
    /** Null without any. */
    const AshramDetail* selected() const;

    void tapped(int level);
    void openDialog(bool hasEaten);
    void eat(int heroId, int level, int count);
    void makePills(int pillId);
    void breakThrough(int heroId, const AshramDetail& entry);
    void brokeThrough(const Breakthrough&);
    bool guide(int moment, Node* control = nullptr);

    std::vector<AshramDetail> entries; // those that the table knows
    int selectedLevel = 0;
    bool hasCompleted = false; // something, so the guide has no more to teach

    Ref<SlotGrid> slots;
    Ref<Node> selectionFrame;
    Ref<CCButton> actionButton;
    Ref<Label> reached;
};
