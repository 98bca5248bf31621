/*
 * Looks the current scene id up in the table of small scenes and sends Action5001 with it if the
 * row is a HeroCity.
 */
#include "GameUIs/guide/reenterHeroCity.h"

#include "core/data/CPublicData.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"

void reenterHeroCity() {
    const int scene = CPublicData::instance()->getCurId();
    for (const CSmallSceneDetail& row : CSmallSceneData::instance()->scenes)
        if (row.sceneId == scene && row.sceneType == SceneType::HeroCity) GameAction::Action5001(scene);
}
