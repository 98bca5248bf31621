#pragma once

#include "SkeletonFramework/UIWrapper/CMTableView.h"

/** A table whose rows are all of one size and are filled by a function. The first lies at the top, or at the
 *  left. */
class ScrollingRows : public Node, public CMTableViewDataSource {
public:
    using Fill = std::function<void(size_t index, Node* row)>;
    /** Rows as wide as the frame stand below each other, narrower ones side by side. */
    bool init(const Rect& frame, Size rowSize, Fill fill);

    /** Fills them anew. The player stays where they have scrolled to. */
    void show(size_t rowCount);
    /** Brings a row of a column into the middle, or as near to it as it gets. */
    void scrollTo(size_t index);

private:
    float cellSizeForTable(CMTableView*, unsigned) override;
    CMTableViewCell* tableCellAtIndex(CMTableView*, unsigned index) override;
    unsigned numberOfCellsInTableView(CMTableView*) override { return count; }

    Weak<CMTableView> table;
    Size rowSize;
    Fill fill;
    unsigned count = 0;
};
