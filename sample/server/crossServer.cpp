/*
 * Draws knockout tables from the `people`, plays them with real fights and lets a player bet on
 * the finals still open. Tables are made lazily: Contest::tableOf draws one when it is first asked
 * for, plays its final once that is due and pays the bets on it in the same step. The handlers
 * that show matches or bets therefore go through tableOf before they read results. A pairing
 * without battles is one still to be played, and that is the test used throughout. Bets refer to a
 * pairing by its id, which is unique over seasons, areas and rounds.
 */
#include "battle/crossServer/records.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/clock.h"
#include "sample/world/fight.h"
#include "sample/world/people.h"

/** The contest between servers. Every player has their own, against the `people`: two seasons, in each area
 *  eight entrants and three rounds. All is decided but the present season's finals of areas 1 and 2, on which
 *  one can bet until their countdown ends. Who signs up does so for the next season. */
namespace sample {

// The latest season comes first, as Present is taken from the front.
constexpr int Seasons[] = {2, 1}, Present = Seasons[0];
// Eight entrants halve to four, two and one, which is why there are three rounds; the two numbers
// must change together.
constexpr int Entrants = 8, Rounds = 3, WinsNeeded = 2, FinalsTime = 30 * Minute, LeastLevel = 40;
constexpr int VotePrice = 10000, MostVotes = 20, Odds = 2;
constexpr int ChampionsReward = 40052, BetReward = 40042;
constexpr const char* Servers[] = {"一区 洗砚", "二区 听松", "三区 折柳"};

namespace {
using Table = std::vector<CServerPkCountDetail>;

// The row is what the player is shown; pairingId and userId are kept beside it to find the final
// and tell whether the choice won.
struct Bet {
    std::string pairingId;
    int userId = 0;
    CServerMyPollDetail row;
};

struct Contest {
    int64_t finals = now() + FinalsTime;
    bool hasSignedUp = false;
    std::map<std::pair<int, int>, Table> tables; // by season and area; each is drawn when it is asked for
    std::vector<Bet> bets;                       // of the present season

