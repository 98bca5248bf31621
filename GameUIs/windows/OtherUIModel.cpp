/*
 * Opens small windows whose tabs come from rows fixed in the code. The static functions build the
 * rows, `init` makes the strip and shows the first row's page, and a later press of a tab uses its
 * place as the index into the same rows.
 */
#include "GameUIs/windows/OtherUIModel.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/PageRegistry.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/text/CCLocalizedString.h"

constexpr Rect Strip{0, 261, 250, 30};
constexpr float HeadingDepth = 15; // below the upper edge

bool OtherUIModel::init(std::vector<CPageInfo> rows) {
    pages = std::move(rows);
    std::vector<std::string> titles;
    // Only titled rows get a button, yet a press counts its place among all rows, so an untitled
    // row must not stand before a titled one.
    for (const CPageInfo& page : pages)
        if (!page.title.empty()) titles.push_back(CCLocalizedString(page.title));
    initWithTitles(titles, Strip);
    getTabMenu()->setVisible(!titles.empty()); // the page may have controls where an empty strip lies
    show();
    getTabMenu()->setMenuItemSelected(0, false);
    // There must be at least one row, titled or not.
    showPage(pages.front());
    return true;
}

void OtherUIModel::showOne(const char* titleKey, int interfaceId, int extra) {
    make<OtherUIModel>(
        std::vector<CPageInfo>{{.title = titleKey, .interfaceId = interfaceId, .pageExtra = extra}});
}

void OtherUIModel::showGuidLayer() {
    BeginnersGuide::removeFlagAndArrow(); // guides end by pointing here
    // The row has no title, so the strip is hidden and a heading takes its place: in a window of
    // 435 by 292, at (217.5, 277).
    auto* window = make<OtherUIModel>(std::vector<CPageInfo>{{.interfaceId = OwnPage::Handbook}});
    const Size size = window->contentSize();
    put(window, CCLabelExt::create(CCLocalizedString("英 雄 手 册"), "linxin.TTF", 16),
        {size.width / 2, size.height - HeadingDepth});
}

void OtherUIModel::showCityerLayer() { showOne("", OwnPage::Cities); }
void OtherUIModel::showBussinessSearch() { showOne("", OwnPage::StallSearch); }
void OtherUIModel::showDartList(int stationId) { showOne("W_Y_YBLBIAO", OwnPage::Carts, stationId); }

void OtherUIModel::showSkill(int npcId) { showOne("M_K_XXJNENG", 54, npcId); }

void OtherUIModel::showHuntGod() {
    make<OtherUIModel>(std::vector<CPageInfo>{{.title = "M_J_LSHEN", .interfaceId = 58},
                                              {.title = "HUNTING_SM", .interfaceId = 80, .pageExtra = 3}});
}
