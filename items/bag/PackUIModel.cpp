/*
 * Builds a strip with a tab for each open page and shows pages by interface id. A tab's tag is its
 * place in the strip, which `pages` turns back into a `Page`, as the two differ once cultivation
 * is left out.
 */
#include "items/bag/PackUIModel.h"

#include "core/data/CMainSceneInfo.h"
#include "core/text/CCLocalizedString.h"

/** By `Page`. */
constexpr int InterfaceIds[] = {6, 7, 8, 9, 16};
constexpr const char* Titles[] = {"M_A_BBAO", "M_J_YSHEN", "J_Y_XXING", "S_X_PY"};
constexpr Rect Strip{10, 263, 320, 30};

static bool isOpen(int page) {
    return page != PackUIModel::Cultivation || CMainSceneInfo::instance()->xiuWeiShown;
}

bool PackUIModel::init(int startTab) {
    std::vector<std::string> titles;
    for (int page : {Bag, Souls, Cultivation, Training}) {
        if (!isOpen(page)) continue;
        pages.push_back(page);
        titles.push_back(CCLocalizedString(Titles[page]));
    }
    initWithTitles(titles, Strip);
    show();
    showCurLayer(startTab);
    return true;
}

void PackUIModel::showCurLayer(int page) {
    if (page < Bag || page > Combining) return;
    if (!isOpen(page)) page = Training;
    showPage({.interfaceId = InterfaceIds[page]});
    // While cultivation is closed, `pages` holds 0, 1, 3, so training selects tab 2.
    getTabMenu()->setMenuItemSelected(int(std::ranges::find(pages, page) - pages.begin()), false);
}

void PackUIModel::btnEvent(CCScrollButton* tab) {
    showPage({.interfaceId = InterfaceIds[pages[tab->tag()]]});
}
