/*
 * Breaks a run of cells into rows in a single pass: each cell is measured, then joins the current
 * row or opens the next. width() and height() are worked out from the finished rows. Text cells
 * are measured by their font, so fillIn should run before the rows are built.
 */
#include "SkeletonFramework/UIWrapper/RichTextRows.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "engine/closesPhrase.h"

void fillIn(std::vector<_CSringHTML>& cells, const std::string& fontName, int pixels) {
    for (_CSringHTML& cell : cells) {
        if (cell.fontName.empty()) cell.fontName = fontName;
        if (cell.fontSize == 0) cell.fontSize = pixels;
    }
}

Frame* pictureOf(const _CSringHTML& cell) {
    // Only the leading number of the text counts; text without one becomes picture 0.
    if (cell.picture) return getCCSpriteFrame(FIT_STR(std::to_string(std::atoi(cell.text.c_str())), "png"));
    return Glyphs::instance().glyph(cell.text, cell.fontName, cell.fontSize);
}

static Size sizeOf(const _CSringHTML& cell) {
    if (!cell.picture) return Glyphs::instance().size(cell.text, cell.fontName, cell.fontSize);
    const Frame* picture = pictureOf(cell);
    return picture ? picture->size() : Size{};
}

/** The width of the closing marks behind a character, such as a comma: they stay on its row, so that has to
 *  hold them as well. */
static float marksBehind(const std::vector<_CSringHTML>& cells, size_t index) {
    float width = 0;
    // A closing mark asks for no room itself, as the character before it has already counted the
    // whole run of marks.
    if (closesPhrase(cells[index].text)) return width;
    while (++index < cells.size() && closesPhrase(cells[index].text)) width += sizeOf(cells[index]).width;
    return width;
}

RichTextRows::RichTextRows(const std::vector<_CSringHTML>& cells, float width) {
    // Without cells there are no rows, and both width and height are 0.
    if (!cells.empty()) rows.emplace_back();
    for (size_t i = 0; i < cells.size(); ++i) {
        const Size size = sizes.emplace_back(sizeOf(cells[i]));
        const float filled = rows.back().width;
        // In a width of 100 with 80 filled, a character of 12 followed by a comma of 8 comes to
        // exactly 100, which already counts as full, so both move down. The check on `filled` lets
        // a cell wider than the row stay in an empty one instead of leaving a blank row.
        const bool isFull = width > 0 && filled > 0 && filled + size.width + marksBehind(cells, i) >= width;
        // A line feed belongs to the row it opens and adds its own size there. As the very first
        // cell it leaves an empty row of height 0 above.
        if (isFull || cells[i].text == "\n") rows.push_back({i, i});
        Row& row = rows.back();
        row.end = i + 1;
        row.width += size.width;
        row.height = std::max(row.height, int(size.height));
    }
}

float RichTextRows::width() const {
    float widest = 0;
    for (const Row& row : rows) widest = std::max(widest, row.width);
    return widest;
}

int RichTextRows::height() const {
    int sum = 0;
    for (const Row& row : rows) sum += row.height;
    return sum;
}
