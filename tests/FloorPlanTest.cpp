#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>

/** From the ground up. The features stand side by side. */
static const std::map<std::string, int> floors = {
    {"engine", 0},  {"core", 1},   {"SkeletonFramework", 2},
    {"GameUIs", 3}, {"login", 4},  {"world", 4},
    {"items", 4},   {"battle", 4}, {"heroes", 4},
    {"guild", 4},   {"social", 4}, {"commerce", 4},
    {"app", 5},     {"sample", 5}, {"host", 6},
    {"android", 6},
};

TEST(FloorPlan, AFolderIncludesOnlyItselfAndWhatLiesBelow) {
    const std::string include = "#include \"";
    for (const auto& [folder, floor] : floors)
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
            if (file.path().extension() != ".cpp" && file.path().extension() != ".h") continue;
            std::ifstream code(file.path());
            for (std::string line; std::getline(code, line);) {
                if (!line.starts_with(include)) continue;
                const std::string other = line.substr(include.size(), line.find('/') - include.size());
                const bool liesBelow = floors.contains(other) && floors.at(other) < floor;
                EXPECT_TRUE((other == folder || liesBelow) && line.find("../") == std::string::npos)
                    << file.path().string() << " has " << line;
            }
        }
}
