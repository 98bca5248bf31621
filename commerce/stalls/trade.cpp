/*
 * Gives the stall pages their shared parts: icons, stack cards, quantity questions and purchases.
 * Cards and purchases go through server requests made on behalf of the calling page, while a
 * quantity question hands its number to a callback and sends nothing itself.
 */
#include "commerce/stalls/trade.h"

#include "GameUIs/lists/GoodsGrid.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/QuantityBox.h"
#include "GameUIs/windows/ModelView.h"
#include "commerce/stalls/StallReplies.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPackEmailData.h"
#include "core/requests/CommerceRequests.h"
#include "core/requests/ItemRequests.h"

#include <charconv>

GoodsIcon* shelfIcon(const CStallGoodsDetail& goods, float size, bool captioned) {
    // goodsId fills the item id, by which showCardOf asks for an icon's stack.
    const CPackInfoDetail stack{.itemId = goods.goodsId, .name = goods.name, .pictureId = goods.pictureId};
    GoodsIcon* icon =
        GoodsIcon::create(stack, {.size = size, .count = captioned ? goods.count : 0, .named = captioned});
    icon->setisEquipBackGroundVisable(false, false); // a stall tells no qualities
    icon->setIsCantouch(false);
    return icon;
}

void showCardOf(GoodsIcon& icon, int ownerId, ModelView* page, CardButtons buttonsFor) {
    // The Ref keeps the icon alive until the answer comes. It may have left the screen by then,
    // and the card is then not placed beside it.
    const auto show = [=, icon = Ref<GoodsIcon>(&icon)](const CGoodsDetailInfo& detail) {
        PopupOptions options{.beside = icon->isRunning() ? icon.get() : nullptr, .page = page};
        if (buttonsFor) options.buttons = buttonsFor(detail);
        showStackPopup(detail, *icon, options);
    };
    GameAction::Action2011(icon.itemId, ownerId, 0, 0, 0).then(page, show);
}

// from_chars leaves the number at 0 when it fails, so "abc" and "99999999999" both give 0. It
// stops at the first character that doesn't fit, so "12x" gives 12.
int numberIn(const std::string& text) {
    int number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

CCAlertLayer* askHowMany(ModelView* page, const char* titleKey, std::function<void(int)> onQuantity) {
    // The box is made without a handler, because the handler reads the box's own field and so
    // needs the box first.
    QuantityBox* box = askQuantity(page, {.title = titleKey, .placeholder = "PERSONAL_SHULTS"}, {});
    box->setHandler(on(page, [box, onQuantity] { onQuantity(numberIn(box->getText())); }));
    return box;
}

void buyAtStall(ModelView* page, const Purchase& purchase, std::function<void()> onBought) {
    // Holds its own copy of the purchase, since exchange supplies the phase and may call this
    // after buyAtStall has returned.
    const auto request = [purchase](int phase) {
        return GameAction::Action2704(purchase.what, phase, purchase.goodsId, purchase.count, purchase.where,
                                      purchase.position);
    };
    exchange(page, request, [onBought] { onBought(); }, {.title = "A_TSHI"});
}
