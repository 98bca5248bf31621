/*
 * Files each area under its id, its scene type or both. A lookup tries the own city first, then
 * the id, then the type of the scene's row.
 */
#include "GameUIs/areas/AreaRegistry.h"

#include "GameUIs/Registry.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"
#include "core/tables/rows.h"

static Registry<int, Area> byId("area"), byType("area of scene type");

void addAreas(const std::vector<Area>& areas) {
    for (const Area& area : areas) {
        if (area.id != SceneId::None) byId.add(area.id, area);
        // Type 0 counts, while `GuidedType` (-2) is skipped, so such an area is found by its id
        // alone.
        if (area.sceneType >= 0) byType.add(area.sceneType, area);
    }
}

void clearAreas() {
    byId.clear();
    byType.clear();
}

const Area* findArea(int sceneId) {
    // The own city may have any number.
    if (sceneId == CMainSceneInfo::instance()->mainSceneId) return byType.find(SceneType::City);
    if (const Area* area = byId.find(sceneId)) return area;
    const auto* row = sceneRow(sceneId);
    return row ? byType.find(row->sceneType) : nullptr;
}
