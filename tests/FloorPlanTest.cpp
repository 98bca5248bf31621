/*
 * Checks the layers of the source tree by reading its include lines. The table orders path
 * prefixes from the lowest floor to the highest; placeOf finds the entry for a path, and the test
 * compares the entry of a file with those of its quoted includes. Folders are opened relative to
 * the working directory, so the test has to run in the root of the sources.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <set>

namespace fs = std::filesystem;

/** From the ground up. Each line names the folders and files of a floor, or of a room that has its place in an
 *  order; the longest name that fits counts. */
static const std::vector<std::vector<std::string>> floors = {
    {"engine/"},
    {"core/game.h", "core/property.h", "core/findBy.h", "core/luck."},
    {"core/Settings."},
    {"core/text/"},
    {"core/net/"},
    {"core/files/"},
    {"core/update/"},
    {"core/data/"},
    {"core/requests/"},
    {"core/tables/"},
    {"core/"},
    {"SkeletonFramework/"},
    {"GameUIs/Registry.h"},
    {"GameUIs/messages/"},
    {"GameUIs/goods/"},
    {"GameUIs/guide/"},
    {"GameUIs/lists/"},
    {"GameUIs/windows/"},
    {"GameUIs/areas/"},
    {"GameUIs/heroes/"},
    {"GameUIs/"},
    {"login/", "world/", "items/", "battle/", "heroes/", "guild/", "social/", "commerce/"},
    {"app/", "window/", "sample/"},
    {"host/", "android/"},
};

struct Place {
    std::string name; // as above
    int floor = -1;
};

static Place placeOf(const std::string& file) {
    Place place;
    // The longest prefix wins wherever it stands: core/data/X.h fits core/ too, but gets floor 7
    // from core/data/. A path that fits no entry keeps -1.
    for (int floor = 0; floor < int(floors.size()); ++floor)
        for (const std::string& name : floors[floor])
            if (file.starts_with(name) && name.size() > place.name.size()) place = {name, floor};
    return place;
}

TEST(FloorPlan, AFileIncludesOnlyItsOwnRoomAndWhatLiesBelow) {
    std::set<std::string> folders;
    for (const auto& floor : floors)
        for (const std::string& name : floor) folders.insert(name.substr(0, name.find('/')));
    const std::string include = "#include \"";
    for (const std::string& folder : folders)
        for (const auto& entry : fs::recursive_directory_iterator(folder)) {
            const std::string file = entry.path().string();
            if (!file.ends_with(".cpp") && !file.ends_with(".h")) continue;
            const Place own = placeOf(file);
            std::ifstream code(file);
            for (std::string line; std::getline(code, line);) {
                if (!line.starts_with(include)) continue;
                const Place other = placeOf(line.substr(include.size()));
                // Without the first half, an unlisted include with floor -1 would count as below
                // everything. Names are compared for the same room, not floors, so login/ and
                // world/ may not include each other.
                const bool isBelow = other.floor >= 0 && other.floor < own.floor;
                EXPECT_TRUE((isBelow || other.name == own.name) && line.find("../") == std::string::npos)
                    << file << " has " << line;
            }
        }
}
