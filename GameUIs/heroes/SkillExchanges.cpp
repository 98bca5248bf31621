/*
 * Sends four kinds of request through `exchange`, each wrapped in a function of the phase, and
 * calls `changed` when the change is made. Opening a slot and rerolling use it directly.
 * Forgetting and extracting go through `exchangeOrOffer`, where a reply that names goods becomes
 * an offer to buy them; after a purchase all data is updated and `bought` is called.
 */
#include "GameUIs/heroes/SkillExchanges.h"

#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/messages/BuyAlert.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/messages/Exchange.h"
#include "core/data/CPetSkillData.h"
#include "core/data/PurchaseResult.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/HeroRequests.h"

static void offer(const SkillExchanges& page, const SkillChange& reply) {
    if (reply.message.empty()) return;
    // Takes a copy of `bought`, since the answer comes later and the page may have been a
    // temporary, as in the header's example.
    const auto answered = [bought = page.bought](const PurchaseResult& result) {
        notify(result.message);
        if (result.status != PurchaseResult::Bought) return;
        UIViewControll::updataAllData();
        if (bought) bought();
    };
    offerToBuy(page.owner, reply.message, {reply.goodsId, reply.unitPrice, reply.priceType, reply.buyId},
               answered);
}

static void exchangeOrOffer(const SkillExchanges& page, Exchange::Request request, const char* title) {
    // A yes to a question that names goods leads to their purchase, not to the change.
    const auto judge = [](const SkillChange& reply, Exchange::Verdict usual) {
        // A question with goodsId 0 stays a question. With any other goodsId it counts as refused,
        // and so gets to `onRefusal` and the offer.
        return usual == Exchange::Question && reply.goodsId != 0 ? Exchange::Refused : usual;
    };
    exchange(page.owner, std::move(request), [page] { page.changed(); },
             {.title = title,
              .emptyQuestion = Exchange::Refused,
              .refusal = Exchange::NotAtAll,
              .judge = judge,
              .onRefusal = [page](const SkillChange& reply) { offer(page, reply); }});
}

void SkillExchanges::openSlot(int heroId) const {
    const auto request = [heroId](int phase) { return GameAction::Action8027(heroId, phase); };
    // Copied for the same reason: this object may be gone when the reply arrives.
    exchange(owner, request, [done = changed] { done(); });
}

void SkillExchanges::forget(int heroId, int skillId) const {
    exchangeOrOffer(*this, [=](int phase) { return GameAction::Action8026(heroId, skillId, phase); }, "TIPS");
}

void SkillExchanges::extract(int heroId, int skillId) const {
    exchangeOrOffer(
        *this, [=](int phase) { return GameAction::Action8031(heroId, skillId, phase); }, "A_TSHI");
}

void SkillExchanges::reroll(int heroId) const {
    const auto request = [heroId](int phase) { return GameAction::Action1821(heroId, phase); };
    exchange(owner, request, [done = changed] { done(); }, {.anyStatus = true});
}
