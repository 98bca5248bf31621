/*
 * Keeps one touch-blocking layer with a spinner on the screen until it is freed or its time runs
 * out. `showWithRequests` hands opening and closing to `waitLayer`, and `instance` uses the layer
 * in `current` again, moving it if needed and restarting its time. While `current` names the
 * layer, `leave` puts it on the running scene, so `current` must be cleared before the layer is
 * removed for good.
 */
#include "GameUIs/messages/ProcessLayer.h"

#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "core/net/NetworkOperation.h"
#include "core/net/WaitLayer.h"

constexpr const char* Spinner = "9000006";
constexpr float SecondsATick = 0.1f;

void ProcessLayer::showWithRequests() {
    // The answer or the alert about the network comes first, or the player could ask for it twice.
    waitLayer.open = [] { instance(NetworkOperation::totalTimeout / 1000 + 5); };
    waitLayer.close = freeInstance;
    waitLayer.isOpen = [] { return bool(current); };
}

ProcessLayer* ProcessLayer::instance(float seconds, Node* parent) {
    if (!parent) parent = Director::instance().runningScene();
    auto* layer = current ? current.get() : make<ProcessLayer>();
    current = nullptr; // so that it leaves its old place without looking for another
    if (parent && layer->parent() != parent) parent->addChild(layer, SceneZ::WaitLayer, SceneTag::WaitLayer);
    current = layer;
    layer->beginPurge(seconds);
    return layer;
}

void ProcessLayer::freeInstance() {
    // Holds the layer through its removal, since `current` is emptied first to keep `leave` from
    // adding it again.
    const Ref<ProcessLayer> layer = current.get();
    current = nullptr;
    if (layer) layer->removeFromParent();
}

bool ProcessLayer::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::WaitLayer);
    setTouchEnabled(true);
    startPlay();
    return true;
}

void ProcessLayer::beginPurge(float seconds) {
    // Drops the earlier countdown, which would otherwise end the new wait too soon.
    stopAllActions();
    run(sequence({delay(seconds), call([this] { purge(); })}));
}

void ProcessLayer::leave() {
    Layer::leave();
    Scene* scene = Director::instance().runningScene();
    if (current == this && scene && scene != parent())
        scene->addChild(this, SceneZ::WaitLayer, SceneTag::WaitLayer);
}

void ProcessLayer::startPlay() {
    if (!spinner) {
        spinner = CCMPlayer::figure(Spinner);
        if (!spinner) return; // the layer blocks without it too
        spinner->setPosition(Rect({}, Director::instance().size()).center());
        addChild(spinner.get(), 1);
    }
    spinner->play(0, true, SecondsATick);
}

void ProcessLayer::stopPlay() {
    if (spinner) spinner->stopAnimation();
}
