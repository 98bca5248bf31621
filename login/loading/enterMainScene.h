#pragma once

#include "GameUIs/areas/MainSceneController.h"
#include "core/data/CPublicData.h"
#include "core/net/WaitLayer.h"

/** The last step of every login: from here on the player is in the game. */
inline void enterMainScene() {
    waitLayer.close(); // what the login may still wait for doesn't matter any more
    CPublicData::instance()->setLoginGame(1);
    MainSceneController::instance()->replaceMainScene(CMainSceneInfo::instance()->mainSceneId, false);
}
