/*
 * Checks the exact text of the requests that the GameAction functions send. The fixture fills the
 * session with known values and puts a hook in the place of the network; the hook collects each
 * address, and the wait layer adds a word when it opens. Each case calls one function and compares
 * the collected text, which covers the server, the keys, their order and encoding, and whether the
 * player has to wait. The signature is cut off and not compared.
 */
#include "core/data/CMainSceneInfo.h"
#include "core/data/HistoryData.h"
#include "core/net/NetService.h"
#include "core/net/NetworkOperation.h"
#include "core/net/WaitLayer.h"
#include "core/requests/GameAction.h"
#include "tests/AssetFolders.h"

#include <gtest/gtest.h>

using namespace GameAction;

namespace {

/** Reads every request as it leaves, without its signature and with blanks between its items. */
class Requests : public testing::Test {
protected:
    void SetUp() override {
        for (const auto& [name, value] : settings) setenv(name, value, 1);
        NetService& net = *NetService::Instance();
        // Each server gets a prefix of its own, so the expected text shows where a request went.
        net.setServerURL("game:");
        net.setSessionID("s1");
        // These values turn up in the requests whose functions do not take them as arguments, such
        // as 12 for quhao and the account for a quick login.
        auto& session = *HistoryData::forceInstance();
        session.chatServerURL = "chat:";
        session.secondLoginURL = "second:";
        session.retailId = "0001";
        session.udid = "device";
        session.account = "138";
        session.refreshToken = "again";
        session.MQuHao = 12;
        CMainSceneInfo::forceInstance()->passportId = "P9";
        // Gets the finished address, after sorting and encoding.
        NetworkOperation::shortcut = [this](const std::string& url) {
            // If there is no signature, find gives npos and substr keeps the whole address.
            sent += url.substr(0, url.find("&sign="));
            // Only separators are replaced. An ampersand inside a text is already encoded as %26
            // and stays visible as such.
            std::ranges::replace(sent, '&', ' ');
            return std::nullopt;
        };
        // Appended after the address, so the text also shows that the request leaves before the
        // wait layer opens. Quiet requests lack the word.
        waitLayer.open = [this] { sent += " wait"; };
    }
    // The hooks hold a pointer to this fixture and have to go before it does. The singletons are
    // freed so that no session value reaches another test.
    void TearDown() override {
        for (const auto& [name, value] : settings) unsetenv(name);
        NetworkOperation::shortcut = nullptr;
        NetService::purgeInstance();
        HistoryData::freeInstance();
        CMainSceneInfo::freeInstance();
        waitLayer = {};
    }

    static constexpr std::pair<const char*, const char*> settings[] = {{"GAME_SIGNSALT", "salt"},
                                                                       {"GAME_PASSWORDKEY", "kEy4Game"},
                                                                       {"GAME_PAYHOST", "pay"},
                                                                       {"GAME_PAYTESTHOST", "paytest"}};
    const AssetFolders noAssets{};
    // Everything sent since the last clear(); a second request by one call would show up as well.
    std::string sent;
};

} // namespace

