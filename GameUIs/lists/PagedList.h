#pragma once

#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "SkeletonFramework/UIWrapper/TableCellLayer.h"

/** A list that the server hands out page by page: usually five rows, and below them the pages to leaf
 * through.
 *
 *      list = make<PagedList>([this](int size, int page) {
 *          GameAction::Action2301(size, page, 1).then(this, &MailBox::showMails);
 *      });
 *      addChild(list.get(), 100);
 *      list->reload();
 *      // on the answer
 *      list->show(mails.pageCount, mails.rows, [](const Mail& mail, TableCellLayer* row) { … });
 *
 *  It lies over a page of the usual size, at the same origin. A screen that shows something else than rows
 * sets the page count alone. */
class PagedList : public Node {
public:
    /** A page names what it has otherwise: `constexpr PagedList::Layout Rows{.pageSize = 4}`. */
    struct Layout {
        Point firstRow{212, 210}; // its middle
        Size rowSize{400, 40};
        int pageSize = 5;
        Rect pager{157.5f, 5, 120, 20};
    };
    /** Sends for a page of so many rows, counted from 0. */
    using Ask = std::function<void(int pageSize, int page)>;

    bool init(Ask ask, const Layout& layout);
    bool init(Ask ask) { return init(std::move(ask), Layout{}); }

    int getPage() const { return page; }

    /** Asks for the page that the player is at. */
    void reload() { ask(layout.pageSize, page); }
    /** The same after the player has taken something off the list. With its last row a page goes, too. */
    void reloadWithoutOne();
    /** Asks for the first page: the list has become another one. */
    void restart() { reloadAt(0); }

    /** A player whose page has gone meanwhile gets the last one. */
    void setPageCount(int count);
    /** Replaces the rows by one for each record, which `fill` fills. */
    template <class Records, class Fill>
    void show(int pageCount, const Records& records, Fill fill) {
        setPageCount(pageCount);
        removeRows();
        for (const auto& record : records) fill(record, addRow());
    }

private:
    void turnTo(int next);
    void reloadAt(int next);
    void removeRows();
    TableCellLayer* addRow();

    Ask ask;
    Layout layout;
    int page = 0;
    Ref<CCPageIndicator> pages;
    std::vector<Ref<TableCellLayer>> rows;
};
