#pragma once

#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/PageRegistry.h"

/** The heroes, the handbook, their skills and the inheritance in one window, without the server's table. */
struct PetUIModel : ModelUIView {
    bool init() {
        return openWith({{"M_C_SCONG", pageMaker(12)},
                         {"M_C_QCONG", pageMaker(13)},
                         {"M_C_CWJNENG", pageMaker(14)},
                         {"M_C_CCHENG", pageMaker(15)}});
    }
};
