#pragma once

#include "engine/Node.h"

namespace engine {

class ActionManager;

/** Runs the one scene on screen, frame by frame. */
class Director {
public:
    static constexpr float FrameInterval = 1 / 60.f;
    static constexpr Size DesignSize{480, 320};

    static Director& instance();

    /** The design area, over which everything is laid out. */
    Size size() const { return DesignSize; }

    /** The scene on screen; during a fade the incoming one; null before the first. */
    Scene* runningScene() const { return next ? next.get() : current.get(); }
    /** Takes effect at the next frame. With `fade` the old picture darkens and the new one appears, in 0.5 s.
     */
    void replaceScene(Scene* scene, bool fade = false);
    bool isChangingScene() const { return next || fadeLeft > 0; }

    /** One frame of game time: timers, actions, scene change; then what nobody holds is deleted. */
    void step(float seconds = FrameInterval);
    void draw(Canvas& canvas);

    void pause() { paused = true; }
    void resume() { paused = false; }
    /** Multiplies the time of every action, timer and countdown. */
    void setTimeScale(float scale) { timeScale = scale; }
    /** Game time since the start, without the time scale. */
    double now() const { return clock; }

    Scheduler& scheduler() { return timers; }
    ActionManager& actions() { return *actionManager; }
    TouchDispatcher& touches() { return touchDispatcher; }

    enum class Key { back, menu };
    void keyPressed(Key key);
    void accelerated(float x, float y, float z);
    void listen(Node* node, bool keys, bool accelerometer);

    /** Leaves and drops every scene: the end of the program or of a test. */
    void end();

private:
    Director();
    ~Director();
    void enterNextScene();
    Ref<Scene> current, next, outgoing;
    bool fadeNext = false, paused = false;
    float fadeLeft = 0, timeScale = 1;
    double clock = 0;
    Scheduler timers;
    std::unique_ptr<ActionManager> actionManager;
    TouchDispatcher touchDispatcher;
    std::vector<Weak<Node>> keyListeners, shakeListeners;
};

} // namespace engine
