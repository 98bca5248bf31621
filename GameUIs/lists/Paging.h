#pragma once

#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "core/net/Sent.h"

/** What lists and grids have in common: places for so many entries, and the pages to leaf through.
 *
 *  With an `Ask` the server cuts the pages: each is sent for, and its answer goes to `show`. If none comes,
 *  the player is still at the page on show. Without an `Ask` `showAll` takes the whole list. Either way a
 *  player whose page has gone gets the last one.
 *
 *  Cells are made anew whenever a page is shown, so whatever lies on a cell goes with it. */
class Paging : public Node {
public:
    /** Sends for a page of so many entries, counted from 0, and returns the request. */
    using Ask = std::function<Sent(int pageSize, int page)>;

    int getPage() const { return page; }
    /** Hears the player turn to another page, once that is shown or sent for. */
    void onTurn(std::function<void()> function) { turned = std::move(function); }

    /** Sends for the page that the player is at, or fills its cells again. Who has asked for another list takes
     *  the choice back with the request's `orElse`. */
    Sent reload();
    /** The same after the player has taken something off the list. With its last entry a page goes, too. */
    Sent reloadWithoutOne() { return reloadAt(filled == 1 ? page - 1 : page); }
    /** At the first page: the list has become another one. */
    Sent restart() { return reloadAt(0); }
    /** At this page, from 0, without telling `onTurn`. */
    Sent reloadAt(int page);
    /** As the player counts, from 1. Past the end comes the first page, and 0 is the last. */
    void jumpTo(int number) { pager->setCurPage(number, true); }

    /** Enough for a screen that shows its entries in some other way. An answer that tells which page it holds,
     *  from 0, brings the player there, if it exists. */
    void setPageCount(int count, std::optional<int> sentPage = {});

protected:
    using FillAt = std::function<void(size_t entry, Node* cell)>;

    void initPaging(int pageSize, const Rect& pager, Ask ask);
    /** The cell of a place, at its position. Null where an empty place shows nothing. */
    virtual Node* makeCell(int place, bool isEmpty) = 0;
    Node* nodeAt(size_t place) const { return place < cells.size() ? cells[place].get() : nullptr; }

    /** The entries from `first` on, as far as there are places. */
    void fillCells(size_t first, size_t end, const FillAt& fill);
    void keep(size_t entries, FillAt fill);

private:
    void setPage(int next);

    Ask ask;
    std::function<void()> turned;
    int pageSize = 1, page = 0, filled = 0;
    int shownPage = 0; // `page` may still be on its way
    Ref<CCPageIndicator> pager;
    std::vector<Ref<Node>> cells;

    // The whole list, where the client cuts the pages.
    size_t keptEntries = 0;
    FillAt fillKept;
};

/** Pages of records in cells of one kind. `fill` is called as `fill(record, cell)`. */
template <class Cell>
class Paged : public Paging {
public:
    /** A page that the server has cut. */
    template <class Record, class Fill>
    void show(int pageCount, const std::vector<Record>& records, Fill fill) {
        setPageCount(pageCount);
        fillCells(0, records.size(),
                  [&](size_t entry, Node* cell) { fill(records[entry], static_cast<Cell*>(cell)); });
    }

    /** The whole list. It and `fill` are kept for the other pages. */
    template <class Record, class Fill>
    void showAll(std::vector<Record> records, Fill fill) {
        const size_t entries = records.size();
        keep(entries, [records = std::move(records), fill](size_t entry, Node* cell) {
            fill(records[entry], static_cast<Cell*>(cell));
        });
    }
    /** Entries that aren't shown take no place and count for no page. */
    template <class Record, class IsShown, class Fill>
    void showAll(std::vector<Record> records, IsShown isShown, Fill fill) {
        std::erase_if(records, std::not_fn(isShown));
        showAll(std::move(records), fill);
    }

    /** On the page that is shown, from 0. Null where there is none. */
    Cell* cellAt(size_t place) const { return static_cast<Cell*>(nodeAt(place)); }
};
