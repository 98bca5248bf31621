#include "GameUIs/areas/AreaRegistry.h"

#include "core/findBy.h"
#include "core/tables/WorldTables.h"

static std::vector<Area> all;

void addAreas(const std::vector<Area>& areas) {
    for (const Area& area : areas) {
        std::erase_if(all,
                      [&](const Area& old) { return old.id == area.id && old.sceneType == area.sceneType; });
        all.push_back(area);
    }
}

const Area* findArea(int sceneId) {
    constexpr int City = 2;
    // The own city may have any number.
    if (sceneId == CMainSceneInfo::instance()->mainSceneId) return findBy(all, &Area::sceneType, City);
    if (const Area* area = findBy(all, &Area::id, sceneId)) return area;
    const auto* row = findBy(CSmallSceneData::instance()->scenes, &CSmallSceneDetail::sceneId, sceneId);
    return row && row->sceneType >= 0 ? findBy(all, &Area::sceneType, row->sceneType) : nullptr;
}
