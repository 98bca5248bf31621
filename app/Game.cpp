#include "app/Game.h"

#include "GameUIs/Registry.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/messages/ProcessLayer.h"
#include "battle/Battle.h"
#include "commerce/Commerce.h"
#include "core/GameApplication.h"
#include "core/Platform.h"
#include "core/Screens.h"
#include "core/requests/GameAction.h"
#include "guild/Guild.h"
#include "heroes/Heroes.h"
#include "items/Items.h"
#include "login/Login.h"
#include "login/LoginEvents.h"
#include "login/servers/PartitionSelectView.h"
#include "social/Social.h"
#include "world/World.h"

static void showAlert(const std::string& text, const std::vector<Screens::AlertButton>& buttons) {
    CCAlertLayer* alert = notify(text);
    if (buttons.size() == 1) {
        alert->initSureBtn(buttons[0].title);
        alert->setHandler(buttons[0].press);
    } else if (buttons.size() == 2) {
        alert->initSureBtnAndCanBtn(buttons[0].title, buttons[1].title);
        alert->setHandler(buttons[0].press, buttons[1].press);
    }
}

/** Here the layers and features that don't know each other are joined: each place that asks for something
 * gets whoever does it. */
void setUpGame() {
    gameEvents = {
        .start = [](int, int) { GameApplication::getGameApplication().launch(); },
        .background = [] { GameApplication::getGameApplication().enterBackground(); },
        .foreground = [] { GameApplication::getGameApplication().enterForeground(); },
    };
    screens = {
        .start = PartitionSelectView::scene,
        .alert = showAlert,
        .endLogin = LoginEvents::freeInstance,
        .dropSession = MainSceneController::purgeInstance,
    };
    ProcessLayer::showWithRequests();
    GameAction::login = [](const std::string& account, int loginType, const std::string& password) {
        LoginEvents::instance()->login(account, loginType, password);
    };
    AnyRegistry::clearAll();
    addLogin();
    addWorld();
    addItems();
    addBattle();
    addHeroes();
    addGuild();
    addSocial();
    addCommerce();
}
