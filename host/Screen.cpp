#include "host/Screen.h"

#include <cxxabi.h>
#include <sstream>

static Rect windowBox(const Node& node) { return node.toWindow().bounds({Point{}, node.contentSize()}); }

static void collectTexts(const Node& node, std::vector<ScreenText>& texts) {
    if (!node.isVisible() || (node.cascadesOpacity() && node.opacity() == 0)) return;
    const auto children = node.children();
    auto child = children.begin();
    while (child != children.end() && (*child)->z() < 0) collectTexts(**child++, texts);

    const std::string text = node.shownText();
    const Point center = windowBox(node).center();
    if (!text.empty() && node.opacity() > 0 && Rect({}, Director::instance().size()).contains(center) &&
        node.isUnclippedAt(center))
        texts.push_back({text, center});

    while (child != children.end()) collectTexts(**child++, texts);
}

std::vector<ScreenText> textsOnScreen() {
    std::vector<ScreenText> texts;
    if (const Scene* scene = Director::instance().runningScene()) collectTexts(*scene, texts);
    return texts;
}

static std::string className(const Node& node) {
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
