/*
 * Passes an Escape press on as the Back key, with the game's quit answer swapped for a warning
 * unless one was shown less than 2.5 seconds ago.
 */
#include "window/EscapeKey.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "core/Platform.h"
#include "engine/TextInput.h"
#include "window/Keys.h"

constexpr std::chrono::milliseconds WarningTime{2500}; // as long as the tip can be read

void EscapeKey::press(Time now) {
    if (TextField* field = Keyboard::instance().field()) return void(field->detach());
    if (warned && now - *warned < WarningTime) return void(pressKey("back"));

    const auto warn = [this, now] {
        warned = now;
        CCAlertLayer::showTips("再按一次 Esc 退出游戏");
    };
    // The swap lasts for this one key press, which runs at once; then the real answer is back for
    // the second press.
    const auto quit = std::exchange(platformAnswers.finishGame, warn);
    pressKey("back");
    platformAnswers.finishGame = quit;
}
