/*
 * Runs the benchmarks, first in a window with OpenGL and then in memory, and prints a line for
 * each comparison. compareScene records one frame's SDL calls and has compare time them against
 * the scene graph, which gives the cost of the graph itself.
 */
#include "bench/Benchmark.h"

#include "bench/DrawCalls.h"
#include "engine/Director.h"
#include "engine/MemoryScreen.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

double milliseconds(const std::function<void()>& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

double median(std::vector<double> times) {
    // Takes a copy, as this reorders the times, which must not be empty. Of 300 it gives the 151st
    // smallest.
    std::ranges::nth_element(times, times.begin() + times.size() / 2);
    return times[times.size() / 2];
}

void report(const std::string& name, double ours, double bare) {
    // 3 ms against 2 ms gives a ratio of 1.50; above 1 the scene graph is the slower.
    std::printf("%-26s %8.3f %8.3f %6.2f\n", name.c_str(), ours, bare, ours / bare);
}

void compare(const std::string& name, const std::function<void()>& ours, const std::function<void()>& bare) {
    constexpr int Frames = 300;
    std::vector<double> ourTimes, bareTimes;
    for (int i = -10; i < Frames; ++i) {
        // Taking turns lets a change in the machine's speed fall on both sides alike.
        const double our = milliseconds(ours), other = milliseconds(bare);
        if (i < 0) continue; // warming up
        ourTimes.push_back(our);
        bareTimes.push_back(other);
    }
    report(name, median(ourTimes), median(bareTimes));
}

void drawFrame(SDL_Renderer* renderer) {
    engine::Canvas canvas(renderer);
    canvas.begin();
    engine::Director::instance().draw(canvas);
    SDL_RenderPresent(renderer);
}

void compareScene(const std::string& name, SDL_Renderer* renderer) {
    const auto ours = [&] { drawFrame(renderer); };
    const DrawCalls calls = record(ours);
    compare(name, ours, [&] {
        for (const auto& call : calls) call();
        // Presenting isn't among the recorded calls, so it is added here to match drawFrame.
        SDL_RenderPresent(renderer);
    });
}

static void compareInWindow() {
    // The hints count when the renderer is created, so they come first.
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_Window* window = SDL_Init(SDL_INIT_VIDEO) == 0
                             ? SDL_CreateWindow("bench", 0, 0, 960, 640, SDL_WINDOW_OPENGL)
                             : nullptr;
    if (SDL_Renderer* renderer =
            window ? SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED) : nullptr) {
        compareFrames("frame-gl", renderer);
        compareCity("gl", renderer);
        compareBattle("battle-gl", renderer);
        SDL_DestroyRenderer(renderer);
    } else {
        // Without a window or a renderer only this line is printed, and main goes on with the
        // rest.
        std::printf("%-26s no window: %s\n", "frame-gl", SDL_GetError());
    }
    SDL_Quit();
}

int main() {
    std::printf("%-26s %8s %8s %6s\n", "ms a frame", "ours", "bare", "ratio");
    compareInWindow();
    // compareInWindow ends with SDL_Quit, which shuts SDL down for the whole program, so this
    // screen is made only afterwards.
    engine::MemoryScreen screen;
    compareFrames("frame-software", screen.canvas().renderer());
    compareCity("software", screen.canvas().renderer());
    compareBattle("battle-software", screen.canvas().renderer());
    compareNodes();
}
