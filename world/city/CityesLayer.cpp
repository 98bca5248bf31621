/*
 * Lists the places to travel to in a paged grid and moves the player to the one chosen. init
 * gathers them once from the map's table and the rows of the scenes; the button of a cell leads to
 * travel, which replaces the main scene.
 */
#include "world/city/CityesLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/lists/PagedGrid.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"
#include "core/tables/rows.h"

/** In the order of the map's table. */
static std::vector<CSmallSceneDetail> destinations() {
    std::vector<CSmallSceneDetail> places;
    for (const CWorldMapCfgDetail& row : CWorldMapCfgData::instance()->cities) {
        const auto* scene = sceneRow(row.transmitId);
        // Cities without a scene row or an icon are left out, as are adventures and towers.
        if (scene && scene->sceneIcon != 0 && scene->sceneType != SceneType::Adventures &&
            scene->sceneType != SceneType::Tower)
            places.push_back(*scene);
    }
    return places;
}

bool CityesLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, make<PagedGrid>(), {})->showAll(destinations(), on(this, &CityesLayer::fillCell));
    return true;
}

void CityesLayer::fillCell(const CSmallSceneDetail& place, ItemBoxLayer* cell) {
    // Both ends count: from 10 to 20, level 20 is open and 21 isn't. A closed place stays listed,
    // with its button off.
    const bool isOpen = place.sceneMinLevel <= CityLv && CityLv <= place.sceneMaxLevel;
    cell->reloadData(
        {.nameLine = {.text = place.sceneName, .color = TextColor::Green},
         .extraLine = {strFormat("Lv%d", place.sceneMinLevel)},
         .buttons = {{CCLocalizedString("A_QWANG"), isOpen, [this, id = place.sceneId] { travel(id); }}}});
    cell->setIcon(getCCSpriteByID(place.sceneIcon));
}

void CityesLayer::travel(int sceneId) {
    MainSceneController& areas = *MainSceneController::instance();
    // The window stays open here, so the player can choose another place.
    if (sceneId == areas.getAreaId()) return void(notify(CCLocalizedString("T_A_YZCJZHONG")));
    closeWindow(); // first, or it would take along what the new area opens
    CPublicData::instance()->setReplaceId(sceneId);
    areas.replaceMainScene(sceneId, false);
}
