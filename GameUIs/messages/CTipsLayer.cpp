/*
 * Queues short texts and lets them rise in turn on the running scene. Each bar, once risen, calls
 * `startNext` for the one after it, and the last to fade takes the layer away.
 */
#include "GameUIs/messages/CTipsLayer.h"

#include "GameUIs/messages/TipBar.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"

constexpr Point Rise{0, 50};
constexpr float RiseTime = 1.5f, FadeTime = 1;

static CTipsLayer* current() {
    Scene* scene = Director::instance().runningScene();
    return scene ? scene->childByTag<CTipsLayer>(SceneTag::Tips) : nullptr;
}

CTipsLayer* CTipsLayer::initTipsLayer(const std::string& text) {
    CTipsLayer* layer = current();
    if (!layer) {
        layer = make<CTipsLayer>();
        if (Scene* scene = Director::instance().runningScene())
            scene->addChild(layer, SceneZ::Tip, SceneTag::Tips);
    }
    layer->addStr(text);
    return layer;
}

void CTipsLayer::clearTipsLayer() {
    if (CTipsLayer* layer = current()) layer->removeFromParent();
}

void CTipsLayer::addStr(const std::string& text) {
    waiting.push_back(text);
    if (!busy) startNext();
}

void CTipsLayer::startNext() {
    busy = !waiting.empty();
    if (!busy) return;
    Node* bar = tipBar(waiting.front());
    waiting.pop_front();
    bar->setPosition(Rect({}, contentSize()).center());
    addChild(bar);
    const auto end = [this, bar] {
        bar->removeFromParent();
        // A text added while the last one faded has its own bar by now, which keeps the layer.
        if (children().empty()) removeFromParent();
    };
    // The next text starts as this one begins to fade: three texts rise at 0, 1.5 and 3 seconds,
    // and the last is gone at 5.5.
    bar->run(sequence({moveBy(RiseTime, Rise), call([this] { startNext(); }), fadeOut(FadeTime), call(end)}));
}
