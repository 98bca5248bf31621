#pragma once

#include "GameUIs/lists/Paging.h"
#include "SkeletonFramework/UIWrapper/TableCellLayer.h"

/** A list of usually five rows, and below them the pages to leaf through. The server cuts the pages:
 *
 *      list = put(this, make<PagedList>([this](int size, int page) {
 *          return GameAction::Action2301(size, page, 1).then(this, &MailBox::showMails);
 *      }), {}, 100);
 *      list->reload();
 *      // on the answer
 *      list->show(mails.pageCount, mails.rows, [](const Mail& mail, TableCellLayer* row) { … });
 *
 *  Or the client does:
 *
 *      list = put(this, make<PagedList>(), {}, 100);
 *      list->showAll(log.entries, [](const Entry& entry, TableCellLayer* row) { … });
 *
 *  It lies over a page of the usual size, at the same origin. */
class PagedList : public Paged<TableCellLayer> {
public:
    /** A page names what it has otherwise: `constexpr PagedList::Layout Rows{.pageSize = 4}`. */
    struct Layout {
        Point firstRow{212, 210}; // its middle
        Size rowSize{400, 40};
        int pageSize = 5;
        Rect pager{157.5f, 5, 120, 20};
    };
    bool init(Ask ask, const Layout& layout);
    bool init(Ask ask) { return init(std::move(ask), Layout{}); }
    bool init(const Layout& places) { return init(nullptr, places); }
    bool init() override { return init(Layout{}); }

private:
    Node* makeCell(int place, bool isEmpty) override;
    Layout layout;
};
