#include "core/data/CAdventureSceneData.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/players.h"
#include "sample/world/tables.h"

/** What lies on the world map. */
namespace sample {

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

static const Answer answers[] = {{1205, guideReport}, {5003, adventures}};

} // namespace sample
