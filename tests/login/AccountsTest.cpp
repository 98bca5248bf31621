/*
 * Plays registration, login, quick login, bindings and the list of saved accounts, partly against
 * replies given byte by byte. Saved state lives in two places: the files of the test's folder and
 * keystore, the map behind passwordStore. welcome() and openForm() throw away what the running
 * program knows but keep both, so a test sees what a restart finds again. answer() has to set a
 * reply before the script that sends the request.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/windows/ModelUIView.h"
#include "core/Platform.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "login/LoginEvents.h"
#include "login/LoginReplies.h"
#include "login/accounts/AccountReplies.h"
#include "login/accounts/ChangePSWView.h"
#include "login/accounts/SavedAccounts.h"
#include "login/servers/LastServer.h"
#include "login/servers/PartitionSelectView.h"
#include "sample/world/passwords.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

#include <fstream>

namespace {

class AccountsTest : public GameTest {
protected:
    AccountsTest() {
        // The three functions save, read and forget a password. Reading asks contains() first,
        // because keystore[account] alone would add an empty entry and spoil the comparisons of
        // the whole map.
        passwordStore = {
            [this](auto& account, auto& password) { keystore[account] = password; },
            [this](auto& account) { return keystore.contains(account) ? keystore[account] : ""; },
            [this](auto& account) { keystore.erase(account); }};
    }
    // The functions hold this and must not outlive the fixture.
    ~AccountsTest() override { passwordStore = {}; }

    /** As a new program, which knows only what has been saved. */
    void welcome() {
        end();
        freeAllDataStores();
        start("phone");
        play("settle\nopen welcome\nsettle");
    }
    void openForm() {
        welcome();
        play("tap \"进入游戏\"");
    }
    void typePassword(const std::string& password) { play("tap 258 134\ntype " + password + "\nkey enter"); }

    // Gives the content as hexadecimal text. A file that does not exist gives an empty string,
    // just like an empty one.
    std::string file(const std::string& name) const {
        std::ostringstream content;
        content << std::ifstream(folder.path + name, std::ios::binary).rdbuf();
        return hexOf(content.str());
    }
    void write(const std::string& name, const std::string& hex) const {
        std::ofstream(folder.path + name, std::ios::binary) << packetOf(hex).written();
    }
    /** `as` is the number that the reply bears, where it is not that of the request. */
    void answer(int action, const std::string& payload, int as = 0) {
        const std::string head = replyOf(as ? as : action, std::array<uint8_t, 0>{});
        server.mishap(action, {.body = head + std::string(packetOf(payload).written())});
    }
    bool hasSent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }

    using Passwords = std::map<std::string, std::string>;
    Passwords keystore;
};

TEST_F(AccountsTest, TheFileHasTheLastAccountFirstEachOnceAndNoPassword) {
    // An earlier client's: "A" with its password "p", "C", and a third record that is cut.
    write("PassPort.bin", "03 00  01 00 41 01 00 70 01 00  01 00 43 00 00 00 00  01 00 44");
    // The earlier layout has the password in the file itself, and it must be readable from there
    // until the next save.
    EXPECT_EQ(rememberedPassword(LoginPsPData::read()->accounts.at(0)), "p");
    // Saving moves A's password into keystore and leaves a length of 0 in its place. The cut third
    // record is dropped, so with B in front the count is three again.
    LoginPsPData::saveFirst("B", "q", true);
    EXPECT_EQ(file("PassPort.bin"), "03 00 01 00 42 00 00 01 00 01 00 41 00 00 01 00 01 00 43 00 00 00 00");
    EXPECT_EQ(keystore, (Passwords{{"A", "p"}, {"B", "q"}}));
    // Without the tick A still moves to the front, but its last field becomes 0 and its password
    // leaves keystore.
    LoginPsPData::saveFirst("A", "r", false);
    EXPECT_EQ(file("PassPort.bin"), "03 00 01 00 41 00 00 00 00 01 00 42 00 00 01 00 01 00 43 00 00 00 00");
    EXPECT_EQ(keystore, (Passwords{{"B", "q"}}));
}

