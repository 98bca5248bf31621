/*
 * Registers the adventure pages under interface ids and the windows under names, so that they can
 * be made from either without the caller knowing their classes.
 */
#include "battle/adventures/Adventures.h"

#include "GameUIs/windows/PageRegistry.h"
#include "battle/adventures/AdentAreaModel.h"
#include "battle/adventures/AdentTowerLayer.h"
#include "battle/adventures/AdentUIModel.h"
#include "battle/adventures/PopAdventLayer.h"
#include "battle/adventures/TeamAdentModel.h"

void addAdventures() {
    const auto showArea = [](AreaPage& page, const CPageInfo& row) { page.showRow(row); };
    const auto showTower = [](AdentTowerLayer& page, const CPageInfo& row) {
        page.enterRow(row);
        page.startGameAction();
    };
    // The ids of the area pages must stay FirstInterface plus the mode, 74 to 76, because AreaPage
    // works out the mode by subtraction.
    addPages({
        {66, make<AdentTowerLayer>, showTower, true},
        {74, [] { return make<AdentAreaModel>(AreaPage::Normal); }, showArea, true, &AreaPage::pressTab},
        {75, [] { return make<AdentAreaModel>(AreaPage::Elite); }, showArea, true, &AreaPage::pressTab},
        {76, make<TeamAdentModel>, showArea, true, &AreaPage::pressTab},
    });
    addWindows({
        {"adventures", [](int) { make<AdentUIModel>(); }},
        {"tower", [](int) { make<AdendTowerModel>(); }},
        {"adventurePopup", [](int) { PopAdventLayer::instance(); }},
    });
}
