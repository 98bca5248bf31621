/*
 * Fills a gallery page with buttons that each open one question about spending: an exchange that
 * asks before it is done, a quantity box, an offer of missing goods and an offer to recharge.
 * Questions pairs each title with a function that gets the page to ask on, and a sample answer
 * stands ready for the exchange's request.
 */
#include "GameUIs/messages/BuyAlert.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/QuantityBox.h"
#include "GameUIs/windows/PayEvents.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/requests/Request.h"
#include "core/tables/GoodsTables.h"
#include "sample/server/Answer.h"
#include "tests/gallery/Gallery.h"

namespace {

constexpr GameAction::Request<int> Refresh{"ActionId=32700&DoType=%d"};
// DoType=0 brings the question with its price, another DoType the news that it is done.
const sample::Answer refreshed(32700, [](const sample::Request& request) {
    return StatusMessage{1, request.number("DoType") ? "商店已经刷新" : "是否花费20晶币刷新商店？"};
});

void refresh(Node* page) {
    // Static, as exchange gets its address and the next press must find the same flag.
    static bool isSpared = false;
    exchange(page, Refresh, [] { say("刷新了"); }, {.dontAskAgain = &isSpared});
}

void makePills(Node* page) {
    auto* box = askQuantity(page, {.title = "制作", .text = "每颗丹药需要3份材料", .start = 6},
                            [](int count) { say("制作" + std::to_string(count) + "颗"); });
    auto* need = put(box->getModalLayer(), CCLabelExt::create(""), {150, 55});
    // 3LL widens the product to 64 bits, so no int count can overflow it; 6 gives 共需18份.
    box->onChange([need](int count) { need->setText("共需" + std::to_string(3LL * count) + "份"); });
}

void lackGoods(Node* page) {
    const CShopGoodsDetail& goods = CShopGoodsCfgInfo::instance()->goods.front();
    offerToBuy(page, "缺少" + goods.goodsName + "，是否购买？",
               {.goodsId = goods.goodsId, .unitPrice = goods.price, .priceType = 1, .buyId = goods.goodsId},
               showPurchaseResult);
}

const std::pair<const char*, void (*)(Node*)> Questions[] = {
    {"刷新", refresh},
    {"炼丹", makePills},
    {"缺货", lackGoods},
    {"没钱", [](Node*) { offerRecharge("晶币不足，是否前往充值？"); }},
};

} // namespace

static GalleryPage page("花钱", [](Node* page) {
    float x = 120;
    for (const auto& question : Questions) {
        put(page, textButton(question.first, [page, question] { question.second(page); }), {x, 290});
        x += 80;
    }
});
