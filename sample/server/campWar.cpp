/*
 * Moves a war between two camps forward whenever a request comes in; no timer drives it. The
 * handlers all start with warOf, which fights the duels that are due, files a war whose time is up
 * and starts the next one. The list of battles also serves as the cursor for who fights next, so
 * the outposts' clashes and the later duels form one sequence through `people`.
 */
#include "sample/server/campWar.h"

#include "sample/world/clock.h"
#include "sample/world/dice.h"
#include "sample/world/fight.h"
#include "sample/world/people.h"

/** The war of the camps. Every player has their own, for the alliance and among the `people`. The outposts
 *  clash while it gathers; when it begins the others do, and when it is over the next one gathers. */
namespace sample {

constexpr int GatherTime = 3 * Minute, WarTime = 10 * Minute;
constexpr int Outposts = 4, Duels = 8, Tribesmen = 9, Allies = 8, PointsPerWin = 100;
constexpr int PastWars = 12, WarsPerPage = 5;
constexpr const char* OwnCamp = "1";

namespace {
struct CampWar {
    int64_t start = now() + GatherTime;
    bool hasJoined = false;
    std::vector<CampBattleDetail> battles;
    int wins[2] = {};                       // of the alliance and of the tribes
    std::vector<CampHistoryDetail> history; // the latest first

    void begin(Player&);
    bool isRunning() const { return now() >= start; }
    void duel(Player& ally, Player& tribesman);
    void fightUntil(size_t duels);
    void record(int allianceWins, int tribesWins);
};
} // namespace

// Fills the history with invented results. The two sides share 8 duels, so a roll of 5 for the
// alliance is recorded as 5 to 3.
void CampWar::begin(Player&) {
    Dice luck;
    for (int war = 0; war < PastWars; ++war) {
        const int allianceWins = luck.roll(2, Duels - 2);
        record(allianceWins, Duels - allianceWins);
    }
}

// A war won 5 to 3 gives the winners 500 points, the losers 300, and 8 rounds. In a draw the
// alliance fills the winners' fields, and the outcome of 0 tells it apart.
void CampWar::record(int allianceWins, int tribesWins) {
    const int allies = Allies + hasJoined;
    const bool tribesLead = tribesWins > allianceWins;
    const int outcome = allianceWins == tribesWins ? 0
                        : tribesLead               ? CampHistoryDetail::TribesWon
                                                   : CampHistoryDetail::AllianceWon;
    // The number in the title is the count of wars so far plus one, so wars must be put in front
    // and not dropped, or numbers would repeat.
    history.insert(history.begin(), {.title = "第" + std::to_string(history.size() + 1) + "次阵营战　",
                                     .outcome = int16_t(outcome),
                                     .winnersPoints = PointsPerWin * std::max(allianceWins, tribesWins),
                                     .winners = tribesLead ? Tribesmen : allies,
                                     .losersPoints = PointsPerWin * std::min(allianceWins, tribesWins),
                                     .losers = tribesLead ? allies : Tribesmen,
                                     .rounds = int16_t(allianceWins + tribesWins)});
}

// Index 0 of wins is the alliance's, so a lost fight, where !isWon is 1, counts for the tribes.
void CampWar::duel(Player& ally, Player& tribesman) {
    const Outcome outcome = fight(lineupOf(ally), lineupOf(tribesman));
    ++wins[!outcome.isWon];
    battles.push_back({"丹青盟【" + ally.main.roleName + (outcome.isWon ? "】击败了" : "】不敌") +
                           "水墨部【" + tribesman.main.roleName + "】",
                       outcome.battleId});
}

// Throws when `people` is too short; a whole war reaches index 16, so it needs 17 of them, each
// known to findPlayer.
static Player& personAt(size_t index) { return *findPlayer(people.at(index).userId); }

// Battle n pairs people 2n and 2n + 1: after the four outposts, the next are 8 and 9. Does nothing
// when enough have been fought.
void CampWar::fightUntil(size_t duels) {
    while (battles.size() < duels) duel(personAt(2 * battles.size()), personAt(2 * battles.size() + 1));
}

static CampWar& warOf(const Request& request) {
    Player& player = playerOf(request);
    CampWar& war = player.part<CampWar>();
    // Comes before the check for the end, so that a war nobody looked at while it ran is still
    // fought before it is recorded. The ninth tribesman meets the player or goes without an
    // opponent; either way the list grows past Duels and this can't run twice.
    if (war.isRunning() && war.battles.size() < Duels) {
        war.fightUntil(Duels);
        Player& last = personAt(2 * Duels);
        if (war.hasJoined)
            war.duel(player, last);
        else
            war.battles.push_back({"水墨部【" + last.main.roleName + "】没有遇到对手"});
    }
    if (now() >= war.start + WarTime) {
        war.record(war.wins[0], war.wins[1]);
        // Keeps the history alone. The other fields return to their defaults, so the next war
        // gathers from this moment and the player has to join again.
        war = {.history = war.history};
    }
    return war;
}

static CampWarState comingWar(const Request& request) {
    const CampWar& war = warOf(request);
    const std::string camp = war.hasJoined ? OwnCamp : "";
    if (war.isRunning())
        return {0, war.hasJoined ? "两军已经开战，快去看看战报吧" : "两军已经开战，请等待下一次阵营战", camp};
    return {1, "", camp, Allies + war.hasJoined, Tribesmen, secondsUntil(war.start)};
}

CampWarJoining joinOrLeaveWar(const Request& request) {
    CampWar& war = warOf(request);
    const bool isLeaving = request.number("ID") != 0;
    // Joining and leaving end when the war begins, since by then warOf has already fought the
    // duels with or without the player.
    if (war.isRunning()) return {isLeaving, 0, "两军已经开战", war.hasJoined ? OwnCamp : ""};
    war.hasJoined = !isLeaving;
    if (isLeaving) return {1, 1, "你退出了这次阵营战"};
    return {0, 1, "你加入了丹青盟，请等待开战", OwnCamp};
}

CampBattleField battlefield(const Request& request) {
    CampWar& war = warOf(request);
    if (request.text("ID") != OwnCamp) return {.message = "你没有参加这次阵营战"};
    // While the war gathers this plays the four outposts on the first look; once it runs, warOf
    // has gone beyond them.
    war.fightUntil(Outposts);
    CampBattleField field{.hasList = 1, .battles = {war.battles.rbegin(), war.battles.rend()}};
    if (!war.isRunning()) field.battles.insert(field.battles.begin(), {"大军正在集结，两军的前哨已经交手"});
    return field;
}

CampHistoryInfo pastWars(const Request& request) {
    // The request carries the page number as its ID, so it is restated under the keys that the
    // paging helpers are given.
    const Request page{
        .pairs = {{"PageSize", std::to_string(WarsPerPage)}, {"PageIndex", request.text("ID")}}};
    const CampWar& war = warOf(request);
    return {.pageCount = pageCount(war.history, page), .wars = pageOf(war.history, page)};
}

static const Answer answers[] = {{3104, comingWar}};

} // namespace sample
