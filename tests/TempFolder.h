#pragma once

#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <string>

/** A folder of the test's own, gone with it. Ends with a slash. */
struct TempFolder {
    std::string path = testing::TempDir() + "game-XXXXXX";
    TempFolder() {
        if (!mkdtemp(path.data())) throw std::filesystem::filesystem_error(path, std::error_code());
        path += '/';
    }
    TempFolder(const TempFolder&) = delete;
    ~TempFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
};
