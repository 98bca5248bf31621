/*
 * Runs the timed activities that a guild opens for an hour: a circle of five places and an endless
 * trial, along with the listing and state of the boss fight. Each handler builds a Member from the
 * request, which ties the player to the guild and its shared activities. openActivity pays and
 * sets the end time, from which stateOf tells whether an activity is open. The circle belongs to
 * the guild, but trial records belong to the player and start afresh each day.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "guild/hall/DoingsReplies.h"
#include "sample/server/guilds.h"
#include "sample/world/clock.h"
#include "sample/world/monsters.h"
#include "sample/world/people.h"

/** What a guild does together. The fight against its boss is in bosses.cpp. */
namespace sample {
namespace {

using namespace GuildActivity;

/** In the order of their ids. */
const struct {
    const char* name;
    int picture;
    Bundle price; // of opening it
    const char* description;
} activityRows[] = {
    {"五行阵", 47101, {.gold = 1000}, "五人各守一行，入阵便有奖赏；补齐最后一行的人，奖赏加倍。"},
    {"无尽试炼",
     47102,
     {.gold = 2000},
     "妖物一波强过一波，没有尽头。每次挑战连闯两波，败了便停在原地，次日从头再来。每闯过一波，都可以领取<vuk><1>金币、贡献和金丝楠木<1/><2>254,200,10<2/><vuk/>。"},
    {"战盟首领",
     47103,
     {.gold = 3000},
     "石青魇与玄墨君盘踞在浮岩之上，凭一人之力难以撼动。召集大家轮番上阵吧！"
     "<vuk><1>造成的伤害越高，赏金越多<1/><2>254,200,10<2/><vuk/>。"},
};
constexpr int OpenTime = Hour;

// With three places taken at the opening, at least two are left for players.
constexpr size_t Elements = 5, EarlyBirds = 3;
constexpr int FirstElementIcon = 47201;
constexpr int WavesOfAChallenge = 2, FirstWaveLag = 12; // levels below the player
constexpr size_t RankingLines = 20;

struct Activities {
    // An id without an entry reads as 0, which stateOf treats as an activity that isn't running.
    std::map<int, int64_t> ends; // by id
    std::vector<int> inCircle;   // the user ids of those who hold an element
};

/** A player's. */
struct TrialRecord {
    // Waves from 1 to bestToday are won today, and those up to rewarded are paid for; rewarded
    // doesn't exceed bestToday.
    int day = 0;
    int bestEver = 0, bestToday = 0, rewarded = 0;

    /** Those whom nobody plays have tried it before. */
    void begin(Player& player) {
        // Whole division: level 31 gives 10 waves, and a level below 3 gives none, which keeps the
        // player out of the ranking.
        if (findBy(people, &CFriendDetailData::userId, player.main.userId)) bestEver = player.main.level / 3;
    }
};

// Go through this rather than the part itself, since it is what turns the day. On a new day
// bestToday and rewarded fall to 0, so rewards not fetched by then lapse, while bestEver is
// carried over.
TrialRecord& trialOf(Player& player) {
    TrialRecord& record = player.part<TrialRecord>();
    if (record.day != today()) record = {.day = today(), .bestEver = record.bestEver};
    return record;
}

/** Who asks, and of which guild. */
struct Member {
    explicit Member(const Request& request)
        : player(playerOf(request)), onlyAsks(request.number("DoType") == 0) {}
    Player& player;
    bool onlyAsks;
    // Members are initialised in the order of declaration: guild needs player, and activities
    // needs guild. Don't reorder them.
    Guild& guild = guildOf(player);
    Activities& activities = guild.part<Activities>();

