/*
 * Makes the escort map known as an area, and the choice of a cart and the list of carts at a
 * station as pages.
 */
#include "battle/escort/Escort.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/PageRegistry.h"
#include "battle/escort/ChargeDart.h"
#include "battle/escort/ChargeDartList.h"
#include "battle/escort/ChargeDartScene.h"
#include "core/tables/SceneType.h"

void addEscort() {
    addAreas({
        {.id = SceneId::Escort,
         .sceneType = SceneType::Escort,
         .create = make<ChargeDartScene>,
         .display = DisplayFlags{0, 0, 0, 0, 0, 1, 1, 1, 1, 0}, // side menu, loudspeaker and chat
         .displayFirst = true},
    });
    addPages({
        {53, make<ChargeDart>},
        {OwnPage::Carts, make<ChargeDartList>,
         [](ChargeDartList& page, const CPageInfo& row) {
             // For this page the row's extra number is the station. It has to be set first, as a
             // new list has station -1.
             page.setStation(row.pageExtra);
             page.startGameAction();
         }},
    });
}
