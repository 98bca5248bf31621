/*
 * Registers pages by number and a window by name. The entries are factories, so a page or window
 * is made when its entry is called; "bag" passes the number it is opened with on as `tab`.
 */
#include "items/Items.h"

#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "items/bag/PackLayer.h"
#include "items/bag/PackUIModel.h"
#include "items/bag/WareHouse.h"
#include "items/combining/CardComBin.h"
#include "items/combining/ItemComLayer.h"
#include "items/combining/PetEquipLayer.h"
#include "items/gifts/GiftLayer.h"
#include "items/smithy/Smithy.h"

void addItems() {
    addSmithy();
    addPages({
        {6, make<PackLayer>},
        {16, make<ItemComLayer>},
        {49, make<CardComBin>},
        {52, make<WareHouse>},
        {99, make<GiftLayer>},
        {OwnPage::PetEquipment, make<PetEquipLayer>},
    });
    addWindows({
        {"bag", [](int tab) { make<PackUIModel>(tab); }},
    });
}
