#pragma once

#include "engine/engine.h"

#include <gtest/gtest.h>

inline namespace fixtures { // the host has a Stage, too, and ends up in the same program

/** A scene on screen, and a place to note what happened in which order. */
class Stage : public testing::Test {
protected:
    void SetUp() override { show(); }
    void TearDown() override {
        scene = nullptr;
        director.end();
    }

    void show() {
        scene = engine::Scene::create();
        director.replaceScene(scene);
        director.step();
    }
    void frames(int count) {
        for (int i = 0; i < count; ++i) director.step();
    }
    std::string take() { return std::exchange(notes, ""); }

    engine::Director& director = engine::Director::instance();
    engine::Ref<engine::Scene> scene;
    std::string notes;
};

} // namespace fixtures
