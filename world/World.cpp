#include "world/World.h"

#include "GameUIs/AreaRegistry.h"
#include "world/scenes/CommerAreaScene.h"
#include "world/scenes/MainWorldScene.h"

// Header, world panel, money, ways out, statuses, side menu, loudspeaker, chat, (-), handbook.
constexpr DisplayFlags Everything{1, 1, 1, 1, 1, 1, 1, 1, 1, 1};

void addWorld() {
    addAreas({
        {.sceneType = 2,
         .create = make<CommerAreaScene>,
         .display = Everything,
         .displayFirst = true,
         .guided = true},
        {.id = SceneId::WorldMap,
         .create = make<MainWorldScene>,
         .display = Everything,
         .displayFirst = true,
         .guided = true},
        {.id = SceneId::Gold, .create = make<ModelLayer>}, // bare, for a page over it
    });
}
