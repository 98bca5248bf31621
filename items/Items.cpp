#include "items/Items.h"

#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "items/bag/PackLayer.h"
#include "items/bag/PackUIModel.h"
#include "items/bag/WareHouse.h"
#include "items/smithy/Smithy.h"

void addItems() {
    addSmithy();
    addPages({
        {6, make<PackLayer>},
        {52, make<WareHouse>},
    });
    addWindows({
        {"bag", [](int tab) { make<PackUIModel>(tab); }},
    });
}
