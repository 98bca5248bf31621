#pragma once

#include "engine/Canvas.h"
#include "window/EscapeKey.h"
#include "window/Stage.h"
#include "window/Subsystem.h"

#include <SDL.h>
#include <chrono>
#include <memory>

/** Plays in a window of a desktop or on the whole screen of a phone, and hands on what the player does there:
 *  fingers or a mouse, keys, typed text and shaking. While another program has the keyboard or the screen, the
 *  game is in the background. */
class WindowStage : public Stage {
public:
    /** A phone's whole screen, which the game fills. Both throw std::runtime_error when no window can be opened. */
    WindowStage();
    /** A window of this many pixels, in which the game keeps its proportions. A script plays on whoever has the
     *  keyboard. */
    WindowStage(int width, int height, bool scripted);
    ~WindowStage() override;
    bool frame() override;
    bool save(const std::string& path) override;

    /** The game has ended because the device has taken back all pictures: it has to begin again, in a new window. */
    bool hasLostPictures() const { return lostPictures; }

private:
    using Clock = std::chrono::steady_clock;

    void open(int width, int height, Uint32 flags);
    void handle(const SDL_Event& event);
    void keyDown(const SDL_KeyboardEvent& event);
    void setBackground(bool on);
    engine::Point designPoint(int x, int y) const;
    engine::Point designPoint(const SDL_TouchFingerEvent& finger) const;
    /** Where the player puts the keyboard away, SDL only ends the text input. */
    void noticeHiddenKeyboard();
    /** Waits for the next frame and says how many are due. */
    int framesDue();
    /** Where the processor draws, a game that is left alone shows only every second frame, except in battle. */
    bool skipsFrame();
    void draw();

    const Subsystem sensors{SDL_INIT_SENSOR};
    const Subsystem video{SDL_INIT_VIDEO}; // last, as its error is told
    std::unique_ptr<SDL_Window, decltype(&SDL_DestroyWindow)> window{nullptr, SDL_DestroyWindow};
    std::unique_ptr<SDL_Renderer, decltype(&SDL_DestroyRenderer)> renderer{nullptr, SDL_DestroyRenderer};
    std::unique_ptr<engine::Canvas> canvas;
    const bool onPhone, scripted = false;
    EscapeKey escape;
    bool software = false, background = false, skipped = false, lostPictures = false;
    Clock::time_point due = Clock::now(), lastEvent = due;
};
