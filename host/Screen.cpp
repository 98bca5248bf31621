/*
 * Tells what is on the screen by walking the running scene. Most searches go through collect,
 * which lists the nodes that a Wanted predicate accepts from the lowest to the topmost; they give
 * back middles in window coordinates, ready to be touched. reachTopmost may scroll a strip of tabs
 * on the way. The tree listing has a walk of its own, which skips invisible nodes but keeps
 * transparent and clipped ones.
 */
#include "host/Screen.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/TaskTab.h"
#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"

#include <cxxabi.h>
#include <sstream>

static Rect windowBox(const Node& node) { return node.toWindow().bounds({Point{}, node.contentSize()}); }

static Point middleOf(const Node* node) { return windowBox(*node).center(); }

// Judges by the middle alone, since that is the point to be touched. A node partly beyond the edge
// can pass.
static bool isInSight(const Node* node) {
    const Point middle = middleOf(node);
    return Rect({}, Director::instance().size()).contains(middle) && node->isUnclippedAt(middle);
}

/** The node itself or its nearest parent of this class. */
template <class T>
static T* around(Node* node) {
    for (; node; node = node->parent())
        if (auto* found = dynamic_cast<T*>(node)) return found;
    return nullptr;
}

static void collect(Node& node, const Wanted& wanted, std::vector<Node*>& found) {
    // Zero opacity that cascades hides the whole branch. Without cascading only the node itself is
    // left out, and its children are still visited.
    if (!node.isVisible() || (node.cascadesOpacity() && node.opacity() == 0)) return;
    const auto children = node.children();
    // Children with a negative z lie below their parent, the others above it. The two loops rely
    // on the children being sorted by z.
    auto child = children.begin();
    while (child != children.end() && (*child)->z() < 0) collect(**child++, wanted, found);
    if (node.opacity() > 0 && wanted(node)) found.push_back(&node);
    while (child != children.end()) collect(**child++, wanted, found);
}

/** Those that aren't hidden, in sight or not, from the lowest to the topmost. */
static std::vector<Node*> shownNodes(const Wanted& wanted) {
    std::vector<Node*> found;
    if (Scene* scene = Director::instance().runningScene()) collect(*scene, wanted, found);
    return found;
}

std::vector<ScreenText> textsOnScreen() {
    std::vector<ScreenText> texts;
    for (const Node* node : shownNodes([](const Node& each) { return !each.shownText().empty(); }))
        if (isInSight(node)) texts.push_back({node->shownText(), middleOf(node)});
    return texts;
}

// --- what a script taps

Wanted showsText(const std::string& text) {
    return [text](const Node& node) { return !text.empty() && node.shownText() == text; };
}

Wanted showsPicture(int id) {
    const Ref<Texture> picture = TextureCache::instance().texture(FIT_STR(std::to_string(id), "png"));
    // The copied Ref keeps the texture alive as long as the predicate. Sprites match by sharing
    // this very texture.
    return [picture](const Node& node) {
        const auto* sprite = dynamic_cast<const Sprite*>(&node);
        return sprite && sprite->frame() && sprite->frame()->texture() == picture.get();
    };
}

/** If the node lies on a tab, moves its strip no further than it takes to show the tab whole. */
static void scrollToTabOf(Node* node) {
    auto* tab = around<CCScrollButton>(node);
    auto* strip = around<CCScrollMenu>(tab);
    if (!strip) return;
    Node* content = strip->getContentLayer();
    const Rect box = content->toParent().bounds(tab->box());
    const Size view = strip->contentSize();
    const auto way = [gap = strip->getPadding()](float from, float length, float room) {
        // With a room of 100, a gap of 4 and a length of 30, a start at -20 gives 24, so the tab
        // then begins at 4. A start at 90 gives -24, so it ends at 96; at 50 it stays.
        return from < 0 ? gap - from : from + length > room ? room - gap - from - length : 0;
    };
    const Point shift{way(box.x, box.width, view.width), way(box.y, box.height, view.height)};
    strip->setContentOffset(content->position() + shift, false);
}

std::optional<Point> reachTopmost(const Wanted& wanted) {
    for (auto nodes = shownNodes(wanted); !nodes.empty(); nodes.pop_back()) {
        Node* node = nodes.back();
        if (!isInSight(node)) scrollToTabOf(node);
        // Tested anew, since scrolling may have helped. If not, the next lower node gets its turn.
        if (isInSight(node)) return middleOf(node);
    }
    return std::nullopt;
}

std::vector<Point> inReadingOrder(const Wanted& wanted) {
    constexpr float SameLine = 5; // points by which the middles in one line may differ
    const auto nodes = shownNodes([&](const Node& node) { return wanted(node) && isInSight(&node); });
    std::vector<Point> places;
    for (Node* node : nodes)
        if (around<CCModalLayer>(node) == around<CCModalLayer>(nodes.back()))
            places.push_back(middleOf(node));

    // A greater y is higher up, hence the descending order.
    std::ranges::sort(places, std::greater(), &Point::y);
    // A line takes what lies within 5 points of its highest middle: of 300, 297 and 294 the first
    // two form one line, and 294 begins the next.
    for (auto line = places.begin(); line != places.end();) {
        const auto next =
            std::find_if(line, places.end(), [&](Point place) { return place.y < line->y - SameLine; });
        std::ranges::sort(line, next, {}, &Point::x);
        line = next;
    }
    return places;
}

std::optional<GuideMark> guideMark() {
    const BeginnersGuide* guide = BeginnersGuide::find();
    const auto mark = guide ? guide->mark() : std::nullopt;
    return mark ? mark : TaskTab::mark();
}

// --- the tree

static std::string className(const Node& node) {
    // The readable name is allocated with malloc, hence std::free. On failure it is null and the
    // raw name serves.
    char* readable = abi::__cxa_demangle(typeid(node).name(), nullptr, nullptr, nullptr);
    std::string name = readable ? readable : typeid(node).name();
    std::free(readable);
    return name.starts_with("engine::") ? name.substr(8) : name;
}

static void writeTree(const Node& node, const std::string& indent, std::ostream& tree) {
    if (!node.isVisible()) return;
    const Rect box = windowBox(node);
    tree << indent << className(node);
    if (node.tag() != Node::NoTag) tree << " tag " << node.tag();
    tree << " at " << std::lround(box.center().x) << ' ' << std::lround(box.center().y) << " size "
         << std::lround(box.width) << 'x' << std::lround(box.height);
    if (const std::string text = node.shownText(); !text.empty()) tree << " \"" << text << '"';
    tree << '\n';
    for (const auto& child : node.children()) writeTree(*child, indent + "  ", tree);
}

std::string treeOnScreen() {
    std::ostringstream tree;
    if (const Scene* scene = Director::instance().runningScene()) writeTree(*scene, "", tree);
    return tree.str();
}
