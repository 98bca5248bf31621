/*
 * Lists the team stages with the limits a founder can choose from, and sells further tries at them
 * in two calls: a question while DoType is 0, then the payment.
 */
#include "core/data/StatusMessage.h"
#include "sample/server/teams.h"
#include "sample/world/stages.h"

/** What teams can aim at, and how often. */
namespace sample {

constexpr int TeamType = 1;
const Bundle PriceOfTry = {.premium = 20};

// The limit ids start at 1, so a team whose limit id is 0 matches no entry and is open to
// everybody.
CCreateTeamData teamChoices(const Request&) {
    CCreateTeamData choices = {.levelLimits = {{1, 20, 39}, {2, 40, 59}, {3, 60, 100}},
                               .scoreLimits = {{1, 1000, 4999}, {2, 5000, 19999}, {3, 20000, 99999}}};
    for (const Stage& stage : allStages())
        if (stage.mode == Stage::Team) choices.storeys.push_back({stage.id, stage.name, TeamType});
    return choices;
}

static StatusMessage buyTry(const Request& request) {
    Player& player = playerOf(request);
    if (request.number("DoType") == 0) return {1, "花费" + PriceOfTry.text() + "增加一次挑战次数吗？"};
    if (auto lack = pay(player, PriceOfTry)) return {0, lack.message};
    ++player.part<Progress>().teamTries();
    return {1, "挑战次数增加了一次"};
}

static const Answer answers[] = {{8701, teamChoices}, {8712, buyTry}};

} // namespace sample