TEST_F(Requests, LeaveAsTheServerExpectsThem) {
    struct Case {
        // A function and not a finished text, so that a case can also prepare the session before
        // it calls.
        std::function<void()> call;
        const char* sent;
    };
    // Items are sorted as whole texts by character code: capitals come before small letters, and
    // Content1= before Content=, because 1 sorts before the equals sign. Texts are encoded, with a
    // plus for a blank, so a name cannot add a key of its own; the separators inside lists stay as
    // they are. Request 2303 with an empty list sends nothing and does not open the wait layer. In
    // 30100 the amount is ten times the number in the text, 60 for 6, and 0 where the text is no
    // number.
    const Case cases[] = {
        // The usual way, with each kind of argument.
        {[] { Action3401(); }, "game:ActionId=3401 SessionID=s1 wait"},
        {[] { Action2014(7, -1, 2); },
         "game:ActionId=2014 DepositType=2 ItemID=7 Place=-1 SessionID=s1 wait"},
        {[] { Action5801(3, 255); }, "game:ActionId=5801 ExtractType=3 OptionType=255 SessionID=s1 wait"},
        {[] { Action3702(-2, 9); }, "game:ActionId=3702 PageType=-2 SacrificeID=9 SessionID=s1 wait"},
        {[] { Action4002(0, "a&Relation=1 %d", 0); },
         "game:ActionId=4002 FriendName=a%26Relation%3D1+%25d Othersideid=0 Relation=0 SessionID=s1 wait"},
        {[] { Action7001(5); }, "game:ActionID=7001 NPCID=5 SessionID=s1 wait"},
        {[] { Action2922(4, 1, 2, 0); },
         "game: ActionId=2922 EudID=4 Repair_Type1=1 Repair_Type2=2 SessionID=s1 Submit=0 wait"},

        // Quietly.
        {[] { Action1005(); }, "game:ActionId=1005 SessionID=s1"},
        {[] { Action9000(); }, "game:ActionId=9000 ClientVersion=0 MobileType=4 SessionID=s1"},
        {[] { ActionTable(9052); }, "game:ActionId=9052 SessionID=s1"},
        {[] { ActionTablePage(9021, 3); }, "game:ActionId=9021 PageIndex=3 SessionID=s1"},

        // Arguments in another order than the keys, or for nothing.
        {[] { Action8010(5, 1, 2); }, "game:ActionId=8010 SessionID=s1 Type=2 pageIndex=1 pageSize=5 wait"},
        {[] { Action2830(1, 2, 3); }, "game:ActionId=2830 BossID=3 DoType=2 SessionID=s1 Type=1 wait"},
        {[] { Action3006(1, 2, 3, 4); },
         "game:ActionId=3006 BuyNum=3 DoType=4 GUID=2 NpcID=1 SessionID=s1 wait"},
        {[] { Action5002(6, 12, 0, 99, ""); },
         "game:ActionId=5002 MapID=6 PageIndex=0 PageSize=12 SearchName= SessionID=s1 wait"},
        {[] { Action3604(1, "ignored", 1); }, "game:ActionId=3604 DoType=1 SessionID=s1 Type=1 wait"},

        // Lists.
        {[] { Action8033(1, {3, 17, 240}, 0, 8); },
         "game:ActionId=8033 DoType=0 EvolveType=1 ItemIDs=3|17|240 PetID=8 SessionID=s1 wait"},
        {[] { Action8033(2, {}, 1, 8); },
         "game:ActionId=8033 DoType=1 EvolveType=2 ItemIDs= PetID=8 SessionID=s1 wait"},
        {[] { Action2303(41); }, "game:ActionId=2303 Guid=41 SessionID=s1 wait"},
        {[] { Action2304({"41", "42"}); }, "game:ActionId=2304 Guid=41,42 SessionID=s1 wait"},
        {[] { Action2303(std::vector<std::string>()); }, ""},

        // Before there is a session.
        {[] { Action1001(); },
         "game:ActionID=1001 ClientAppVersion=1.5.1 MobileType=4 RetailID=0001 gametype=11 wait"},
        {[] { Action21005(2, 1); }, "game:ActionID=21005 PartitionId=2 Type=1 wait"},
        {[] { Action21006(0); }, "game:ActionID=21006 RetailID=0001 Type=0 wait"},
        {[] { Action21000(8, 9, "7"); },
         "game:ActionID=21000 ClientVersion=7 MobileSubType=12 MobileType=1 wait"},
        {[] { Action20004("138", "12345678", 1, 0); }, "game:ActionId=20004 AppVersion=1.5.1 LoginType=1 "
                                                       "MobileType=4 NetType=0 Pid=138 Pwd=4pWuYGTQStE%7e "
                                                       "RetailID=0001 Udid=device wait"},
        {[] { Action20005("138", "12345678", 5, "token", 9, 0); },
         "game:ActionId=20005 AppVersion=1.5.1 LoginType=9 MobileType=4 NetType=0 Pid=138 "
         "Pwd=4pWuYGTQStE%7e "
         "RetailID=0001 RoleId=5 RoleSession=token wait"},
        {[] { Action20007("ignored", "139"); },
         "game:ActionId=20007 AppVersion=1.5.1 Pid=139 Udid=device wait"},

        // To other servers.
        {[] { Action20008(); }, "second:ActionId=20008 RefreshToken=again wait"},
        {[] { Action30000(1, "1,2", 77); }, "chat:ActionId=30000 Channel=1,2 GIndex=77 IsNew=1 SendUserID=1"},
        {[] { Action30001(1, 2, "张三", "你好", "hi", 0); },
         "chat:ActionId=30001 Channel=2 Content1=hi Content=%E4%BD%A0%E5%A5%BD Name=%E5%BC%A0%E4%B8%89 "
         "ReceiveUserID=0 SID=s1 "
         "SendUserID=1 "
         "wait"},
        {[] { Action30009(30); },
         "pay/PayCenter/Service.aspx?ActionId=30009 gametype=11 money=30 passportid=P9 quhao=12 wait"},
        {[] { Action31001("P1", 3, 12.5); }, "pay/PayCenter/Service.aspx?ActionId=31001 amount=12.500000 "
                                             "gametype=11 passportid=P1 quhaoid=3 wait"},
        {[] { Action30100("1", "P1", "6"); }, "pay/PayCenter/Service.aspx?ActionId=30100 GameId=11 "
                                              "PPamout=6 UserId=1 amount=60 passportid=P1 quhaoid=12 "
                                              "wait"},
        {[] { Action30100("1", "P1", "six"); }, "pay/PayCenter/Service.aspx?ActionId=30100 GameId=11 "
                                                "PPamout=six UserId=1 amount=0 passportid=P1 quhaoid=12 "
                                                "wait"},
        {[] {
             // Switches payments to the test host. The flag stays off for the rest of the loop, so
             // this case has to come after the other payment cases.
             HistoryData::instance()->lanFlag = false;
             Action32101();
         },
         "paytest/PayCenter/Service.aspx?ActionId=32101 gametype=11 passportid=P9 quhaoid=12 wait"},
    };
    for (const auto& each : cases) {
        // The fixture only appends, so without this each case would see the texts of those before
        // it.
        sent.clear();
        each.call();
        EXPECT_EQ(sent, each.sent);
    }
}

