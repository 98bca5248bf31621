/*
 * Walks the one shared guide through its ways of pointing, by a chain of buttons. Pressing a
 * button makes the guide point at the next, and the last press removes flag and arrow. The guide's
 * step and message are set before it is first used.
 */
#include "GameUIs/guide/BeginnersGuide.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/data/CPublicData.h"
#include "core/tables/InterfaceTables.h"
#include "tests/gallery/Gallery.h"

/** The buttons lead from one way of pointing at something to the next. */
static GalleryPage page("引导", [](Node* page) {
    CPublicData::instance()->setGuideStepIndex(1);
    CBeginGuidMessData::instance()->messages = {{1, 999, 1, "点击这里，把第一把兵器打磨锋利。"}};

    BeginnersGuide* guide = BeginnersGuide::instance();
    const auto add = [page](const char* name, Point place, Handler<CCButton> handler) {
        auto* button = textButton(name, std::move(handler));
        button->setPosition(place);
        page->addChild(button);
        return button;
    };
    // Its centre is 240, 150, just where the first button below stands.
    const Rect panel{130, 120, 220, 60};
    add("矩形", {240, 150}, [guide] { guide->removeFlagAndArrow(); });
    // Targets are made before the buttons that point at them, because the handlers copy their
    // pointers.
    auto* last = add("拖到这里", {240, 60}, nullptr);
    auto* fifth = add("两处", {440, 60}, [=] { guide->setRectWithParent(panel); });
    auto* fourth = add("任务", {60, 60}, [=] { guide->setRectByTwoNode(fifth, last, true); });
    auto* third = add("节点", {240, 290}, [=] { guide->setRectTaskGuide(fourth); });
    auto* second = add("按钮", {430, 230}, [=] { guide->setRectByNode(third); });
    add("开始", {60, 230}, [=] { guide->setRectByButton(second); });
});
