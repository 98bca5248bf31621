#include "core/data/CMainSceneInfo.h"

#include "core/data/CPublicData.h"

CMainSceneInfo* readMainScene(ByteArray& packet) {
    CMainSceneInfo* scene = CMainSceneInfo::fillFrom(packet);
    CPublicData* state = CPublicData::instance();
    if (!scene->messages.empty()) state->setIsClearTipsInfo(false);
    std::ranges::move(std::exchange(scene->messages, {}), std::back_inserter(state->getMainSceneList()));
    return scene;
}
