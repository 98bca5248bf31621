/*
 * A layer that turns touches, keys and motion readings into words in one shared string, which a
 * test reads without holding the layer itself. Moves only overwrite the last place, so the number
 * of moves does not change the text.
 */
#pragma once

#include "core/game.h"

/** Writes down what a player does to it. */
class Board : public Layer {
public:
    static Board* create() { return make<Board>(); }
    bool init() override {
        setTouchEnabled(true);
        setKeysEnabled(true);
        setAccelerometerEnabled(true);
        return Layer::init();
    }
    bool touchBegan(const Touch& touch) override { return note("down", touch.position), true; }
    void touchMoved(const Touch& touch) override { last = touch.position; }
    void touchEnded(const Touch& touch) override { note("up", touch.position); }
    void touchCancelled(const Touch& touch) override { note("lost", touch.position); }
    void backPressed() override { notes += "back "; }
    void menuPressed() override { notes += "menu "; }
    /* Only a pull above 2 towards positive x is a shake; a reading of -25 counts as rest. */
    void accelerated(float x, float, float) override { notes += x > 2 ? "shake " : "rest "; }

    static inline std::string notes;
    static inline Point last;

private:
    void note(const std::string& what, Point place) {
        notes += what + ' ' + std::to_string(std::lround(place.x)) + ',' +
                 std::to_string(std::lround(place.y)) + ' ';
    }
};
