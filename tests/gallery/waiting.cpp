/*
 * Offers buttons for the process layer, bubbles, floating lines and the news list, each opened by
 * a function in a local table. On the right, two more buttons show what an UnTouchedLayer does to
 * touches: one stands clear of it, the other beneath.
 */
#include "GameUIs/guide/UnTouchedLayer.h"
#include "GameUIs/messages/CMessageLayer.h"
#include "GameUIs/messages/CTipsLayer.h"
#include "GameUIs/messages/ProcessLayer.h"
#include "GameUIs/messages/TipsWarnLayer.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/data/CPublicData.h"
#include "tests/gallery/Gallery.h"

static void showNews() {
    // reloadData gets no argument, so the list has to be in CPublicData before the call.
    CPublicData::instance()->getMainSceneList() = {{"洛阳城外出现山贼。"}, {"军团招募新人，速来报名！"}};
    CMessageLayer::instance()->reloadData();
}

static GalleryPage page("等待与提示", [](Node* page) {
    const std::pair<const char*, std::function<void()>> buttons[] = {
        {"等待", [] { ProcessLayer::instance(2); }},
        {"气泡",
         [] {
             TipsWarnLayer::instance()->topShowDelay(nullptr, 10, "强化成功！青龙刀的攻击提高了 12 点。");
         }},
        {"小气泡", [] { TipsWarnLayer::instance()->autoSizeShow(nullptr, 10, "没有空位"); }},
        {"飘字",
         [] {
             for (const char* text : {"获得金币 500", "获得青龙刀", "体力恢复了 10 点"})
                 CTipsLayer::initTipsLayer(text);
         }},
        {"消息", showNews},
    };
    float y = 290;
    for (const auto& [name, open] : buttons) {
        auto* button = textButton(name, open);
        button->setPosition(50, y);
        page->addChild(button);
        y -= 40;
    }

    auto* free = textButton("可以点", [] { say("点到了"); });
    free->setPosition(380, 250);
    page->addChild(free);
    auto* blocked = textButton("点不到", [] { say("不该点到"); });
    blocked->setPosition(380, 200);
    page->addChild(blocked);
    // Covers x 330 to 430 and y 180 to 220, so the middle of the button at 380, 200 but not that
    // of the one at y = 250. It is added last, to lie above them.
    auto* blocker = UnTouchedLayer::create({330, 180, 100, 40});
    blocker->addColorLayer();
    page->addChild(blocker);
});
