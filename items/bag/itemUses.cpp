/*
 * Uses an item in the way that the table near the end gives for its category. The way first
 * gathers what the request needs, which is nothing, the id of a hero or of another item, or a
 * text, and `send` passes it on as a string. The reply goes to `used` or `unwrapped`, while books
 * go through `exchange` because they need a question first. The `changed` callback travels along
 * in `Use` and is called once the reply, the unwrapping effect or a purchase calls for it.
 */
#include "items/bag/itemUses.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/PayEvents.h"
#include "GameUIs/windows/playEffect.h"
#include "core/data/CPackEmailData.h"
#include "core/data/CPetManListData.h"
#include "core/data/HistoryData.h"
#include "core/requests/HeroRequests.h"
#include "core/requests/ItemRequests.h"
#include "items/UseResult.h"

namespace {

constexpr int WholeList = 500;
// A character of three bytes counts as three, so a name has room for five of those.
constexpr int LongestShout = 100, LongestName = 15; // in bytes
constexpr PageEffect Unwrapping{.name = "8999240"};

/** One use of one item. Every step takes a copy along, so a reload of the bag meanwhile changes nothing. */
struct Use {
    Node* page;
    int itemId;
    std::function<void()> changed;
};

/** A list to choose from that has no title of its own on the page, and goes when it is closed. */
struct Choices : CSelectMenu, CSelectMenuDelegate {
    void btnSelected(CSelectMenu*, int index) override { chosen(index); }
    void CSelectMenuCloseDelegate(CSelectMenu*) override { removeFromParent(); }
    std::function<void(int)> chosen;
};

// The list is its own delegate, so it reports the choice and removes itself on closing without
// help from the owner. It stays invisible as a menu, where nobody could tap it, so `btnEvent` is
// called here to open it.
void choose(Node* owner, const char* heading, const std::vector<std::string>& texts,
            std::function<void(int)> chosen) {
    auto* list = put(owner, make<Choices>(Size{}, texts), {});
    list->chosen = std::move(chosen);
    list->setDelegate(list);
    list->setTitle(heading);
    list->setVisible(false);
    list->btnEvent();
}

// --- what the server answers

void tell(const Use& use, const UseResult& result) {
    // The reply may carry an offer along with its message. If the player buys, that changes the
    // bag as well, even though the use itself was refused.
    offerToBuy(use.page, result.message, {result.goodsId, result.unitPrice, result.priceType, result.buyId},
               [use](const PurchaseResult& purchase) {
                   if (showPurchaseResult(purchase)) use.changed();
               });
}

// The message comes first, whatever the status. Only status 1 refreshes the data and reports a
// change.
void used(const Use& use, const UseResult& result) {
    tell(use, result);
    if (result.status != 1) return;
    UIViewControll::updataAllData();
    use.changed();
}

// Only status 0 is a failure here, whereas `used` demands exactly 1. On success the message waits
// for the effect. `announce` holds just the message, so it needs neither the page nor `changed`;
// `goOn` adds the latter.
void unwrapped(const Use& use, const UseResult& result) {
    if (result.status == 0) return tell(use, result);
    const auto announce = [message = result.message] {
        showResult(true, message);
        UIViewControll::updataAllData();
    };
    const auto goOn = [use, announce] {
        announce();
        use.changed();
    };
    playEffect(use.page, Unwrapping, goOn, announce);
}

// The lambda copies the use and the function pointer, since the caller's references are no longer
// valid when the reply arrives.
void send(const Use& use, const std::string& data, void (*answered)(const Use&, const UseResult&) = used) {
    GameAction::Action2201(use.itemId, data, 0).then(use.page, [=](const UseResult& result) {
        answered(use, result);
    });
}

// --- the ways of use

void plainly(const Use& use) { send(use, ""); }
void unwrap(const Use& use) { send(use, "", unwrapped); }

// Texts and rows are in the same order, so the chosen index fits both. The callback keeps its own
// copy of the rows because the reply doesn't last until the player chooses. Hero 12 is passed on
// as "12".
void chooseHero(const Use& use, std::function<void(const std::string& heroId)> chosen) {
    GameAction::Action2402(WholeList, 0, 0).then(use.page, [=](const CPetManListData& heroes) {
        std::vector<std::string> texts;
        for (const auto& hero : heroes.rows) texts.push_back(strFormat("%s Lv.%d", hero.name, hero.level));
        choose(use.page, "BAG_CHOOSE_HERO", texts,
               [chosen, rows = heroes.rows](int index) { chosen(std::to_string(rows[index].petId)); });
    });
}

void onHero(const Use& use) {
    chooseHero(use, [use](const std::string& heroId) { send(use, heroId); });
}

/** A book asks first. A reply with an offer is no question, whatever its status. */
void teach(const Use& use, const std::string& heroId) {
    const auto request = [id = use.itemId, heroId](int phase) {
        return GameAction::Action2201(id, heroId, phase);
    };
    // Looks at no status: `exchange` has already sorted out refusals, which go to `onRefusal`.
    const auto taught = [use](const UseResult& result) {
        tell(use, result);
        use.changed();
    };
    // With a `goodsId` of 5, a verdict of `Question` becomes `Refused`, so `onRefusal` shows the
    // offer. With 0 it stays a question. Other verdicts are left alone.
    const auto judge = [](const UseResult& result, Exchange::Verdict usual) {
        return usual == Exchange::Question && result.goodsId > 0 ? Exchange::Refused : usual;
    };
    // The messages of `exchange` are turned off, as `tell` shows them together with the offer.
    exchange(use.page, request, taught,
             {.asksWith = 1,
              .result = Exchange::NotAtAll,
              .refusal = Exchange::NotAtAll,
              .judge = judge,
              .onRefusal = [use](const UseResult& result) { tell(use, result); }});
}

void read(const Use& use) {
    chooseHero(use, [use](const std::string& heroId) { teach(use, heroId); });
}

// `use.itemId` remains the item being used; the one chosen from the list goes along as its data.
void onItem(const Use& use) {
    GameAction::Action2010(WholeList, 0, 0, 0, 0, 0).then(use.page, [use](const CPackEmailData& items) {
        std::vector<std::string> texts;
        for (const CPackInfoDetail& item : items.records) texts.push_back(item.name);
        choose(use.page, "BAG_CHOOSE_ITEM", texts,
               [use, rows = items.records](int index) { send(use, std::to_string(rows[index].itemId)); });
    });
}

// The caller still has to add the buttons. An empty text sends nothing. Other texts are remembered
// before the reply, so refused ones are in the history too, and names share it with shouts.
CCAlertLayer* textBox(const Use& use, const char* title, const char* placeholder, int limit) {
    auto* box = CCAlertLayer::alert();
    box->setAlertLayer(CCLocalizedString(title), "");
    box->setInputText(CCLocalizedString(placeholder), limit);
    box->setHandler([use](CCAlertLayer* box) {
        const std::string text = box->getText();
        if (text.empty()) return;
        HistoryData::instance()->bagSelection.push_back(text);
        send(use, text);
    });
    box->closeWith(use.page);
    return box;
}

void shout(const Use& use) {
    CCAlertLayer* box = textBox(use, "M_A_FBLB", "M_A_QSRFBNR", LongestShout);
    box->initSureBtnAndCanBtn();
    box->initMidBtn(CCLocalizedString("历 史"));
    box->getMidBtn()->setHandler([box] {
        // A copy, so that the index still fits the list on the screen. Choosing only fills the
        // box; the player must still confirm.
        const std::vector<std::string> history = HistoryData::instance()->bagSelection;
        if (history.empty()) return;
        choose(box, "BAG_HISTORY", history, [box, history](int index) { box->setText(history[index]); });
    });
}

void rename(const Use& use) { textBox(use, "M_A_GAIM", "M_A_QSRYGXMZ", LongestName)->initSureBtn(); }

/** Items of all other categories are used plainly. */
using Way = void (*)(const Use&);
// A category with a null way differs from one without a row: 3 can't be used, 2 is used plainly.
// 15 and 19 count as packages because their way is `unwrap`.
constexpr struct Category {
    int id;
    Way way; // null: it can't be used from the bag
} categories[] = {
    {1, read},     {3, nullptr},  {4, nullptr},  {5, nullptr}, {8, nullptr}, {10, onHero}, {11, shout},
    {15, unwrap},  {16, onHero},  {18, nullptr}, {19, unwrap}, {20, onItem}, {21, onItem}, {22, nullptr},
    {23, nullptr}, {24, nullptr}, {26, onHero},  {28, rename}, {38, onHero},
};

Way wayOf(int category) {
    const Category* row = findBy(categories, &Category::id, category);
    return row ? row->way : plainly;
}

} // namespace

bool canBeUsed(int category) { return wayOf(category); }
bool isPackage(int category) { return wayOf(category) == unwrap; }

// For a category with a null way nothing is sent, and `changed` isn't called.
void useItem(Node* page, int itemId, int category, std::function<void()> changed) {
    if (const Way way = wayOf(category)) way({page, itemId, std::move(changed)});
}
