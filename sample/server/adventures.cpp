/*
 * Lists the areas and stages of adventures, and lets a player fight or reset a stage. The order of
 * the stages decides which area is current. What a player has passed is kept in Progress: a won
 * challenge adds the stage, the stage list shows it, and a reset takes an elite one out again so
 * that it can be fought once more.
 */
#include "battle/adventures/challenges.h"
#include "core/data/CAdventMaskData.h"
#include "core/data/CAdventureSceneData.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/server/rewards.h"
#include "sample/server/tasks.h"
#include "sample/world/stages.h"
#include "sample/world/tables.h"

/** The areas of adventures, and the stages that a player fights alone. */
namespace sample {

const Bundle PriceOfReset = {.premium = 10};

/** The row of the first area of this mode that has this map. */
static const CPageInfo* areaWith(int map, Stage::Mode mode) {
    for (const Stage& stage : allStages()) {
        // The first stage stands for its area, so an area isn't looked at once per stage. Its row
        // in tables::pages must exist, because the result is used without a test.
        if (stage.mode != mode || stage.number != 1) continue;
        const CPageInfo* row = findBy(tables::pages, &CPageInfo::pageRowId, stage.areaId);
        if (row->pageExtra == map) return row;
    }
    return nullptr;
}

/** A place's normal, elite and team area, up to the first that is missing; for -1 all normal ones. */
static CAdventureSceneData areasOfPlace(const Request& request) {
    CAdventureSceneData answer;
    const auto add = [&](const CPageInfo& row) {
        answer.scenes.push_back({.sceneId = row.pageRowId, .name = row.title, .picture = row.pageExtra});
    };
    const int placeId = request.number("TransmitID");
    for (const Stage& stage : allStages()) {
        if (stage.mode != Stage::Normal || stage.number != 1) continue;
        const CPageInfo& place = *findBy(tables::pages, &CPageInfo::pageRowId, stage.areaId);
        if (placeId == -1 || placeId == stage.areaId) add(place);
        // Elite and team areas are added just for a place that is asked for by its id; with -1 the
        // loop goes on here.
        if (placeId != stage.areaId) continue;
        for (const Stage::Mode mode : {Stage::Elite, Stage::Team}) {
            const CPageInfo* row = areaWith(place.pageExtra, mode);
            if (!row) break;
            add(*row);
        }
    }
    return answer;
}

/** The first that isn't finished, or the last. */
static int currentArea(const Progress& progress, Stage::Mode mode) {
    int areaId = 0;
    for (const Stage& stage : allStages()) {
        if (stage.mode != mode) continue;
        areaId = stage.areaId;
        // An area counts as finished once its last stage is passed, whatever the others say. With
        // areas 1 and 2 finished and 3 not, the loop ends at 3. If the mode has no stages, the
        // result is 0.
        if (stage.isLast && !progress.passed.contains(stage.id)) break;
    }
    return areaId;
}

static CAdventMaskData stageList(const Request& request) {
    Player& player = playerOf(request);
    Progress& progress = player.part<Progress>();
    const int asked = request.number("ID");
    CAdventMaskData area;
    for (const Stage& stage : stagesOf(asked != 0 ? asked : currentArea(progress, Stage::Normal))) {
        area.stamina = int16_t(stage.stamina());
        area.currentAreaId = currentArea(progress, stage.mode);
        const Bundle rewards = stage.rewardsFor(player);
        area.stages.push_back({.stageId = stage.id,
                               .name = stage.name,
                               .picture = stage.isLast ? stage.enemies().front().head : stage.number,
                               .passed = progress.passed.contains(stage.id),
                               .experience = int32_t(rewards.experience),
                               .gold = int32_t(rewards.gold),
                               .description = stage.description()});
    }
    area.trailer1 = progress.teamTries();
    return area;
}

static StageBattle challenge(const Request& request) {
    Player& player = playerOf(request);
    Progress& progress = player.part<Progress>();
    const Stage& stage = stageOf(request.number("Param2"));
    if (stage.areaId != request.number("Param1") || stage.mode > Stage::Elite) return {0, "这里没有这个关卡"};
    if (stage.mode == Stage::Elite && progress.passed.contains(stage.id)) return {0, "重置后才能再次挑战"};
    // Comes last among the refusals, so nobody pays for a challenge that is turned down for
    // another reason.
    if (auto lack = payForChallenge(player, stage)) return {0, lack.message};
    // Counted before the fight, so a lost one counts as well.
    countActivity(player, Activity::Adventure);

    const Lineup own = lineupOf(player);
    const Bundle rewards = stage.rewardsFor(player);
    const Outcome outcome = fight(own, stage.enemies(), rewards);
    if (outcome.isWon) {
        giveSpoils(player, own, rewards);
        // For an elite stage this bars a repeat until the reset. A normal one can be fought again,
        // and the set still holds it once.
        progress.passed.insert(stage.id);
        advanceAndPayTasks(player, stage.id);
    }
    return {1, "", outcome.battleId};
}

static StatusMessage reset(const Request& request) {
    Player& player = playerOf(request);
    std::set<int>& passed = player.part<Progress>().passed;
    const Stage& stage = stageOf(request.number("StoreyID"));
    if (stage.mode != Stage::Elite || !passed.contains(stage.id)) return {0, "这个关卡不需要重置"};
    // DoType 0 only asks: the player is told the price, and nothing is paid or erased.
    if (request.number("DoType") == 0)
        return {1, "花费" + PriceOfReset.text() + "重置" + stage.name + "吗？"};
    if (auto lack = pay(player, PriceOfReset)) return {0, lack.message};
    // Without its last stage the area is unfinished again, so currentArea can go back to it.
    passed.erase(stage.id);
    return {1, ""};
}

static const Answer answers[] = {{5003, areasOfPlace}, {5004, stageList}, {5005, challenge}, {5011, reset}};

} // namespace sample
