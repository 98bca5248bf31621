#pragma once

#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "core/data/CPetSkillData.h"

/** A hero's twelve skill slots in three rows that scroll: the skills first, then the empty slots, then the
 *  locked ones. */
class SkillSlots : public Node, private CMTableViewDataSource {
public:
    static constexpr int Count = 12, None = -1;

    bool init(std::function<void(int slot)> tapped);
    void show(const std::vector<CPetSkillList>& skills, int openSlots);
    /** Puts the frame around one slot, or around `None`. */
    void mark(int slot);
    void scrollToTop() { table->scrollToLasttIndex(); }

private:
    unsigned numberOfCellsInTableView(CMTableView*) override;
    float cellSizeForTable(CMTableView*, unsigned) override;
    CMTableViewCell* tableCellAtIndex(CMTableView*, unsigned row) override;
    Node* makeSlot(int slot);

    std::function<void(int)> tapped;
    std::vector<CPetSkillList> skills;
    int openSlots = Count, marked = None;
    Ref<CMTableView> table;
    std::array<Weak<Node>, Count> frames;
};
