/*
 * Runs the rings, which belong to the world and are shared by its players, and a Contender record
 * for each player. A challenge must pass obstacle and the rest period; then Ring::isTakenBy fights
 * and, after a win, moves the seat. A win also enters a reward in `earned`, which claim pays out
 * once. With automatic challenges on, asking for the standing challenges first, so even looking at
 * a ring can change it.
 */
#include "battle/ring/records.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/server/rewards.h"
#include "sample/world/clock.h"
#include "sample/world/fight.h"
#include "sample/world/tables.h"

/** The challenge rings: who beats a ring's master takes their seat, and earns the ring's next reward. */
namespace sample {

constexpr int CoolDown = 30, AutoTime = 30 * Minute, RoundTime = 4 * Hour;
constexpr size_t FightsKept = 5, MostChallengers = 20;

namespace {

struct Ring {
    int id;
    std::string name;
    int minLevel;
    // While findPlayer finds nobody for masterId, the seat counts as empty. `defences` starts
    // again with each new master, whereas fightCount keeps numbering the fights after old ones
    // have been dropped.
    int masterId = 0, defences = 0, fightCount = 0;
    int64_t heldSince = 0;
    std::vector<CClallengeMaster> fights;
    std::vector<CChallengePlayerInfo> challengers;

    /** True when the seat is theirs now. An empty one is taken without a fight. */
    bool isTakenBy(Player& challenger);
};

bool Ring::isTakenBy(Player& challenger) {
    const CMainSceneInfo& role = challenger.main;
    // Without a master all of this is skipped: no fight is recorded and the newcomer isn't listed
    // among the challengers.
    if (Player* master = findPlayer(masterId)) {
        const Outcome outcome = fight(lineupOf(challenger), lineupOf(*master));
        fights.push_back({++fightCount, outcome.battleId, role.roleName, master->main.roleName});
        // A call adds one fight at most, so removing one is enough to keep to the limit. The same
        // goes for the challengers below, where the one listed earliest goes.
        if (fights.size() > FightsKept) fights.erase(fights.begin());
        if (!findBy(challengers, &CChallengePlayerInfo::userId, role.userId))
            challengers.push_back({role.userId, role.roleName});
        if (challengers.size() > MostChallengers) challengers.erase(challengers.begin());
        // The defence is counted for the master, who stays; the comma makes the result false.
        if (!outcome.isWon) return ++defences, false;
    }
    masterId = role.userId;
    defences = 0;
    heldSince = now();
    return true;
}

struct Rings {
    std::vector<Ring> all = {{1, "青锋", 1}, {2, "赤霄", 30}, {3, "问鼎", 20}};

