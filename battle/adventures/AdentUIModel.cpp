/*
 * Builds the tabs of two windows from tables and stored answers, each tab holding a function that
 * makes its page and fills in the name and picture.
 */
#include "battle/adventures/AdentUIModel.h"

#include "battle/adventures/AdentAreaModel.h"
#include "battle/adventures/AdentTowerLayer.h"
#include "battle/adventures/TeamAdentModel.h"
#include "core/data/CAdventureSceneData.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"

constexpr int TowerInterface = 66;

static ModelView* pageFor(const CAdventureDetail& scene, AreaPage::Mode mode) {
    AreaPage* page = nullptr;
    if (mode == AreaPage::Team)
        page = make<TeamAdentModel>();
    else
        page = make<AdentAreaModel>(mode);
    page->setAdentId(scene.sceneId);
    page->setMapLookface(scene.picture);
    page->setMapName(scene.name);
    return page;
}

bool AdentUIModel::init() {
    std::vector<Tab> tabs;
    for (const CAdventureDetail& scene : CAdventureSceneData::instance()->scenes) {
        // The number of tabs so far becomes the mode, 0 for normal to 2 for teams, so a fourth
        // area has none and the loop ends.
        if (tabs.size() > AreaPage::Team) break;
        tabs.push_back(
            {scene.name, [scene, mode = AreaPage::Mode(tabs.size())] { return pageFor(scene, mode); }});
    }
    // With three tabs, a `wanted` of 2 opens the one for teams; 0 means no wish, and 3 is out of
    // range and ignored.
    const int count = int(tabs.size()), wanted = CPublicData::instance()->getAdentNum();
    if (count == 0) return false;
    CPublicData::instance()->setAdentNum(0); // it is for one way back
    openWith(std::move(tabs));
    if (wanted > 0 && wanted < count) getTabMenu()->setMenuItemSelected(wanted, true);
    return true;
}

/** The place is found by its type: after a battle the client state has forgotten it. */
static ModelView* towerPage() {
    auto* page = make<AdentTowerLayer>();
    if (auto* place =
            findBy(CSmallSceneData::instance()->scenes, &CSmallSceneDetail::sceneType, SceneType::Tower))
        page->setMapName(place->sceneName);
    // The picture comes from the table row with the interface id that the tower page is also
    // registered under.
    if (auto* row = findBy(CPageData::instance()->pages, &CPageInfo::interfaceId, TowerInterface))
        page->setMapLookface(row->pageExtra);
    return page;
}

bool AdendTowerModel::init() { return openWith({{"M_O_QCT", towerPage}}); }