TEST_F(AccountsTest, ARegisteredAccountIsFilledInAfterARestartAndSurvivesAWrongPassword) {
    openForm();
    answer(1001, "02 00 61 00");
    // The server proposes the account a, and the typing adds to it. The & and = belong to the
    // account and must reach the server as part of Pid instead of starting a new pair in the
    // request.
    play("tap \"注册\"\nsettle\ntap \"a\"\ntype &b=1\nkey enter");
    typePassword("secret");
    play("tap \"确定\"\nexpect \"注册成功\"\ntap \"确定\"\nexpect \"开始游戏\"\nsent ActionId=20005 "
         "Pid=a&b=1");

    openForm();
    typePassword("wrong");
    play("tap \"确定\"\nexpect \"密码错误\"\nwait 0.5\ntap 5 5\nwait 0.5\nrefuse \"密码错误\"");
    // The refused password must not replace the stored one, which the next restart fills in.
    EXPECT_EQ(keystore, (Passwords{{"a&b=1", "secret"}}));

    openForm();
    play("expect \"a&b=1\"\ntap \"确定\"\nexpect \"开始游戏\"");
}

TEST_F(AccountsTest, ARegistrationAnsweredInTheOlderFormIsToldOnce) {
    openForm();
    answer(1001, "02 00 61 00");
    play("tap \"注册\"\nsettle");
    typePassword("secret");
    // The reply bears 1009 instead of 1002: a 0 for the refusal, then the text no, two characters
    // in four bytes.
    answer(1002, "00  04 00 6E 00 6F 00", 1009);
    play("tap \"确定\"\nexpect \"no\"\nwait 0.5\ntap 5 5\nwait 0.5\nrefuse \"no\"");
    EXPECT_TRUE(keystore.empty());

    // The 1 means success, and only now may the password be kept.
    answer(1002, "01  00 00", 1009);
    server.mishap(20004, {.body = replyOf(20004, CLoginData{})}); // no role: the form stays
    play("tap \"确定\"\nexpect \"注册成功\"\ntap \"确定\"\nsettle\nsent ActionId=20004 Pid=a\nrefuse "
         "\"注册成功\"");
    EXPECT_EQ(keystore, (Passwords{{"a", "secret"}}));
}

TEST_F(AccountsTest, TheOlderLoginAnswerLeadsOnFromEachScreenThatKnowsIt) {
    // Each case gives the script that leads to a screen, the button to press there and the request
    // that is answered in the older form. An empty script stays on the first screen.
    const struct {
        const char *way, *press;
        int request;
    } cases[] = {
        {"", "进入", 20004},
        {"open servers 21\nsettle\ntap 200 227", "确定", 20004},
        {"open welcome\nsettle\ntap \"进入游戏\"\ntap \"注册\"\nsettle\ntap 258 134\ntype p\nkey enter",
         "确定", 1002},
    };
    for (const auto& [way, press, request] : cases) {
        SCOPED_TRACE(way);
        end();
        freeAllDataStores();
        start("phone");
        play("settle\n" + std::string(way));
        // The session "s" without a role, the account "x", area 12; then the two addresses.
        ByteArray payload = packetOf("01  02 00 73 00  00  02 00 78 00  0C 00 00 00");
        payload.write_wstring(server.address("jade1"));
        payload.write_wstring("chat");
        // answer() takes hexadecimal text, so the finished payload is turned back into it.
        answer(request, hexOf(std::string(payload.written())), 1003);
        // Dropping 9000 ends the way at the first request to the new server; its SessionID and
        // address show that the reply was understood.
        server.mishap(9000, {.drop = true});
        play("tap \"" + std::string(press) +
             "\"\nexpect \"网络不给力\"\nsent ActionId=9000 SessionID=s server=jade1");
        const HistoryData& session = *HistoryData::instance();
        EXPECT_EQ(std::tie(session.account, session.MQuHao, session.chatServerURL, session.needCreateRole),
                  std::tuple("x", 12, "chat", true));
        EXPECT_TRUE(keystore.empty()) << "it is no answer to a registration";
    }
}

TEST_F(AccountsTest, ThePasswordAreaIsBareAndCanBeLeft) {
    start("one");
    play("include shared/login.play\nexpect \"百炼坊\"");
    MainSceneController::instance()->replaceMainScene(SceneId::Password, false);
    play("settle\nrefuse \"百炼坊\"\nrefuse \"提示\"\ntap 240 160\ndrag 100 100 300 200 0.3");
    // Neither the tap nor the drag may have led out of the area.
    EXPECT_TRUE(dynamic_cast<ChangePSWView*>(MainSceneController::instance()->getArea()));
    MainSceneController::instance()->replaceMainScene(CPublicData::instance()->getPreId(), false);
    play("settle\nexpect \"百炼坊\"");
}

