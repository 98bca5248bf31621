#include "commerce/tasks/CTaskGuidInfoData.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/server/buildings.h"
#include "sample/server/campWar.h"
#include "sample/world/bundleNamed.h"
#include "sample/world/stages.h"
#include "sample/world/tables.h"

/** The guided tasks of the hero handbook, and how new players come along with them. */
namespace sample {

using enum CTaskGuidInfoDetail::State;

struct GuidedTasks {
    std::map<int, int> states; // by guide id
};

/** A stage's lesson is reported before its battle, and counts once that is won. */
static int stateOf(Player& player, const CBeginGuidInfo& guide) {
    const auto& states = player.part<GuidedTasks>().states;
    const auto state = states.find(guide.guideId);
    if (state == states.end()) return Open;
    const bool needsVictory = guide.guideStoryType != 0 && state->second == RewardWaits;
    if (needsVictory && !player.part<Progress>().passed.contains(guide.guideAdventValue)) return Unfinished;
    return state->second;
}

/** Those that the player's level has opened, the rewards first; with an option, only the ones that aren't
 * over. */
static CTaskGuidInfoData guidedTasks(const Request& request) {
    Player& player = playerOf(request);
    std::vector<CTaskGuidInfoDetail> open;
    for (const CBeginGuidInfo& guide : tables::guides) {
        const int state = stateOf(player, guide);
        if (guide.guideExtra1 > player.main.level) continue;
        if (request.number("OptionType") == 0 || state != RewardTaken) open.push_back({guide.guideId, state});
    }
    std::ranges::stable_partition(open, [](const auto& task) { return task.state == RewardWaits; });
    return {.pageCount = pageCount(open, request),
            .pageIndex = request.pageIndex(),
            .tasks = pageOf(open, request)};
}

namespace {
struct GuideStatus {
    uint8_t status = 1; // 0 lets a guide of several battles or upgrades go on
    auto wire() { return std::tie(status); }
};
} // namespace

static StatusMessage takeReward(const Request& request) {
    Player& player = playerOf(request);
    const auto* guide = findBy(tables::guides, &CBeginGuidInfo::guideId, request.number("ID"));
    if (!guide || stateOf(player, *guide) != RewardWaits) return {0, "还没有可以领取的奖励"};
    const Bundle reward = bundleNamed(guide->guideText2);
    give(player, reward);
    player.part<GuidedTasks>().states[guide->guideId] = RewardTaken;
    return {1, "获得" + reward.text()};
}

static GuideStatus finishStep(const Request& request) {
    Player& player = playerOf(request);
    const auto* guide = findBy(tables::guides, &CBeginGuidInfo::guideId, request.number("ID"));
    const bool isUpgrade = guide && guide->guideBattleAreaId != 0 && guide->guideStoryType == 0;
    if (isUpgrade && player.part<Buildings>().levelOf(guide->guideBattleAreaId) < guide->guideAdventValue)
        return {0};
    player.part<GuidedTasks>().states.try_emplace(request.number("ID"), RewardWaits);
    return {};
}

static const Answer answers[] = {{3100, guidedTasks},
                                 {3101, warOrGuide(joinOrLeaveWar, takeReward)},
                                 {3102, warOrGuide(battlefield, finishStep)},
                                 {3103, warOrGuide(pastWars, finishStep)}};

} // namespace sample
