/*
 * Computes two kinds of rating from what a player owns at the moment of asking. For a role,
 * sharesOf gives the heroes' part in one Type, and scoresOfRole sums these parts and adds what
 * scoresOf and the inlays bring. For a single hero, rowsOf splits the scores into rows, and
 * heroScores sets them beside those of the people's first heroes. Reply 1401 and ratingOf both go
 * through scoresOfRole, so they give the same total.
 */
#include "heroes/role/records.h"
#include "sample/server/role.h"
#include "sample/world/belongings.h"
#include "sample/world/formations.h"
#include "sample/world/people.h"
#include "sample/world/rarityOf.h"

/** What the ratings of the role and of a hero are made of. */
namespace sample {

namespace {

// --- The role: its level, and what the heroes of its formation have

constexpr int LevelType = 1, ScoreOfALevel = 20;

/** The Types from 2 on. */
const struct WornScore {
    int kind;
    int (*of)(const Stack&);
} wornScores[] = {{GoodsKind::Equipment, [](const Stack& piece) { return 10 * rarityOf(piece.row()); }},
                  {GoodsKind::Equipment, [](const Stack& piece) { return piece.row().level; }},
                  {GoodsKind::Equipment, [](const Stack& piece) { return 5 * piece.strengthening; }},
                  {GoodsKind::Soul, [](const Stack& soul) { return 15 * soul.soulLevel; }},
                  {GoodsKind::Soul, [](const Stack& soul) { return 20 * soul.row().quality; }}};

std::vector<Hero*> fightersOf(Player& player) { return heroesIn(player, formationsOf(player).enabled); }

std::vector<CScoreRoleDetail> sharesOf(Player& player, int type) {
    if (type == LevelType) return {{player.main.roleName, 0, player.main.level}};
    // Type 2 becomes index 0 and Type 6 index 4. A Type below 1 gives a negative difference, which
    // turns into a huge size_t, so the one comparison below refuses it as well.
    const size_t index = type - LevelType - 1;
    if (index >= std::size(wornScores)) throw Refusal{"没有这一项评分"};
    std::vector<CScoreRoleDetail> shares;
    for (const Hero* hero : fightersOf(player)) {
        // The row is added before the goods are looked at, so a hero who wears none of this kind
        // is still listed.
        shares.push_back({hero->name});
        for (const Stack* worn : stacksOf(player).wornBy(hero->id, wornScores[index].kind))
            shares.back().value += wornScores[index].of(*worn);
    }
    return shares;
}

CScoreInfoData scoresOfRole(Player& player) {
    CScoreInfoData reply;
    // The size of `reply.scores` decides how many Types are summed. It may be at most one more
    // than the entries of `wornScores`: a Type beyond them throws in sharesOf, and there would be
    // no reply at all. The level comes from sharesOf unweighted and is weighted here, so level 30
    // counts 600.
    for (int type = LevelType; type <= std::ssize(reply.scores); ++type)
        for (const CScoreRoleDetail& share : sharesOf(player, type))
            reply.scores[type - 1] += share.value * (type == LevelType ? ScoreOfALevel : 1);
    // Bound by reference, so the sums below land in the reply.
    auto& [cultivation, culture, suits] = reply.furtherScores;
    for (const Hero* hero : fightersOf(player)) {
        const auto scores = scoresOf(player, *hero);
        cultivation += scores[2];
        culture += scores[3];
        for (const Stack* piece : stacksOf(player).wornBy(hero->id)) suits += 10 * piece->inlayCount;
    }
    reply.total = cultivation + culture + suits;
    for (int score : reply.scores) reply.total += score;
    reply.verdict = verdictOn(reply.total);
    return reply;
}

CScoreInfoData roleScores(const Request& request) { return scoresOfRole(playerOf(request)); }
CScoreRoleData roleShares(const Request& request) {
    return {sharesOf(playerOf(request), request.number("Type"))};
}

// --- A hero, beside the best of those who have come as far

int stageOf(const Hero& hero) { return hero.level / 10 + 1; }

/** In the order of the table. Of equipment, the first row is what strengthening adds and the second the rest. */
std::vector<CScoreHeroInfo> rowsOf(Player& owner, const Hero& hero) {
    const auto scores = scoresOf(owner, hero);
    // Strengthening is removed in a copy of the player, and the hero is scored again with that
    // copy. If the first score falls from 500 to 420, strengthening adds 80, and the rows show 80
    // and 420.
    Player unstrengthened = owner;
    for (Stack& stack : stacksOf(unstrengthened).all) stack.strengthening = 0;
    const int forged = scoresOf(unstrengthened, hero)[0];

    std::vector<CScoreHeroInfo> rows;
    // The score goes in twice, as the hero's own and as the record to beat. Without a better rival
    // the hero therefore holds the record.
    const auto add = [&](int category, int16_t subId, int score) {
        rows.push_back({category, stageOf(hero), subId, score, score});
    };
    add(1, 1, scores[0] - forged);
    add(1, 2, forged);
    for (int category = 2; category <= std::ssize(scores); ++category) add(category, 1, scores[category - 1]);
    return rows;
}

CScoreHeroData heroScores(const Request& request) {
    Player& player = playerOf(request);
    const Hero& hero = heroOf(player, request.number("PetID"));
    std::vector<CScoreHeroInfo> rows = rowsOf(player, hero);
    // Each of the people must have a player with at least one hero, as the first one stands for
    // them.
    for (const CFriendDetailData& person : people) {
        Player& rival = *findPlayer(person.userId);
        const Hero& champion = heroesOf(rival).front();
        // Ten levels make a stage: 20 to 29 are stage 3, and a champion of level 30 is no longer
        // compared with a hero of level 29.
        if (stageOf(champion) != stageOf(hero)) continue;
        const std::vector<CScoreHeroInfo> theirs = rowsOf(rival, champion);
        // rowsOf builds its rows in the same order for whoever is asked about, so the index alone
        // pairs them.
        for (size_t i = 0; i < rows.size(); ++i) {
            // A tie leaves the record, and the name beside it, with whoever had it first.
            if (theirs[i].score <= rows[i].record) continue;
            rows[i].record = theirs[i].score;
            rows[i].recordNote = person.name;
        }
    }
    return {rows};
}

const Answer answers[] = {{1401, roleScores}, {1402, roleShares}, {1403, heroScores}};

} // namespace

int ratingOf(Player& player) { return scoresOfRole(player).total; }

const char* verdictOn(int rating) {
    constexpr const char* verdicts[] = {"初出茅庐", "小有名气", "名动一方", "威震江湖"};
    // One verdict for each thousand: 2500 gives the third. Below 1000, and for a negative rating,
    // it is the first; from 3000 on it stays the last.
    return verdicts[std::clamp(rating / 1000, 0, int(std::size(verdicts)) - 1)];
}

} // namespace sample