    ActivityState stateOf(int id) const {
        const auto& row = activityRows[id - 1];
        // The id must be checked by the caller. The lookup adds an entry for an unopened activity,
        // which is possible in a const method because activities is a reference.
        const int left = secondsUntil(activities.ends[id]);
        return {row.picture, row.name, left > 0, left, row.description};
    }
    void note(const std::string& deed) const { guild.note(GuildLog::System, player.main.roleName + deed); }
};

// --- Listing and opening

CGangActivityData listActivities(const Request&) {
    CGangActivityData list;
    for (int id = 0; const auto& row : activityRows)
        list.activities.push_back({.activityId = ++id, .name = row.name, .picture = row.picture});
    return list;
}

/** Some of the members whom nobody plays come at once. */
void formCircle(const Member& me) {
    // The circle isn't emptied when its hour ends but here, at the next opening. The early ones
    // are the first three in the guild's order that people lists, or fewer if it has fewer.
    std::vector<int>& circle = me.activities.inCircle;
    circle.clear();
    for (const Guild::Member& member : me.guild.members)
        if (circle.size() < EarlyBirds && findBy(people, &CFriendDetailData::userId, member.userId))
            circle.push_back(member.userId);
}

StatusMessage openActivity(const Request& request) {
    const Member me(request);
    const int id = request.number("ActivitiesID");
    // Must come before the rows are indexed with id - 1.
    if (id < FiveElements || id > Boss) return {0, "没有这项活动"};
    const std::string name = activityRows[id - 1].name;
    const Bundle& price = activityRows[id - 1].price;
    if (me.stateOf(id).isOpen()) return {0, name + "已经开启了"};
    if (me.onlyAsks) return {1, "花费" + price.text() + "，为战盟开启" + name + "一小时吗？"};
    if (auto lack = pay(me.player, price)) return {0, lack.message};
    // Set after the payment, so a player who can't pay opens nothing.
    me.activities.ends[id] = now() + OpenTime;
    if (id == FiveElements) formCircle(me);
    me.note("开启了" + name);
    return {1, name + "已开启"};
}

ActivityState describeBoss(const Request& request) { return Member(request).stateOf(Boss); }

// --- The five elements

CFiveDropData describeCircle(const Request& request) {
    const Member me(request);
    CFiveDropData event = {me.stateOf(FiveElements)};
    // Icons follow the order of joining: 47201 for the first, 47205 for the fifth.
    for (int icon = FirstElementIcon; int userId : me.activities.inCircle)
        event.elements.push_back({userId, findPlayer(userId)->main.roleName, 0, icon++});
    return event;
}

StatusMessage joinCircle(const Request& request) {
    const Member me(request);
    std::vector<int>& circle = me.activities.inCircle;
    if (!me.stateOf(FiveElements).isOpen()) return {0, "五行阵还没有开启"};
    if (std::ranges::count(circle, me.player.main.userId)) return {0, "你已经在阵中了"};
    if (circle.size() == Elements) return {0, "五行已经齐了，下次请早"};
    if (me.onlyAsks) return {1, "入阵镇守一行吗？"};
    circle.push_back(me.player.main.userId);
    // Counted after the player has been added: the fifth gets 60 contribution and 6 timber, the
    // others who join this way 30 and 3.
    const int share = circle.size() == Elements ? 2 : 1;
    const Bundle reward = {.contribution = 30 * share, .goods = {{GuildTimber, 3 * share}}};
    give(me.player, reward);
    me.note("加入了五行阵");
    return {1, "入阵成功，获得" + reward.text()};
}

// --- The endless trial

CEndlessData describeTrial(const Request& request) {
    const Member me(request);
    return {me.stateOf(Trial), trialOf(me.player).bestEver, trialOf(me.player).bestToday};
}

CEndlessRankData rankTrial(const Request&) {
    std::vector<CEndlessRankDetail> lines;
    for (const Guild& guild : worldPart<Guilds>().all)
        for (const Guild::Member& member : guild.members) {
            Player& player = *findPlayer(member.userId);
            // Those who have never won a wave are left out. Calling trialOf also turns the day for
            // each member, which leaves bestEver as it is.
            if (const int best = trialOf(player).bestEver)
                lines.push_back({member.userId, player.main.roleName, player.main.level, portraitOf(player),
                                 guild.name, best});
        }
    // Stable, so equal results keep the order of guilds and members. The cut to 20 has to follow
    // the sorting.
    std::ranges::stable_sort(lines, std::greater(), &CEndlessRankDetail::bestWaves);
    if (lines.size() > RankingLines) lines.resize(RankingLines);
    return {lines};
}

Lineup wave(int number, const Player& against) {
    // Against level 30, wave 1 has level 18 and wave 3 level 22. Up to level 13 the first wave
    // stays at level 1.
    const int level = std::max(1, against.main.level - FirstWaveLag) + 2 * (number - 1);
    Lineup monsters;
    for (int place : {1, 3, 5})
        monsters.push_back(
            monster(monsterKinds()[(number + place / 5) % monsterKinds().size()], level, place));
    return monsters;
}

TrialChallenge challengeTrial(const Request& request) {
    const Member me(request);
    TrialRecord& record = trialOf(me.player);
    if (!me.stateOf(Trial).isOpen()) return {0, "无尽试炼还没有开启"};
    if (me.onlyAsks) return {1, "从第" + std::to_string(record.bestToday + 1) + "波开始挑战吗？"};
    TrialChallenge series = {1};
    // Fights up to two waves and stops at a defeat. Each victory raises bestToday at once, so the
    // next turn meets the following wave; a lost wave is met again at the next challenge.
    for (bool goesOn = true; goesOn && std::ssize(series.battles) < WavesOfAChallenge;) {
        const int number = record.bestToday + 1;
        const Lineup own = lineupOf(me.player);
        // The third wave is worth 600 gold and 90 experience before spoilsFor. The battle is told
        // of the spoils in advance, but they are given only after a victory.
        const Bundle spoils = spoilsFor(me.player, {.gold = 200 * number, .experience = 30 * number});
        const Outcome outcome = fight(own, wave(number, me.player), spoils);
        if (outcome.isWon) giveSpoils(me.player, own, spoils);
        series.battles.push_back({outcome.battleId});
        goesOn = outcome.isWon;
        record.bestToday += outcome.isWon;
    }
    record.bestEver = std::max(record.bestEver, record.bestToday);
    me.note("挑战无尽试炼，今日已闯过" + std::to_string(record.bestToday) + "波");
    return series;
}

StatusMessage rewardTrial(const Request& request) {
    const Member me(request);
    TrialRecord& record = trialOf(me.player);
    // With 3 waves won and 1 rewarded, 2 are due: 3000 gold, 20 contribution and 2 timber. The
    // trial needn't be open any more, but it must still be the same day.
    const int waves = record.bestToday - record.rewarded;
    if (waves == 0) return {0, "再闯过一波，才有奖励可领"};
    const Bundle reward = {.gold = 1500 * waves, .contribution = 10 * waves, .goods = {{GuildTimber, waves}}};
    if (me.onlyAsks) return {1, "领取" + std::to_string(waves) + "波的奖励吗？"};
    record.rewarded = record.bestToday;
    give(me.player, reward);
    me.note("领取了无尽试炼的奖励");
    return {1, "获得" + reward.text()};
}

const Answer answers[] = {{2816, listActivities}, {2822, describeCircle}, {2823, joinCircle},
                          {2824, openActivity},   {2825, describeTrial},  {2826, rankTrial},
                          {2827, challengeTrial}, {2828, rewardTrial},    {2833, describeBoss}};

} // namespace
} // namespace sample
