/*
 * Holds teams of up to one user per row and takes them from founding through the room to a battle
 * of two waves. Requests start by building an Asker, which finds the player, their team and their
 * row in it. Those who sit down or leave pass through seat and unseat, which also bring the
 * members' teamList up to date, so rows shouldn't be filled or cleared in other ways. A row with
 * user id 0 is free, and a hero id of 0 is an empty place. The battle is fought by everybody's
 * placed heroes, but the asker alone pays and is rewarded.
 */
#include "sample/server/teams.h"

#include "battle/teams/CTeamInfoData.h"
#include "battle/teams/startTeamBattle.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/clock.h"
#include "sample/world/people.h"
#include "sample/world/stages.h"

/** Teams, from their founding to their battles. */
namespace sample {

constexpr int RestTime = 5 * Minute, Waves = 2;
const Bundle PriceOfHaste = {.premium = 10};

// --- Who is in a team

static bool isPerson(int userId) { return findBy(people, &CFriendDetailData::userId, userId); }
// With the id 0 this finds the first free row, which is how join uses it.
static Team::Row* rowOf(Team& team, int userId) { return findBy(team.rows, &Team::Row::userId, userId); }

// The first match is enough, because found, join and invite turn away whoever has a team already.
Team* Teams::of(int userId) {
    for (Team& team : all)
        if (rowOf(team, userId)) return &team;
    return nullptr;
}

/** Reply 1005 names the members. */
static void tellMembers(const Team& team) {
    std::vector<CMainTeamInfo> names;
    for (const Team::Row& row : team.rows)
        if (const Player* member = findPlayer(row.userId))
            names.push_back({member->main.roleName, row.userId, member->main.level});
    for (const Team::Row& row : team.rows)
        if (Player* member = findPlayer(row.userId)) member->main.teamList = names;
}

/** A player knows their row by their heroes in it, so one is placed for them. The people place all three. */
static void seat(Team& team, Team::Row& row, Player& player) {
    const bool isPlayed = !isPerson(player.main.userId);
    row = {.userId = player.main.userId, .isReady = !isPlayed};
    // A player gets one hero placed, one of the people up to three if they have as many. The other
    // places stay 0.
    const size_t count = std::min(heroesOf(player).size(), isPlayed ? 1 : row.heroIds.size());
    auto hero = heroesOf(player).begin();
    for (size_t rank = 0; rank < count; ++rank) row.heroIds[rank] = hero++->id;
    tellMembers(team);
}

static void unseat(Team& team, Team::Row& row) {
    // Whoever leaves is cleared while the row still holds their id; tellMembers reaches just those
    // who remain.
    if (Player* member = findPlayer(row.userId)) member->main.teamList.clear();
    row = {};
    tellMembers(team);
}

void Teams::begin() {
    constexpr struct {
        int storeyId, levelLimitId;
        // One id for each row, from the first to the last; 0 leaves the row empty.
        std::array<int, TeamPoint::Rows> userIds;
    } Founded[] = {
        {620101, 0, {902, 901, 0}}, {620101, 1, {0, 905, 0}}, {620102, 0, {907, 904, 918}},
        {620103, 1, {0, 908, 912}}, {620201, 2, {0, 906, 0}}, {620102, 0, {0, 913, 0}},
        {620301, 3, {0, 917, 0}},
    };
    for (const auto& [storeyId, levelLimitId, userIds] : Founded) {
        Team& team =
            all.emplace_back(Team{.id = newId(), .storeyId = storeyId, .levelLimitId = levelLimitId});
        for (int row = 0; row < TeamPoint::Rows; ++row)
            if (Player* person = findPlayer(userIds[row])) seat(team, team.rows[row], *person);
    }
}

namespace {
/** Who asks, and their team if they have one. */
struct Asker {
    explicit Asker(const Request& request) : player(playerOf(request)) {}
    bool leads() const { return team && team->leaderId() == player.main.userId; }
    int rest() const { return secondsUntil(player.part<TeamRest>().end); }

