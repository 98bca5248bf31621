/*
 * Keeps a function for each window name and calls the one that is asked for with the given value;
 * for an unknown name the player gets a notice and nothing opens.
 */
#include "GameUIs/windows/Windows.h"

#include "GameUIs/Registry.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "core/text/CCLocalizedString.h"

static Registry<std::string, WindowEntry> registry("window");

void addWindows(const std::vector<WindowEntry>& windows) {
    for (const WindowEntry& window : windows) registry.add(window.name, window);
}

bool hasWindow(const std::string& name) { return registry.find(name); }
void clearWindows() { registry.clear(); }

void openWindow(const std::string& name, int value) {
    if (const WindowEntry* window = registry.find(name))
        window->open(value);
    else
        notify(CCLocalizedString(NotOpenYet));
}
