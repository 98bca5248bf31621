/*
 * Keeps track of the page that the player is at and rebuilds the cells for it. A turn of the pager
 * goes through `reloadAt` to `reload`, which either sends for the page or fills the cells from the
 * kept list. `page` runs ahead of the answer, while `shownPage` follows once an answer sets the
 * page count, so a failed request can go back to it.
 */
#include "GameUIs/lists/Paging.h"

#include "SkeletonFramework/UIWrapper/Floating.h"

constexpr int ArrowPicture = 60155;
constexpr int PagerZ = 200; // over cells and what a screen lays on them

void Paging::initPaging(int size, const Rect& pagerPlace, Ask askForPage) {
    pageSize = size;
    ask = std::move(askForPage);
    pager = CCPageIndicator::CCPageIndicatorWithConfigure(pagerPlace, true, 1, 1, ArrowPicture);
    pager->onTurn([this](int number) {
        if (number - 1 == page) return;
        closeFloating(EmptyPlace); // a tooltip would outlast its cell
        reloadAt(number - 1);
        if (turned) turned();
    });
    addChild(pager, PagerZ);
    fillCells(0, 0, {});
}

Sent Paging::reload() {
    if (ask)
        return ask(pageSize, page).orElse(this, [this, asked = page] {
            // If the player has turned on meanwhile, `page` belongs to a later request, and this
            // failure must not touch it.
            if (page == asked) setPage(shownPage);
        });
    fillCells(size_t(page) * pageSize, keptEntries, fillKept);
    return {};
}

void Paging::setPage(int next) {
    page = std::clamp(next, 0, pager->getMaxPage() - 1);
    pager->setCurPage(page + 1, false);
}

Sent Paging::reloadAt(int next) {
    setPage(next);
    return reload();
}

void Paging::setPageCount(int count, std::optional<int> sentPage) {
    pager->setMaxPage(count);
    if (sentPage && *sentPage >= 0 && *sentPage < pager->getMaxPage()) setPage(*sentPage);
    shownPage = page;
    // At page 3 with only 3 pages left, `setPage` clamps to 2, and that page is loaded instead.
    if (page >= pager->getMaxPage()) reloadAt(page);
}

void Paging::keep(size_t entries, FillAt fill) {
    keptEntries = entries;
    fillKept = std::move(fill);
    // Rounds up: 11 entries at 5 a page make (11 + 4) / 5 = 3 pages.
    pager->setMaxPage(int((entries + pageSize - 1) / pageSize));
    reloadAt(page);
}

void Paging::fillCells(size_t first, size_t end, const FillAt& fill) {
    for (const Ref<Node>& cell : std::exchange(cells, {})) cell->removeFromParent();
    // On page 2 of those 11 entries `first` is 10 and `end` 11, so one place is filled.
    filled = std::clamp(int(end) - int(first), 0, pageSize);
    for (int place = 0; place < pageSize; ++place) {
        Node* cell = makeCell(place, place >= filled);
        // Empty places come last, so stopping here keeps each cell's index equal to its place.
        if (!cell) break;
        addChild(cell);
        cells.push_back(cell);
        if (place < filled) fill(first + place, cell);
    }
}
