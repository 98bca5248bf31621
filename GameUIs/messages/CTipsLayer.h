#pragma once

#include "core/game.h"

#include <deque>

/** Short news that rise from the middle of the screen, one after another: `CTipsLayer::initTipsLayer(text)`.
 *  It lives on the running scene until the last one has faded. */
class CTipsLayer : public Layer {
public:
    static CTipsLayer* initTipsLayer(const std::string& text);
    void addStr(const std::string& text);
    static void clearTipsLayer();

private:
    void startNext();
    std::deque<std::string> waiting;
    bool busy = false; // one is still rising
};
