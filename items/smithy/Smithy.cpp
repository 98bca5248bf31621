/*
 * Gives the registries the factories for the smithy's pages and windows, so a page is built when
 * its factory is called and not at registration. Forging and upgrade are one class set up with
 * different view and page types, and the two window models gather pages under titles.
 */
#include "items/smithy/Smithy.h"

#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "items/smithy/EquipForging.h"
#include "items/smithy/EquipStrenth.h"
#include "items/smithy/SuitModel.h"
#include "items/smithy/SuitStones.h"

namespace {

ModelView* forging() { return EquipForging::create()->setViewType(EquipForging::Forging, 0); }
ModelView* upgrade() { return EquipForging::create()->setViewType(EquipForging::Upgrade, 1); }

/** Forging, strengthening and the equipment of pets. */
struct EquipUIModel : ModelUIView {
    bool init() override {
        return openWith({{"M_A_DZAO", forging},
                         {"M_A_QHUA", EquipStrenth::create},
                         {"M_A_CWZBEI", pageMaker(OwnPage::PetEquipment)}});
    }
};

/** The inlay page alone; with any view type but 0, that of suit stones. */
struct EquipSuitModel : ModelUIView {
    bool init(int viewType) {
        return viewType == 0 ? openWith({{"镶 嵌", SuitModel::create}})
                             : openWith({{"镶 嵌", make<SuitStones>}});
    }
};

} // namespace

void addSmithy() {
    addPages({
        {43, EquipStrenth::create},
        {44, forging},
        {45, make<SuitStones>},
        {83, SuitModel::create},
        {93, upgrade},
    });
    // The equipment window ignores the number it is opened with; the inlay window takes it as its
    // view type.
    addWindows({
        {"equipment", [](int) { make<EquipUIModel>(); }},
        {"inlay", [](int viewType) { make<EquipSuitModel>(viewType); }},
    });
}
