#include "world/World.h"

#include "GameUIs/AreaRegistry.h"

void addWorld() {
    addAreas({
        {.id = SceneId::Gold, .create = make<ModelLayer>}, // bare, for a page over it
    });
}
