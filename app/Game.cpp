#include "app/Game.h"

#include "GameUIs/Registry.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/messages/ProcessLayer.h"
#include "GameUIs/messages/refreshDisplay.h"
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

#include <ranges>

/** On the screen, and no other window has opened over it. */
static bool isInFront(const Node& window) {
    const Scene* scene = Director::instance().runningScene();
    if (!scene || window.parent() != scene) return false;
    const auto isWindow = [](const Ref<Node>& child) { return dynamic_cast<CCModalLayer*>(child.get()); };
    return std::ranges::find_if(scene->children() | std::views::reverse, isWindow)->get() == &window;
}

/** A dead server fails every poll, so only one alert at a time waits for an answer. */
static void showAlert(const std::string& text, const std::vector<Screens::AlertButton>& buttons) {
    static Weak<CCAlertLayer> waiting;
    static std::string waitingText;
    if (buttons.empty()) return void(notify(text));

    // The same box stays, for a finger may be on its button.
    if (!waiting || text != waitingText || !isInFront(*waiting->getModalLayer())) {
        if (waiting) waiting->close();
        waiting = notify(text);
        waitingText = text;
        if (buttons.size() == 1)
            waiting->initSureBtn(buttons[0].title);
        else
            waiting->initSureBtnAndCanBtn(buttons[0].title, buttons[1].title);
    }
    const auto answer = [](const Screens::AlertButton& button) {
        return [press = button.press] {
            waiting = nullptr; // the answer may bring the next alert
            press();
        };
    };
    waiting->setHandler(answer(buttons.front()), answer(buttons.back()));
}

/** Here the layers and features that don't know each other are joined: each place that asks for something
 * gets whoever does it. */
void setUpGame() {
    gameEvents = {
        .start = [] { GameApplication::getGameApplication().launch(); },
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
    refreshDisplay = UIViewControll::updataAllData;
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
