/*
 * Takes accounts through the login without a network: server lists, account login, choice of a
 * role, main scene and creation of a role. Request 20004 gives the roles and a token, 20005 turns
 * both into a session id, and that session opens the later requests. The fixture's Server resets
 * the players for each test, and the state it resets is shared, not held in the object.
 */
#include "core/net/NetService.h"
#include "login/LoginReplies.h"
#include "login/roles/RoleCreation.h"
#include "login/servers/ServerLists.h"
#include "sample/server/Server.h"
#include "sample/world/players.h"

#include <gtest/gtest.h>

#include <set>

using namespace sample;

namespace {

/** Asks for the sample server's answers without the network. */
class SampleLogin : public testing::Test {
protected:
    // readReply throws a Refusal if the answer is one, while answers with result 0 come back as
    // ordinary records.
    template <class Record>
    static Record ask(int action, Pairs pairs, const std::string& server = "game") {
        ByteArray packet =
            Answer::to({.server = server, .host = "host", .action = action, .pairs = pairs}, 0);
        return readReply<Record>(packet);
    }
    static std::vector<CLoginRoleDetail> roles(const std::string& account) {
        return ask<CLoginData>(20004, {{"Pid", account}}, "area12").roles;
    }
    static RoleLogin choose(const std::string& account, int roleId, const std::string& server = "area12") {
        // A token is fetched anew for each choice and from the same server that the choice is sent
        // to.
        const std::string token = ask<CLoginData>(20004, {{"Pid", account}}, server).loginToken;
        return ask<RoleLogin>(
            20005, {{"Pid", account}, {"RoleId", std::to_string(roleId)}, {"RoleSession", token}}, server);
    }
    static RoleLogin chooseFirst(const std::string& account) {
        // This also works for an account without a role, whose list still has one entry; hasRole
        // then tells that it is empty.
        return choose(account, roles(account).at(0).roleId);
    }

