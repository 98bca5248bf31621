/*
 * Turns a target into rectangles of the window and builds a mark from them. The setRect methods
 * fill a Step for highlight, which clears the last mark, then puts blockers, frame or dimming and
 * glows, arrow, skip button and tip. That order counts, as the tip is placed by the arrow and the
 * skip button. The holder's tree owns the parts, and only weak references are kept here. A watch
 * on the arrow hides them while the target can't be pressed, and removes them once it has left the
 * scene.
 */
#include "GameUIs/guide/BeginnersGuide.h"

#include "GameUIs/guide/UnTouchedLayer.h"
#include "GameUIs/guide/reenterHeroCity.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/data/CPublicData.h"
#include "core/data/SkippedGuide.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/InterfaceTables.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

constexpr int FramePicture = 60346, DimPicture = 60602, GlowPicture = 60601, ArrowPicture = 60347,
              NoPicture = 60257;
constexpr float Margin = 5; // how much larger than a target its frame and its glow are

// By the side of the target that the arrow stands on.
constexpr float ArrowTurns[] = {0, 180, 90, -90};
constexpr float BounceWay = 10, BounceTime = 0.4f;
// In the order of Side, like the turns above. The first move leads away from the target: an arrow
// on its left goes 10 to the left, then back.
constexpr Point ArrowBounces[] = {{-BounceWay, 0}, {BounceWay, 0}, {0, BounceWay}, {0, -BounceWay}};

constexpr Point SkipPlace{50, 150}, SkipInset{5, 5};

constexpr int GuideReached = 1205, LastingIndex = 21;

static std::unique_ptr<BeginnersGuide> current;

BeginnersGuide* BeginnersGuide::instance() {
    if (!current) {
        current = std::make_unique<BeginnersGuide>();
        Notifications::instance().observe(current.get(), "ALERT_WILL_SHOW", [] { current->refused(); });
        closeAt(PageStarts, current.get(), [] {
            // A page that looks again keeps these sets. Were they cleared, isNews would take rows
            // already seen for new ones, and mayMark would allow refused steps again.
            if (isLookingAgain()) return;
            current->markedSteps.clear();
            current->refusedSteps.clear();
            current->rows.clear();
        });
    }
    current->IntoDealNetCommand(); // a log-out has removed all handlers
    return current.get();
}

BeginnersGuide* BeginnersGuide::find() { return current.get(); }

void BeginnersGuide::freeInstance() {
    // Has to come before the reset: it finds the parts through `current`, and the watch on the
    // arrow holds a bare `this`.
    removeFlagAndArrow();
    current.reset();
}

// --- what to point at --------------------------------------------------------

static Rect grown(const Rect& area, float by) {
    return {area.x - by / 2, area.y - by / 2, area.width + by, area.height + by};
}

static Rect around(const Node* target) { return grown(placeOf(target), Margin); }

/** A round glow fits the longer side. */
static Rect glowOver(const Rect& area) {
    const float side = std::max(area.width, area.height);
    return {area.center() - Point{side / 2, side / 2}, {side, side}};
}

bool BeginnersGuide::accept(Node* target) {
    if (!target || !target->parent()) return false;
    if (mainNode == target) mainNode = nullptr;
    return true;
}

// The hole stays on the first target, while goal, glow and bright area take the second. Without
// one they coincide, and cutting out `second` later removes nothing more.
void BeginnersGuide::setRectByButton(Node* target, Node* parent, Node* secondTarget) {
    if (!accept(target)) return;
    const Rect hole = around(target), goal = secondTarget ? around(secondTarget) : hole;
    highlight(parent, {hole, goal, {glowOver(goal)}, goal}, target);
}

void BeginnersGuide::setRectByNode(Node* target, Node* parent) {
    if (target && target->parent()) attached = false;
    setRectByButton(target, parent);
}

void BeginnersGuide::setRectTaskGuide(Node* target, Node* parent) {
    if (accept(target)) highlight(parent, {around(target), around(target)}, target);
}

// `reach` widens the hole only; arrow and glow stay with the first target. Being a drag, the step
// sends the skip button to the corner and lets mark() report the second area.
void BeginnersGuide::setRectByTwoNode(Node* target, Node* secondTarget, bool showArrow, Node* parent,
                                      Node* reach) {
    if (!accept(target)) return;
    const Rect goal = around(target);
    Step step{reach ? around(reach) : goal, goal, {glowOver(goal)}, {}, true, showArrow};
    if (secondTarget) {
        step.second = around(secondTarget);
        step.glows.push_back(grown(glowOver(*step.second), Margin));
    }
    highlight(parent, step, target);
}

