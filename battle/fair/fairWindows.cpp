#include "battle/fair/fairWindows.h"

#include "GameUIs/windows/PageRegistry.h"
#include "battle/fair/FairArenaLayer.h"
#include "battle/fair/FairPetsLayer.h"
#include "core/data/SharedValues.h"
#include "core/tables/HeroTables.h"

constexpr int ArenasModel = 34, HeroesModel = 35;
constexpr int ShopPage = 47, HonourShop = 6, LineupPage = 95;

bool FairArenaUIModal::init() {
    setModelID(ArenasModel);
    std::vector<Tab> all;
    for (const CFairArenaCfgInfo& arena : CFairArenaCfgData::instance()->arenas)
        all.push_back({arena.fairName, [id = arena.fairId] { return makeForArena<FairArenaLayer>(id); }});
    shopTab = int(all.size());
    all.push_back({"S_RYSD"});
    openWith(all);
    if (shopTab == 0) showShop();
    return true;
}

void FairArenaUIModal::btnEvent(CCScrollButton* tab) {
    tab->tag() == shopTab ? showShop() : ModelUIView::btnEvent(tab);
}

void FairArenaUIModal::showShop() { showPage({.interfaceId = ShopPage, .pageExtra = HonourShop}); }

bool FairArenaPetsUIModel::init(int arena) {
    setModelID(HeroesModel);
    FATypeID = arena;
    return openWith({{"M_M_BZHEN", pageMaker(LineupPage)},
                     {"M_C_CWSXING", [arena] { return makeForArena<FairPetsLayer>(arena); }}});
}