// The same call is made twice, and only the session differs. Normally the passport is the
// argument, "other"; for a quick login it is the session's account, 138, and IsQuickRegister
// becomes 1.
TEST_F(Requests, RoleCreationRegistersTheAccountOfAQuickLogin) {
    Action1004("张三", 0, 5, 0, "other", "");
    EXPECT_EQ(sent, "game:ActionId=1004 CardTypeID=5 DoType=0 EquipmentID=device IsQuickRegister=0 "
                    "Name=%E5%BC%A0%E4%B8%89 "
                    "SPassportId=other SPassportPwd= SessionID=s1 wait");
    sent.clear();
    // Has to be set before the call, as the request is built from the session at that moment.
    HistoryData::instance()->setIsQuickLogin(true);
    Action1004("张三", 0, 5, 0, "other", "");
    EXPECT_EQ(sent, "game:ActionId=1004 CardTypeID=5 DoType=0 EquipmentID=device IsQuickRegister=1 "
                    "Name=%E5%BC%A0%E4%B8%89 "
                    "SPassportId=138 SPassportPwd= SessionID=s1 wait");
}

TEST_F(Requests, AccountLoginIsLeftToTheLoginScreens) {
    const auto before =
        std::exchange(login, [this](const std::string& account, int type, const std::string& password) {
            sent = account + " " + std::to_string(type) + " " + password;
        });
    // The order changes on the way: the password is the second argument here, but login gets it
    // last, after the type 9. The final 1 is not handed on.
    Action1003("13800001111", "secret", 9, 1);
    EXPECT_EQ(sent, "13800001111 9 secret");
    login = before;
}
