/*
 * Reads frame animations through the `reader` set from outside and shares them by name from one
 * map.
 */
#include "core/update/GameResManager.h"

#include "core/game.h"

#include <filesystem>

GameResManager* GameResManager::Instance() {
    static GameResManager manager;
    return &manager;
}

GameResManager::Animation GameResManager::animation(const std::string& name) {
    if (auto kept = getCCBinData(name)) return kept;
    return addCCBinData(Files::instance().fullPath(name + ".anu"));
}

GameResManager::Animation GameResManager::getCCBinData(const std::string& name) const {
    const auto found = animations.find(name);
    return found == animations.end() ? nullptr : found->second;
}

GameResManager::Animation GameResManager::addCCBinData(const std::string& fullPath) {
    const std::filesystem::path path = fullPath;
    // Without an ending or a reader there is nothing to try, and null comes back without a log
    // line.
    if (!path.has_extension() || !reader) return nullptr;
    const Animation animation = reader(fullPath);
    // A failure isn't kept, so the next request reads the file again.
    if (!animation) {
        logOnce("No frame animation in " + fullPath);
        return nullptr;
    }
    // "x/hero.anu" is kept as "hero" and replaces an earlier one of that name.
    return animations[path.stem()] = animation;
}
