#include "heroes/Heroes.h"

#include "GameUIs/windows/PageRegistry.h"
#include "heroes/detail/PetInfoLayer.h"
#include "heroes/detail/PetLustration.h"
#include "heroes/detail/PetUIModel.h"
#include "heroes/training/CulTureView.h"
#include "heroes/training/EvolutionView.h"
#include "heroes/training/InheritanceView.h"
#include "heroes/training/XiuWeiModel.h"

void addHeroes() {
    addPages({
        {8, make<XiuWeiModel>},
        {9, make<CulTureView>},
        {15, make<InheritanceView>},
        {82, make<EvolutionView>},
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
