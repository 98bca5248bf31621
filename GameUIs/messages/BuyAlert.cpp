/*
 * Builds the box in which a player chooses how many of an offer to buy, and the question that may
 * lead to it. `offerToBuy` shows a message and, on yes, calls `showBuyAlert`, which has
 * `askQuantity` make the box with its field and then lays picture, caption and price into it. The
 * count goes out with the offer's `buyId`, and the reply goes to the caller's `onAnswer`.
 */
#include "GameUIs/messages/BuyAlert.h"

#include "GameUIs/messages/QuantityBox.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "core/data/PurchaseResult.h"
#include "core/findBy.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"

constexpr int BoxPicture = 60271;
constexpr float FieldWidth = 80, GoodsScale = 0.8f;

// From the middle of the box: the goods, then a line with their price, over the field and its slider.
constexpr float FieldDrop = 60; // of its lower edge
// In a box 200 high the goods lie at 100 + 26 = 126 and the price line at 90. The caption ends at
// -4 and the price starts at 20, so the coin at 8 keeps its gap however long the two texts are.
constexpr Point GoodsPlace{0, 26}, CaptionEnd{-4, -10}, CoinPlace{8, -10}, PriceStart{20, -10};

namespace {
struct Currency {
    int type, picture;
    Color color;
};
constexpr Currency currencies[] = {{PriceKind::Premium, PictureId::Crystal, TextColor::Green},
                                   {PriceKind::Gold, PictureId::Coin, TextColor::Gold},
                                   {PriceKind::Tokens, PictureId::Token, TextColor::White}};
} // namespace

static void add(CCModalLayer* box, Node* node, Point place) {
    node->setPosition(Rect({}, box->contentSize()).center() + place);
    box->addChild(node, 1);
}

/** `anchor` is the end of the text that lies on the place. */
static void addText(CCModalLayer* box, const std::string& text, Color color, Point place, float anchor) {
    auto* label = CCLabelExt::create(text, "Arial", 12);
    label->setColor(color);
    label->setAnchor(anchor, 0.5f);
    add(box, label, place);
}

void showBuyAlert(Trackable* owner, const _ItemDetail& item,
                  std::function<void(const PurchaseResult&)> onAnswer, int most,
                  const std::string& placeholder) {
    if (item.buyId < 1) return;
    // The id is copied, since `item` is a reference that may be gone when the player confirms.
    const auto buy = [owner, id = item.buyId, onAnswer](int count) {
        GameAction::Action3004(id, count).then(owner, onAnswer);
    };
    auto* alert = askQuantity(owner,
                              {.title = "M_A_GOUMAI",
                               .placeholder = placeholder,
                               .most = most,
                               .fieldWidth = FieldWidth,
                               .fieldDrop = FieldDrop},
                              buy);
    alert->setBackGroundImage(BoxPicture);

    CCModalLayer* box = alert->getModalLayer();
    if (const auto* goods = goodsRow(item.goodsId)) {
        alert->setItemName(goods->goodsName, TextColor::White);
        Sprite* picture = getCCSpriteByID(goods->goodsIcon);
        picture->setScale(GoodsScale);
        add(box, picture, GoodsPlace);
    }
    addText(box, CCLocalizedString("PERSONAL_DANJIA"), TextColor::White, CaptionEnd, 1);
    // A price type that is not in the list still shows its number, in white and without a coin.
    const auto* currency = findBy(currencies, &Currency::type, item.priceType);
    if (currency) add(box, getCCSpriteByID(currency->picture), CoinPlace);
    const Color color = currency ? currency->color : TextColor::White;
    addText(box, std::to_string(item.unitPrice), color, PriceStart, 0);
}

void offerToBuy(Trackable* owner, const std::string& message, const _ItemDetail& item,
                std::function<void(const PurchaseResult&)> onAnswer) {
    // Without goods the message is a plain notice, or nothing at all when it is empty.
    if (item.goodsId < 1) {
        if (!message.empty()) notify(message);
        return;
    }
    // `[=]` copies the item and the answer, as the question stays open after this call has
    // returned.
    auto* alert = ask(message, on(owner, [=] { showBuyAlert(owner, item, onAnswer); }));
    alert->setSureAndCancelTitle(CCLocalizedString("M_A_GOUMAI"), "");
    alert->closeWith(owner);
}
