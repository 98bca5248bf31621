#include "core/data/CMainSceneInfo.h"

#include "core/data/CPublicData.h"
#include "core/data/SkippedGuide.h"

CMainSceneInfo* readMainScene(ByteArray& packet) {
    CMainSceneInfo* scene = CMainSceneInfo::fillFrom(packet);
    CPublicData* state = CPublicData::instance();
    if (!scene->messages.empty()) state->setIsClearTipsInfo(false);
    std::ranges::move(std::exchange(scene->messages, {}), std::back_inserter(state->getMainSceneList()));
    int& skipped = SkippedGuide::instance()->index;
    if (scene->guideIndex != skipped) skipped = 0;
    if (skipped) scene->guideIndex = 0;
    return scene;
}
