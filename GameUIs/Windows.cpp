/*
 * Looks up a window's opener by name and calls it with the value; unknown names get a notice.
 */
#include "GameUIs/Windows.h"

#include "GameUIs/CCAlertLayer.h"
#include "core/CCLocalizedString.h"

void openWindow(const std::string& name, int value) {
    if (const auto window = windows.find(name); window != windows.end())
        window->second(value);
    else
        notify(CCLocalizedString(NotOpenYet));
}
