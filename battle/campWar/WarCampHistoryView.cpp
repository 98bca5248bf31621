/*
 * Shows past wars in a scrolling table with a pager below. Starting the page reloads the pager,
 * which asks for a page number; the reply sets the number of pages and refills the table. Each war
 * takes a row of two lines, with its title, outcome and rounds above and the points and head
 * counts of both sides below.
 */
#include "battle/campWar/WarCampHistoryView.h"

#include "GameUIs/Page.h"
#include "GameUIs/lists/BarePager.h"
#include "SkeletonFramework/UIWrapper/TableCellLayer.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/RowTable.h"
#include "battle/campWar/records.h"
#include "core/requests/CommerceRequests.h"

constexpr Rect TableFrame{12, 30, 400, 200}, PagerPlace{157.5f, 5, 120, 20};
// At 40 a row, the table's 200 show five wars at once; the others are reached by scrolling.
constexpr Size RowSize{400, 40};
constexpr Point IconPlace{22, 24};
constexpr Size IconSize{30, 30};
constexpr int IconPicture = 60215;
constexpr float UpperLine = 24, LowerLine = 9;
constexpr float Columns[] = {45, 153, 226, 334};
// From 45 the title reaches 220 at most, just short of the rounds at 226 on the same line.
constexpr float TitleWidth = 175;
constexpr Color OutcomeColor{254, 90, 70};

static const char* outcomeKey(int outcome) {
    return outcome == CampHistoryDetail::AllianceWon ? "ZYZ_LMHS"
           : outcome == CampHistoryDetail::TribesWon ? "ZYZ_BLHS"
                                                     : "ZYZ_PJ";
}

static void fillRow(const CampHistoryDetail& war, TableCellLayer* row) {
    put(row, fitInto(getCCSpriteByID(IconPicture), IconSize), IconPlace);
    auto* title = put(row, CColorLabel::initColorLb(war.title, TextColor::White), {Columns[0], UpperLine});
    title->setColorLabel(CCLocalizedString(outcomeKey(war.outcome)), OutcomeColor);
    // Only after the outcome has been added, so that title and outcome fit the width together.
    shrinkToWidth(title, TitleWidth);

    const auto write = [row](const char* key, int value, Point place) {
        put(row, CColorLabel::initColorLb(CCLocalizedString(key), TextColor::Gold), place)
            ->setColorLabel(std::to_string(value), TextColor::White);
    };
    write("ZYZ_ZDLS", war.rounds, {Columns[2], UpperLine});
    write("ZYZ_SFHDJF", war.winnersPoints, {Columns[0], LowerLine});
    // The same caption stands before both head counts; its place tells them apart, as each follows
    // the points of its own side.
    write("ZYZ_RS", war.winners, {Columns[1], LowerLine});
    write("ZYZ_BFHDJF", war.losersPoints, {Columns[2], LowerLine});
    write("ZYZ_RS", war.losers, {Columns[3], LowerLine});
}

bool WarCampHistoryView::init() {
    ModelView::init();
    setContentSize(PageSize);
    // The pager's page size goes unused, because the request takes a page number alone and the
    // server decides how many wars come back.
    const auto ask = [this](int, int page) {
        return GameAction::Action3103(page).asQuestion().then(this, &WarCampHistoryView::show);
    };
    pages = put(this, make<BarePager>(1, PagerPlace, ask), {});
    table = put(this, make<RowTable>(TableFrame.size(), RowSize.height), TableFrame.origin());
    return true;
}

void WarCampHistoryView::startGameAction() {
    ModelView::startGameAction();
    pages->reload();
}

void WarCampHistoryView::show(const CampHistoryInfo& history) {
    pages->setPageCount(history.pageCount);
    // The table gets its own copy of the wars, so filling a row doesn't depend on the reply still
    // being there.
    table->show(history.wars.size(), [wars = history.wars](size_t index, Node* cell) {
        fillRow(wars[index],
                put(cell, TableCellLayer::TableCellWithFile(RowSize), Rect({}, RowSize).center()));
    });
    table->scrollToLasttIndex(); // to the top
    showSupTipLabel(!history.wars.empty());
}
