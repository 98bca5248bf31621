#pragma once

#include "engine/Files.h"

/** Where the build has drawn the stand-in art. */
extern const std::string ArtFolder;

/** Assets are looked for in these folders alone, until this goes. */
class AssetFolders {
public:
    AssetFolders(std::initializer_list<std::string> folders) {
        engine::Files::instance().setSearchPath(folders);
    }
    AssetFolders(const AssetFolders&) = delete;
    ~AssetFolders() { engine::Files::instance().setSearchPath(before); }

private:
    const std::vector<std::string> before = engine::Files::instance().searchPath();
};
