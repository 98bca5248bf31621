/*
 * Shows one ranking of the server as a paged list. Starting the page reloads the list, which calls
 * back for a page number; the request goes out with the board's type, and the reply returns to the
 * list together with a function that fills each row. The type also decides which captions and
 * columns a row gets.
 */
#include "battle/boards/Leaderboard.h"

#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/BattleRequests.h"

/** The captions of what a board ranks by. Any other board shows its ranks alone. */
struct ValueColumn {
    int type;
    const char *today, *yesterday;
};
constexpr ValueColumn ValueColumns[] = {
    {BoardType::Levels, "M_P_JRDENGJI", "M_P_ZRDENGJI"},
    {BoardType::Heroes, "M_C_CWPJIA1", "M_C_CWPJIA"},
    {BoardType::Tower, "M_C_JRCENGSHU", "M_C_ZRCHENGSHU"},
};

constexpr PagedList::Layout Rows{.firstRow = {212, 215}, .pager = {152.5f, 3, 120, 20}};

// On a row.
constexpr int NobodyPicture = 55005;
constexpr Size SlotSize{33, 33}, PortraitSize{30, 30};
constexpr Point PortraitPlace{35, 21};
constexpr float UpperLine = 22, LowerLine = 6;
struct Column {
    float x, width;
};
constexpr Column Columns[] = {{57.5f, 126}, {187.5f, 116}, {307.5f, 90}};

bool Leaderboard::init() {
    ModelView::init();
    setContentSize(PageSize);
    // The type is read when a page is asked for, not when the board is built, so setSortType() may
    // still come after init(). The list names size before page, while the request takes them in
    // the same order with the type behind.
    const auto ask = [this](int size, int page) {
        GameAction::Action8010(size, page, type).then(this, &Leaderboard::showRows);
    };
    list = put(this, make<PagedList>(ask, Rows), {});
    return true;
}

void Leaderboard::startGameAction() {
    ModelView::startGameAction();
    list->reload();
}

void Leaderboard::showRows(const CPetSortData& board) {
    showSupTipLabel(int(board.rows.size()), CCLocalizedString("T_A_PHMTSXIN"));
    list->show(board.pageCount, board.rows,
               [this](const CPetSortDetail& entry, TableCellLayer* row) { fillRow(entry, row); });
}

/** The owner and the hero in turn. It is as wide as the longer of their names. */
static CColorLabel* alternatingNames(const CPetSortDetail& hero) {
    // Measured in the font and size assumed for the line, to find which name needs more room.
    const auto widthOf = [](const std::string& name) { return textSize(name, "Arial", 12).width; };
    // The line is built with the wider name, so that later shrinking to the column allows for
    // both.
    auto* line = captioned("M_C_ZRMCHENG", widthOf(hero.owner) > widthOf(hero.name) ? hero.owner : hero.name,
                           TextColor::Gold);
    line->setColorLabelSetTwoNameAtIndex(0, CCLocalizedString("M_C_ZRMCHENG"),
                                         CCLocalizedString("M_C_WJMZHI"));
    // Piece 0 is the caption and piece 1 the name. Both get their pair in the same order, owner
    // first, so that caption and name match whenever they change.
    line->setColorLabelSetTwoNameAtIndex(1, hero.owner, hero.name);
    for (const int piece : {0, 1}) line->showColorLabelShowTwoNameAtIndex(piece, true);
    return line;
}

void Leaderboard::fillRow(const CPetSortDetail& entry, TableCellLayer* row) const {
    if (const int portrait = entry.portrait ? entry.portrait : NobodyPicture; hasPicture(portrait)) {
        put(row, getCCSpriteByID(PictureId::Slot, SlotSize), PortraitPlace);
        put(row, getCCSpriteByID(portrait, PortraitSize), PortraitPlace);
    }
    // Moves on with each column added, so a board without value captions has its ranks in the
    // second column, at 187.5, instead of the third. Columns must therefore be added from left to
    // right, and no more than three.
    const Column* column = Columns;
    const auto addColumn = [&](Node* upper, Node* lower) {
        put(row, shrinkToWidth(upper, column->width), {column->x, UpperLine});
        put(row, shrinkToWidth(lower, column->width), {column->x, LowerLine});
        ++column;
    };
    const auto place = [](const char* key, int number) {
        return captioned(key, std::to_string(number), TextColor::Gold);
    };
    addColumn(type == BoardType::Heroes ? alternatingNames(entry)
                                        : captioned("M_C_WJMZHI", entry.name, TextColor::Gold),
              place("M_C_MCWDJI", entry.place));
    if (const ValueColumn* values = findBy(ValueColumns, &ValueColumn::type, type))
        addColumn(captioned(values->today, entry.value, TextColor::Green),
                  captioned(values->yesterday, entry.previousValue, TextColor::Green));
    addColumn(place("M_C_ZRPHANG1", entry.rank), place("M_C_ZRPHANG", entry.previousRank));
}
