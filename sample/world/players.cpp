/*
 * Holds the roles of the sample world and finds them by account, session, number or name. The
 * accounts are filled on the first call of `rolesOf`, while the unplayed `people` become full
 * players when somebody first looks them up. Sessions keep bare pointers, so a role must stay
 * where it is in memory while its session lasts. A request goes through `playerOf` to its own
 * role, and `lookedAt` leads on from there to another one.
 */
#include "sample/world/players.h"

#include "core/findBy.h"
#include "core/net/NetService.h"
#include "core/tables/SceneType.h"
#include "sample/world/belongings.h"
#include "sample/world/passwords.h"
#include "sample/world/people.h"
#include "sample/world/tables.h"
#include "sample/world/veterans.h"

namespace sample {

// A vector that grows would move its roles and leave the pointers in `sessions` dangling.
// `rolesOf` adds a role only while the vector is empty.
static std::map<std::string, std::vector<Player>> accounts;
static std::map<std::string, Player*> sessions;
static std::map<int, Player> peopleMet;
static int lastId = 0;

// Roles, stacks of goods and sessions all draw from this one counter, so none of them share a
// number.
int newId() { return ++lastId; }

// --- What roles begin with

/** How a role looks that begins with this hero. */
static int lookOf(int heroResId) {
    constexpr std::pair<int, int> looks[] = {{101, 21200}, {102, 21100}, {103, 21400}};
    const auto* look = findBy(looks, &std::pair<int, int>::first, heroResId);
    // Hero 102 gives 21100; one outside the table, such as 105, gives 21300.
    return look ? look->second : 21300;
}

void create(Player& player, const std::string& name, int heroResId) {
    CMainSceneInfo& main = player.main;
    main.roleName = name;
    main.lookFace = main.figureId = lookOf(heroResId);
    main.level = 1;
    main.hp = 300;
    main.gold = 1000;
    main.premium = 50;
    main.strength = main.strengthMax = 100;
    main.statusList = {{1, 2, 0, 0, 7200}, {4}};
    main.taskList = {{.questId = 101, .stepId = 1}, {.questId = 102, .stepId = 1}};
    main.commerceHelp = 1; // beginners are welcomed
    main.mainSceneId = findBy(tables::scenes, &CSmallSceneDetail::sceneType, SceneType::City)->sceneId;
    give(player, {.goods = {{40001}, {40055}, {40039, 5}}, .heroes = {heroResId}});
}

// The number is drawn before there is a name, so `exists()` stays false until `create` has run.
static Player unborn() {
    Player player;
    player.main.userId = newId();
    return player;
}

/** Somebody who has played for a while. */
static Player veteran(const std::string& name, int level, std::vector<int> heroes) {
    Player player = unborn();
    // This comes first: the lines below overwrite a beginner's values, and `taskList[0]` needs the
    // list that is filled here.
    create(player, name, heroes.front());
    CMainSceneInfo& main = player.main;
    // Level 35 gives 49000 experience, 2050 hp, 70000 gold, VIP level 3 and gift level 2.
    main.level = level;
    main.exp = 40 * level * level;
    main.hp = 300 + 50 * level;
    main.gold = 2000 * level;
    main.premium = 20 * level;
    main.strength = 64;
    main.vipLevel = level / 10;
    main.vipGiftLevel = main.vipLevel - 1; // the last gift is still waiting
    main.rechargeTotal = findBy(tables::vipLevels, &CVIPMsgDetail::vipMsgLevel, main.vipLevel)->vipMsgValue1;
    main.flags = 0xFFF; // the privileges that the windows know
    main.xiuWeiShown = 1;
    main.taskList[0].progress = 3;
    main.commerceHelp = 0;
    // Set before the outfit, because a part asks for it when it is first used: `Progress::begin`
    // leaves a player without it at the very start.
    player.isVeteran = true;
    outfitVeteran(player, heroes);
    return player;
}

/** One of the `people`, with the hero that they look like and one more for every twelve levels. */
static Player playerFor(const CFriendDetailData& person) {
    std::vector<int> heroes = {firstHeroOf(person)};
    // Level 35 gives 35 / 12 = 2, so the loop ends with three heroes. Starting at the person's
    // number varies the choice, and the modulo wraps round the table.
    for (size_t next = person.userId; std::ssize(heroes) <= person.level / 12; ++next) {
        const int kindId = tables::heroes[next % tables::heroes.size()].heroResId;
        if (kindId != heroes.front()) heroes.push_back(kindId);
    }
    Player player = veteran(person.name, person.level, heroes);
    // Replaces the number that `unborn` drew, so that the player carries the one under which
    // `findPlayer` keeps them.
    player.main.userId = person.userId;
    return player;
}

// --- Accounts and sessions

std::vector<Player>& rolesOf(const std::string& account) {
    // Only an empty map is seeded, so the veterans are made once and then again after
    // `forgetPlayers`.
    if (accounts.empty()) {
        accounts["one"] = {veteran("江有汜", 35, {102, 105, 107, 104, 101, 108, 103})};
        accounts["three"] = {veteran("林深见鹿", 52, {103, 108, 109}), veteran("小山茶", 35, {101, 106}),
                             veteran("墨十七", 18, {102, 104})};
        for (Player& role : accounts["three"]) role.main.gangId = 1; // sample/server/guilds.h
    }
    std::vector<Player>& roles = accounts[account];
    if (roles.empty()) roles.push_back(unborn());
    for (Player& role : roles) role.main.passportId = account;
    return roles;
}

bool isTaken(const std::string& name) {
    return std::ranges::any_of(accounts, [&](const auto& account) {
        return std::ranges::any_of(account.second,
                                   [&](const Player& player) { return player.main.roleName == name; });
    });
}

std::string openSession(Player& player) {
    player.main.messages = {{"欢迎来到画中世界，今日宜磨墨，宜出剑。"}};
    const std::string id = "session" + std::to_string(newId());
    // The address is kept, not a copy: what an answer changes is changed in the account itself.
    sessions[id] = &player;
    return id;
}

Player& playerOf(const Request& request) {
    const auto session = sessions.find(request.text("SessionID"));
    if (session == sessions.end()) throw Refusal{"登录超时"};
    constexpr int CreateRole = 1004, MainScene = 1005;
    // A role without a name gets no further than these two requests.
    if (!session->second->exists() && request.action != CreateRole && request.action != MainScene)
        throw Refusal{"请先创建角色"};
    return *session->second;
}

Player* findPlayer(int userId) {
    for (auto& [account, roles] : accounts)
        for (Player& role : roles)
            if (role.main.userId == userId && role.exists()) return &role;
    const auto* person = findBy(people, &CFriendDetailData::userId, userId);
    if (!person) return nullptr;
    // Made once and then kept, so that changes to this person are still there at the next lookup.
    if (!peopleMet.contains(userId)) peopleMet[userId] = playerFor(*person);
    return &peopleMet[userId];
}

Player* playerNamed(const std::string& name) {
    for (auto& [account, roles] : accounts)
        for (Player& role : roles)
            if (role.main.roleName == name && role.exists()) return &role;
    const auto* person = findBy(people, &CFriendDetailData::name, name);
    // By way of `findPlayer`, so that name and number lead to the same object.
    return person ? findPlayer(person->userId) : nullptr;
}

Player& lookedAt(const Request& request, const std::string& key) {
    // The session is checked even when the request names somebody else.
    Player& asking = playerOf(request);
    Player* player = request.number(key) == 0 ? &asking : findPlayer(request.number(key));
    if (!player) throw Refusal{"画中没有这个人"};
    return *player;
}

Player& enter(const std::string& account) {
    Player& player = rolesOf(account).front();
    NetService::Instance()->setSessionID(openSession(player));
    return player;
}

void forgetPlayers() {
    // The sessions point into the two maps below and must go with them. References to players from
    // before are dead after this.
    sessions.clear();
    accounts.clear();
    peopleMet.clear();
    worldParts = {};
    passwords.clear();
    lastId = 10000;
}

} // namespace sample