    void begin() {
        // The first of each row takes an empty seat and the others fight whoever holds it by then,
        // so the order matters. The first ring opens with two fights and the second with three;
        // the third stays without a master.
        for (const int userId : {913, 916, 909}) all[0].isTakenBy(*findPlayer(userId));
        for (const int userId : {917, 903, 901, 905}) all[1].isTakenBy(*findPlayer(userId));
        // Moves the start of the reigns back, so that they show as 1 hour 30 and 7 hours at first.
        all[0].heldSince -= 90 * Minute;
        all[1].heldSince -= 7 * Hour;
    }
};

struct Contender {
    int64_t restsUntil = 0, autoUntil = 0;
    int challenges = 0;
    // Entries stay after the claim, with true, because their presence is what keeps a reward from
    // being earned twice.
    std::map<int, bool> earned; // by reward: whether it has been claimed
};

} // namespace

static Ring& ringOf(const Request& request) {
    std::vector<Ring>& rings = worldPart<Rings>().all;
    Ring* ring = findBy(rings, &Ring::id, request.number("ArenaID"));
    // An unknown ArenaID means the first ring instead of a refusal.
    return ring ? *ring : rings.front();
}

/** Why the player can't challenge here, whatever the time; empty when they can. */
static std::string obstacle(const Player& player, const Ring& ring) {
    if (ring.masterId == player.main.userId) return "你已经是这座擂台的擂主";
    if (player.main.level < ring.minLevel) return std::to_string(ring.minLevel) + "级才能登上这座擂台";
    return "";
}

static StatusMessage challenge(const Request& request) {
    Player& player = playerOf(request);
    Contender& own = player.part<Contender>();
    Ring& ring = ringOf(request);
    // Checked before anything is changed, so a refusal costs neither rest nor a counted challenge.
    if (const std::string why = obstacle(player, ring); !why.empty()) return {0, why};
    if (secondsUntil(own.restsUntil) > 0) return {0, "气息未平，请稍后再来攻擂"};
    // Rest, count and activity are booked before the fight, so a defeat costs and counts as much
    // as a win.
    own.restsUntil = now() + CoolDown;
    ++own.challenges;
    countActivity(player, Activity::Ring);
    // A defeat still answers 1, since the challenge took place; 0 is kept for refusals.
    if (!ring.isTakenBy(player)) return {1, "攻擂失败，擂主技高一筹"};
    // try_emplace succeeds only for a reward not yet in `earned`, so each win brings the ring's
    // next one in the order of the table. When all of them have been earned, the seat is the only
    // gain.
    for (const CRaidCfgDetail& reward : tables::ringRewards)
        if (reward.raidValue2 == ring.id && own.earned.try_emplace(reward.raidValue1, false).second) break;
    return {1, "攻擂成功，你成为了" + ring.name + "擂台的擂主"};
}

static CClallGetData claimable(const Request& request) {
    CClallGetData waiting;
    for (const auto& [rewardId, isClaimed] : playerOf(request).part<Contender>().earned)
        if (!isClaimed) waiting.claimable.push_back({rewardId});
    return waiting;
}

static void describeMaster(const Ring& ring, CClallengeSysData& answer) {
    const Player* master = findPlayer(ring.masterId);
    const int held = int(now() - ring.heldSince);
    answer.masterId = ring.masterId;
    answer.masterText = master ? master->main.roleName : "虚位以待";
    answer.reignText =
        master ? std::to_string(held / Hour) + "小时" + std::to_string(held % Hour / Minute) + "分" : "无";
    answer.winsText = master ? "连胜" + std::to_string(ring.defences) + "场" : "无";
    // What is left of the current round: after 7 hours, 3 of the second round's 4 have passed and
    // 1 hour remains.
    answer.roundTime = master ? RoundTime - held % RoundTime : 0;
}

/** Who challenges automatically does so in the ring that they look at, whenever they may. */
static CClallengeSysData standing(const Request& request) {
    Player& player = playerOf(request);
    const Contender& own = player.part<Contender>();
    const Ring& ring = ringOf(request);
    CClallengeSysData answer;
    answer.autoTime = secondsUntil(own.autoUntil);
    answer.isAuto = answer.autoTime > 0;
    // Comes before the ring is described; `own` and `ring` are references, so the answer shows the
    // state after the fight. The result is dropped, and the rest period still applies, so frequent
    // looks don't mean more fights.
    if (answer.isAuto) challenge(request);

    for (const Ring& each : worldPart<Rings>().all) answer.rings.push_back({each.id, each.name});
    describeMaster(ring, answer);
    answer.entryText = std::to_string(ring.minLevel) + "级以上";
    answer.coolDown = secondsUntil(own.restsUntil);
    answer.isBlocked = !obstacle(player, ring).empty();
    answer.challengesMade = int16_t(own.challenges);
    answer.entrants = int(ring.challengers.size());
    answer.mostEntrants = MostChallengers;
    answer.challengers = ring.challengers;
    answer.fights = ring.fights;
    answer.claimable = claimable(request).claimable;
    return answer;
}

static StatusMessage claim(const Request& request) {
    Player& player = playerOf(request);
    auto& earned = player.part<Contender>().earned;
    const auto reward = earned.find(request.number("ArenaRewardID"));
    // Refuses a reward that was never earned as well as one already claimed.
    if (reward == earned.end() || reward->second) return {0, "这份奖励现在不能领取"};
    const Bundle goods = {
        .goods = {{findBy(tables::ringRewards, &CRaidCfgDetail::raidValue1, reward->first)->raidValue4}}};
    // Room is checked before anything is given, and the mark is set last, so a full bag leaves the
    // reward to be claimed later.
    if (auto lack = lackOfRoom(player, goods)) return {0, lack.message};
    give(player, goods);
    reward->second = true;
    return {1, "获得" + goods.text()};
}

static StatusMessage setAuto(const Request& request) {
    const bool isOn = request.number("IsAuto") != 0;
    // 0 is a time long past, so no separate flag is needed for off.
    playerOf(request).part<Contender>().autoUntil = isOn ? now() + AutoTime : 0;
    return {1, isOn ? "已开启自动参战" : "已关闭自动参战"};
}

static const Answer answers[] = {
    {8501, standing}, {8502, challenge}, {8503, claimable}, {8504, claim}, {8505, setAuto}};

} // namespace sample