    Server server; // the players begin anew
};

TEST_F(SampleLogin, EveryServerHasAnAddressOfItsOwn) {
    const auto list = ask<CServerAreaList>(21006, {{"Type", "0"}}, "central");
    ASSERT_EQ(list.areas.size(), 3u);
    ASSERT_EQ(list.partitions.size(), 2u);
    // Collects the areas and the servers of both partitions, so that addresses are compared across
    // all lists. A repeated url would make the set smaller than the list.
    std::vector<CServerInfo> all = list.areas;
    for (const CServerAreaFor& partition : list.partitions) {
        const Pairs pairs = {{"PartitionId", std::to_string(partition.id)}};
        const auto servers = ask<CServerInfoList>(21005, pairs, "central").servers;
        EXPECT_FALSE(servers.empty()) << partition.name;
        all.insert(all.end(), servers.begin(), servers.end());
    }
    std::set<std::string> urls;
    std::set<int> statuses;
    for (const CServerInfo& each : all) {
        urls.insert(each.url);
        statuses.insert(each.status);
    }
    EXPECT_EQ(urls.size(), all.size());
    EXPECT_EQ(statuses, (std::set<int>{0, 1, 2, 3, 4, 5}));

    // The same account and role are used at three areas, and the area number follows the server's
    // name, 12 for area12.
    const int role = roles("one").at(0).roleId;
    std::vector<int> numbers;
    for (const char* area : {"area1", "area2", "area12"})
        numbers.push_back(choose("one", role, area).areaNumber);
    EXPECT_EQ(numbers, (std::vector<int>{1, 2, 12}));
    EXPECT_THROW(choose("one", role, "jade1"), Refusal) << "under maintenance";
}

TEST_F(SampleLogin, AccountsEnterWithTheirRoles) {
    const auto three = roles("three");
    ASSERT_EQ(three.size(), 3u);
    // The second role is taken on purpose: a session that led to the account's first role would
    // fail the comparison below.
    const RoleLogin second = choose("three", three[1].roleId);
    EXPECT_EQ(second.result, 1);
    EXPECT_EQ(second.hasRole, 1);
    const auto main = ask<CMainSceneInfo>(1005, {{"SessionID", second.sessionId}});
    EXPECT_EQ(main.roleName, three[1].name);
    EXPECT_EQ(main.level, three[1].level);

    EXPECT_EQ(roles("one").size(), 1u);
    EXPECT_EQ(chooseFirst("one").hasRole, 1);
    EXPECT_EQ(chooseFirst("somebody").hasRole, 0);

    // A locked account, a role of another account and a missing token are answered with result 0
    // and not with a Refusal.
    EXPECT_EQ(chooseFirst("locked").result, 0);
    EXPECT_EQ(choose("one", three[1].roleId).result, 0) << "somebody else's role";
    const Pairs withoutToken = {{"Pid", "one"}, {"RoleId", std::to_string(roles("one")[0].roleId)}};
    EXPECT_EQ(ask<RoleLogin>(20005, withoutToken).result, 0);
}

TEST_F(SampleLogin, ThePlayerIsToldWhatIsNewOnce) {
    Player& player = enter("one");
    const Pairs session = {{"SessionID", NetService::Instance()->getSessionID()}};
    // The first request hands over the message and clears it, so the later ones come without.
    const auto first = ask<CMainSceneInfo>(1005, session);
    EXPECT_EQ(first.messages.size(), 1u);
    EXPECT_EQ(first.statusList.size(), 2u);
    EXPECT_EQ(first.taskList.size(), 2u);
    EXPECT_LT(first.exp, first.expNext);
    EXPECT_GT(first.rechargeNextVip, first.rechargeTotal);

    player.main.level = 5;
    EXPECT_EQ(ask<CMainSceneInfo>(1005, session).nextGuideLevel, 6);

    // At these values nothing further lies ahead: -1 stands for no next VIP level and 0 for no
    // next guide.
    player.main.vipLevel = 10;
    player.main.level = 99;
    const auto top = ask<CMainSceneInfo>(1005, session);
    EXPECT_TRUE(top.messages.empty());
    EXPECT_EQ(top.rechargeNextVip, -1);
    EXPECT_EQ(top.nextGuideLevel, 0);

    EXPECT_THROW(ask<CMainSceneInfo>(1005, {{"SessionID", "an old one"}}), Refusal);
}

TEST_F(SampleLogin, ANewPlayerCreatesOneRole) {
    const std::string session = chooseFirst("somebody").sessionId;
    const auto heroes = ask<CRoleCreateData>(1010, {}).templates;
    ASSERT_EQ(heroes.size(), 3u);
    // DoType 1 asks for a name, which comes back as the message, and 0 creates the role. The
    // hero's number is ignored in the first case, where 0 is sent.
    const auto send = [&](const char* doType, const std::string& name, int hero) {
        return ask<NameOrRole>(1004, {{"Name", name},
                                      {"DoType", doType},
                                      {"CardTypeID", std::to_string(hero)},
                                      {"SessionID", session}});
    };
    const std::string name = send("1", "", 0).message;
    EXPECT_FALSE(name.empty());
    EXPECT_NE(send("1", name, 0).message, name);

    const int hero = heroes[2].templateId;
    const std::string taken = roles("one")[0].name;
    // No name, a name in use and one of six characters, which is too long.
    for (const std::string& refused : {std::string(), taken, std::string("六个字的名字")})
        EXPECT_EQ(send("0", refused, hero).result, 0) << refused;
    EXPECT_EQ(send("0", name, 109).result, 0) << "a hero who isn't offered";
    // None of the refused attempts may have left a role behind.
    EXPECT_EQ(chooseFirst("somebody").hasRole, 0);

    const NameOrRole created = send("0", name, hero);
    EXPECT_EQ(created.result, 1);
    EXPECT_EQ(created.guideId, 1000);
    // The repeated request reports success but must not make a second role, which the count below
    // confirms.
    EXPECT_EQ(send("0", name, hero).result, 1) << "asked again, because the answer was lost";
    ASSERT_EQ(roles("somebody").size(), 1u);
    EXPECT_EQ(roles("somebody")[0].name, name);
    EXPECT_EQ(roles("somebody")[0].level, 1);
    EXPECT_EQ(chooseFirst("somebody").hasRole, 1);

    // Constructing a second Server resets the players although the fixture's own is still alive.
    const Server another;
    EXPECT_EQ(chooseFirst("somebody").hasRole, 0);
}

} // namespace