// Skips accept(), so the main node keeps waiting. Without `from` the areas count as window places
// and highlight gets no target: nothing is watched, and the mark stays until it is removed.
void BeginnersGuide::setRectWithParent(Rect area, Node* parent, Rect secondArea, Node* from) {
    const auto inWindow = [&](const Rect& rect) { return from ? from->toWindow().bounds(rect) : rect; };
    const Rect hole = grown(inWindow(area), Margin);
    Step step{hole, hole, {inWindow(area)}};
    if (!secondArea.isEmpty()) step.glows.push_back(step.second.emplace(inWindow(secondArea)));
    highlight(parent, step, from);
}

// --- a step ------------------------------------------------------------------

/** What is left of these areas around a hole. */
static std::vector<Rect> without(const std::vector<Rect>& areas, const Rect& hole) {
    std::vector<Rect> rest;
    for (const Rect& area : areas) {
        const Rect cut = area.overlaps(hole) ? area.intersection(hole) : Rect(area.origin(), {});
        for (const Rect& piece : {Rect(area.x, area.y, cut.x - area.x, area.height),
                                  Rect(cut.right(), area.y, area.right() - cut.right(), area.height),
                                  Rect(cut.x, area.y, cut.width, cut.y - area.y),
                                  Rect(cut.x, cut.top(), cut.width, area.top() - cut.top())})
            if (!piece.isEmpty()) rest.push_back(piece);
    }
    return rest;
}

static Node* dimming(const std::vector<Rect>& areas) {
    const Rect window({}, Director::instance().size());
    Node* dim = Node::create();
    for (const Rect& area : areas) {
        // The veils share one size and place and differ in their clip only, so the picture runs on
        // unbroken from strip to strip.
        auto* veil = NineSlice::create(FIT_STR(std::to_string(DimPicture), "png"), window.size());
        veil->setPosition(window.center());
        veil->setClip(area);
        dim->addChild(veil);
    }
    return dim;
}

void BeginnersGuide::highlight(Node* parent, const Step& next, Node* target) {
    // Comes before the holder is set, since it resets that to null, and without a holder no part
    // is put.
    removeFlagAndArrow();
    parentScene = nullptr;
    holder = parent ? parent : Director::instance().runningScene();
    if (!holder) return;
    step = next;
    // So setIsLesson() has to follow the call that sets the step.
    isLesson = false;
    marked = target;
    setLayerRect();

    const Rect window({}, Director::instance().size());
    if (step.glows.empty()) {
        auto* frame = DecoratedBox::decoratedBoxWithFile(FramePicture, step.hole.width, step.hole.height);
        put(Frame, frame, step.hole.center(), SceneZ::GuideFrame);
    } else {
        const std::vector<Rect> dark = without({window}, step.hole);
        put(Dim, dimming(step.second ? without(dark, *step.second) : dark), {}, SceneZ::GuideFrame);
    }
    // Glow and SecondGlow are neighbours in Part. A third area would land in the slot of the
    // blockers.
    int part = Glow;
    for (const Rect& area : step.glows) {
        Sprite* glow = getCCSpriteByID(GlowPicture);
        glow->setScale(area.width / glow->contentSize().width, area.height / glow->contentSize().height);
        put(part++, glow, area.center(), SceneZ::GuideGlow);
    }

    setArrow(step.isDrag);
    if (const std::string tip = guideText(); !tip.empty()) setTips(tip);
    showParts(!target || canBePressed(target));
    // The watch hangs on the arrow and ends with it. So the arrow is made even for a step that
    // doesn't show it.
    if (target) parts[Arrow]->schedule("watch", 0, [this](float) { watchTarget(); });
}

void BeginnersGuide::watchTarget() {
    if (!marked || !marked->isRunning()) return removeFlagAndArrow();
    showParts(canBePressed(marked.get()));
}

void BeginnersGuide::showParts(bool shows) {
    for (Weak<Node>& part : parts)
        if (part) part->setVisible(shows);
    if (parts[Arrow] && !step.showsArrow) parts[Arrow]->setVisible(false);
}

