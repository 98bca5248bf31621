/*
 * Chooses where the game plays: a picture in memory when headless, or else a window.
 */
#include "host/Stage.h"

#include "host/MemoryStage.h"
#include "host/WindowStage.h"

std::unique_ptr<Stage> Stage::open(const Options& options, const HostedGame& game) {
    if (options.headless) return std::make_unique<MemoryStage>(options.width, options.height, game);
    return std::make_unique<WindowStage>(options);
}
