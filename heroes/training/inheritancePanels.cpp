/*
 * Draws the two sides of the inheritance page and keeps no state of its own. emptyInheritanceTable
 * makes the lines, headings and names that stay; drawGiver and drawReceiver put the numbers and
 * the texts above them into a panel that the caller can empty. They fit together because putCell
 * works out the middle of a cell from the same measures as the lines, so table and panel must
 * stand at the same place.
 */
#include "heroes/training/inheritancePanels.h"

#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/tables/HeroTables.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "heroes/training/parts.h"

#include <sstream>

constexpr Point PortraitPlace{130, 220}, LevelPlace{8, 172}, PotentialPlace{8, 154}, CultivationPlace{8, 136};
constexpr Color AfterColor = Orange, LineColor{96, 88, 76};

// The table has a row of headings and a column of names besides.
constexpr int Columns = 4, SumColumn = 3;
constexpr float TableTop = 130, FontSize = 10;
constexpr Size Cell{35, 20};
constexpr struct {
    // The pointer to a member lets one loop serve all attributes. RowCount and the height of the
    // table follow from this list, so another attribute needs just another entry.
    const char* key;
    int16_t BaseAttributes::* value;
} Rows[] = {{"M_J_LLIANG", &BaseAttributes::strength},
            {"M_J_TILI", &BaseAttributes::physique},
            {"M_J_ZHILI", &BaseAttributes::intelligence},
            {"M_J_MJIE", &BaseAttributes::agility}};
constexpr int RowCount = std::size(Rows);

/** Headings are in row -1, names in column -1. */
static void putCell(Node* panel, int column, int row, const std::string& text,
                    const std::string& change = "") {
    const Color color = row < 0 || column < 0 ? TextColor::Gold : TextColor::White;
    auto* label = CColorLabel::initColorLb(text, color, "Arial", FontSize);
    if (!change.empty()) label->setColorLabel(change, AfterColor, "Arial", FontSize);
    // Two less than the cell's width, which keeps long numbers off the lines.
    shrinkToWidth(label, Cell.width - 2)->setAnchor(0.5f, 0.5f);
    // The headings and names take up the first row and column, hence the 1.5. Column -1 has its
    // middle at 17.5 and column 0 at 52.5; row -1 is at 120 and row 0 at 100.
    put(panel, label, {(column + 1.5f) * Cell.width, TableTop - (row + 1.5f) * Cell.height});
}

Node* emptyInheritanceTable() {
    Lines* table = Lines::create();
    // Five columns of 35 make 175, and five rows of 20 go from 130 down to 30.
    const float right = (Columns + 1) * Cell.width, bottom = TableTop - (RowCount + 1) * Cell.height;
    // The sizes are whole numbers, so the sums are exact and the last line is reached. With a
    // fractional cell, rounding could lose it.
    for (float y = bottom; y <= TableTop; y += Cell.height) table->add({0, y}, {right, y}, LineColor);
    for (float x = 0; x <= right; x += Cell.width) table->add({x, bottom}, {x, TableTop}, LineColor);

    // One text holds the headings, separated by blanks. It needs a word for each column, and a
    // heading can't contain a blank itself.
    std::istringstream headings(CCLocalizedString("M_C_CWCCJXPZ"));
    std::string heading;
    for (int column = 0; headings >> heading; ++column) putCell(table, column, -1, heading);
    for (int row = 0; row < RowCount; ++row) putCell(table, -1, row, CCLocalizedString(Rows[row].key));
    return table;
}

/** A line counts only at the place in its list that belongs to its column. */
static const BaseAttributes* lineOf(const std::vector<InheritanceData>& lines, int column,
                                    int firstColumn = 0) {
    // A column before the first one wraps round to a huge number, which the test of the size then
    // turns down: column 0 with a first column of 1 gives null. The result points into the
    // caller's list.
    const size_t place = column - firstColumn;
    return place < lines.size() && lines[place].column == column ? &lines[place].values : nullptr;
}

static std::string cultivationText(int level, int stage) {
    const CXiuWeiCfgDetail* row = cultivationRow(level, stage, CultivationRows::Reached);
    // Empty if the table has no row for this level and stage, and the line then stays blank.
    return row ? strFormat("%s(%s)", row->xiuWeiName, stageName(stage)) : "";
}

static std::string levelText(int level) { return strFormat(CCLocalizedString("M_K_J"), level); }

static CColorLabel* putLine(Node* panel, const std::string& text, Point place,
                            Color color = TextColor::Green) {
    // Gives the label back so that drawReceiver can add a second part in another colour.
    return put(panel, CColorLabel::initColorLb(text, color), place);
}

void drawGiver(Node* panel, const InheritancePetDetail& hero) {
    put(panel, portraitOf(hero.kindId), PortraitPlace);
    putLine(panel, levelText(hero.level), LevelPlace);
    putLine(panel, strFormat(CCLocalizedString("M_X_QN"), hero.potential), PotentialPlace);
    putLine(panel, cultivationText(hero.cultivationLevel, hero.cultivationStage), CultivationPlace);
    // The giver's four columns, the last one included, come from its lines as they were sent. A
    // column without a line leaves its cells empty.
    for (int column = 0; column < Columns; ++column)
        if (const BaseAttributes* line = lineOf(hero.lines, column))
            for (int row = 0; row < RowCount; ++row)
                putCell(panel, column, row, std::to_string(line->*Rows[row].value));
}

static void drawReceiverRow(Node* panel, const InheritanceInfoDetail& hero, int row) {
    const auto value = Rows[row].value;
    for (int column = 0; column < SumColumn; ++column) {
        // The changes begin with column 1, so the first column shows a plain value.
        const BaseAttributes *line = lineOf(hero.lines, column), *change = lineOf(hero.changes, column, 1);
        // A negative number brings its own minus and gets a blank before it: 12 with a change of 5
        // reads "12+5", with -3 it reads "12 -3". No change at all adds nothing, but a change of 0
        // shows "+0".
        putCell(panel, column, row, line ? std::to_string(line->*value) : "",
                change ? strFormat(change->*value < 0 ? " %d" : "+%d", change->*value) : "");
    }
    // The last column isn't sent but added up here from the lines and the changes: 10, 4 and 2
    // with changes of 3 and -1 make 18. An int holds the sum, as the values have just 16 bits.
    int sum = 0;
    for (const auto* lines : {&hero.lines, &hero.changes})
        for (const InheritanceData& line : *lines) sum += line.values.*value;
    putCell(panel, SumColumn, row, std::to_string(sum));
}

void drawReceiver(Node* panel, const InheritanceInfoDetail& hero) {
    put(panel, portraitOf(hero.kindId), PortraitPlace);
    // The value of now is followed by the one after the inheritance, in brackets and in
    // AfterColor; the potential below is done the same way.
    putLine(panel, levelText(hero.level), LevelPlace)
        ->setColorLabel(strFormat("(%s)", levelText(hero.levelAfter)), AfterColor);
    putLine(panel, strFormat(CCLocalizedString("M_X_QN"), hero.potential), PotentialPlace)
        ->setColorLabel(strFormat("(%d)", hero.potentialAfter), AfterColor);
    putLine(panel, cultivationText(hero.cultivationLevel, hero.cultivationStage), CultivationPlace,
            AfterColor);
    for (int row = 0; row < RowCount; ++row) drawReceiverRow(panel, hero, row);
}
