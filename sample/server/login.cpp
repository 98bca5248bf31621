/*
 * Leads a client from the list of servers to the main scene. `serversOf` writes each server's path
 * into its address, and `login` and `roleLogin` recognise the server by that path later.
 * `roleLogin` opens the session, `nameOrRole` creates the role if there is none yet, and
 * `mainScene` sends the player's state. Time-bound values such as stamina have no timer here: they
 * are brought up to date when the main scene is asked for.
 */
#include "core/findBy.h"
#include "login/LoginReplies.h"
#include "login/roles/RoleCreation.h"
#include "login/servers/ServerLists.h"
#include "sample/server/Server.h"
#include "sample/server/accounts.h"
#include "sample/server/guilds.h"
#include "sample/server/mail.h"
#include "sample/world/fight.h"
#include "sample/world/tables.h"

/** The way into the game: servers, login, role creation, and the player as the main scene shows them. */
namespace sample {

// --- Servers

namespace {
struct GameServer {
    const char* path; // of its URL, by which tests see where a request has gone
    const char* name;
    uint8_t status;
    int areaNumber;
    int partition; // Recommended: an area in the first list
};
} // namespace

static constexpr int Recommended = 0, Ink = 21, Jade = 22;

static const std::vector<CServerAreaFor> partitions = {{Ink, "水墨"}, {Jade, "青绿"}};

static const GameServer servers[] = {
    {"area1", "一区 洗砚", 3, 1, Recommended},
    {"area2", "二区 听松", 2, 2, Recommended},
    {"area12", "十二区 点睛", 5, 12, Recommended},
    {"ink1", "水墨 洗砚", 3, 1, Ink},
    {"ink2", "水墨 听松", 2, 2, Ink},
    {"ink3", "水墨 枯荷", 0, 2, Ink},
    {"jade1", "青绿 千山", 1, 12, Jade},
    {"jade2", "青绿 叠翠", 4, 12, Jade},
    {"jade3", "青绿 点睛", 5, 12, Jade},
};

static std::vector<CServerInfo> serversOf(const Request& request, int partition) {
    // Added to every server's name, so that players know beforehand that nothing will be saved.
    const std::string note = Server::endsWithTheGame ? "（试玩，不存档）" : "";
    std::vector<CServerInfo> list;
    for (const GameServer& server : servers)
        if (server.partition == partition)
            list.push_back({server.name + note, request.address(server.path), server.status});
    return list;
}

// Null if the request came by a path that isn't in the table. Callers must allow for that: `login`
// lets it pass, and `roleLogin` reports area 1.
static const GameServer* serverOf(const Request& request) {
    return findBy(servers, &GameServer::path, request.server);
}

static CServerAreaList areas(const Request& request) {
    return {.areas = serversOf(request, Recommended), .partitions = partitions};
}

static CServerInfoList serversOfPartition(const Request& request) {
    return {.servers = serversOf(request, request.number("PartitionId"))};
}

// --- Login

static CLoginData login(const Request& request) {
    constexpr int Closed = 0, Maintenance = 1;
    // Only statuses 0 and 1 turn a player away: ink3 counts as closed and jade1 as under
    // maintenance, while the others go on to `accountLogin`.
    const GameServer* server = serverOf(request);
    if (server && server->status == Maintenance)
        throw Refusal{"“" + std::string(server->name) + "”正在维护，请稍后再来"};
    if (server && server->status == Closed)
        throw Refusal{"“" + std::string(server->name) + "”已经关闭，请换一个服务器"};
    return accountLogin(request);
}

static RoleLogin roleLogin(const Request& request) {
    const std::string account = request.text("Pid");
    // The account `locked` is refused even with a matching token. A refusal here isn't thrown; it
    // is the empty `RoleLogin` at the end.
    const bool isWelcome = account != "locked" && request.text("RoleSession") == tokenOf(account);
    for (Player& role : rolesOf(account)) {
        // Only this account's own roles are searched, so the id of somebody else's role finds
        // nothing. A role may be found before it has been created, which `hasRole` tells the
        // client.
        if (!isWelcome || role.main.userId != request.number("RoleId")) continue;
        const GameServer* server = serverOf(request);
        return {.result = 1,
                .sessionId = openSession(role),
                .hasRole = role.exists(),
                .areaNumber = server ? server->areaNumber : 1,
                .gameUrl = request.address("game"),
                .chatUrl = request.address("chat")};
    }
    return {};
}

// --- Role creation

static const CRoleCreateData templates = {.templates = {{101}, {102}, {103}}};

static CRoleCreateData roleTemplates(const Request&) { return templates; }

static std::string freeName() {
    static const char* const first[] = {"云", "陆", "苏", "白", "沈", "叶",
                                        "江", "柳", "顾", "温", "秋", "小"};
    static const char* const second[] = {"听雨", "归舟", "知秋", "砚冰", "折枝", "望舒", "晚照",
                                         "拾光", "半夏", "长庚", "惊鸿", "青梧", "煮雪"};
    struct Proposals {
        size_t made = 0;
    };
    // The counter belongs to the world, so players share it. Both lists advance together, and as
    // their lengths 12 and 13 have no common divisor, all 156 pairs come up before one repeats:
    // number 12 is 云煮雪, number 13 陆听雨.
    size_t& next = worldPart<Proposals>().made;
    for (;; ++next) {
        const std::string name =
            std::string(first[next % std::size(first)]) + second[next % std::size(second)];
        // Moves on even though the name isn't taken yet, so that the next request is offered
        // another one.
        if (!isTaken(name)) return ++next, name;
    }
}

/** The smithy's lessons begin at what the first hero wears. */
static void dress(Player& player) {
    constexpr int Helmet = 40011;
    // What is given lands in the bag first and is then put on the first hero, so `create` must
    // have run before.
    give(player, {.goods = {{Helmet}}});
    for (Stack* stack : stacksOf(player).in(Container::Bag))
        if (stack->row().kind == GoodsKind::Equipment)
            stacksOf(player).wear(*stack, heroesOf(player).front().id);
}

static NameOrRole nameOrRole(const Request& request) {
    Player& player = playerOf(request);
    // `DoType` 1 only proposes a name; nothing is reserved or created.
    if (request.number("DoType") == 1) return {1, freeName()};
    // Who asks again, because the first answer was lost, has the role already.
    if (!player.exists()) {
        const std::string name = request.text("Name");
        const int hero = request.number("CardTypeID");
        // The size is in bytes: a Chinese character usually takes three in UTF-8, so 15 bytes hold
        // five.
        if (name.empty() || name.size() > 15) return {0, "昵称要有一到五个字"};
        if (isTaken(name)) return {0, "“" + name + "”已经在画里了，换一个昵称吧"};
        if (!findBy(templates.templates, &CRoleCreateInfo::templateId, hero)) return {0, "请选择一位英雄"};
        // All checks are done by now, so a refused request leaves no half-made role.
        create(player, name, hero);
        dress(player);
    }
    return {1, "", tables::guides.front().guideId};
}

// --- The player

static void countDownStatuses(Player& player) {
    std::vector<CMainStatusInfo>& statuses = player.main.statusList;
    CMainStatusInfo* status = findBy(statuses, &CMainStatusInfo::statusId, DoubleExperience::StatusId);
    if (!status) return;
    // Computed afresh from the end time rather than counted down, so it doesn't matter how often
    // the main scene is asked for.
    status->seconds = secondsUntil(player.part<DoubleExperience>().endsAt);
    // `findBy` gives a pointer, but `erase` wants an iterator, hence the way over the offset.
    // `status` is invalid afterwards.
    if (status->seconds == 0) statuses.erase(statuses.begin() + (status - statuses.data()));
}

/** One point every few minutes, up to the limit. What was bought beyond it stays. */
static void recoverStamina(Player& player) {
    constexpr int TimeOfAPoint = 5 * Minute;
    struct Recovery {
        // The clock starts when this record is first made, so no stamina is credited for the time
        // before.
        int64_t latestPoint = now();
    };
    int64_t& latest = player.part<Recovery>().latestPoint;
    CMainSceneInfo& main = player.main;
    // Advances by whole intervals and keeps the rest: 12 minutes bring two points, and the third
    // follows 3 minutes later.
    for (; main.strength < main.strengthMax && latest + TimeOfAPoint <= now(); latest += TimeOfAPoint)
        ++main.strength;
    // At the limit the clock moves along, or else the time spent there would be paid out at once
    // after the next use of stamina.
    if (main.strength >= main.strengthMax) latest = now();
}

/** What follows from level and VIP level needn't be kept; news are told once, and help is offered once. */
static CMainSceneInfo mainScene(const Request& request) {
    // These three change the player and so must run before the reply is copied from `main`.
    answerApplication(playerOf(request));
    countDownStatuses(playerOf(request));
    recoverStamina(playerOf(request));
    CMainSceneInfo& main = playerOf(request).main;
    playerOf(request).part<Mailbox>(); // the mails that it begins with count as unread
    main.expNext = roleExperienceNeeded(main.level);
    const auto* nextVip = findBy(tables::vipLevels, &CVIPMsgDetail::vipMsgLevel, main.vipLevel + 1);
    // -1 tells that there is no higher VIP level.
    main.rechargeNextVip = nextVip ? nextVip->vipMsgValue1 : -1;
    // Takes the first guide above the player's level, which is the nearest one only while the
    // table is sorted by level.
    const auto next = std::ranges::find_if(
        tables::guides, [&](const CBeginGuidInfo& guide) { return guide.guideExtra1 > main.level; });
    const bool hasNext = next != tables::guides.end();
    main.nextGuideLevel = hasNext ? next->guideExtra1 : 0;
    main.keptText2 = hasNext ? next->guideName : "";
    // Copied before the two fields are cleared; otherwise the client would never see them.
    CMainSceneInfo told = main;
    main.messages.clear();
    main.commerceHelp = 0;
    return told;
}

static const Answer answers[] = {
    {21006, areas},        {21005, serversOfPartition}, {20004, login},    {20005, roleLogin},
    {1010, roleTemplates}, {1004, nameOrRole},          {1005, mainScene},
};

} // namespace sample
