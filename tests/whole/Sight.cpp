/*
 * Walks the running scene and sorts visible nodes into those that take touches and plain leaves,
 * and finds the points at which a control can be touched. Parents are visited before their
 * children, so a modal layer can discard what was collected before it and still gather its own
 * content.
 */
#include "tests/whole/Sight.h"

#include "GameUIs/guide/UnTouchedLayer.h"
#include "engine/Menu.h"

/** They come and go by a chance of their own, which mustn't change what the player does. */
static bool isSparks(const Node& node) { return typeid(node) == typeid(Particles); }

static bool isLeaf(const Node& node) {
    // A node without children is a leaf too.
    return std::ranges::all_of(node.children(), [](const auto& child) { return isSparks(*child); });
}

Sight::Sight() {
    if (Scene* scene = Director::instance().runningScene()) collect(*scene);
}

void Sight::collect(Node& node) {
    if (!node.isVisible() || isSparks(node)) return;
    if (auto* modal = dynamic_cast<CCModalLayer*>(&node); modal && !modal->getTouchDispatch()) {
        controls.clear();
        others.clear();
        window = modal;
    } else if (node.isTouchEnabled()) {
        isGuided |= typeid(node) == typeid(UnTouchedLayer);
        controls.push_back(&node);
    } else if (dynamic_cast<Menu*>(node.parent())) {
        // A menu's items count as controls even if they don't take touches themselves.
        controls.push_back(&node);
    } else if (isLeaf(node)) {
        others.push_back(&node);
    }
    for (const auto& child : node.children()) collect(*child);
}

Point middleOf(const Node& node) { return node.toWindow().bounds({Point{}, node.contentSize()}).center(); }

bool isInSight(const Node& node) {
    const Point place = middleOf(node);
    return Rect({}, Director::DesignSize).contains(place) && node.isUnclippedAt(place);
}

static void addPlaces(const Node& node, std::vector<Point>& places) {
    if (!node.isVisible() || isSparks(node)) return;
    // A node's own middle is used only if nothing inside it gave a place: two visible labels give
    // two points, and the parent adds none. Children that take touches are skipped, being controls
    // themselves.
    const size_t before = places.size();
    if (!dynamic_cast<const ButtonFace*>(&node))
        for (const auto& child : node.children())
            if (!child->isTouchEnabled()) addPlaces(*child, places);
    if (places.size() == before && isInSight(node)) places.push_back(middleOf(node));
}

std::vector<Point> placesOn(const Node& control) {
    std::vector<Point> places;
    addPlaces(control, places);
    return places;
}

// Controls of equal type, size and title are one kind, so similar rows of a list share their count
// of tries.
Kind kindOf(const Node& control) {
    const auto* button = dynamic_cast<const CCButton*>(&control);
    return {typeid(control), control.contentSize().width, control.contentSize().height,
            button ? button->titleForState(CCButton::Normal) : ""};
}
