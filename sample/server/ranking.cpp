/*
 * Runs one ladder shared by everybody, and each player's own record of battles, tries and awards.
 * Ladder::rankOf gives the rank from which opponents, title and awards follow, and enters a
 * newcomer on the way. A challenge spends a try, fights, notes the result and may swap two ranks.
 * Tries, rest and awards are compared with the clock when asked for, so nothing has to run in
 * between.
 */
#include "battle/ranking/records.h"
#include "core/findBy.h"
#include "sample/server/buildings.h"
#include "sample/server/tries.h"
#include "sample/world/clock.h"
#include "sample/world/fight.h"
#include "sample/world/people.h"

/** The ranking arena: a ladder of all who have come here. Who beats somebody above takes their rank. */
namespace sample {

using Report = CThreeBattleData;

constexpr int DailyTries = 10, CoolDown = Minute, PointsOfWin = 10, PointsOfDefeat = 2;
constexpr int Opponents = 6, GoldOfWin = 500;
constexpr size_t ReportsKept = 20;
const Bundle PriceOfTry = {.premium = 10}, PriceOfHaste = {.premium = 5};
/** By the request's Type: each is paid once in so many days. */
constexpr int AwardDays[] = {1, 3};

namespace {

struct Ladder {
    // Index 0 is rank 1. Nobody is entered twice: rankOf inserts just those it can't find, and a
    // challenge merely swaps two.
    std::vector<int> userIds; // from the top

    void begin() {
        std::vector<CFriendDetailData> byLevel = people;
        // Stable, so that people of the same level keep their order.
        std::ranges::stable_sort(byLevel, std::greater(), &CFriendDetailData::level);
        for (const CFriendDetailData& person : byLevel) userIds.push_back(person.userId);
    }
    /** Who comes for the first time stands behind all people of their level or more. */
    int rankOf(const Player& player) {
        auto place = std::ranges::find(userIds, player.main.userId);
        if (place == userIds.end()) {
            // The count is the index: with 30 people at the player's level or above, the newcomer
            // goes to index 30, rank 31, and those behind move down by one. It can't pass the end,
            // as begin has entered all people.
            const auto isAbove = [&](const auto& person) { return person.level >= player.main.level; };
            place =
                userIds.insert(userIds.begin() + std::ranges::count_if(people, isAbove), player.main.userId);
        }
        return int(place - userIds.begin()) + 1;
    }
};

struct Duellist {
    struct Battle {
        Report report;
        int64_t time;
    };
    std::vector<Battle> battles; // the latest first
    int streak = 0, points = 0;
    int64_t restsUntil = 0;
    // The first day on which an award can be taken again; 0 lets both be taken at the start.
    int nextAwardDay[std::size(AwardDays)] = {};

