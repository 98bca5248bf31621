#include "GameUIs/windows/Windows.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "core/text/CCLocalizedString.h"

void openWindow(const std::string& name, int value) {
    if (const auto window = windows.find(name); window != windows.end())
        window->second(value);
    else
        notify(CCLocalizedString(NotOpenYet));
}
