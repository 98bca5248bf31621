#include "heroes/Heroes.h"

#include "GameUIs/windows/PageRegistry.h"
#include "heroes/detail/PetInfoLayer.h"
#include "heroes/detail/PetLustration.h"
#include "heroes/detail/PetUIModel.h"

void addHeroes() {
    addPages({
        {12, make<PetInfoLayer>},
        {13, make<PetLustration>},
        {69, make<PetInfoLayer>,
         [](PetInfoLayer& page, const CPageInfo&) {
             page.setLookUserID(USERID);
             page.startGameAction();
         }},
    });
    addWindows({
        {"pets", [](int) { make<PetUIModel>(); }},
    });
}