    void begin(Player& player);
    void note(int kind, const Player& other, const Outcome& outcome, int64_t time);
    // Reading and changing the tries must go through here, since the first call of a new day sets
    // them back to ten, whatever was left or bought. The reference lets callers count up and down.
    int& tries() {
        if (std::exchange(triesDay, today()) != today()) triesLeft = DailyTries;
        return triesLeft;
    }

private:
    int triesLeft = 0, triesDay = 0;
};

/** The outcome is the challenger's. */
void Duellist::note(int kind, const Player& other, const Outcome& outcome, int64_t time) {
    // A challenger wins when the outcome is won, a defender when it is lost: then false is
    // compared with false, which is true.
    const bool isWon = outcome.isWon == (kind == Report::Challenged);
    streak = isWon ? streak + 1 : 0;
    points += isWon ? PointsOfWin : PointsOfDefeat;
    const Report report = {.kind = kind,
                           .result = isWon ? Report::Won : Report::Lost,
                           .opponent = other.main.roleName,
                           .battleId = outcome.battleId};
    battles.insert(battles.begin(), {report, time});
    if (battles.size() > ReportsKept) battles.pop_back();
}

void Duellist::begin(Player& player) {
    // Oldest first, because note puts each battle in front and counts the streak in this order.
    // findPlayer must know every user id here.
    constexpr struct {
        int userId, kind, age;
    } Past[] = {{913, Report::Challenged, 3 * Day},   {904, Report::Defended, 30 * Hour},
                {917, Report::Defended, 9 * Hour},    {917, Report::Challenged, 5 * Hour},
                {907, Report::Challenged, 2 * Hour},  {909, Report::Defended, 20 * Minute},
                {918, Report::Challenged, 4 * Minute}};
    if (!player.isVeteran) return;
    const Lineup own = lineupOf(player);
    for (const auto& [userId, kind, age] : Past) {
        Player& other = *findPlayer(userId);
        const Lineup theirs = lineupOf(other);
        note(kind, other, kind == Report::Challenged ? fight(own, theirs) : fight(theirs, own), now() - age);
    }
}

} // namespace

static CThreeMemData entryAt(int rank) {
    const int userId = worldPart<Ladder>().userIds[rank - 1];
    if (const auto* person = findBy(people, &CFriendDetailData::userId, userId))
        return {userId, person->portrait, int16_t(person->level), person->name, rank};
    const CMainSceneInfo& role = findPlayer(userId)->main;
    return {userId, role.lookFace - 10000, int16_t(role.level), role.roleName, rank};
}

/** The next ones above; near the top, those below fill up. */
static std::vector<CThreeMemData> opponentsOf(int rank) {
    std::vector<CThreeMemData> opponents;
    // Rank 10 gets 4 to 9; rank 3 gets 1, 2, 4, 5, 6 and 7. The loop ends at six entries, so the
    // ladder needs at least seven users.
    for (int other = std::max(1, rank - Opponents); std::ssize(opponents) < Opponents; ++other)
        if (other != rank) opponents.push_back(entryAt(other));
    return opponents;
}

static const char* titleOf(int rank) {
    return rank == 1 ? "天下第一" : rank <= 3 ? "一代宗师" : rank <= 10 ? "名动一方" : "初出茅庐";
}

static Bundle awardOf(Player& player, int rank, int type) {
    // Rank 1 has a share of 20, rank 5 of 16, and from rank 20 on it stays 1. Type 1 multiplies by
    // three days, so rank 5 gets 48: 9600 gold before the building's raise, and 240 prestige.
    const int share = std::max(1, 21 - rank) * AwardDays[type];
    return {.gold = raisedBy(player, Building::DrillGround, 200 * share), .prestige = 5 * share};
}

static CThreeSortSysData standing(const Request& request) {
    Player& player = playerOf(request);
    Duellist& own = player.part<Duellist>();
    Ladder& ladder = worldPart<Ladder>();
    // Must come before the opponents and the board, since it may enter the player on the ladder
    // and shift others.
    const int rank = ladder.rankOf(player);
    CThreeSortSysData arena = {.tries = own.tries(),
                               .streak = own.streak,
                               .points = own.points,
                               .rank = rank,
                               .title = titleOf(rank),
                               .opponents = opponentsOf(rank),
                               .coolDown = secondsUntil(own.restsUntil),
                               .notice = "战胜排名更高的对手，即可取而代之。今日奖励：\n<vuk><1>" +
                                         awardOf(player, rank, 0).text() + "<1/><2>254,200,10<2/><vuk/>"};
    for (const auto& [report, time] : own.battles) arena.reports.emplace_back(report).age = int(now() - time);
    for (int each = 1; each <= std::ssize(ladder.userIds); ++each) arena.board.push_back(entryAt(each));
    return arena;
}

/** Against a newcomer, whom the handbook sends here long before they are a match for anybody. */
static void holdBack(Lineup& lineup) {
    lineup.resize(1);
    HeroValues& values = lineup.front().values;
    for (int* value :
         {&values.life, &values.physAttack, &values.magAttack, &values.physDefence, &values.magDefence})
        *value /= 4;
}

static RankingChallenge challenge(const Request& request) {
    Player& player = playerOf(request);
    Duellist& own = player.part<Duellist>();
    Ladder& ladder = worldPart<Ladder>();
    const int rank = ladder.rankOf(player);
    const std::vector<CThreeMemData> opponents = opponentsOf(rank);
    // Searched among the six on offer now, so a choice made before the ranks changed may be turned
    // down.
    const auto* opponent = findBy(opponents, &CThreeMemData::userId, request.number("TouserID"));
    if (!opponent) return {0, "排名已有变动，请重新选择对手"};
    if (own.tries() == 0) return {0, "今日的挑战次数已经用完"};
    if (secondsUntil(own.restsUntil) > 0) return {0, "气息未平，请稍后再来挑战"};

    --own.tries();
    own.restsUntil = now() + CoolDown;
    Player& other = *findPlayer(opponent->userId);
    Lineup theirs = lineupOf(other);
    // Must be asked before note adds this battle. The list never becomes empty again, so a player
    // gets this help once at most.
    if (own.battles.empty()) holdBack(theirs);
    const Bundle spoils = spoilsFor(player, {.gold = raisedBy(player, Building::DrillGround, GoldOfWin)});
    const Outcome outcome = fight(lineupOf(player), theirs, spoils);
    own.note(Report::Challenged, other, outcome, now());
    if (outcome.isWon) give(player, spoils);
    // Near the top the opponent may stand below. Beating them brings the spoils but must not swap,
    // or the winner would fall.
    if (outcome.isWon && opponent->rank < rank)
        std::swap(ladder.userIds[rank - 1], ladder.userIds[opponent->rank - 1]);
    return {1, "", outcome.battleId};
}

static StatusMessage endCoolDown(const Request& request) {
    Player& player = playerOf(request);
    int64_t& restsUntil = player.part<Duellist>().restsUntil;
    if (secondsUntil(restsUntil) == 0) return {0, "冷却已经结束，可以直接挑战"};
    if (request.number("Type") == 0) return {1, "花费" + PriceOfHaste.text() + "立即结束冷却吗？"};
    if (auto lack = pay(player, PriceOfHaste)) return {0, lack.message};
    restsUntil = 0;
    return {1, "冷却结束，可以继续挑战了"};
}

static StatusMessage takeAward(const Request& request) {
    Player& player = playerOf(request);
    // Any number but 0 becomes 1, which keeps the index inside AwardDays.
    const int type = request.number("Type") != 0;
    int& nextDay = player.part<Duellist>().nextAwardDay[type];
    if (today() < nextDay) return {0, "这份奖励已经领过了"};
    // Taken on day 100, type 0 is due again on day 101 and type 1 on day 103.
    nextDay = today() + AwardDays[type];
    const Bundle award = awardOf(player, worldPart<Ladder>().rankOf(player), type);
    give(player, award);
    return {1, "获得" + award.text()};
}

static RankReward rewardOfRank(const Request& request) {
    const int rank = request.number("Rank");
    if (rank < 1) return {};
    return {"第" + std::to_string(rank) + "名每日可领" + awardOf(playerOf(request), rank, 0).text()};
}

static StatusMessage buyTry(const Purchase& purchase) {
    return purchase.of("1次挑战机会", PriceOfTry, [&] { ++purchase.player.part<Duellist>().tries(); });
}

static const TriesOnSale onSale[] = {{1, buyTry}};
static const Answer answers[] = {
    {8400, standing}, {8401, challenge}, {8402, endCoolDown}, {8403, takeAward}, {8404, rewardOfRank}};

} // namespace sample
