#pragma once

#include "core/update/VersionUpdate.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

class CCBinData;

/** Keeps the frame animations read from ".anu" files, so that a figure shown many times is read once. It is also
 *  the one that updates the resources as a whole. */
class GameResManager : public VersionUpdate {
public:
    using Animation = std::shared_ptr<CCBinData>;

    static GameResManager* Instance();

    /** Reads a file, or gives null; the animation player brings it along. */
    std::function<Animation(const std::string& path)> reader;

    /** The asset of this name, read on first use; null when it is missing or broken. */
    Animation animation(const std::string& name);

    Animation getCCBinData(const std::string& name) const;
    /** Reads a file and keeps it under its name without folder and ending. */
    Animation addCCBinData(const std::string& fullPath);
    /** Returns whether there was one. Figures on screen keep theirs. */
    bool deleteCCBinData(const std::string& name) { return animations.erase(name) > 0; }
    void clearCCBinDatas() { animations.clear(); }

private:
    std::map<std::string, Animation> animations;
};
