#include "login/Login.h"

#include "GameUIs/windows/Windows.h"
#include "login/settings/GameConfig.h"

void addLogin() {
    addWindows({
        {"settings", [](int) { GameConfig::initGameConfig(); }},
    });
}
