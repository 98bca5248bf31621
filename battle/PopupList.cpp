/*
 * Lays out a small window from one `Content`: a strip of column titles, a scrolling table below it
 * and a foot. Titles and rows both go through `writeCells`, which keeps them in line with each
 * other. The table draws its rows later, as they come into sight, so its function carries a copy
 * of the content instead of a reference.
 */
#include "battle/PopupList.h"

#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "battle/RowTable.h"
#include "core/text/CCLocalizedString.h"
#include "engine/NineSlice.h"

// The middle is 20 + 260 / 2 = 150, half of the 300 that `init` opens.
constexpr float Margin = 20, Middle = Margin + PopupList::Width / 2, CellMargin = 3;
constexpr float HeadDepth = 50, HeadHeight = 18, FootHeight = 38, FootY = 22;
constexpr int HeadPicture = 60148, RulePicture = 60165, EyePicture = 60849;
constexpr Color HeadColor{114, 200, 200};
constexpr Size EyeReach{36, 30};

/** On a line whose left end is `left`. */
static void writeCells(Node* parent, const PopupList::Content& content,
                       const std::vector<PopupList::Cell>& cells, Point left) {
    // Ends with the shorter list: a missing cell leaves its column blank, and a cell without a
    // column is dropped.
    for (size_t i = 0; i < std::min(cells.size(), content.columns.size()); ++i) {
        const PopupList::Column& column = content.columns[i];
        auto* label = CCLabelExt::create(cells[i].text, Size{column.width - 2 * CellMargin, 0}, column.align,
                                         "Arial", content.fontSize);
        label->setColor(cells[i].color);
        // The width already fits, so the height decides: a text 70 high in a row of 35 is scaled
        // to 0.5.
        if (label->contentSize().height > content.rowHeight)
            fitInto(label, {column.width, content.rowHeight});
        put(parent, label, left + Point{column.width / 2, 0});
        // `left` is a copy that walks along the columns. From 0, widths of 70 and 150 put the
        // centres at 35 and 145.
        left.x += column.width;
    }
}

static void fillRow(const PopupList::Content& content, const PopupList::Row& row, Node* node) {
    const float y = content.rowHeight / 2;
    put(node, getCCSpriteByID(RulePicture, {PopupList::Width, 1}), {PopupList::Width / 2, 1});
    writeCells(node, content, row.cells, {0, y});
    if (!row.watch) return;
    auto* eye = CCButton::buttonWithFiles(row.watch, EyePicture);
    eye->setContentSize(EyeReach);
    // The eye takes the last 40 of the row, so the columns of a list with eyes should add up to
    // 220 at most, or the two overlap.
    put(node, eye, {PopupList::Width - PopupList::EyeWidth / 2, y});
}

bool PopupList::init(const Content& content) {
    open({Width + 2 * Margin, content.height}, content.title);
    const float headY = content.height - HeadDepth;
    put(this, NineSlice::create(getCCSpriteByID(HeadPicture)->frame(), {Width, HeadHeight}), {Middle, headY});
    std::vector<Cell> titles;
    for (const Column& column : content.columns)
        titles.push_back({CCLocalizedString(column.title), HeadColor});
    writeCells(this, content, titles, {Margin, headY});

    // The table gets what foot and titles leave over. At a height of 220 the titles lie at 170,
    // and 170 - 9 - 38 gives 123 for the rows.
    const Rect view(Margin, FootHeight, Width, headY - HeadHeight / 2 - FootHeight);
    put(this, make<RowTable>(view.size(), content.rowHeight), view.origin())
        ->show(content.rows.size(),
               [content](size_t index, Node* row) { fillRow(content, content.rows[index], row); });
    if (content.rows.empty())
        put(this, CCLabelExt::create(CCLocalizedString(content.whenEmpty)), view.center())
            ->setColor(TextColor::Gold);

    // Where both are set, the button wins and the footer isn't shown.
    if (!content.closeButton.empty())
        put(this, textButton(content.closeButton, on(this, &PopupList::close)), {Middle, FootY});
    else if (!content.footer.empty())
        put(this, shrinkToWidth(CCLabelExtHTML::create(content.footer), Width), {Middle, FootY})
            ->setAnchor(0.5f, 0.5f);
    return true;
}
