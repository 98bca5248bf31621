/*
 * Keeps one node on the running scene, with a sign over the control and perhaps a tip beside it.
 * setArrowByNode replaces its children, notes the control's area in `marked`, and starts a watch
 * that shows the node only while the control can be pressed. setTips reads that area, so it has to
 * be noted first. Page changes, scene switches, a log-out or a coming alert remove the node, and
 * the next instance() makes a new one.
 */
#include "GameUIs/guide/TaskTab.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"

constexpr float BeatTime = 0.5f, BeatScale = 0.9f;
constexpr const char* HandSheet = "60603-60613";
constexpr int FirstHand = 60603, LastHand = 60613;
constexpr float HandTime = 0.1f;
constexpr float TipDistance = 10;

TaskTab* TaskTab::instance() {
    if (!current) {
        current = make<TaskTab>();
        closeAt(PageChanges | SceneSwitches | LogOut, current.get(), &TaskTab::freeInstance);
        Notifications::instance().observe(current.get(), "ALERT_WILL_SHOW", &TaskTab::freeInstance);
    }
    return current.get();
}

void TaskTab::freeInstance() {
    if (current) current->removeFromParent();
    // Set to null even if something else still holds the node, so that the next instance() doesn't
    // return the old one.
    current = nullptr;
}

std::optional<GuideMark> TaskTab::mark() {
    return current && current->isRunning() && current->isVisible() ? std::optional(current->marked)
                                                                   : std::nullopt;
}

/** Has the control's size. */
static Node* beatingFrame(int picture, Size size) {
    Node* frame = NineSlice::create(FIT_STR(std::to_string(picture), "png"), size);
    // Half a second down to 0.9 and half a second back: a frame 100 wide beats between 100 and 90
    // once a second.
    frame->run(repeatForever(sequence({scaleTo(BeatTime, BeatScale), scaleTo(BeatTime, 1)})));
    return frame;
}

static Node* tappingHand() {
    std::vector<Ref<Frame>> frames;
    // Both ends count, which gives 11 frames, or 1.1 seconds for a round.
    for (int id = FirstHand; id <= LastHand; ++id)
        frames.push_back(getCCSpriteFrame(FIT_STR(std::to_string(id), "png"), FIT_STR(HandSheet, "plist")));
    Sprite* hand = Sprite::create(frames.front().get());
    hand->run(repeatForever(animate(HandTime, frames)));
    return hand;
}

void TaskTab::setArrowByNode(Node* control, int framePicture, const std::string& text) {
    Scene* scene = Director::instance().runningScene();
    // Without a control or a scene the last mark stays as it is.
    if (!control || !scene) return;
    removeAllChildren();
    if (!parent()) scene->addChild(this, SceneZ::GuideGlow);

    const Rect area = control->toWindow().bounds({Point{}, control->contentSize()});
    // Also drops the tip of the last mark, which mark() would otherwise still report.
    marked = {area};
    Node* sign = framePicture ? beatingFrame(framePicture, area.size()) : tappingHand();
    sign->setPosition(area.center());
    addChild(sign);
    if (!text.empty()) setTips(control, text);

    // The control is held weakly, as it may go first. The mark is then hidden, not removed.
    const auto watch = [this, control = Weak<Node>(control)](float) {
        setVisible(control && canBePressed(control.get()));
    };
    schedule("watch", 0, watch);
    // Sets the visibility now instead of waiting for the first tick.
    watch(0);
}

/** Beside the control its neighbours above and below stay in sight, too. */
static BeginnersGuide::Side sideForTip(const Rect& control, Size tip) {
    const Size window = Director::instance().size();
    const auto side = BeginnersGuide::roomiestSide(control);
    // With 200 free on the wider side, a tip of 190 just fits and the roomiest side is taken. A
    // wider one goes above a control in the lower half, and below one in the upper half.
    if (std::max(control.x, window.width - control.right()) >= tip.width + TipDistance) return side;
    return control.center().y < window.height / 2 ? BeginnersGuide::Above : BeginnersGuide::Below;
}

void TaskTab::setTips(const Node* target, const std::string& text) {
    const Rect& control = marked.control;
    Node* tip = guideTip(text);
    const Size half = tip->contentSize() * 0.5f;
    // From centre to centre, with a gap of 10: a control of 80 x 40 and a tip of 190 x 60 give
    // (145, 60). Only the part along the chosen side is used.
    const Point away = Point{control.width / 2 + half.width, control.height / 2 + half.height} +
                       Point{TipDistance, TipDistance};
    Point place = control.center();
    switch (sideForTip(control, tip->contentSize())) {
    case BeginnersGuide::Left:
        place.x -= away.x;
        break;
    case BeginnersGuide::Right:
        place.x += away.x;
        break;
    case BeginnersGuide::Above:
        place.y += away.y;
        break;
    case BeginnersGuide::Below:
        place.y -= away.y;
    }
    tip->setPosition(placeForTip(tip->contentSize(), place, {control}, target));
    addChild(tip, 1);
    marked.tip = tip->box();
}
