/*
 * Enters the guild's screens in the registries of areas, pages and windows. Each entry pairs a key
 * with a function that creates the screen, so other code can open it by that key without knowing
 * its class.
 */
#include "guild/Guild.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "core/tables/SceneType.h"
#include "guild/hall/ApplyIntoGangView.h"
#include "guild/hall/GangActivite.h"
#include "guild/hall/GangBulletin.h"
#include "guild/hall/GangListView.h"
#include "guild/hall/GangMemberView.h"
#include "guild/hall/GangScene.h"
#include "guild/hall/GangShop.h"
#include "guild/hall/GangSkill.h"
#include "guild/home/Home.h"
#include "guild/ranks/OfficalModel.h"
#include "guild/ranks/PopOfficalLayer.h"
#include "guild/street/ResidentAreaScene.h"

void addGuild() {
    addHomeLand();
    // The residents' street is entered twice, once by scene id and once by scene type, with
    // different flags.
    addAreas({
        {.id = SceneId::Residents,
         .create = make<ResidentAreaScene>,
         .display = StreetDisplay,
         .becomesCurrent = false},
        {.sceneType = SceneType::Residents,
         .create = make<ResidentAreaScene>,
         .display = StreetDisplay,
         .panelMakesRoom = true},
        {.id = SceneId::Guild,
         .create = make<GangScene>,
         .display = DisplayFlags{1, 1, 1, 1, 1, 1, 1, 1, 0, 0}},
    });
    // The numbers are the keys under which pages are asked for, so each must stay in step with its
    // callers.
    addPages({
        {46, make<PopOfficalLayer>},
        {84, make<GangListView>},
        {85, make<GangMemberView>},
        {86, make<GangShop>},
        {87, make<GangSkill>},
        {88, make<GangActivite>},
        {89, make<ApplyIntoGangView>},
        {90, make<GangBulletin>},
    });
    addWindows({
        {"officialRanks", [](int) { make<OfficalModel>(); }},
    });
}
