/*
 * Turns the lines of a soul into texts and table rows. `amount` sets the number format for both a
 * line's value and its range. `extraLines` picks and orders the lines for `SoulLineTable`, which
 * keeps a fill function and calls it for each cell the table view asks for.
 */
#include "heroes/souls/soulLines.h"

#include "GameUIs/goods/goodsWords.h"
#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

constexpr int FirstRate = 12; // from here on attributes are percentages, whatever the line says

// Attribute 5 with value 250 gives "250", or "2.50%" if the line is marked as percent. Attribute
// 12 gives "2.50%" either way.
static std::string amount(const CAttriTipsInfo& line, int value) {
    const bool isFlat = line.attribute < FirstRate && !line.isPercent;
    return isFlat ? std::to_string(value) : strFormat("%0.2f%%", value / 100.0);
}

std::string lineText(const CAttriTipsInfo& line) {
    return getSmallAttr(line.attribute) + "+" + amount(line, line.value);
}

std::string rangeText(const CAttriTipsInfo& line) {
    return "(" + amount(line, line.minimum) + "-" + amount(line, line.maximum) + ")";
}

std::string lockWord(const CAttriTipsInfo& line) {
    return line.isLocked ? CCLocalizedString("解锁") : CCLocalizedString("锁定");
}

std::vector<CAttriTipsInfo> extraLines(const CAttriTipsData& soul) {
    // Copies the lines backwards before dropping the other kinds. Extra A, attribute B, extra C
    // become C, A, so that A stands above C in the table.
    std::vector<CAttriTipsInfo> lines(soul.lines.rbegin(), soul.lines.rend());
    std::erase_if(lines, [](const CAttriTipsInfo& line) { return line.kind != CAttriTipsInfo::Extra; });
    return lines;
}

Label* putText(Node* parent, const std::string& text, Color color, float size, Point place) {
    Label* label = put(parent, CCLabelExt::create(text, "Arial", size), place, 1);
    label->setAnchor(0, 0.5f);
    label->setColor(color);
    return label;
}

bool SoulLineTable::init(Size view, float height, unsigned count, Fill function) {
    // These must be set before the table loads, since its callbacks read them.
    rowHeight = height;
    rows = count;
    fill = std::move(function);
    CMTableView* table = CMTableView::create(this, view);
    addChild(table);
    table->reloadData();
    table->scrollToFirstIndex();
    return true;
}

CMTableViewCell* SoulLineTable::tableCellAtIndex(CMTableView* table, unsigned row) {
    // Fill functions only add nodes, so the cell has to come empty.
    CMTableViewCell* cell = table->emptyCell();
    fill(row, cell);
    return cell;
}

Node* linePlate(Size size) {
    Node* plate = NineSlice::create(FIT_STR("60049", "png"), size);
    // An empty node stands in for a plate that can't be made, so callers may place the result
    // unchecked.
    return plate ? plate : Node::create();
}
