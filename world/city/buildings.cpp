/*
 * Finds buildings by scene and by id in the shared city table. The results are views into that
 * table, not copies.
 */
#include "world/city/buildings.h"

#include "core/data/CPublicData.h"
#include "core/findBy.h"

static std::span<const CCommerciadDetail> buildingsOf(int sceneId) {
    const auto* city = findBy(CCommercialData::instance()->commerceAreas, &CCommerciadInfo::areaId, sceneId);
    if (!city) return {};
    return city->buildings;
}

std::span<const CCommerciadDetail> buildingsHere() {
    return buildingsOf(CPublicData::instance()->getCurId());
}

const CCommerciadDetail* findBuilding(int buildId) {
    // The scene on screen is searched first and wins if both know the id; a scene without an entry
    // gives an empty span and is passed over.
    for (const auto buildings : {buildingsHere(), buildingsOf(CMainSceneInfo::instance()->mainSceneId)})
        if (const auto* building = findBy(buildings, &CCommerciadDetail::buildingId, buildId))
            return building;
    return nullptr;
}

bool isStation(int buildId) {
    const CCommerciadDetail* building = findBuilding(buildId);
    return building && building->buildingValue4 == 2 && building->buildingValue5 == 1;
}
