/*
 * Splits main-scene replies: news lines go to the list in CPublicData, the rest stays in the
 * shared scene or is dropped.
 */
#include "core/data/CMainSceneInfo.h"

#include "core/data/CPublicData.h"
#include "core/data/SkippedGuide.h"

static void addNews(std::vector<CMainSceneMsgInfo> news) {
    CPublicData* state = CPublicData::instance();
    if (!news.empty()) state->setIsClearTipsInfo(false);
    std::ranges::move(news, std::back_inserter(state->getMainSceneList()));
}

CMainSceneInfo* readMainScene(ByteArray& packet) {
    CMainSceneInfo* scene = CMainSceneInfo::fillFrom(packet);
    addNews(std::exchange(scene->messages, {}));
    int& skipped = SkippedGuide::instance()->index;
    // A skip lasts while replies name the same guide: with 5 skipped, 5 becomes 0, but 6 stays and
    // clears the skip.
    if (scene->guideIndex != skipped) skipped = 0;
    if (skipped) scene->guideIndex = 0;
    return scene;
}

void keepNews(ByteArray& packet) {
    CPublicData* state = CPublicData::instance();
    std::vector<CMainSceneMsgInfo> news = readReply<CMainSceneInfo>(packet).messages;
    // Must come before addNews, which resets this flag.
    if (!news.empty() && state->getIsClearTipsInfo())
        state->getMainSceneList().clear(); // they have been told
    addNews(std::move(news));
}
