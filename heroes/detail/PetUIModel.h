#pragma once

#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/PageRegistry.h"

/** The heroes, the handbook, their skills and the inheritance in one window, without the server's table. */
struct PetUIModel : ModelUIView {
    bool init() {
        const auto page = [](int interfaceId) {
            const PageEntry* entry = findPage(interfaceId);
            return entry ? entry->create : nullptr;
        };
        return openWith({{"M_C_SCONG", page(12)},
                         {"M_C_QCONG", page(13)},
                         {"M_C_CWJNENG", page(14)},
                         {"M_C_CCHENG", page(15)}});
    }
};