    // The order of these three matters: members are initialised as they are declared, the team is
    // looked up by the player, and the row by the team.
    Player& player;
    // Null without a team, and the row is null then too. A handler must check this, or leads(),
    // before it touches either.
    Team* team = worldPart<Teams>().of(player.main.userId);
    Team::Row* row = team ? rowOf(*team, player.main.userId) : nullptr;
};
const StatusMessage NoTeam{0, "你还没有队伍"}, HasTeam{0, "你已经在队伍中了"},
    NoLeader{0, "只有队长才能这样做"};
} // namespace

// --- Limits

static const CLVLimitedInfo* limitOf(const std::vector<CLVLimitedInfo>& limits, int id) {
    return findBy(limits, &CLVLimitedInfo::limitId, id);
}

static std::string textOf(const CLVLimitedInfo* limit) {
    return limit ? std::to_string(limit->lower) + "~" + std::to_string(limit->upper) : "不限";
}

/** Why the team doesn't take somebody; empty if it does. */
static std::string objection(const Team& team, Player& player) {
    static const CCreateTeamData choices = teamChoices();
    const auto admits = [](const CLVLimitedInfo* limit, int value) {
        return !limit || (value >= limit->lower && value <= limit->upper);
    };
    int score = 0;
    for (const Fighter& each : lineupOf(player)) score += each.values.rating();
    const int minLevel = stageOf(team.storeyId).minLevel;
    if (player.main.level < minLevel) return "这个副本需要" + std::to_string(minLevel) + "级";
    if (!admits(limitOf(choices.levelLimits, team.levelLimitId), player.main.level))
        return "等级不符合队伍的要求";
    if (!admits(limitOf(choices.scoreLimits, team.scoreLimitId), score)) return "评分不符合队伍的要求";
    return "";
}

// --- Founding, joining and leaving

static StatusMessage found(const Request& request) {
    const Asker me(request);
    if (me.team) return HasTeam;
    Team team = {.id = newId(), .storeyId = request.number("StoreyID")};
    if (stageOf(team.storeyId).mode != Stage::Team) return {0, "这里不是组队副本"};
    // Asked before the chosen limits are set, so the founder has to meet the stage's level but not
    // the limits they choose for others.
    if (const std::string why = objection(team, me.player); !why.empty()) return {0, why};
    team.levelLimitId = request.number("LSID1");
    team.scoreLimitId = request.number("LSID2");
    seat(team, team.rows[TeamPoint::Middle], me.player);
    // The list takes a copy, so the founder has to be seated before this. New teams stand in
    // front, and so come first among those of their stage in listTeams.
    worldPart<Teams>().all.push_front(team);
    return {1, ""};
}

/** There are too few people to fill every storey, so the others' teams follow those that are asked for. */
static CTeamInfoData listTeams(const Request& request) {
    const CCreateTeamData choices = teamChoices();
    const std::list<Team>& all = worldPart<Teams>().all;
    // A copy is sorted, not the shared list. The partition is stable, so both groups keep the
    // order in which the teams stand there.
    std::vector<Team> teams(all.begin(), all.end());
    std::ranges::stable_partition(
        teams, [&](const Team& team) { return team.storeyId == request.number("StoreyID"); });
    CTeamInfoData page = {.pageCount = pageCount(teams, request)};
    for (const Team& team : pageOf(teams, request)) {
        page.teams.push_back({.teamId = team.id,
                              .name = findPlayer(team.leaderId())->main.roleName,
                              .lineA = "等级：" + textOf(limitOf(choices.levelLimits, team.levelLimitId)),
                              .lineB = "评分：" + textOf(limitOf(choices.scoreLimits, team.scoreLimitId)),
                              .lineC = stageOf(team.storeyId).name});
        for (const Team::Row& row : team.rows)
            if (const Player* member = findPlayer(row.userId))
                page.teams.back().members.push_back({row.userId, member->main.roleName});
    }
    return page;
}

static StatusMessage join(const Request& request) {
    const Asker me(request);
    if (me.team) return HasTeam;
    Team* team = findBy(worldPart<Teams>().all, &Team::id, request.number("TeamID"));
    if (!team) return {0, "这支队伍已经解散了"};
    Team::Row* free = rowOf(*team, 0);
    if (!free) return {0, "这支队伍已经满员了"};
    if (const std::string why = objection(*team, me.player); !why.empty()) return {0, why};
    seat(*team, *free, me.player);
    return {1, "你加入了" + findPlayer(team->leaderId())->main.roleName + "的队伍"};
}

static StatusMessage leave(const Request& request) {
    const Asker me(request);
    if (!me.team) return NoTeam;
    // A member frees just their own row. When the leader goes, the team goes with them.
    if (!me.leads()) {
        unseat(*me.team, *me.row);
        return {1, "你离开了队伍"};
    }
    // Each row is emptied before the team is removed, or the former members would keep a teamList
    // of a team that no longer exists.
    for (Team::Row& row : me.team->rows) unseat(*me.team, row);
    // The id is copied into the lambda because the team it comes from is destroyed on the way.
    worldPart<Teams>().all.remove_if([id = me.team->id](const Team& team) { return team.id == id; });
    return {1, "队伍已解散"};
}

/** The client names one of the member's heroes. */
static StatusMessage kick(const Request& request) {
    const Asker me(request);
    if (!me.leads()) return NoLeader;
    for (Team::Row& row : me.team->rows) {
        if (!findBy(row.heroIds, std::identity(), request.number("DoUserID"))) continue;
        // A leader gets out through leave, which dissolves the team. Removed here, they would
        // leave it without its leader.
        if (&row == me.row) return {0, "不能把自己请出队伍"};
        unseat(*me.team, row);
        return {1, ""};
    }
    return {0, "这位队友已经离开了"};
}

/** Null unless the key names the upper or the lower row. */
static Team::Row* outerRow(Team& team, const Request& request, const std::string& key) {
    // Requests count rows from 1, the array from 0. The middle row gives null, so nobody can be
    // invited into it and a swap can't move its member, who is the founder in a team made by
    // found.
    const int row = request.number(key) - 1;
    return row == TeamPoint::Upper || row == TeamPoint::Lower ? &team.rows[row] : nullptr;
}

/** The first of the people who has no team and suits this one comes at once. */
static StatusMessage invite(const Request& request) {
    const Asker me(request);
    if (!me.team) return NoTeam;
    Team::Row* row = outerRow(*me.team, request, "A");
    // A row that can't be chosen gets the same answer as one that is taken.
    if (!row || row->userId) return {0, "这一路已经有人了"};
    if (request.number("DoType") == 0) return {1, "要向各路侠客发出组队邀请吗？"};
    for (const CFriendDetailData& person : people) {
        Player& guest = *findPlayer(person.userId);
        // Goes through the people in their order and skips those who have a team or whom objection
        // turns away for their level or rating.
        if (worldPart<Teams>().of(person.userId) || !objection(*me.team, guest).empty()) continue;
        seat(*me.team, *row, guest);
        return {1, person.name + "应邀加入了队伍"};
    }
    return {1, "邀请已发出，暂时无人响应"};
}

// --- The room

static bool isReady(const Team& team) {
    return std::ranges::all_of(team.rows, [&](const Team::Row& row) {
        return !row.userId || row.isReady || row.userId == team.leaderId();
    });
}

/** Calls `visit(row, owner, hero, point)`. */
static void forEachPlaced(const Team& team, auto visit) {
    // Points go from 1 to Count, and each one stands for a row and a rank in it. Free rows, empty
    // places and heroes that their owner no longer has are passed over, so `visit` gets real
    // heroes, in the order of the points.
    for (int point = 1; point <= TeamPoint::Count; ++point) {
        const Team::Row& row = team.rows[TeamPoint::row(point)];
        Player* owner = findPlayer(row.userId);
        if (const Hero* hero = owner ? findHero(*owner, row.heroIds[TeamPoint::rank(point)]) : nullptr)
            visit(row, *owner, *hero, point);
    }
}

static CTeamGernalData room(const Request& request) {
    const Asker me(request);
    CTeamGernalData room = {.challengesLeft = me.player.part<Progress>().teamTries(), .countdown = me.rest()};
    for (const Hero& hero : heroesOf(me.player))
        room.heroes.push_back({hero.id, hero.name, hero.row().heroValue2});
    // Without a team the answer still has the tries, the rest and the player's heroes.
    if (!me.team) return room;
    room.canStart = isReady(*me.team) && me.rest() == 0;
    room.target = me.team->storeyId;
    room.inTeam = 1;
    room.leader = me.leads();
    forEachPlaced(*me.team, [&](const Team::Row& row, Player& owner, const Hero& hero, int point) {
        room.cards.push_back({.ownerId = row.userId,
                              .petId = hero.id,
                              .name = hero.name,
                              .pictureId = hero.row().heroValue2,
                              .point = point,
                              .ready = row.isReady,
                              .secondName = owner.main.roleName});
    });
    return room;
}

/** Whoever stands on the point changes places with the hero. */
static StatusMessage place(const Request& request) {
    const Asker me(request);
    const int heroId = request.number("PetID"), point = request.number("Point");
    if (!me.team) return NoTeam;
    // The places of a row are fixed while it is ready, so the others can rely on what they see.
    if (me.row->isReady) return {0, "请先取消准备"};
    if (!findHero(me.player, heroId)) return {0, "你没有这位英雄"};
    std::array<int, 3>& placed = me.row->heroIds;
    // Null if the hero isn't placed yet. This has to be looked up before the exchange below, after
    // which the hero could be found on the new place instead of the old one.
    int* from = findBy(placed, std::identity(), heroId);
    if (point == 0) {
        // Two zeros among the three places mean that one hero is left, and that one has to stay.
        if (std::ranges::count(placed, 0) == std::ssize(placed) - 1) return {0, "至少要留一位英雄上阵"};
        if (from) *from = 0;
        return {1, ""};
    }
    // The point is checked first because the row it gives is used as an index.
    if (!TeamPoint::exists(point) || &me.team->rows[TeamPoint::row(point)] != me.row)
        return {0, "只能在自己的一路布阵"};
    // With heroes 7, 8 and 0 placed, moving 7 to the second place takes 8 out, and the next line
    // puts 8 where 7 was: 8, 7, 0. If the hero comes from outside, the one replaced leaves the
    // field.
    const int other = std::exchange(placed[TeamPoint::rank(point)], heroId);
    if (from) *from = other;
    return {1, ""};
}

static StatusMessage getReady(const Request& request) {
    const Asker me(request);
    if (!me.team) return NoTeam;
    me.row->isReady = request.number("Type") == 1;
    return {1, ""};
}

static StatusMessage swapRows(const Request& request) {
    const Asker me(request);
    if (!me.leads()) return NoLeader;
    Team::Row *one = outerRow(*me.team, request, "A"), *other = outerRow(*me.team, request, "B");
    if (!one || !other) return {0, "只有上下两路可以互换"};
    // Whole rows change places, with user, heroes and readiness. One of them may be free, which
    // simply moves the member across.
    std::swap(*one, *other);
    return {1, ""};
}

/** A member who leaves it to the server is ready. */
static StatusMessage automate(const Request& request) {
    const Asker me(request);
    if (!me.team) return NoTeam;
    const bool isOn = request.number("IsAuto") != 0;
    // The leader's flag is left alone: isReady doesn't ask for it, and place would refuse to move
    // heroes in a ready row.
    if (!me.leads()) me.row->isReady = isOn;
    return {1, isOn ? "已开启自动准备" : "已关闭自动准备"};
}

static StatusMessage endRest(const Request& request) {
    const Asker me(request);
    // Checked before the question and the payment, so that nobody pays for a rest that is over.
    if (me.rest() == 0) return {0, "冷却已经结束了"};
    if (request.number("DoType") == 0) return {1, "花费" + PriceOfHaste.text() + "立即结束冷却吗？"};
    if (auto lack = pay(me.player, PriceOfHaste)) return {0, lack.message};
    me.player.part<TeamRest>().end = 0;
    return {1, "冷却已结束"};
}

// --- The battle

static TeamBattles start(const Request& request) {
    const Asker me(request);
    if (!me.team) return {0, NoTeam.message};
    // Nobody plays the people, so their teams start when a member asks.
    if (!me.leads() && !isPerson(me.team->leaderId())) return {0, NoLeader.message};
    if (!isReady(*me.team)) return {0, "还有队员没有准备好"};
    const Stage& storey = stageOf(request.number("SID"));
    Progress& progress = me.player.part<Progress>();
    if (storey.mode != Stage::Team) return {0, "这里不是组队副本"};
    if (me.player.main.level < storey.minLevel)
        return {0, "这个副本需要" + std::to_string(storey.minLevel) + "级"};
    if (progress.teamTries() == 0) return {0, "今天的挑战次数已经用完了"};
    if (me.rest() > 0) return {0, "队伍还在冷却中"};
    // The payment comes after all the other checks, so a refusal costs nothing. From here on the
    // stamina, the try and the rest are used up, whether the battle is won or lost, and for the
    // asker alone.
    if (auto lack = pay(me.player, {.stamina = storey.stamina()})) return {0, lack.message};
    --progress.teamTries();
    me.player.part<TeamRest>().end = now() + RestTime;

    Lineup own;
    forEachPlaced(*me.team, [&](const Team::Row&, Player& owner, const Hero& hero, int point) {
        own.push_back(fighter(owner, hero, point));
    });
    // Worked out once, so that the last battle is given the same rewards that are handed out after
    // it.
    const Bundle rewards = storey.rewardsFor(me.player);
    TeamBattles series = {.status = 1};
    // The first wave is fought for an empty bundle, the last one against the enemies of
    // enemies(true) and for the rewards. A defeat returns the battles fought so far and skips the
    // spoils and the entry in `passed`.
    for (int wave = 1; wave <= Waves; ++wave) {
        const bool isLast = wave == Waves;
        const Outcome outcome = fight(own, storey.enemies(isLast), isLast ? rewards : Bundle());
        series.battles.push_back({outcome.battleId});
        if (!outcome.isWon) return series;
    }
    giveSpoils(me.player, own, rewards);
    progress.passed.insert(storey.id);
    return series;
}

static const Answer answers[] = {
    {8702, found},    {8703, listTeams}, {8704, join},     {8705, leave}, {8706, room},
    {8707, place},    {8708, kick},      {8709, getReady}, {8710, start}, {8711, swapRows},
    {8713, automate}, {8714, endRest},   {8715, invite},
};

} // namespace sample