static Rect windowBox(const Node& node) { return node.toWindow().bounds({{}, node.contentSize()}); }

std::optional<GuideMark> BeginnersGuide::mark() const {
    // The blockers stand for the whole mark: highlight puts them in each step, and showParts hides
    // them with the rest.
    if (!parts[Blockers] || !parts[Blockers]->isRunning() || !parts[Blockers]->isVisible()) return {};
    GuideMark mark{step.goal, step.isDrag ? step.second : std::nullopt};
    if (parts[Tip]) mark.tip = windowBox(*parts[Tip]);
    return mark;
}

void BeginnersGuide::put(int part, Node* node, Point place, int z) {
    if (!holder) return;
    if (parts[part]) parts[part]->removeFromParent();
    parts[part] = node;
    if (!node) return;
    // Places and sizes are those of the window, however the holder is scaled.
    const Transform back = holder->toWindow().inverse();
    // Undoes the holder's scale on top of the node's own: under a holder at 0.8 a node gets 1.25
    // times its scale. Dim and Blockers are put at the window's origin, so that their children can
    // use window places.
    node->setScale(node->scaleX() * back.a, node->scaleY() * back.d);
    node->setPosition(holder->ownPoint(place));
    holder->addChild(node, z);
}

void BeginnersGuide::removeFlagAndArrow() {
    if (!current) return;
    // The slots are emptied before the nodes go, so whatever runs during the removal finds no
    // parts.
    for (const Weak<Node>& part : std::exchange(current->parts, {}))
        if (part) part->removeFromParent();
    current->holder = nullptr;
}

// The row is recorded in either case. On a page that doesn't look again, even a row seen before
// counts as news.
bool BeginnersGuide::isNews(const void* row) { return rows.insert(row).second || !isLookingAgain(); }

bool BeginnersGuide::mayMark(int lessonStep) {
    markedSteps.insert(lessonStep);
    return !refusedSteps.contains(lessonStep);
}

void BeginnersGuide::refused() {
    // Takes in whatever mayMark was asked about so far. After steps 1 and 2 these two are barred,
    // while step 3 may still be marked.
    refusedSteps = markedSteps;
    removeFlagAndArrow();
}

void BeginnersGuide::setLayerRect() {
    Node* blockers = Node::create();
    for (const Rect& area : without({Rect({}, Director::instance().size())}, step.hole))
        blockers->addChild(UnTouchedLayer::create(area));
    put(Blockers, blockers, {}, SceneZ::GuideFrame - 1);
}

// Left wins its ties, Right has to be strictly roomier than above and below, and Above wins over
// Below. With 200 left and right, 260 above and 20 below, it is Above.
BeginnersGuide::Side BeginnersGuide::roomiestSide(const Rect& area) {
    const Size window = Director::instance().size();
    const float left = area.x, right = window.width - area.right();
    const float above = window.height - area.top(), below = area.y;
    if (left >= right && left >= above && left >= below) return Left;
    if (right > above && right > below) return Right;
    return above >= below ? Above : Below;
}

/** On each side the arrow keeps a distance of its own. */
static Point arrowPlace(BeginnersGuide::Side side, const Rect& goal, Size arrow) {
    switch (side) {
    case BeginnersGuide::Left:
        return {goal.x - arrow.width / 2, goal.center().y};
    case BeginnersGuide::Right:
        return {goal.right() + arrow.width / 2, goal.center().y};
    case BeginnersGuide::Above:
        return {goal.center().x, goal.top() + arrow.height};
    default:
        return {goal.center().x, goal.y - arrow.height / 2};
    }
}

void BeginnersGuide::setArrow(bool skipAtCorner) {
    if (!holder) return;
    ++arrowCount;
    side = roomiestSide(step.goal);
    Sprite* arrow = getCCSpriteByID(ArrowPicture);
    arrow->setRotation(ArrowTurns[side]);
    put(Arrow, arrow, arrowPlace(side, step.goal, arrow->contentSize()), SceneZ::GuideGlow);
    Action* bounce = moveBy(BounceTime, ArrowBounces[side]);
    arrow->run(repeatForever(sequence({bounce, bounce->reversed()})));

    auto* skip = textButton("TPS_SKIP", on(this, &BeginnersGuide::btnEvent), TouchPriority::GuideButton);
    const Size button = skip->contentSize();
    const Point corner{Director::instance().size().width - button.width / 2 - SkipInset.x,
                       button.height / 2 + SkipInset.y};
    const Rect usual(SkipPlace - Point{button.width / 2, button.height / 2}, button);
    // The arrow must have been put by now, as its box is read from its place in the tree. In a 480
    // x 320 window a 60 x 30 button goes to the corner at (445, 20).
    const bool isInTheWay = usual.overlaps(step.hole) || usual.overlaps(grown(windowBox(*arrow), BounceWay));
    put(Skip, skip, skipAtCorner || isInTheWay ? corner : SkipPlace, SceneZ::GuideGlow + 1);
}

