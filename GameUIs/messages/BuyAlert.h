#pragma once

/** Goods that a shop sells, for one who lacks them. */
struct _ItemDetail {
    int goodsId = 0; // in the table of goods
    int unitPrice = 0;
    int priceType = 0; // 0 the premium currency, 1 gold, 4 silver tokens
    int buyId = 0;     // what the shop calls the offer; below 1 it sells none
};

/** Offers to buy 1 to 100 of them. The answer is 3004. */
void showBuyAlert(const _ItemDetail& item);
