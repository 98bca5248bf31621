#pragma once

#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "heroes/souls/records.h"

/** How the lines of a soul are shown, on its page and in the refine window. */

/** "暴击+2.50%" */
std::string lineText(const CAttriTipsInfo& line);
/** "(1.00%-3.00%)" */
std::string rangeText(const CAttriTipsInfo& line);
/** What a press on its lock would do. */
std::string lockWord(const CAttriTipsInfo& line);

/** Those that can be locked and refined, in the order of a table's rows: from the bottom up. */
std::vector<CAttriTipsInfo> extraLines(const CAttriTipsData& soul);

/** Puts a text on a node, with its left end at `place`. */
Label* putText(Node* parent, const std::string& text, Color color, float size, Point place);

/** Rows of one height, which scroll when there are too many. Row 0 is the lowest. */
class SoulLineTable : public Node, CMTableViewDataSource {
public:
    using Fill = std::function<void(unsigned row, Node* cell)>;
    bool init(Size view, float rowHeight, unsigned rows, Fill fill);

private:
    float cellSizeForTable(CMTableView*, unsigned) override { return rowHeight; }
    unsigned numberOfCellsInTableView(CMTableView*) override { return rows; }
    CMTableViewCell* tableCellAtIndex(CMTableView* table, unsigned row) override;

    float rowHeight = 0;
    unsigned rows = 0;
    Fill fill;
};

/** The plate behind a row. */
Node* linePlate(Size size);
