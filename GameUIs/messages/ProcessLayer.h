#pragma once

#include "SkeletonFramework/UIWrapper/CCMPlayer.h"

/** Keeps the player waiting while an answer is under way: a spinner in the middle of the screen, and no touch
 *  reaches what lies below, but for messages and the guide.
 *
 *  There is only one. When the scene changes, or the part of it that the layer was put on goes, it stays on
 *  the screen. */
class ProcessLayer : public Layer {
public:
    /** Lets every request show it. Called once, at launch. */
    static void showWithRequests();

    /** Shows it, or starts its time anew. Without a parent it lies on the running scene. */
    static ProcessLayer* instance(float seconds, Node* parent = nullptr);
    static void freeInstance();
    /** Leaves the layer alone from now on; the next call makes another. */
    static void setInstance() { current = nullptr; }

    /** Lets it go after so many seconds from now. */
    void beginPurge(float seconds);
    void purge() { freeInstance(); }

    void startPlay();
    void stopPlay();

    bool init() override;
    bool touchBegan(const Touch& touch) override { return true; }
    void leave() override;

private:
    static inline Weak<ProcessLayer> current;
    Weak<CCMPlayer> spinner;
};