TEST_F(AccountsTest, TheFormTrimsTheAccountButNotThePassword) {
    // The stored password has a blank on either side, so the login succeeds only if the blanks
    // typed below are sent too.
    sample::passwords["x"] = DES_String(" p ");
    openForm();
    play("tap \"请输入账号\"\ntype \"  x\t\"\nkey enter");
    typePassword("\" p \"");
    play("tap \"确定\"\nexpect \"开始游戏\"\nsent ActionId=20004 Pid=x LoginType=0 server=area1");
    EXPECT_EQ(file("PassPort.bin"), "01 00 01 00 78 00 00 01 00");
    EXPECT_EQ(keystore, (Passwords{{"x", " p "}}));
}

TEST_F(AccountsTest, TheListChoosesAndDeletesAndUntickingForgets) {
    LoginPsPData::saveFirst("C", "ccc", true);
    LoginPsPData::saveFirst("B", "b", false);
    LoginPsPData::saveFirst("A", "aaaaa", true);
    openForm();
    // The stars count the password's characters, five for A and three for C; B was saved without
    // its password and shows none. Deleting the first row takes A out of the file and keystore,
    // and the account field must not be left empty. Choosing C does not change the order in the
    // file.
    play(R"(expect "*****"
            tap picture 60235
            tap "B"
            refuse "*"
            refuse "A"
            wait 0.5
            tap picture 60235
            tap picture 60205 1
            refuse "A"
            refuse "请输入账号"
            tap "C"
            expect "***")");
    EXPECT_EQ(file("PassPort.bin"), "02 00 01 00 42 00 00 00 00 01 00 43 00 00 01 00");
    EXPECT_EQ(keystore, (Passwords{{"C", "ccc"}}));
    play("tap \"记住密码\"");
    EXPECT_EQ(file("PassPort.bin"), "02 00 01 00 42 00 00 00 00 01 00 43 00 00 00 00");
    EXPECT_TRUE(keystore.empty());
}

TEST_F(AccountsTest, WithoutAreasTheFirstServerOfTheFirstPartitionIsTheDefault) {
    // No areas, then one partition: number 22, hexadecimal 16, with the name a.
    answer(21006, "00 00  01 00 16 00 02 00 61 00 00 00");
    welcome();
    play("expect \"青绿 千山\"\nsent ActionID=21005 PartitionId=22 Type=0");
    EXPECT_EQ(lastServer().value().url, server.address("jade1"));
    EXPECT_EQ(file("XianLu.bin"), "00 00 00 00");
}

TEST_F(AccountsTest, TheQuickLoginAsksForItsPassportOnce) {
    welcome();
    play(R"(tap "快速开始"
            expect "开始游戏"
            settle
            sent ActionId=20006 Udid=device server=area1
            sent ActionId=20007
            sent ActionId=20005 Pwd=)");
    const std::string passport = HistoryData::instance()->account;
    play("tap \"开始游戏\"\nsettle\nsent ActionId=1004 DoType=0 IsQuickRegister=1 SPassportId=" + passport);

    // The passport is remembered across the restart, so 20006, which asks for one by the device,
    // is not sent again.
    welcome();
    play("tap \"快速开始\"\nexpect \"百炼坊\"");
    EXPECT_FALSE(hasSent(20006));
    play("sent ActionId=20007 Pid=" + passport);
}

TEST_F(AccountsTest, TheDevicesPassportsJoinTheSavedOnes) {
    LoginPsPData::saveFirst("A", "p", true);
    welcome();
    // Two passports, B and A, each with a 0 at the end, so neither is the default. A is already
    // saved and keeps its tick; B is added behind it.
    answer(20006, "02 00  02 00 42 00 00  02 00 41 00 00");
    // An account left in the session must not be taken for the missing default.
    HistoryData::instance()->account = "earlier";
    play("tap \"快速开始\"\nexpect \"登录失败\"\nwait 4");
    EXPECT_FALSE(hasSent(20007)) << "none is the default";
    EXPECT_EQ(file("PassPort.bin"), "02 00 01 00 41 00 00 01 00 01 00 42 00 00 00 00");

    // The last byte, 1, makes Q the default, which is then written to the quick login's file.
    answer(20006, "01 00  02 00 51 00 01");
    answer(20007, "01  02 00 74 00  01 00 07 00 00 00 02 00 6E 00 09 00 00 00 00 00 00 00 01 00 EE  00 00");
    play("tap \"快速开始\"\nsettle\nsent ActionId=20005 Pid=Q RoleId=7 RoleSession=t");
    EXPECT_EQ(file("QuickLogin.bin"), "02 00 51 00");
}

