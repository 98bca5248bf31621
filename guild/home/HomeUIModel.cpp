/*
 * Opens the home land's window with one tab, either on a registry page named by its number or on a
 * planting page prepared for a plot.
 */
#include "guild/home/HomeUIModel.h"

#include "guild/home/PlantModel.h"

void HomeUIModel::open(const char* title, int interfaceId) {
    auto* window = make<HomeUIModel>();
    window->initWithTitles({CCLocalizedString(title)});
    window->show();
    window->showPage({.interfaceId = interfaceId});
    window->getTabMenu()->setMenuItemSelected(0, false);
}

void HomeUIModel::showPlant(int place, int kind) {
    const auto create = [place, kind] {
        auto* page = make<PlantModel>();
        page->setPlantPos(place);
        // Set before the page is handed over, since startGameAction chooses its requests by it.
        if (kind == ForHero) page->plantForHero();
        return page;
    };
    make<HomeUIModel>()->openWith({{"J_Y_PLANT", create}});
}
