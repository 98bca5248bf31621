#pragma once

#include "SkeletonFramework/UIWrapper/CMTableView.h"

/** Rows of one height that scroll, the first at the top. Its position is its lower left.
 *
 *      table = put(this, make<RowTable>(Size{150, 210}, 50), place);
 *      table->show(names.size(), [names](size_t index, Node* row) { … });
 */
class RowTable : public CMTableView, public CMTableViewDataSource {
public:
    /** Draws on an empty row whenever that comes into sight. The row's origin is its lower left. */
    using Fill = std::function<void(size_t index, Node* row)>;

    bool init(Size view, float rowHeight);
    /** The first rows that it gets begin at the top; later it stays where the player has left it. */
    void show(size_t rows, Fill fill);

private:
    float cellSizeForTable(CMTableView*, unsigned) override { return rowHeight; }
    unsigned numberOfCellsInTableView(CMTableView*) override { return unsigned(rowCount); }
    CMTableViewCell* tableCellAtIndex(CMTableView*, unsigned index) override;

    float rowHeight = 0;
    size_t rowCount = 0;
    Fill fill;
};
