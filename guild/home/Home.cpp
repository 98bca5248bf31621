/*
 * Registers the home land as an area and its pages under their `HomePage` keys, each with the
 * function that makes it. Two of the keys make the same page, `PlantModel`, and differ only in how
 * it is started.
 */
#include "guild/home/Home.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/PageRegistry.h"
#include "guild/home/BuildedModel.h"
#include "guild/home/FamilyScene.h"
#include "guild/home/HomeUIModel.h"
#include "guild/home/MakeModel.h"
#include "guild/home/PlantModel.h"
#include "guild/home/PlunderModel.h"
#include "guild/home/RecentEventModel.h"
#include "guild/home/SaleMaterialModel.h"
#include "guild/home/wareHouseModel.h"

void addHomeLand() {
    addAreas({
        {.id = SceneId::HomeLand,
         .create = make<FamilyScene>,
         .display = DisplayFlags{0, 0, 1, 0, 0, 0, 1, 1, 1, 0}},
    });
    addPages({
        {HomePage::Buildings, make<BuildedModel>},
        {HomePage::WareHouse, make<wareHouseModel>},
        {HomePage::Market, make<SaleMaterialModel>},
        {HomePage::Pills, make<MakeModel>},
        {HomePage::Plunder, make<PlunderModel>},
        {HomePage::Events, make<RecentEventModel>},
        {HomePage::Planting, make<PlantModel>},
        {HomePage::HeroPlanting, make<PlantModel>,
         [](PlantModel& page, const CPageInfo&) {
             // The page must be switched to the hero before it starts, or `startGameAction` would
             // run with the page still set up for the other kind of planting.
             page.plantForHero();
             page.startGameAction();
         }},
    });
}
