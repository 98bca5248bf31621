#pragma once

#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "SkeletonFramework/UIWrapper/TableCellLayer.h"

/** A list that the server hands out page by page: five rows, and below them the pages to leaf through.
 *
 *      list = make<PagedList>([](int page) { GameAction::Action2301(PagedList::PageSize, page, 1); });
 *      addChild(list.get(), 100);
 *      list->reload();
 *      // on the answer
 *      list->show(mails.pageCount, mails.rows, [](const Mail& mail, TableCellLayer* row) { … });
 *
 *  It lies over a page of the usual size, at the same origin. A screen that shows something else than rows
 * sets the page count alone. */
class PagedList : public Node, public CCPageIndicatorDelegate {
public:
    static constexpr int PageSize = 5;
    static constexpr Size RowSize{400, 40};

    /** `ask` sends for a page, counted from 0. The place is that of the first row's middle. */
    bool init(std::function<void(int page)> ask, Point firstRow = {212, 210});

    /** Asks for the page that the player is at. */
    void reload() { ask(page); }
    /** The same after the player has taken something off the list. With its last row a page goes, too. */
    void reloadWithoutOne();

    /** A player whose page has gone meanwhile gets the last one. */
    void setPageCount(int count);
    /** Replaces the rows by one for each record, which `fill` fills. */
    template <class Records, class Fill>
    void show(int pageCount, const Records& records, Fill fill) {
        setPageCount(pageCount);
        removeRows();
        for (const auto& record : records) fill(record, addRow());
    }

    void notifyIndicateToPage(CCPageIndicator*, int number) override { turnTo(number - 1); }
    void notifyDidInput(CCPageIndicator*) override { turnTo(pages->getCurPage() - 1); }

private:
    void turnTo(int next);
    void reloadAt(int next);
    void removeRows();
    TableCellLayer* addRow();

    std::function<void(int)> ask;
    int page = 0;
    Ref<CCPageIndicator> pages;
    Point firstRow;
    std::vector<Ref<TableCellLayer>> rows;
};
