#pragma once

#include "engine/MemoryScreen.h"
#include "host/Host.h"
#include "window/Stage.h"

#include <chrono>

/** Plays without a window: time runs as fast as the processor allows, but by the clock while the game waits
 * for its server. Pictures are drawn only when somebody wants one. */
class MemoryStage : public Stage {
public:
    MemoryStage(int width, int height, const HostedGame& game) : screen(width, height), game(game) {}
    bool frame() override;
    bool save(const std::string& path) override;

private:
    using Clock = std::chrono::steady_clock;
    engine::MemoryScreen screen;
    const HostedGame& game;
    Clock::time_point lastFrame = Clock::now();
};
