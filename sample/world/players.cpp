#include "sample/world/players.h"

#include "core/findBy.h"
#include "core/net/NetService.h"
#include "sample/world/passwords.h"
#include "sample/world/tables.h"

namespace sample {

static std::map<std::string, std::vector<Player>> accounts;
static std::map<std::string, Player*> sessions;
static int lastId = 0;

// --- What roles begin with

/** How a role looks that begins with this hero. */
static int lookOf(int heroResId) {
    constexpr std::pair<int, int> looks[] = {{101, 21200}, {102, 21100}, {103, 21400}};
    const auto* look = findBy(looks, &std::pair<int, int>::first, heroResId);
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
    main.statusList = {{1, 2, 0, 0, 7200}, {4, 1, 0, 10, 0}};
    main.taskList = {{.questId = 101, .stepId = 1}, {.questId = 102, .stepId = 1}};
    main.commerceHelp = 1; // beginners are welcomed
    main.mainSceneId = findBy(tables::scenes, &CSmallSceneDetail::sceneType, 2)->sceneId;
    player.heroes = {{++lastId, heroResId}};
    player.goods = {{++lastId, 40001}, {++lastId, 40055}, {++lastId, 40039, 5}};
}

static Player unborn() {
    Player player;
    player.main.userId = ++lastId;
    return player;
}

/** Somebody who has played for a while. */
static Player veteran(const std::string& name, int level, std::vector<int> heroes) {
    Player player = unborn();
    create(player, name, heroes.front());
    CMainSceneInfo& main = player.main;
    main.level = level;
    main.exp = 40 * level * level;
    main.hp = 300 + 50 * level;
    main.gold = 2000 * level;
    main.premium = 20 * level;
    main.strength = 64;
    main.vipLevel = main.vipGiftLevel = level / 10;
    main.rechargeTotal = findBy(tables::vipLevels, &CVIPMsgDetail::vipMsgLevel, main.vipLevel)->vipMsgValue1;
    main.flags = 0xFFF; // the privileges that the windows know
    main.xiuWeiShown = 1;
    main.taskList[0].progress = 3;
    main.commerceHelp = 0;
    player.isVeteran = true;
    player.heroes.clear();
    for (int heroResId : heroes) player.heroes.push_back({++lastId, heroResId, level});
    for (const CShopGoodsDetail& row : tables::goods)
        if (row.level <= level) player.goods.push_back({++lastId, row.goodsId});
    return player;
}

// --- Accounts and sessions

std::vector<Player>& rolesOf(const std::string& account) {
    if (accounts.empty()) {
        accounts["one"] = {veteran("江有汜", 35, {102, 105, 107, 104})};
        accounts["three"] = {veteran("林深见鹿", 52, {103, 108, 109}), veteran("小山茶", 35, {101, 106}),
                             veteran("墨十七", 18, {102, 104})};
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
    const std::string id = "session" + std::to_string(++lastId);
    sessions[id] = &player;
    return id;
}

Player& playerOf(const Request& request) {
    const auto session = sessions.find(request.text("SessionID"));
    if (session == sessions.end()) throw Refusal{"登录超时"};
    return *session->second;
}

Player& enter(const std::string& account) {
    Player& player = rolesOf(account).front();
    NetService::Instance()->setSessionID(openSession(player));
    return player;
}

void forgetPlayers() {
    sessions.clear();
    accounts.clear();
    worldParts = {};
    passwords.clear();
    lastId = 10000;
}

} // namespace sample