// Needs setArrow first, as it reads the side, the arrow and the skip button.
void BeginnersGuide::setTips(const std::string& text) {
    if (!parts[Arrow]) return;
    Node* tip = guideTip(text);
    const Size window = Director::instance().size(), box = tip->contentSize(),
               arrow = parts[Arrow]->contentSize();
    Point place = parts[Arrow]->parent()->windowPoint(parts[Arrow]->position());
    // Behind the arrow, where it hides neither that nor the target.
    const float along = (arrow.width + box.height) / 2 + BounceWay, across = (arrow.height + box.height) / 2;
    if (side == Above || side == Below) {
        place.y += side == Above ? along : -along;
    } else {
        place.x += side == Left ? -box.width / 2 : box.width / 2;
        // Towards the middle of the window: down from the upper half, up from the lower.
        place.y += place.y > window.height / 2 ? -across : across;
    }
    std::vector<Rect> clear = {step.hole, step.goal, windowBox(*parts[Arrow]), windowBox(*parts[Skip])};
    if (step.second) clear.push_back(*step.second);
    put(Tip, tip, placeForTip(box, place, clear, marked.get()), SceneZ::GuideTip);
}

void BeginnersGuide::initRectBtn() {
    auto* button = CCButton::buttonWithFiles(on(this, &BeginnersGuide::flagEvent), NoPicture, NoPicture,
                                             NoPicture, TouchPriority::GuideButton);
    // The pictures don't set the size that can be pressed; the hole does. The next step removes
    // this button, so it has to be asked for again.
    button->setContentSize(step.hole.size());
    put(Hole, button, step.hole.center(), SceneZ::GuideGlow + 1);
}

// --- what the player does, and what the server says --------------------------

void BeginnersGuide::btnEvent() {
    CPublicData& state = *CPublicData::instance();
    removeFlagAndArrow();
    if (!isLesson) {
        // Kept before the index is zeroed. This index is the one in CMainSceneInfo; the lesson
        // branch below uses the one in CPublicData.
        SkippedGuide::instance()->index = getGuideIndex();
        return setGuideIndex(0);
    }
    state.setIsBeginGuider(false);
    state.setGuideZhuiZong(false);
    if (!state.getIsCanSkipGuideIndex()) return; // the handbook still has it
    GameAction::Action3102(state.getGuideIndex() + FirstGuideId);
    GameAction::Action3100(5, 0, 0);
}

void BeginnersGuide::flagEvent() {
    // Read first, because setRectByNode clears it once it is marked. Without a main node the mark
    // just goes.
    Node* next = mainNode.get();
    removeFlagAndArrow();
    setRectByNode(next);
}

void BeginnersGuide::cmdHandle(ByteArray* packet) {
    if (packet->tag != GuideReached || getGuideIndex() == LastingIndex) return;
    // Runs while the guide index still has its old value.
    reenterHeroCity();
    removeFlagAndArrow();
    setGuideIndex(0);
}

// --- what screens leave here -------------------------------------------------

void BeginnersGuide::setMainNode(Node* node) {
    if (!node) return;
    mainNode = node;
    attached = true;
}

void BeginnersGuide::setParentScene(Node* node) {
    if (node) parentScene = node;
}

int BeginnersGuide::getGuideIndex() { return CMainSceneInfo::instance()->guideIndex; }
void BeginnersGuide::setGuideIndex(int index) {
    CMainSceneInfo::instance()->guideIndex = index;
    if (current) current->arrowCount = 0;
}

std::string BeginnersGuide::getTips() const {
    // The last number is always 0, whatever the step: index 7 gives GUIDE_TIPS_7_0.
    return CCLocalizedString(strFormat("GUIDE_TIPS_%d_%d", CPublicData::instance()->getGuideIndex(), 0));
}
