#include "engine/Director.h"

#include "engine/Action.h"
#include "engine/Canvas.h"

#include <algorithm>

namespace engine {

static constexpr float FadeTime = 0.5f;

Director::Director() : actionManager(std::make_unique<ActionManager>()) {}
Director::~Director() = default;

Director& Director::instance() {
    static auto* director = new Director; // never destroyed: objects may die while the program ends
    return *director;
}

void Director::replaceScene(Scene* scene, bool fade) {
    next = scene;
    fadeNext = fade && current;
}

void Director::enterNextScene() {
    if (!next) return;
    // The new scene counts as running from here on, so that what the old one does last already meets it.
    outgoing = std::exchange(current, std::exchange(next, nullptr));
    touchDispatcher.cancelAll();
    if (outgoing) {
        outgoing->leave();
        outgoing->cleanUp();
    }
    fadeLeft = fadeNext ? FadeTime : 0;
    if (fadeLeft == 0) outgoing = nullptr;
    const Ref<Scene> entering = current;
    if (!entering->isRunning()) entering->enter();
}

void Director::step(float seconds) {
    enterNextScene();
    if (!paused) {
        clock += seconds;
        const float scaled = seconds * timeScale;
        timers.tick(scaled);
        actionManager->tick(scaled);
        if (fadeLeft > 0) {
            fadeLeft = std::max(0.f, fadeLeft - seconds);
            if (fadeLeft == 0) outgoing = nullptr;
        }
    }
    Object::deleteUnowned();
}

void Director::draw(Canvas& canvas) {
    canvas.begin();
    // The first half of a fade darkens the old picture, the second half lights up the new one.
    const float progress = 1 - fadeLeft / FadeTime;
    Scene* scene = fadeLeft > 0 && progress < 0.5f ? outgoing.get() : current.get();
    if (scene) scene->visit(canvas);
    if (fadeLeft > 0) {
        const float darkness = progress < 0.5f ? progress * 2 : 2 - progress * 2;
        canvas.rectangle({Point{}, size()}, Black, uint8_t(darkness * 255));
    }
}

void Director::listen(Node* node, bool keys, bool accelerometer) {
    const auto update = [node](auto& listeners, bool on) {
        std::erase_if(listeners, [&](auto& listener) { return !listener || listener == node; });
        if (on) listeners.push_back(node);
    };
    update(keyListeners, keys);
    update(shakeListeners, accelerometer);
}

void Director::keyPressed(Key key) {
    if (paused) return;
    const auto listeners = keyListeners; // a listener may leave, or bring others, while it is told
    for (auto listener = listeners.rbegin(); listener != listeners.rend(); ++listener) {
        if (!*listener || !(*listener)->isRunning()) continue;
        if (key == Key::back)
            (*listener)->backPressed();
        else
            (*listener)->menuPressed();
    }
}

void Director::accelerated(float x, float y, float z) {
    if (paused) return;
    for (const auto& listener : std::vector(shakeListeners))
        if (listener && listener->isRunning()) listener->accelerated(x, y, z);
}

void Director::end() {
    touchDispatcher.cancelAll();
    next = nullptr;
    fadeLeft = 0;
    outgoing = nullptr;
    if (const Ref<Scene> last = std::exchange(current, nullptr)) {
        last->leave();
        last->cleanUp();
    }
    timeScale = 1;
    paused = false;
    Object::deleteUnowned();
}

} // namespace engine
