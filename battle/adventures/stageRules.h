#pragma once

#include "core/tables/InterfaceTables.h"

/** A stage, a storey or a floor, as far as all pages show it alike. */
struct StageEntry {
    int id = 0;
    bool passed = false;
    std::string name;
    int picture = 0; // below 100: a number, to be drawn in digits
};
using StageList = std::vector<StageEntry>;

constexpr int StagesAPage = 3;

/** The first one is, and each that follows a passed one. */
bool isOpen(const StageList& stages, size_t index);
/** False for one that isn't listed. */
bool isPassed(const StageList& stages, int id);

/** The page of the target, else that of the stage behind the last passed one; but never one that isn't full,
 *  unless it is the first. */
int startPage(const StageList& stages, int target);
/** Here a passed floor above the target counts too, and the last page isn't chosen even when it is full. */
int towerStartPage(const StageList& floors, int target);

/** A guide can't lead to a locked stage: it leads to the open one before it. */
int reachableTarget(const StageList& stages, int target);

/** The areas that have a button in the strip, from `first` to `last`. They count from 0. */
struct AreaRange {
    int first = 0, last = 0;
    bool operator==(const AreaRange&) const = default;
};
/** Three around the chosen one, and no more than one behind the furthest that has been reached. */
AreaRange shownAreas(int chosen, int reached, int count);

/** The last one that this level opens; -1 when there is none. */
int highestArea(const std::vector<CPageInfo>& areas, int level);
