/*
 * Makes the ring layers reachable in two ways: the sort and info layers as pages 41 and 42, and
 * both of them with the help layer in the window "ring", whose opener ignores its number.
 */
#include "battle/ring/Ring.h"

#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/PageRegistry.h"
#include "battle/ring/ChallHelpLayer.h"
#include "battle/ring/ChallInfoLayer.h"
#include "battle/ring/ChallSortLayer.h"

struct ChallUIModel : ModelUIView {
    bool init() {
        return openWith({{"M_P_LTPHANG", make<ChallSortLayer>},
                         {"M_P_JQSJIAN", make<ChallInfoLayer>},
                         {"M_P_WFSMING", make<ChallHelpLayer>}});
    }
};

void addRing() {
    addPages({
        {41, make<ChallSortLayer>},
        {42, make<ChallInfoLayer>},
    });
    addWindows({
        {"ring", [](int) { make<ChallUIModel>(); }},
    });
}
