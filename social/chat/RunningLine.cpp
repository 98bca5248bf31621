/*
 * Moves one label at a time through a clipped slit and tells its owner when the text has gone by.
 */
#include "social/chat/RunningLine.h"

#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/put.h"

constexpr float RestPlace = 10, RestTime = 3;

bool RunningLine::init(Size slit, Pace ownPace, std::function<void()> onPassed) {
    pace = ownPace;
    passed = std::move(onPassed);
    setContentSize(slit);
    setClip(Rect({}, slit));
    return true;
}

void RunningLine::start(CStringHTMLCache::Cells text, Color color, bool rests) {
    stop();
    for (_CSringHTML& cell : text) cell.shadow = true; // anything may lie behind it
    const Size slit = contentSize();
    label = CCLabelExtHTML::create(std::move(text), {}, Align::left, "Arial", 12, color);
    label->setTouchEnabled(false);
    label->setAnchor(0, 0.5f);
    put(this, label.get(), {rests ? RestPlace : slit.width, slit.height / 2});
    const float width = label->contentSize().width;
    // Stops before it reports: `passed` may start the next text, which a later stop would remove.
    const auto end = [this] {
        stop();
        passed();
    };
    // At speed 22.5 and runOut 310, a text 200 wide takes 510 / 22.5, about 22.7 seconds. A
    // resting text has the same time for a shorter way, so it moves more slowly.
    label->run(sequence({delay(rests ? RestTime : 0),
                         moveTo((width + pace.runOut) / pace.speed, {-width, slit.height / 2}), call(end)}));
}

void RunningLine::stop() {
    if (label) label->removeFromParent();
    label = nullptr;
}
