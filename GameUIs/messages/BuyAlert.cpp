#include "GameUIs/messages/BuyAlert.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/findBy.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/GoodsTables.h"
#include "core/text/CCLocalizedString.h"

constexpr int BoxPicture = 60271, AlertTag = 33333;
constexpr int MostAtOnce = 100;
constexpr Size FieldSize{80, 25};
constexpr Color TextColor{254, 254, 254};

// From the middle of the box: the goods, then a line with their price, over the field and its slider.
constexpr float FieldDrop = 60; // of its lower edge
constexpr Point GoodsPlace{0, 26}, CaptionEnd{-4, -10}, CoinPlace{8, -10}, PriceStart{20, -10};

namespace {
struct Currency {
    int type, picture;
    Color color;
};
constexpr Currency currencies[] = {
    {0, 60237, {1, 254, 1}}, {1, 60236, {254, 200, 10}}, {4, 52217, {254, 254, 254}}};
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

void showBuyAlert(const _ItemDetail& item) {
    const auto* goods =
        findBy(CShopGoodsCfgInfo::instance()->goods, &CShopGoodsDetail::goodsId, item.goodsId);
    if (item.buyId < 1 || !goods) return;
    auto* alert = CCAlertLayer::alert();
    alert->setTag(AlertTag);
    alert->setBackGroundImage(BoxPicture);
    alert->setItemName(goods->goodsName, TextColor);
    alert->setTextField(CCLocalizedString("A_QSRSL"), true, MostAtOnce, 1, FieldSize, FieldDrop);
    alert->initSureBtnAndCanBtn();
    alert->setHandler([id = item.buyId](CCAlertLayer* answered) {
        GameAction::Action3004(id, std::clamp(std::atoi(answered->getText().c_str()), 1, MostAtOnce));
    });

    CCModalLayer* box = alert->getModalLayer();
    add(box, getCCSpriteByID(goods->goodsIcon), GoodsPlace);
    addText(box, CCLocalizedString("PERSONAL_DANJIA"), TextColor, CaptionEnd, 1);
    if (const auto* currency = findBy(currencies, &Currency::type, item.priceType)) {
        add(box, getCCSpriteByID(currency->picture), CoinPlace);
        addText(box, std::to_string(item.unitPrice), currency->color, PriceStart, 0);
    }
}
