#include "items/Items.h"

#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "items/bag/PackLayer.h"
#include "items/bag/PackUIModel.h"
#include "items/bag/WareHouse.h"

void addItems() {
    addPages({
        {6, make<PackLayer>},
        {52, make<WareHouse>},
    });
    addWindows({
        {"bag", [](int tab) { make<PackUIModel>(tab); }},
    });
}
