/*
 * Registers the camp war's window; each opening makes both of its pages anew, the coming war first
 * and the past ones second.
 */
#include "battle/campWar/CampWar.h"

#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/Windows.h"
#include "battle/campWar/WarCampHistoryView.h"
#include "battle/campWar/WarCampView.h"

struct WarCampUIModal : ModelUIView {
    bool init() override {
        return openWith({{"ZYZ_ZYZ", make<WarCampView>}, {"ZYZ_LS", make<WarCampHistoryView>}});
    }
};

void addCampWar() {
    addWindows({{"campWar", [](int) { make<WarCampUIModal>(); }}});
}
