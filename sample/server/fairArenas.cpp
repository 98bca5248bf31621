/*
 * Plays knockout tournaments of sixteen without a timer: tournamentOf, which the requests here go
 * through, first brings the arena up to date and then hands it out. It creates or replaces the
 * tournament, holds it while the player is missing, and plays the rounds that are due. playRound
 * settles the matches of a round and appends the next ones from the winners, so the list grows
 * from 8 to 15. Entrants are stored by id, and their lineups apart, so a new lineup counts from
 * the next round played.
 */
#include "battle/fair/records.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/server/fairTeams.h"
#include "sample/world/clock.h"
#include "sample/world/fight.h"
#include "sample/world/people.h"

/** The tournaments of the fair arenas. Every player has their own, against fifteen of the `people`. The first
 *  is over. The second hasn't begun: a place in its last match waits for the player, and once that is taken, a
 *  stage is played whenever the countdown ends. Each is followed by another one. */
namespace sample {

constexpr int DecidedArena = 1, Places = 16, WinsNeeded = 2, StageTime = 10 * Minute, Pause = Hour;
constexpr struct Round {
    const char* name;
    int firstMatch, lastMatch;
} Rounds[] = {{"首轮", 1, 8}, {"八强", 9, 12}, {"四强", 13, 14}, {"决赛", 15, 15}};

namespace {
struct Tournament {
    int ownId = 0;
    std::map<int, Lineup> lineups;       // as they were handed in, by user id
    // A match stands at its number minus one, which the lookups rely on.
    std::vector<CFairArenaInfo> matches; // by their numbers; each is there once its round has come
    size_t round = 0;
    int64_t nextStage = 0; // or when the next tournament opens

