#pragma once

#include "guild/home/LandReplies.h"
#include "sample/world/players.h"

#include <set>

/** Everybody's home land. Its pills lie in `Container::HomeStore`.
 *
 *      Home& home = homeOf(playerOf(request));
 *      home.materials[home.sect] -= 30;
 *      home.note(HomeEvent::Pills, "炼成了3颗培元丹"); */
namespace sample {

struct Plot {
    int soil = 0; // 0 to 2; each adds half to the yield
    int timesPlundered = 0;
    int seedLevel = 0;
    SeedType seedType = MaterialSeed;
    int heroId = 0;

    int harvestsLeft = 0; // 0: it is free
    int64_t ripeAt = 0;
    int growingTime = 0; // of each harvest
    bool harvestsItself = false;
    std::set<int> helpers, plunderers; // each may come once

    bool isFree() const { return harvestsLeft == 0; }
    /** As the land shows it. The last half of its time it looks ripe. */
    enum Look : int16_t { Bare, Growing, Ripe };
    Look look() const;
    int yield(SeedType type, int level) const;
};

struct HomeEvent {
    /** As request 2902 numbers them. */
    enum Type { System, Harvest, Building, Manor, Plunder, Soil, Rest, Planting, Pills };
    Type type;
    std::string text;
};

struct Home {
    static constexpr int TopLevel = 5, MaterialCost = 10, HeroCost = 15;

    int level = 2;
    int64_t upgradeEnds = 0; // 0: none is under way
    int spirit = 70, spiritLimit = 100;
    std::vector<Plot> plots;

    int sect = 1;                  // 1 to 4: the material that grows here
    std::map<int, int> materials;  // how many, by sect
    std::vector<HomeEvent> events; // the newest first

    void begin(Player& owner);
    void note(HomeEvent::Type type, const std::string& text);
    /** A `Refusal` where it has no such row. */
    Plot& plotAt(int row);
};

/** With all that has ripened or was finished since it was last looked at. */
Home& homeOf(Player& owner);

} // namespace sample
