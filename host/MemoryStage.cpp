/*
 * Steps the Director without a window, holding it to about 60 frames a second only while an answer
 * is awaited.
 */
#include "host/MemoryStage.h"

#include "core/game.h"

#include <thread>

bool MemoryStage::frame() {
    using namespace std::chrono_literals;
    while (game.waiting() && Clock::now() - lastFrame < 16666us) std::this_thread::sleep_for(200us);
    lastFrame = Clock::now();
    Director::instance().step();
    return !ended;
}

bool MemoryStage::save(const std::string& path) {
    screen.draw();
    return screen.save(path);
}
