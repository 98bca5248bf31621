#pragma once

#include "GameUIs/windows/ModelView.h"
#include "core/tables/InterfaceTables.h"

class ModelUI;

/** What a page of a window is told before the player sees it: a function that takes the page as what it is,
 *  together with its row of the server's table. */
class PageStep {
public:
    PageStep() = default;
    template <class Function>
        requires requires { &Function::operator(); }
    PageStep(Function function) : PageStep(function, &Function::operator()) {}
    explicit operator bool() const { return bool(call); }
    void operator()(ModelView& page, const CPageInfo& row) const { call(page, row); }

private:
    template <class Function, class Page>
    PageStep(Function function, void (Function::*)(Page&, const CPageInfo&) const)
        : call([function](ModelView& page, const CPageInfo& row) {
              function(static_cast<Page&>(page), row);
          }) {}
    std::function<void(ModelView&, const CPageInfo&)> call;
};

/** Pages that no row of the server's table names: they stand in `OtherUIModel`, and the account's behind the
 *  mail. Their numbers begin at 1001. */
namespace OwnPage {
constexpr int Handbook = 1001, Cities = 1002, PetEquipment = 1003, StallSearch = 1004, Carts = 1005,
              Account = 1006;
}

/** A page that windows can show. The server's table names it by its interface id: 1 to 99 are taken, and a new
 *  page takes the next free number from 100 on. */
struct PageEntry {
    int interfaceId;
    std::function<ModelView*()> create;
    /** Starts a new page, for those that need more than `startGameAction`. */
    PageStep start;
    /** `start` is meant for every press of the tab, even if the page is on show already. */
    bool startsAnew = false;
    /** What a press of its tab does in place of showing the tab's chosen page. */
    std::function<void(ModelUI& window, int tab)> press;
};

/** Each feature adds its pages before launch. An interface id that is taken throws.
 *
 *      addPages({
 *          {22, make<FriendSysLayer>},
 *          {47, make<EShopModal>, [](EShopModal& shop, const CPageInfo& row) {
 *              shop.startAs(row.pageExtra);
 *          }},
 *      });
 */
void addPages(const std::vector<PageEntry>& pages);

/** Null for one that nobody has added. */
const PageEntry* findPage(int interfaceId);
/** What makes that page, for a window with fixed tabs; null likewise. */
std::function<ModelView*()> pageMaker(int interfaceId);
