/*
 * Registers the login screens under ids and names, so that other code can open them without
 * including their headers. What is stored are functions; a screen is made when its entry is
 * called.
 */
#include "login/Login.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "login/accounts/BingdingView.h"
#include "login/accounts/ChangePSWView.h"
#include "login/accounts/FirstLoadView.h"
#include "login/servers/ServersSelectView.h"
#include "login/settings/GameConfig.h"
#include "login/update/UpdatingScene.h"

void addLogin() {
    addAreas({{.id = SceneId::Password, .create = make<ChangePSWView>}});
    addPages({{OwnPage::Account, make<BingdingView>}});
    // Entries are called with an int. Those wrapped in a lambda ignore it, while
    // ServersSelectView::open receives it.
    addWindows({
        {"welcome", [](int) { Director::instance().replaceScene(FirstLoadView::scene()); }},
        {"servers", ServersSelectView::open},
        {"binding", [](int) { BingdingView::open(); }},
        {"settings", [](int) { GameConfig::initGameConfig(); }},
        {"update", [](int) { Director::instance().replaceScene(UpdatingScene::scene()); }},
    });
}
