#pragma once

#include "GameUIs/goods/popups.h"

class CCAlertLayer;
class GoodsIcon;
class ModelView;
struct CStallGoodsDetail;

/** What the pages of the stalls do alike. */

constexpr int ShelfCount = 6;
/** For a stall that is sold as a whole. */
constexpr int StallPicture = 31;

/** The icon of a stack on a shelf. It takes no taps yet. */
GoodsIcon* shelfIcon(const CStallGoodsDetail& goods, float size, bool captioned);

/** Asks for an icon's stack, and shows its card with the buttons that fit it. Owner 0 is the player. */
using CardButtons = std::function<std::vector<PopupOptions::Button>(const CGoodsDetailInfo&)>;
void showCardOf(GoodsIcon& icon, int ownerId, ModelView* page, CardButtons buttonsFor = {});

/** 0 for no number, and for one that no request could carry. */
int numberIn(const std::string& text);

/** A box with a field for a quantity, which hands over whatever number stands there. */
CCAlertLayer* askHowMany(ModelView* page, const char* titleKey, std::function<void(int)> onQuantity);

/** What request 2704 buys, and where. */
struct Purchase {
    enum What : int16_t { Goods, WholeStall } what;
    enum Where { StallKey, MarketEntry } where;
    int position;
    int goodsId = 0, count = 1;
};
/** After the server's question. */
void buyAtStall(ModelView* page, const Purchase& purchase, std::function<void()> onBought);
