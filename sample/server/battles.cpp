#include "core/data/CFightData.h"
#include "sample/world/fight.h"

/** The records of battles, for whoever knows their ids. */
namespace sample {

static CFightData battleRecord(const Request& request) {
    const CFightData* battle = findBattle(request.text("BaID"));
    return battle ? *battle : CFightData{.title = "这场战斗的记录已经找不到了"};
}

static const Answer answers[] = {{8300, battleRecord}};

} // namespace sample
