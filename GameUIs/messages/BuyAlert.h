#pragma once

#include "engine/Object.h"

struct PurchaseResult;

/** Goods that a shop sells, for one who lacks them. */
struct _ItemDetail {
    int goodsId = 0; // in the table of goods
    int unitPrice = 0;
    int priceType = 0; // 0 the premium currency, 1 gold, 4 silver tokens
    int buyId = 0;     // what the shop calls the offer; below 1 it sells none
};

/** Offers to buy 1 to `most` of them. The placeholder is a key or a text. The answer is the owner's own, who
 *  tells the player:
 *
 *      showBuyAlert(this, item, [this](const PurchaseResult& result) {
 *          if (showPurchaseResult(result)) reload();           // GameUIs/windows/PayEvents.h
 *      });
 */
void showBuyAlert(engine::Trackable* owner, const _ItemDetail& item,
                  std::function<void(const PurchaseResult&)> onAnswer, int most = 100,
                  const std::string& placeholder = "A_QSRSL");

/** Shows the server's message. If it has named goods with it, a button leads on to `showBuyAlert`. */
void offerToBuy(engine::Trackable* owner, const std::string& message, const _ItemDetail& item,
                std::function<void(const PurchaseResult&)> onAnswer);
