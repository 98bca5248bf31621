#include "guild/home/Home.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/PageRegistry.h"
#include "guild/home/FamilyScene.h"
#include "guild/home/HomeUIModel.h"
#include "guild/home/PlantModel.h"

void addHomeLand() {
    addAreas({
        {.id = SceneId::HomeLand,
         .create = make<FamilyScene>,
         .display = DisplayFlags{0, 0, 1, 0, 0, 0, 1, 1, 1, 0}},
    });
    addPages({
        {HomePage::Planting, make<PlantModel>},
        {HomePage::HeroPlanting, make<PlantModel>,
         [](PlantModel& page, const CPageInfo&) {
             page.Action2402();
             page.startGameAction();
         }},
    });
}
