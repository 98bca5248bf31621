#include "sample/server/places.h"

#include "core/data/CAdventureSceneData.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/tables.h"

/** The player's city, and what lies on the world map. */
namespace sample {

void Buildings::begin(Player& player) {
    const int highest = player.isVeteran ? player.main.level : 1;
    for (const CCommerciadInfo& city : tables::cities)
        for (const CCommerciadDetail& building : city.buildings)
            levels.push_back({building.buildingId, std::max(1, highest - 3 * int(levels.size()))});
}

static CBuildLevelData buildings(const Request& request) {
    return {.builds = playerOf(request).part<Buildings>().levels};
}

/** An area of the map and its elite one, which share a picture in the tower's window. */
static CAdventureSceneData adventures(const Request& request) {
    CAdventureSceneData answer;
    const auto* place = findBy(tables::pages, &CPageInfo::pageRowId, request.number("TransmitID"));
    for (const CPageInfo& area : tables::pages)
        if (place && area.pageExtra == place->pageExtra && area.tabOrder > 1 &&
            area.windowPage == place->windowPage)
            answer.scenes.push_back(
                {.sceneId = area.pageRowId, .name = area.title, .picture = area.pageExtra});
    return answer;
}

static StatusMessage guideReport(const Request& request) {
    playerOf(request).main.guideIndex = 0;
    return {1, ""};
}

static const Answer answers[] = {{1205, guideReport}, {5003, adventures}, {5700, buildings}};

} // namespace sample
