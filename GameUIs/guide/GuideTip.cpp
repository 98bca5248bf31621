/*
 * Holds what both kinds of mark share: the text of the present step, the box around it, a place
 * for that box, and the test whether a control can be pressed. Nothing is kept between calls; the
 * answers come from the tables and from the node tree as it stands. So placeForTip and
 * canBePressed need a control that is already in its window.
 */
#include "GameUIs/guide/GuideTip.h"

#include "GameUIs/goods/CItemSprite.h"
#include "SkeletonFramework/UIWrapper/ButtonFace.h"
#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "core/data/CPublicData.h"
#include "core/tables/InterfaceTables.h"

constexpr int BoxPicture = 60441;
constexpr float TipWidth = 190; // at most
constexpr Size Margins{50, 40};
constexpr float TipBoxScale = 0.9f;
constexpr Color Ink{1, 1, 1};
constexpr float SearchStep = 8;
// How many points further a tip goes rather than cover a text, or what must stay clear.
constexpr float TextDetour = 40, ClearDetour = 1000;

std::string guideText() {
    const CPublicData& state = *CPublicData::instance();
    for (const CBeginGuidMessInfo& row : CBeginGuidMessData::instance()->messages)
        if (row.messageGuideId == state.getGuideIndex() + FirstGuideId &&
            row.messageStep == state.getGuideStepIndex())
            return row.messageText;
    return "";
}

// The label is laid out freely first, and made anew with line breaks only if it is wider than 190.
// It is a child of the tip, not of the box, so the box's scale of 0.9 leaves the letters alone. A
// label of 100 x 20 asks for a box of 150 x 60 before scaling.
Node* guideTip(const std::string& text) {
    auto* label = CCLabelExtHTML::create(text, "Arial", 12, Ink);
    if (label->contentSize().width > TipWidth)
        label = CCLabelExtHTML::create(text, {TipWidth, 0}, Align::center, "Arial", 12, Ink);
    label->setAnchor(0.5f, 0.5f);
    label->setTouchEnabled(false);
    auto* box = DecoratedBox::decoratedBoxWithFile(BoxPicture, label->contentSize().width + Margins.width,
                                                   label->contentSize().height + Margins.height);
    box->setScale(TipBoxScale);
    Node* tip = Node::create();
    tip->setAnchor(0.5f, 0.5f);
    tip->setContentSize(
        Size{box->getBoxWidth() + box->getCellSizeX(), box->getBoxHeight() + box->getCellSizeY()} *
        TipBoxScale);
    box->setPosition(Rect({}, tip->contentSize()).center());
    label->setPosition(box->position());
    tip->addChild(box);
    tip->addChild(label, 1);
    return tip;
}

static void collectTexts(const Node& node, std::vector<Rect>& texts) {
    if (!node.isVisible()) return;
    const Rect box = node.toWindow().bounds({{}, node.contentSize()});
    // A node with a text of its own counts as one box, and its children are not searched. If its
    // centre is clipped away, the search goes on below it.
    if (!node.shownText().empty() && node.isUnclippedAt(box.center())) return texts.push_back(box);
    for (const Ref<Node>& child : node.children()) collectTexts(*child, texts);
}

Point placeForTip(Size box, Point wanted, const std::vector<Rect>& clear, const Node* control) {
    // Only texts within the nearest modal layer around the control count; without such a layer
    // there are none.
    std::vector<Rect> texts;
    while (control && !dynamic_cast<const CCModalLayer*>(control)) control = control->parent();
    if (control) collectTexts(*control, texts);

    const Point half{box.width / 2, box.height / 2};
    const auto detour = [&](Point middle) {
        const auto isCovered = [area = Rect(middle - half, box)](const Rect& each) {
            return area.overlaps(each);
        };
        // The cost of a place is its distance plus the penalties. Moving 30 to free ground beats
        // covering one text for 40, but moving 50 doesn't.
        return std::hypot(middle.x - wanted.x, middle.y - wanted.y) +
               TextDetour * std::ranges::count_if(texts, isCovered) +
               ClearDetour * std::ranges::count_if(clear, isCovered);
    };
    const Size window = Director::instance().size();
    const Point last = Point{window.width, window.height} - half;
    // The lower bound is applied last, for boxes larger than the window. One 500 wide in a window
    // of 480 gets x = 250, so its left edge stays at 0, and the search below doesn't run.
    Point best{std::max(half.x, std::min(wanted.x, last.x)), std::max(half.y, std::min(wanted.y, last.y))};
    float least = detour(best);
    for (float x = half.x; x <= last.x; x += SearchStep)
        for (float y = half.y; y <= last.y; y += SearchStep)
            if (const float way = detour({x, y}); way < least) least = way, best = {x, y};
    return best;
}

Rect placeOf(const Node* control) {
    const Size size = control->contentSize();
    const bool isCentred = dynamic_cast<const CItemSprite*>(control); // icons are drawn around their origin
    return control->toWindow().bounds({isCentred ? Point{-size.width / 2, -size.height / 2} : Point{}, size});
}

/** A window keeps all touches from what lies below it, and any other ground those that fall on it. Buttons are
 *  small enough to leave something to press. */
static bool covers(const Node& node, Point place) {
    if (!node.isVisible()) return false;
    if (dynamic_cast<const CCModalLayer*>(&node)) return true;
    // The guide's own blockers have another priority and don't count as ground.
    const bool isGround = node.isTouchEnabled() && node.swallowsTouches() &&
                          node.touchPriority() == TouchPriority::Control &&
                          !dynamic_cast<const ButtonFace*>(&node);
    return (isGround && node.isTouchedAt(place)) ||
           std::ranges::any_of(node.children(), [&](const auto& child) { return covers(*child, place); });
}

// Climbs to the root and looks on each level at the siblings after the node, from the last one
// back. This relies on children() being in drawing order.
static bool isCovered(const Node* node, Point place) {
    for (; node->parent(); node = node->parent()) {
        const auto siblings = node->parent()->children();
        for (auto above = siblings.rbegin(); above->get() != node; ++above)
            if (covers(**above, place)) return true;
    }
    return false;
}

// Only the centre is tested, so a control covered at its rim still counts. The control must not be
// null.
bool canBePressed(const Node* control) {
    const Rect place = placeOf(control);
    if (!control->isShown() || place.isEmpty()) return false;
    const auto* button = dynamic_cast<const ButtonFace*>(control);
    if (button && button->getState() == ButtonFace::Disabled) return false;
    return !isCovered(control, place.center());
}
