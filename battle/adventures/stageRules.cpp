/*
 * Computes, from plain lists and numbers, where a page of stages opens and which stages and area
 * buttons it offers. The functions keep no state, so a caller asks again once a stage is passed.
 */
#include "battle/adventures/stageRules.h"

#include "core/findBy.h"

bool isOpen(const StageList& stages, size_t index) { return index == 0 || stages[index - 1].passed; }

bool isPassed(const StageList& stages, int id) {
    const StageEntry* stage = findBy(stages, &StageEntry::id, id);
    return stage && stage->passed;
}

int startPage(const StageList& stages, int target) {
    const int count = int(stages.size());
    int page = 0;
    for (int i = 0; i < count; ++i) {
        if (stages[i].id == target) {
            page = i / StagesAPage;
            break;
        }
        if (stages[i].passed) page = (i + 1) / StagesAPage;
    }
    // A page that would run past the end gives way to the one before. With 7 stages, 6 of them
    // passed and no target, the loop ends on page 2; 9 > 7, so page 1 is shown.
    return (page + 1) * StagesAPage > count ? std::max(0, page - 1) : page;
}

int towerStartPage(const StageList& floors, int target) {
    const int count = int(floors.size());
    int page = 0;
    for (int i = 0; i < count; ++i) {
        if (floors[i].passed) page = (i + 1) / StagesAPage;
        if (floors[i].id == target) page = i / StagesAPage;
    }
    return (page + 1) * StagesAPage >= count ? std::max(0, page - 1) : page;
}

int reachableTarget(const StageList& stages, int target) {
    // Running backwards lets one pass walk through a whole locked stretch. With only stage 1 of 4
    // passed, target 4 becomes 3, then 2, and stays there because stage 1 is passed.
    for (int i = int(stages.size()) - 1; i > 0; --i)
        if (stages[i].id == target && !stages[i].passed && !stages[i - 1].passed) target = stages[i - 1].id;
    return target;
}

AreaRange shownAreas(int chosen, int reached, int count) {
    constexpr int Buttons = 3;
    // The clamp keeps three buttons at the right end too: of 5 areas with the last chosen (4),
    // `first` is 2, not 3. With no areas `last` becomes -1, an empty range.
    const int first = std::clamp(chosen - 1, 0, std::max(0, count - Buttons));
    return {first, std::min({first + Buttons - 1, reached + 1, count - 1})};
}

int highestArea(const std::vector<CPageInfo>& areas, int level) {
    int index = int(areas.size()) - 1;
    while (index >= 0 && areas[index].minLevel > level) --index;
    return index;
}
