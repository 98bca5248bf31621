#pragma once

#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"

/** Goods on a shelf. */
struct ShopOffer {
    int id = 0; // by which a purchase names it
    int goodsTypeId = 0;
    int stock = -1; // 0: sold out; below 0: it never runs out
    int priceKind = PriceKind::None;
    int price = 0;
    bool isDiscounted = false;
    int secondsLeft = 0;
};

/** "2天", "5小时" or "3分钟", rounded up; nothing for a minute or less. */
std::string timeLeftText(int seconds);

/** What all shops look like: six offers a page, each with a card behind its icon. The button of a cell or of
 *  a card asks how many; the rest is the server's to decide. Shops differ in their requests, in what stands
 *  above the goods, and in who cuts the pages. */
class ShopPage : public ModelView {
public:
    void startGameAction() override;
    /** Starts as the shop of this NPC or type, on its first page. */
    virtual void startAs(int shopId);

protected:
    static constexpr int NoShop = -1;
    /** With `ask` the server cuts the pages. */
    bool initShop(Paging::Ask ask = nullptr);

    /** Sends for the goods. */
    virtual void gameAction() = 0;
    virtual void buy(int offerId, int count) = 0;

    /** A page that the server has cut. Unknown goods leave a gap. */
    void showPage(int pageCount, const std::vector<ShopOffer>& offers);
    /** All that the shop has. Unknown goods take no place. */
    void showAll(std::vector<ShopOffer> offers);
    void showBalances(int tokens, int prestige, std::optional<int> honour = {});
    /** The next list begins on its first page. */
    void leafBack() { isNewList = true; }

    int shopId = NoShop;
    Weak<PagedGrid> grid;
    bool hidesSellPrice = true; // on the cards

private:
    void fillCell(const ShopOffer& offer, ItemBoxLayer* cell);
    void askHowMany(int offerId);

    Weak<Node> balances;
    bool isNewList = false;
};
