#include "guild/Guild.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/PageRegistry.h"
#include "guild/hall/ApplyIntoGangView.h"
#include "guild/hall/GangBulletin.h"
#include "guild/hall/GangListView.h"
#include "guild/hall/GangMemberView.h"
#include "guild/hall/GangScene.h"

void addGuild() {
    addAreas({
        {.id = SceneId::Guild,
         .create = make<GangScene>,
         .display = DisplayFlags{1, 1, 1, 1, 1, 1, 1, 1, 0, 0}},
    });
    addPages({
        {84, make<GangListView>},
        {85, make<GangMemberView>},
        {89, make<ApplyIntoGangView>},
        {90, make<GangBulletin>},
    });
}
