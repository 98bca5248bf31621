#pragma once

#include "core/data/PurchaseResult.h"

/** Where the premium currency is bought with money. */
struct PayEvents {
    /** Asks for an amount and hands it to the platform, from which nothing comes back. It is the window
     *  "recharge" too. */
    static void payClick();
};

/** The same in place of the window that is open. */
void leaveForRecharge();

/** Tells a player who cannot pay so, in the server's words, with a button that leads there. */
void offerRecharge(const std::string& message);

/** Tells how a purchase went: a tip, or that offer. After a success, for which it gives true, it has the
 *  display refreshed. */
bool showPurchaseResult(const PurchaseResult& result);
