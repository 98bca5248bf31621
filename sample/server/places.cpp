#include "core/data/StatusMessage.h"
#include "sample/world/players.h"

/** What lies on the world map. */
namespace sample {

static StatusMessage guideReport(const Request& request) {
    playerOf(request).main.guideIndex = 0;
    return {1, ""};
}

static const Answer answers[] = {{1205, guideReport}};

} // namespace sample
