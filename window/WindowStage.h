#pragma once

#include "engine/Canvas.h"
#include "window/EscapeKey.h"
#include "window/Stage.h"

#include <SDL.h>
#include <chrono>
#include <memory>

/** Plays in a window: the mouse is a finger, Escape, F1 and F2 are the device's keys, and while another
 * program has the keyboard the game is in the background. */
class WindowStage : public Stage {
public:
    /** A window of this many pixels. Throws std::runtime_error when none can be opened. A script plays on whoever has
     *  the keyboard. */
    WindowStage(int width, int height, bool scripted);
    ~WindowStage() override;
    bool frame() override;
    bool save(const std::string& path) override;

private:
    using Clock = std::chrono::steady_clock;

    void handle(const SDL_Event& event);
    void keyDown(const SDL_KeyboardEvent& event);
    void setBackground(bool on);
    engine::Point designPoint(int x, int y) const;
    /** Waits for the next frame and says how many are due. */
    int framesDue();
    /** Where the processor draws, a game that is left alone shows only every second frame, except in battle. */
    bool skipsFrame();
    void draw();

    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
    std::unique_ptr<engine::Canvas> canvas;
    const bool scripted;
    EscapeKey escape;
    bool software = false, background = false, skipped = false;
    Clock::time_point due = Clock::now(), lastEvent = due;
};
