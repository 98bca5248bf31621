/*
 * Keeps weak references to the layers in the order they were opened and finds the current one by
 * walking back from the end, past those that have ended or have no parent. The single instance is
 * made on first use; pointers to it are invalid after freeInstance.
 */
#include "GameUIs/windows/ViewControl.h"

#include "GameUIs/windows/ModelUI.h"

static std::unique_ptr<ViewControl> current;

ViewControl* ViewControl::instance() {
    if (!current) current = std::make_unique<ViewControl>();
    return current.get();
}

void ViewControl::freeInstance() { current.reset(); }

// --- what is open

void ViewControl::setModelLayer(Node* layer) {
    // A layer that is set again moves to the end instead of standing in the list twice.
    std::erase_if(layers, [layer](const Weak<Node>& each) { return !each || each == layer; });
    layers.push_back(layer);
}

/** The newest layer on the screen that is such a one. */
template <class T>
static T* newest(const std::vector<Weak<Node>>& layers) {
    for (auto each = layers.rbegin(); each != layers.rend(); ++each)
        if (T* layer = dynamic_cast<T*>(each->get()); layer && layer->parent()) return layer;
    return nullptr;
}

Node* ViewControl::getModelLayer() const { return newest<Node>(layers); }
ModelUI* ViewControl::getModelUI() const { return newest<ModelUI>(layers); }

void ViewControl::closeModelLayer() {
    if (auto* window = dynamic_cast<CCModalLayer*>(getModelLayer())) window->dimiss();
}

void ViewControl::setPreModel() {
    if (layers.size() > 1) layers.pop_back();
}

// --- the keyboard

void ViewControl::showAnimation(bool lift, float offset, float) {
    const double now = Director::instance().now();
    if (movedAt == now) return;
    Node* window = getModelLayer();
    // A window that is already lifted stays as it is, and the frame isn't marked as used, so
    // putting it back still works in that frame.
    if (lift && (!window || lifted.window == window)) return;
    if (!lift && !lifted.window) return;
    movedAt = now;
    // If another window is still lifted, it goes back first. A window at y 100 with an offset of
    // 50 goes to 150, and later returns to 100.
    if (lifted.window) lifted.window->setPosition(lifted.from);
    lifted = {};
    if (!lift) return;
    lifted = {window, window->position()};
    window->setPosition(lifted.from + Point{0, offset});
}
