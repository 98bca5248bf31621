/*
 * Finds the guild of a player, takes members in and lets them go, and sets up the guilds of a new
 * world. Membership is decided by the guilds' member lists; `admit` and `release` write the
 * player's `gangId` along with them, but `findGuild` doesn't read it. The first guilds are filled
 * through the same `admit` and `note` as later changes, and at the end their log entries are moved
 * into the past.
 */
#include "sample/server/guilds.h"

#include "core/findBy.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"

/** The guilds that the world begins with, and who is in them. */
namespace sample {

int Guild::postOf(const Player& player) const {
    const Member* member = findBy(members, &Member::userId, player.main.userId);
    return member ? member->post : Post::None;
}

Player& Guild::leader() const {
    // Both lookups are used without a check, so a guild must have a leader, and that leader must
    // be a player who can be found.
    return *findPlayer(findBy(members, &Member::post, int(Post::Leader))->userId);
}

void Guild::note(GuildLog::Kind kind, const std::string& text) {
    log.insert(log.begin(), {kind, text, now()});
}

void Guild::admit(Player& player, int post) {
    members.push_back({player.main.userId, post});
    // Only the application to this guild is dropped; nothing happens if there was none.
    std::erase(applicants, player.main.userId);
    player.main.gangId = id;
}

void Guild::release(Player& player) {
    std::erase_if(members, [&](const Member& member) { return member.userId == player.main.userId; });
    player.main.gangId = 0;
}

// Guilds sit in a std::list, so the pointer stays good when others are added.
Guild* findGuild(const Player& player) {
    for (Guild& guild : worldPart<Guilds>().all)
        if (guild.postOf(player) != Post::None) return &guild;
    return nullptr;
}

Guild& guildOf(const Player& player) {
    Guild* guild = findGuild(player);
    // Thrown rather than returned, so callers can use the guild without checking it.
    if (!guild) throw Refusal{"你还没有加入战盟"};
    return *guild;
}

// --- How it all begins

/** They have been there for a while, and so have earned something. */
static void enrol(Guild& guild, const std::vector<Guild::Member>& members) {
    for (const auto& [userId, post] : members) {
        Player& player = *findPlayer(userId);
        guild.admit(player, post);
        // The factor is 5 for the leader and falls to 1 for a common member: at level 30 that is
        // 1500 against 300.
        give(player, {.contribution = 10 * player.main.level * (Post::Common + 1 - post)});
        const bool isLeader = post == Post::Leader;
        guild.note(GuildLog::System,
                   player.main.roleName + (isLeader ? "创建了" + guild.name : "加入了战盟"));
    }
}

static Guild firstGuild() {
    using namespace Post;
    Guild guild = {.id = 1,
                   .name = "听雨楼",
                   .notice = "小楼一夜听春雨。每日别忘了捐献，晚上一起打首领。出门在外，莫忘报上名号。",
                   .emblem = 43001,
                   .level = 5,
                   .experience = 1800,
                   .applicants = {907, 909, 918}};
    const std::vector<Player>& roles = rolesOf("three");
    // Those listed without a post are common members, by the default in `Member`.
    enrol(guild, {{roles[0].main.userId, Leader},
                  {911, Deputy},
                  {903, Elder},
                  {901, Elder},
                  {902, Elite},
                  {roles[1].main.userId, Elite},
                  {904},
                  {905},
                  {912},
                  {913},
                  {916},
                  {roles[2].main.userId}});
    // Written from old to new, as `note` puts each line on top.
    guild.note(GuildLog::Posts, "了尘升任副盟主");
    guild.note(GuildLog::Donations, "沈砚捐献了5000金币");
    guild.note(GuildLog::Shop, "苏小小购得培元丹×2");
    guild.note(GuildLog::System, "众人齐心协力，听雨楼升到了5级，从此可以容纳35名成员");
    return guild;
}

void Guilds::begin() {
    const struct {
        const char* name;
        int leader, level, emblem;
        const char* notice;
    } others[] = {
        {"凌云阁", 917, 4, 43004, "高处不胜寒，来几个人一起烤火。"},
        {"长风镖局", 906, 3, 43002, "诚招镖师，管饭。"},
        {"渔火盟", 910, 3, 43003, "江枫渔火，愿者上钩。"},
        {"揽月宫", 914, 2, 43004, "白天睡觉，夜里开会。"},
        {"煮雪斋", 908, 2, 43003, "茶已经煮好了，就等你来。"},
        {"夜行会", 915, 1, 43002, "不问来处。"},
    };
    // Goes in first because it brings id 1 with it; the others take the size of the list plus one,
    // which gives 2 to 7.
    all.push_back(firstGuild());
    for (const auto& [name, leader, level, emblem, notice] : others) {
        all.push_back(
            {.id = int(all.size()) + 1, .name = name, .notice = notice, .emblem = emblem, .level = level});
        enrol(all.back(), {{leader, Post::Leader}});
    }
    for (Guild& guild : all) {
        int64_t ago = 0;
        // `ago` grows first and is then subtracted, so the newest entry is 5 hours 17 minutes old,
        // the next 10 hours 34 minutes, and so on down the log.
        for (Guild::Entry& entry : guild.log) entry.time -= ago += 5 * Hour + 17 * Minute;
    }
}

} // namespace sample
