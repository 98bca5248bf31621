/*
 * Checks the tables in sample/art and the pictures that belong to them. The first line of a table
 * is its header, whose first cell tells the kind, and the tests split the rows below it at tabs.
 * The path is relative, so the tests have to run from the folder that holds sample.
 */
#include "tests/AssetFolders.h"

#include <SDL_image.h>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <set>
#include <sstream>

namespace {

/** Whether any pixel shows something. */
bool shows(SDL_Surface* picture) {
    for (int y = 0; y < picture->h; y++) {
        // Rows lie pitch bytes apart, which can be more than w * 4. The picture has to be in
        // RGBA32, where the fourth byte of a pixel is its alpha.
        const Uint8* row = static_cast<const Uint8*>(picture->pixels) + y * picture->pitch;
        for (int x = 0; x < picture->w; x++)
            if (row[x * 4 + 3] > 0) return true;
    }
    return false;
}

} // namespace

/** A merge keeps the rows of both sides, and one file would silently replace the other. */
TEST(Art, NoFileIsNamedTwice) {
    std::set<std::pair<std::string, std::string>> named;
    for (const auto& table : std::filesystem::directory_iterator("sample/art")) {
        if (table.path().extension() != ".tsv") continue;
        std::ifstream in(table.path());
        std::string line, before;
        std::getline(in, line);
        const std::string kind = line.substr(0, line.find('\t'));
        while (std::getline(in, line)) {
            std::string name = line.substr(0, line.find('\t'));
            if (name.empty() || (kind == "animation" && name == before)) continue; // one file, several rows
            before = name;
            if (name.ends_with("@2x.png")) name.erase(name.rfind('@'));
            EXPECT_TRUE(named.emplace(kind, name).second) << name << " again in " << table.path();
        }
    }
}

TEST(Art, EveryRowOfTheTablesIsAPictureOfItsSize) {
    int rows = 0;
    for (const auto& table : std::filesystem::directory_iterator("sample/art")) {
        if (table.path().extension() != ".tsv") continue;
        std::ifstream in(table.path());
        std::string line;
        std::getline(in, line);
        if (!line.starts_with("file")) continue; // sounds, fonts and the like
        while (std::getline(in, line)) {
            std::istringstream cells(line);
            std::string id, kind, size, drawing;
            for (std::string* cell : {&id, &kind, &size, &drawing}) std::getline(cells, *cell, '\t');
            std::string file = id.find('.') == std::string::npos ? id + "@2x.png" : id;
            SDL_Surface* picture = IMG_Load((ArtFolder + "/iphone/" + file).c_str());
            ASSERT_NE(picture, nullptr) << file;
            // shows() reads four bytes per pixel, while a loaded picture may have another format.
            SDL_Surface* plain = SDL_ConvertSurfaceFormat(picture, SDL_PIXELFORMAT_RGBA32, 0);
            // stoi stops at the x, so 40x30 gives 40 here and 30 in the next line, and the picture
            // must have 80 by 60 pixels.
            EXPECT_EQ(plain->w, 2 * std::stoi(size)) << file;
            EXPECT_EQ(plain->h, 2 * std::stoi(size.substr(size.find('x') + 1))) << file;
            EXPECT_EQ(shows(plain), drawing != "nothing") << file;
            SDL_FreeSurface(plain);
            SDL_FreeSurface(picture);
            rows++;
        }
    }
    // Keeps the test from passing when the tables yield few rows or none.
    EXPECT_GT(rows, 500);
}
