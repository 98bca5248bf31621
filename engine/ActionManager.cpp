#include "engine/Action.h"
#include "engine/Node.h"

namespace engine {

template <class Condition>
void ActionManager::stopWhere(Condition condition) {
    // The entry stays until the tick is over: it may be the one that is being moved on.
    for (Run& run : runs)
        if (run.action && condition(run)) std::exchange(run.action, nullptr)->stop();
}

void ActionManager::run(Node* node, Action* action) {
    if (!node || !action) return;
    if (action->isRunning()) stopWhere([&](const Run& run) { return run.action == action; });
    runs.push_back({node, action});
    action->start(node);
}

void ActionManager::stop(const Node* node, const Action* action) {
    stopWhere([&](const Run& run) { return run.node == node && run.action == action; });
}

void ActionManager::stopByTag(const Node* node, int tag) { stop(node, byTag(node, tag)); }

void ActionManager::stopAll(const Node* node) {
    stopWhere([&](const Run& run) { return run.node == node; });
}

Action* ActionManager::byTag(const Node* node, int tag) const {
    for (const Run& run : runs)
        if (run.action && run.node == node && run.action->tag() == tag) return run.action;
    return nullptr;
}

int ActionManager::count(const Node* node) const {
    return std::ranges::count_if(runs, [&](const Run& run) { return run.action && run.node == node; });
}

void ActionManager::tick(float seconds) {
    const size_t count = runs.size();
    for (size_t i = 0; i < count; ++i) {
        const Ref<Action> action = runs[i].action;
        const Node* node = runs[i].node.get();
        if (!action || (node && !node->isRunning())) continue;
        if (node && action->advance(seconds) == Action::Unfinished) continue;
        // A call of the action's own may have stopped it, started it anew, or moved the list.
        if (runs[i].action == action) std::exchange(runs[i].action, nullptr)->stop();
    }
    std::erase_if(runs, [](const Run& run) { return !run.action; });
}

} // namespace engine