    bool isOver() const { return round == std::size(Rounds); }
    bool hasPlayer() const { return lineups.contains(ownId); }
    void enter(Player& player, int arena);
    void playMatch(CFairArenaInfo& match);
    void playRound();
};

struct Tournaments {
    std::map<int, Tournament> byArena;
};
} // namespace

static const FairEntrant& winnerOf(const CFairArenaInfo& match) {
    // Only for a match that has been decided; before that winnerSide is 0 and gives no valid
    // index.
    return match.entrants[match.winnerSide - FairSide::First];
}

void Tournament::enter(Player& player, int arena) {
    lineups[ownId] = lineupOf(fairTeamOf(player, arena));
    // Match 8 is the one newTournament leaves half empty. Handing in again writes the same entrant
    // and replaces just the lineup.
    matches[Rounds[0].lastMatch - 1].entrants[1] = {.userId = ownId, .name = player.main.roleName};
}

void Tournament::playMatch(CFairArenaInfo& match) {
    // A battle is told from the attacker's side, and so the player attacks.
    const int attacker = match.entrants[1].userId == ownId, defender = 1 - attacker;
    // A copy, because regrouping changes places and the lineup must be as handed in for the next
    // match.
    Lineup defenders = lineups.at(match.entrants[defender].userId);
    // Two wins decide, so there are two or three battles.
    for (int wins[2] = {}; match.winnerSide == 0;) {
        const Outcome outcome = fight(lineups.at(match.entrants[attacker].userId), defenders);
        const int winner = outcome.isWon ? attacker : defender;
        match.battles.push_back(
            {.winnerSide = uint8_t(FairSide::First + winner), .battleId = outcome.battleId});
        if (++wins[winner] == WinsNeeded) match.winnerSide = match.battles.back().winnerSide;
        // They regroup, or the next battle would be the same.
        for (Fighter& each : defenders) std::swap(each.place, defenders.front().place);
    }
}

void Tournament::playRound() {
    // The round is advanced first, so that isOver below is already true after the final.
    const auto [name, first, last] = Rounds[round++];
    for (int number = first; number <= last; ++number) playMatch(matches[number - 1]);
    // Neighbours meet: the winners of 1 and 2 in match 9, those of 7 and 8 in match 12. The final
    // has first equal to last and adds nothing.
    for (int number = first; number < last; number += 2)
        matches.push_back({.number = uint8_t(matches.size() + 1),
                           .entrants = {winnerOf(matches[number - 1]), winnerOf(matches[number])}});
    // Counted from when the stage was due, not from now, so that missed stages can be caught up.
    // The pause after the final does start now.
    nextStage = isOver() ? now() + Pause : nextStage + StageTime;
}

/** It waits for the player to sign up. */
static Tournament newTournament(Player& player, int arena) {
    Tournament tournament{.ownId = player.main.userId};
    for (int place = 0; place < Places - 1; ++place) {
        // The shift by three for each arena gives them different fields. There must be at least
        // fifteen people, or someone would enter twice.
        const CFriendDetailData& person = people[(place + 3 * (arena - 1)) % people.size()];
        // Even places open a match and odd ones complete it. Place 14 opens match 8, whose other
        // side stays free for the player.
        if (place % 2 == 0) tournament.matches.push_back({.number = uint8_t(place / 2 + 1)});
        tournament.matches.back().entrants[place % 2] = {.userId = person.userId, .name = person.name};
        Player team = drawFairTeam(person.userId * arena);
        tournament.lineups[person.userId] = lineupOf(team);
    }
    return tournament;
}

static Tournament& tournamentOf(const Request& request) {
    Player& player = playerOf(request);
    const int arena = request.number("FATypeID");
    // Has to come before try_emplace, or a refused arena would leave an entry behind.
    fairTeamOf(player, arena); // refuses an arena that there isn't
    auto& all = player.part<Tournaments>().byArena;
    const auto [place, isFirst] = all.try_emplace(arena);
    Tournament& tournament = place->second;
    if (isFirst || (tournament.isOver() && tournament.nextStage <= now()))
        tournament = newTournament(player, arena);
    // isFirst holds for one request only, so later tournaments of this arena wait for a player
    // like the others.
    const bool isDecided = isFirst && arena == DecidedArena;
    if (isDecided) tournament.enter(player, arena);
    // Without the player the countdown starts again instead of running out. This must come before
    // the loop, which would otherwise play match 8 with an empty side.
    if (!tournament.hasPlayer() && tournament.nextStage <= now()) tournament.nextStage = now() + StageTime;
    while (!tournament.isOver() && (isDecided || tournament.nextStage <= now())) tournament.playRound();
    return tournament;
}

// --- Following a tournament

static CFairArenaData standing(const Request& request) {
    const Tournament& tournament = tournamentOf(request);
    CFairArenaData reply{.matches = tournament.matches};
    if (tournament.isOver()) {
        reply.caption = "本届比试已经结束";
        // The list ends with match 15 once the tournament is over, so its last winner is the
        // champion.
        reply.championId = winnerOf(tournament.matches.back()).userId;
        reply.championName = winnerOf(tournament.matches.back()).name;
    } else {
        reply.caption = std::string("后") + Rounds[tournament.round].name + "开战";
        reply.countdown = secondsUntil(tournament.nextStage);
        reply.signedUp = tournament.hasPlayer();
    }
    return reply;
}

static FairLineup lineupOfEntrant(const Request& request) {
    const Tournament& tournament = tournamentOf(request);
    const Player& entrant = lookedAt(request);
    // Shows the lineup that was handed in, which can differ from the team the player has now.
    const auto lineup = tournament.lineups.find(entrant.main.userId);
    if (lineup == tournament.lineups.end()) throw Refusal{"这位侠客没有参加本届比试"};
    FairLineup reply{.name = entrant.main.roleName, .portrait = portraitOf(entrant), .server = "一区 洗砚"};
    for (const Fighter& each : lineup->second) {
        reply.rating += each.values.rating();
        reply.pictures += std::to_string(each.head) + "|";
    }
    return reply;
}

static CMyFairBattleData ownBattles(const Request& request) {
    const Tournament& tournament = tournamentOf(request);
    CMyFairBattleData reply;
    int wins = 0;
    for (const CFairArenaInfo& match : tournament.matches) {
        const FairEntrant* own = findBy(match.entrants, &FairEntrant::userId, tournament.ownId);
        if (!own) continue;
        // The distance from the start of the entrants is the side, 0 or 1, and 1 - side is the
        // opponent.
        const int side = int(own - match.entrants.data());
        // Finds the first round that ends at or after this match: for number 10 that is the
        // second, which ends at 12.
        const Round* round = std::ranges::lower_bound(Rounds, match.number, {}, &Round::lastMatch);
        // The count starts again with each match. One that hasn't been played has no battles and
        // adds no rows.
        for (int count = 0; const CFairArenaDetail& battle : match.battles) {
            const bool isWon = battle.winnerSide == FairSide::First + side;
            reply.battles.push_back({std::string(round->name) + "第" + std::to_string(++count) + "场",
                                     match.entrants[1 - side].name, isWon, battle.battleId});
            wins += isWon;
        }
    }
    reply.footer =
        "本届出战" + std::to_string(reply.battles.size()) + "场，获胜" + std::to_string(wins) + "场";
    return reply;
}

// --- Taking part

static StatusMessage signUp(const Request& request) {
    Tournament& tournament = tournamentOf(request);
    if (tournament.isOver()) return {0, "本届比试已经结束，请等待下一届"};
    if (tournament.hasPlayer()) return {0, "你已经报过名了"};
    if (request.number("DoType") == 0) return {1, "比试只用擂台借给你的英雄。要报名参战吗？"};
    tournament.enter(playerOf(request), request.number("FATypeID"));
    return {1, "报名成功，请排好阵容"};
}

static StatusMessage handIn(const Request& request) {
    Tournament& tournament = tournamentOf(request);
    if (tournament.isOver()) return {0, "本届比试已经结束，请等待下一届"};
    if (!tournament.hasPlayer()) return {0, "请先报名参战"};
    // Rounds that were due have been played by tournamentOf with the old lineup, so this one can't
    // change their results.
    tournament.enter(playerOf(request), request.number("FATypeID"));
    return {1, "阵容已提交"};
}

static const Answer answers[] = {
    {1815, standing}, {1816, signUp}, {1817, handIn}, {1822, lineupOfEntrant}, {1823, ownBattles}};

} // namespace sample