    void begin(Player& player);
    Table& tableOf(Player& player, int season, int area);
};

/** A player of a pairing that is still to be played. */
struct Favourite {
    // The pointers lead into the Contest's tables. They hold while other areas are drawn, because
    // a std::map doesn't move its entries and a drawn table isn't resized.
    int area = 0;
    const CServerPkCountInfo* pairing = nullptr;
    const Contestant* player = nullptr;
};
} // namespace

// --- Playing a season

static int areaOf(const Player& player) {
    // From level 60 on it is area 0, from 40 to 59 area 1, below that area 2.
    return player.main.level >= 60 ? 0 : player.main.level >= 40 ? 1 : 2;
}

// The rating is the sum over the lineup at the time of drawing; later changes to the heroes don't
// reach a table already drawn.
static Contestant contestant(Player& player, const char* server) {
    Contestant entry{player.main.userId, player.main.roleName, portraitOf(player), 0, server};
    for (const Fighter& each : lineupOf(player)) {
        entry.rating += each.values.rating();
        entry.heroes.push_back({each.head});
    }
    return entry;
}

/** The stronger people meet in the higher areas. A veteran has the first place of their own. */
static std::vector<Contestant> entrantsOf(Player& player, int season, int area) {
    std::vector<CFriendDetailData> ranked = people;
    // The sort is stable, so people of one level keep their order and the draw comes out the same
    // each time.
    std::ranges::stable_sort(ranked, std::greater(), &CFriendDetailData::level);
    std::vector<Contestant> entrants;
    for (int place = 0; place < Entrants; ++place) {
        // Each area draws on eight ranks, starting 5 lower than the one before: 0 to 7, 5 to 12,
        // 10 to 17. As 3 and 8 share no factor, steps of 3 reach each of the eight once; season 2
        // takes them as 2, 5, 0, 3, 6, 1, 4, 7.
        const int userId = ranked.at(5 * area + (3 * place + season) % Entrants).userId;
        entrants.push_back(contestant(*findPlayer(userId), Servers[userId % std::size(Servers)]));
    }
    // The first place matters: ownBattles looks for the player there.
    if (player.isVeteran && area == areaOf(player)) entrants.front() = contestant(player, Servers[0]);
    return entrants;
}

static const Contestant& winnerOf(const CServerPkCountInfo& pairing) {
    // Whoever wins the last battle has won the pairing, since play stops at the second win. The
    // pairing must have been played, or there is no last battle to read.
    return pairing.players[pairing.winnerOf(pairing.battles.back())];
}

static void play(CServerPkCountInfo& pairing) {
    Lineup sides[2];
    for (const int side : {0, 1}) sides[side] = lineupOf(*findPlayer(pairing.players[side].userId));
    // Ends after two or three battles. The sum of the wins, taken after the count, numbers them
    // from 1.
    for (int wins[2] = {}; std::max(wins[0], wins[1]) < WinsNeeded;) {
        const Outcome outcome = fight(sides[0], sides[1]);
        const int winner = !outcome.isWon;
        ++wins[winner];
        pairing.battles.push_back({wins[0] + wins[1], pairing.players[winner].userId, outcome.battleId});
        // The losers turn their formation round, or the next battle would be the same.
        for (Fighter& each : sides[1 - winner]) each.place = 10 - each.place;
    }
}

/** Up to the final, which is left to play. */
static Table drawTable(std::vector<Contestant> left, int season, int area) {
    Table table;
    for (int number = 1; number <= Rounds; ++number) {
        CServerPkCountDetail round{.number = number};
        std::vector<Contestant> winners;
        for (size_t first = 0; first < left.size(); first += 2) {
            // Neighbours meet. The id is built from digits: season 2, area 1, round 2 and the
            // pairing that starts at entrant 2 give 2000 + 100 + 20 + 2 = 2122.
            CServerPkCountInfo pairing{.players = {left[first], left[first + 1]},
                                       .id =
                                           std::to_string(1000 * season + 100 * area + 10 * number + first)};
            // A contestant's worth grows with the round: a rating of 1500 stands as 1500, 3000 and
            // then 4500.
            for (const int side : {0, 1})
                pairing.values[side] = std::to_string(number * left[first + side].rating);
            if (number < Rounds) {
                play(pairing);
                winners.push_back(winnerOf(pairing));
            }
            round.pairings.push_back(pairing);
        }
        table.push_back(round);
        // Winners keep their order, so whoever comes through the first pairing is again the first
        // player of the next round's first pairing.
        left = winners;
    }
    return table;
}

static CServerPkCountInfo& finalOf(Table& table) { return table.back().pairings.front(); }

/** What it wins is still to be given. */
static Bundle settle(Bet& bet, const CServerPkCountInfo& pairing) {
    // Marks the bet as settled whether it won or not. A winning bet of 3 votes brings 2 * 10000 *
    // 3 = 60000 gold and 3 of the reward goods; the caller decides whether to give them.
    bet.row.isSettled = 1;
    if (winnerOf(pairing).userId != bet.userId) return {};
    bet.row.gold = Odds * VotePrice * bet.row.votes;
    bet.row.goodsId = BetReward;
    bet.row.goodsCount = bet.row.votes;
    return {.gold = bet.row.gold, .goods = {{BetReward, bet.row.votes}}};
}

Table& Contest::tableOf(Player& player, int season, int area) {
    // Has to come before the lookup, which would otherwise add an empty table for a season or area
    // that doesn't exist.
    if (area < 0 || area >= ContestAreas || !std::ranges::count(Seasons, season))
        throw Refusal{"没有这场比赛"};
    Table& table = tables[{season, area}];
    if (table.empty()) table = drawTable(entrantsOf(player, season, area), season, area);
    CServerPkCountInfo& final = finalOf(table);
    // Finals of the past season and of area 0 are played as soon as their table is drawn, the
    // others at the first request after the countdown. Because the battles are empty only once,
    // the bets below are paid only once.
    if (final.battles.empty() && (season != Present || area == 0 || now() >= finals)) {
        play(final);
        for (Bet& bet : bets)
            if (bet.pairingId == final.id) give(player, settle(bet, final));
    }
    return table;
}

/** A veteran has won a bet and lost one. */
void Contest::begin(Player& player) {
    if (!player.isVeteran) return;
    const Table& table = tableOf(player, Present, 0);
    for (const int round : {1, 2}) {
        const CServerPkCountInfo& pairing = table[round - 1].pairings.front();
        const int winner = pairing.winnerOf(pairing.battles.back());
        // In round 1 the winner is chosen, with 2 votes, and in round 2 the loser, with 1 vote.
        const Contestant& chosen = pairing.players[round == 1 ? winner : 1 - winner];
        bets.push_back({pairing.id, chosen.userId, {0, round, chosen.name, 3 - round}});
        // The winnings are dropped on purpose here: these bets belong to the player's past, so
        // they appear as settled without adding gold.
        settle(bets.back(), pairing);
    }
}

static Table& tableOf(const Request& request, int season, int area) {
    Player& player = playerOf(request);
    return player.part<Contest>().tableOf(player, season, area);
}

// --- Taking part

static ContestEntry entry(const Request& request) {
    return {ChampionsReward, playerOf(request).part<Contest>().hasSignedUp};
}

static StatusMessage signUp(const Request& request) {
    Player& player = playerOf(request);
    bool& hasSignedUp = player.part<Contest>().hasSignedUp;
    // Type 1 hands in a lineup and needs an earlier sign-up; other types sign up and need there to
    // be none.
    const bool handsIn = request.number("Type") == 1;
    if (player.main.level < LeastLevel) return {0, "四十级才能报名"};
    if (handsIn != hasSignedUp) return {0, handsIn ? "请先报名" : "你已经报过名了"};
    // A DoType of 0 gets the question and changes nothing.
    if (request.number("DoType") == 0)
        return {1, handsIn ? "要改用现在的阵容出战吗？" : "要以现在的阵容报名下一届群英会吗？"};
    hasSignedUp = true;
    return {1, handsIn ? "阵容已提交" : "报名成功"};
}

// --- Following it

static CServerPkData matchTable(const Request& request) {
    const int year = request.number("Year");
    // A year of 0 means the present season. The reply holds a copy of the table, taken after
    // tableOf has played what was due, so the final read below is up to date.
    CServerPkData reply{.rounds = tableOf(request, year == 0 ? Present : year, request.number("Type"))};
    for (const int season : Seasons) reply.seasons.push_back({season});
    if (const CServerPkCountInfo& final = finalOf(reply.rounds); final.battles.empty()) {
        reply.countdown = secondsUntil(playerOf(request).part<Contest>().finals);
        reply.caption = "距离决赛还有";
    } else {
        reply.hasChampion = 1;
        reply.championName = winnerOf(final).name;
        reply.championPicture = winnerOf(final).picture;
    }
    return reply;
}

static OwnContestBattles ownBattles(const Request& request) {
    const int ownId = playerOf(request).main.userId;
    OwnContestBattles own;
    for (const CServerPkCountDetail& round : tableOf(request, Present, request.number("Type"))) {
        const CServerPkCountInfo& pairing = round.pairings.front(); // the player's, as long as they are in
        // Stops at the first round the player isn't in. If they have no place in this area, that
        // is round 1 and the list stays empty.
        if (pairing.players[0].userId != ownId) break;
        for (const CServerPkBaDetail& battle : pairing.battles)
            own.battles.push_back({"", pairing.players[1].name, battle.winnerId == ownId, battle.battleId});
    }
    return own;
}

/** By what each was worth in their last round. */
static CServerSocialStatusData standings(const Request& request) {
    std::map<std::string, std::string> values;
    for (const CServerPkCountDetail& round :
         tableOf(request, request.number("KFID"), request.number("ServerType")))
        for (const CServerPkCountInfo& pairing : round.pairings)
            for (const int side : {0, 1}) values[pairing.players[side].name] = pairing.values[side];
    CServerSocialStatusData reply;
    for (const auto& [name, value] : values) reply.places.push_back({0, name, value});
    // Sorts by number, the smallest first; as text, 900 would come after 4500. Equal values stay
    // in the order of the names, which the map supplies.
    std::ranges::stable_sort(reply.places, {}, [](const auto& place) { return std::stoi(place.value); });
    return reply;
}

// --- Betting

static CServerMyPollData ownBets(const Request& request) {
    CServerMyPollData reply;
    if (request.number("KFID") != Present) return reply;
    // Has to run before the rows are copied, since it may settle some of them.
    for (int area = 0; area < ContestAreas; ++area) tableOf(request, Present, area); // plays what is due
    for (const Bet& bet : playerOf(request).part<Contest>().bets) reply.bets.push_back(bet.row);
    return reply;
}

/** Whom the request bets on, or why it can't. */
static Lack findFavourite(const Request& request, Favourite& favourite) {
    // The id alone doesn't tell the area here, so the finals of all areas are tried. tableOf plays
    // those whose countdown has ended, and a final with battles is passed over, so a late bet
    // falls through to the last message.
    for (int area = 0; area < ContestAreas; ++area) {
        const CServerPkCountInfo& final = finalOf(tableOf(request, request.number("KFID"), area));
        if (final.id != request.text("KFDID") || !final.battles.empty()) continue;
        favourite = {area, &final, findBy(final.players, &Contestant::userId, request.number("PUserID"))};
        if (findBy(playerOf(request).part<Contest>().bets, &Bet::pairingId, final.id))
            return {"这场比试你已经下过注了"};
        // An empty message means no lack. The player in `favourite` is null when the chosen user
        // isn't in this final, so callers must look at the Lack before using it.
        return {favourite.player ? "" : "这位侠客不在这场比试中"};
    }
    return {"这场比试已经结束，不能下注了"};
}

static BetTerms betTerms(const Request& request) {
    Favourite favourite;
    if (const Lack lack = findFavourite(request, favourite)) return {0, lack.message};
    return {
        1, "", MostVotes, VotePrice,
        "你看好【" + favourite.player->name +
            "】赢下这场决赛。\n押中可得双倍金币，每票另赠一颗培元丹；押错不予退还。\n每场比试只能下注一次。"};
}

static StatusMessage placeBet(const Request& request) {
    Player& player = playerOf(request);
    Favourite favourite;
    if (const Lack lack = findFavourite(request, favourite)) return {0, lack.message};
    const int votes = request.number("Num");
    // Checked before the price is worked out, so it stays between 10000 and 200000 gold.
    if (votes < 1 || votes > MostVotes) return {0, "票数不对"};
    const Bundle price{.gold = votes * VotePrice};
    const bool asks = request.number("DoType") == 0;
    // A question only looks at whether the player could pay; the real bet pays at once. Both have
    // passed the same checks, as time may have run out between them.
    if (const Lack lack = asks ? lackOf(player, price) : pay(player, price)) return {0, lack.message};
    if (asks)
        return {1, "要花费" + price.text() + "，为【" + favourite.player->name + "】下注" +
                       std::to_string(votes) + "票吗？"};
    // Recorded after the payment. From now on findFavourite refuses another bet on this final, and
    // tableOf settles this one when the final is played.
    player.part<Contest>().bets.push_back({favourite.pairing->id,
                                           favourite.player->userId,
                                           {favourite.area, Rounds, favourite.player->name, votes}});
    return {1, "下注成功"};
}

static const Answer answers[] = {{1801, entry},    {1802, signUp},  {1803, matchTable}, {1804, ownBattles},
                                 {1805, betTerms}, {1806, ownBets}, {1807, standings},  {1808, placeBet}};

} // namespace sample
