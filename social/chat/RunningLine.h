#pragma once

#include "SkeletonFramework/UIWrapper/CStringHTMLCache.h"

/** A line of text that runs through a slit from right to left. It takes no touches. */
class RunningLine : public Node {
public:
    struct Pace {
        float speed;  // points a second
        float runOut; // its time is that of a text so much longer
    };
    /** `passed` is called whenever a text has gone by. */
    bool init(Size slit, Pace pace, std::function<void()> passed);

    /** In place of the one that runs. With `rests` it first stands still at the left, to be read. */
    void start(CStringHTMLCache::Cells text, Color color, bool rests);
    void stop();
    bool isUnderWay() const { return label; }

private:
    Pace pace{};
    std::function<void()> passed;
    Ref<Node> label;
};