TEST_F(AccountsTest, ARenewalKeepsItsThreeTokens) {
    enter("one");
    HistoryData& session = *HistoryData::instance();
    session.secondLoginURL = server.address("login");
    session.refreshToken = "old";
    answer(20008, "02 00 61 00  02 00 62 00  02 00 63 00");
    LoginEvents::instance()->Action20008();
    play("settle\nsent ActionId=20008 RefreshToken=old server=login");
    // With one letter each the joined text also proves the order: a is the second token, b the
    // refresh token, c the third.
    EXPECT_EQ(session.secondToken + session.refreshToken + session.thirdToken, "abc");
}

TEST_F(AccountsTest, AChosenPartitionLeadsToItsServersWhichSaveNothingWithoutAChoice) {
    start("one");
    play("settle");
    dynamic_cast<PartitionSelectView&>(*Director::instance().runningScene()->children()[0])
        .selectPartition(1);
    play("tap \"进入\"\nsettle\nexpect \"青绿 叠翠\"\ntap \"确定\"\nexpect \"请选择一个服务器!\"");
    EXPECT_EQ(file("QuHao.bin"), "");
    EXPECT_FALSE(hasSent(20004));
}

TEST_F(AccountsTest, TheBindingsTextsComeEmailFirst) {
    // The phone's part comes before the email's, but of the two texts at the end the email's e
    // stands before the phone's p.
    ByteArray packet = packetOf("11 0E 00 00  01 02 00 31 00 05 00 00 00  00 02 00 40 00 06 00 00 00"
                                "  02 00 65 00  02 00 70 00");
    const auto [phone, email] = readReply<Bindings>(packet);
    EXPECT_EQ(std::tie(phone.isBound, phone.address, phone.rewardGoodsId, phone.text),
              std::tuple(1, "1", 5, "p"));
    EXPECT_EQ(std::tie(email.isBound, email.address, email.rewardGoodsId, email.text),
              std::tuple(0, "@", 6, "e"));
}

TEST_F(AccountsTest, APopupSendsNothingIncompleteAndClosesWithItsPage) {
    enter("one");
    server.mishap(3601, {.body = replyOf(3601, Bindings{.phone = {1, "138"}})});
    // The first presses come with a field missing: no address for the email, then a repeated
    // password not yet typed, at y 127. Once typed, b differs from a, and that sends nothing
    // either.
    play(R"(open binding
            settle
            sent ActionId=3601
            tap "绑定邮箱"
            tap "获取验证码"
            tap "绑定邮箱"
            tap picture 60160
            tap "重设密码"
            tap 215 187
            type 1
            key enter
            tap 215 157
            type a
            key enter
            tap "确定"
            wait 0.5
            tap 215 127
            type b
            key enter
            tap "确定"
            expect "两次输入的密码不一致"
            settle)");
    EXPECT_FALSE(server.sent({}));
    ModelUIView::closeAllModelUI();
    play("refuse \"获取验证码\"");
}

TEST_F(AccountsTest, APopupClosesOnceItsPhoneIsBoundThoughTheAnswerWasLost) {
    enter("one");
    for (const bool isBound : {false, true}) {
        server.mishap(3603, {.drop = true});
        play(R"(open binding
                settle
                tap "绑定手机"
                tap 280 137
                type 1
                key enter
                tap "绑定手机"
                settle)");
        // The binding itself got no answer, so the popup has to go by the state read next. The
        // email's state is the opposite of the phone's; taking the wrong one would fail both
        // rounds.
        server.mishap(3601, {.body = replyOf(3601, Bindings{{isBound, "138"}, {!isBound, "a@b"}})});
        play(R"(tap "忽 略"
                settle
                wait 0.5)");
        play(isBound ? "refuse \"获取验证码\"" : "expect \"获取验证码\"");
        ModelUIView::closeAllModelUI();
        play("wait 0.5");
    }
}

} // namespace
