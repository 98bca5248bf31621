/*
 * Builds a scene of 100 groups with 99 members each, 10,000 nodes, and has compare set its visit
 * against as many bare transform multiplications on the same canvas.
 */
#include "bench/Benchmark.h"

#include "engine/MemoryScreen.h"
#include "engine/engine.h"

using namespace engine;

void compareNodes() {
    constexpr int Groups = 100, Members = 99;
    const Ref<Scene> scene = Scene::create();
    for (int i = 0; i < Groups; ++i) {
        auto* group = Node::create();
        group->setPosition(float(i), 0);
        scene->addChild(group);
        for (int j = 0; j < Members; ++j) {
            auto* node = Node::create();
            node->setPosition(0, float(j));
            group->addChild(node);
        }
    }
    MemoryScreen screen;
    screen.canvas().begin();

    const std::vector<Transform> places(Groups * (Members + 1), Transform{1, 0, 0, 1, 2, 3});
    // Volatile, so that the compiler has to carry out each addition and can't drop the loop.
    volatile float sum = 0;
    compare(
        "nodes", [&] { scene->visit(screen.canvas()); },
        [&] {
            for (const Transform& place : places) sum = sum + (screen.canvas().transform * place).tx;
        });
}
