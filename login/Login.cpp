#include "login/Login.h"

#include "GameUIs/windows/Windows.h"
#include "login/settings/GameConfig.h"

void addLogin() {
    windows["settings"] = [](int) { GameConfig::initGameConfig(); };
}
