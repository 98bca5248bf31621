/*
 * Sells an NPC's goods by category, in pages that the server cuts. The grid calls askForPage for a
 * page, and showGoods takes the answer, which also brings the shop's categories for the menu.
 * categories and chosen decide what the next request asks for, so they are changed before the grid
 * restarts and put back if that fails.
 */
#include "commerce/shops/ShopModal.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/CTipsLayer.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/rows.h"

constexpr struct Category {
    uint8_t kind;
    const char* title;
} Categories[] = {{CNpcGoodsType::Equipment, "M_S_ZHUANGB"},
                  {CNpcGoodsType::Materials, "M_S_CAIL"},
                  {CNpcGoodsType::Heroes, "M_S_CHONGW"},
                  {CNpcGoodsType::Food, "M_S_SHIW"}};
constexpr int FirstCategory = 0; // whichever that is in this shop
constexpr Point ChooserPlace{270, 240};
constexpr Size ChooserTitle{70, 15};

bool ShopModal::init() {
    hidesSellPrice = false;
    return initShop(std::bind_front(&ShopModal::askForPage, this));
}

// --- What the server answers

void ShopModal::gameAction() {
    // Without categories askForPage falls back on FirstCategory, as it must when the shop may be a
    // new one. The old choice returns only while the grid is visible: startAs hides it for another
    // shop, whose categories would not fit.
    const std::pair before(std::exchange(categories, {}), std::exchange(chosen, 0));
    grid->restart().orElse(this, [this, before] {
        if (grid->isVisible()) std::tie(categories, chosen) = before; // so the old goods are still on show
    });
}

Sent ShopModal::askForPage(int size, int page) {
    // An empty result means that nothing is sent: there is no shop yet, or it has no category at
    // the chosen index, as when its list is empty.
    if (shopId == NoShop || (categories && chosen >= categories->size())) return {};
    const int kind = categories ? (*categories)[chosen].kind : FirstCategory;
    return GameAction::Action3002(shopId, kind, size, page).then(this, &ShopModal::showGoods);
}

void ShopModal::showGoods(const CNpcGoodsData& shop) {
    // An answer that comes after the player has gone on to another NPC is dropped.
    if (shop.npcId != shopId) return;
    categories = shop.categories;
    showCategories();
    std::vector<ShopOffer> offers;
    for (const auto& [id] : shop.goods) {
        const CShopGoodsDetail* row = goodsRow(id);
        offers.push_back(
            {.id = id, .goodsTypeId = id, .priceKind = PriceKind::Gold, .price = row ? row->price : 0});
    }
    showPage(shop.pageCount, offers);
}

void ShopModal::showCategories() {
    // Every page brings the categories again, so the menu is replaced rather than added to.
    if (selectMenu) selectMenu->removeFromParent();
    std::vector<std::string> titles;
    for (const auto& [kind] : *categories) {
        const Category* known = findBy(Categories, &Category::kind, kind);
        titles.push_back(known ? CCLocalizedString(known->title) : "");
    }
    selectMenu = put(this, CSelectMenu::initCSelectMenuWithTitleSize(ChooserTitle, titles), ChooserPlace, 1);
    selectMenu->setDelegate(this);
    selectMenu->setTitileByIndex(int(chosen));
}

// --- What the player does

void ShopModal::btnSelected(CSelectMenu*, int index) {
    // askForPage reads chosen, so it is set before the restart. If that fails, both the choice and
    // the menu's title go back to the category whose goods are still shown.
    const size_t before = std::exchange(chosen, categories ? index : 0);
    grid->restart().orElse(this, [this, before] { selectMenu->setTitileByIndex(int(chosen = before)); });
}

void ShopModal::buy(int goodsTypeId, int count) {
    GameAction::Action3001(goodsTypeId, count).then(this, [](const NpcPurchase& result) {
        CTipsLayer::initTipsLayer(result.message);
        UIViewControll::updataAllData();
    });
}
