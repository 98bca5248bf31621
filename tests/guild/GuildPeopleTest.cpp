/*
 * Tests the parts of the guild window that deal with people: the list of guilds, founding, members
 * and their posts, applicants and the log. The fixtures share one base that enters a player and
 * holds references into the sample world, so a test can change a post or a purse on the server and
 * see what the client makes of it. Scripts drive the window and check the requests, and
 * windowOnShow tells the list, 28, from the own guild, 29.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/windows/ModelUI.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "guild/hall/GangUIModel.h"
#include "sample/server/guilds.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

using sample::Guild;
namespace Post = sample::Post;

constexpr int FoundingToken = 40080;

class GuildTest : public GameTest {
protected:
    explicit GuildTest(const std::string& account) : me(enter(account)) {
        sample::tables::load();
        UIViewControll::instance();
    }
    // Everything is closed first, so the window is built anew and asks the server again. Tests
    // that change the guild behind the client's back depend on this.
    void open() {
        ModelUIView::closeAllModelUI();
        openGuildWindow();
        play("settle");
    }
    /** Says yes to the question that is on its way. */
    void agree() { play("settle\ntap \"确定\"\nsettle"); }
    static void closeWindow() { ModelUIView::closeModelUIByModelID(29); }
    // Gives 0 when no window is open, because the current interface says something about a window
    // only while one is shown.
    static int windowOnShow() {
        return CPublicData::instance()->getIsModalShow() ? CPublicData::instance()->getCurInterface().page
                                                         : 0;
    }

    // Must stay ahead of myId, which is made from it: members are initialised in the order of
    // their declaration.
    sample::Player& me;
    const std::string myId = std::to_string(me.main.userId);
    Guild& guild = sample::worldPart<sample::Guilds>().all.front();
};

/** The player is in no guild. */
class GuildListTest : public GuildTest {
protected:
    GuildListTest() : GuildTest("one") { open(); }
    void submitName(const std::string& name) {
        play("wait 0.5\ntap \"创建战盟\"");
        // An empty name is left untyped, so the request goes out with the field as it was.
        if (!name.empty()) play("tap \"请输入战盟的名字\"\ntype " + name);
        play("tap \"确定\"\nsettle");
    }
};

/** The player leads the first guild. */
class GuildMembersTest : public GuildTest {
protected:
    GuildMembersTest() : GuildTest("three") { open(); }
    /** The deputy leads in the player's place. */
    void stepDownTo(int post) {
        // The posts change on the server only, and open then makes the client read them. The
        // player is the first member, the deputy the second.
        guild.members[0].post = post;
        guild.members[1].post = Post::Leader;
        open();
    }
    // Each text in the second list is expected if it occurs in shown and refused if not. With "升职
    // 退出" and the list 改公告, 升职, 解散, 退出, the first and third must be missing.
    void expectOnly(const std::string& shown, std::initializer_list<const char*> of) {
        for (const std::string text : of)
            play((shown.find(text) == shown.npos ? "refuse \"" : "expect \"") + text + "\"");
    }
};

} // namespace

TEST(GuildRepliesTest, AreReadFieldByField) {
    // The currency takes a single byte between two numbers of four, so a wrong width there would
    // spoil the buyId after it.
    auto result = readWhole<FoundingResult>("00  02 00 41 00  01 00 00 00  02 00 00 00  04  03 00 00 00");
    EXPECT_EQ(std::tie(result.message, result.goodsId, result.unitPrice, result.currency, result.buyId),
              std::tuple("A", 1, 2, 4, 3));

    // Only the second of the three leading numbers, 8, is compared, as the count of pages.
    auto list =
        readWhole<CGangListData>("09 00 00 00  08 00 00 00  07 00 00 00  01 00  01 00 00 00  02 00 00 00 "
                                 "02 00 41 00  03 00 00 00  02 00 42 00  04 00 00 00  05 00 00 00 "
                                 "06 00 00 00  01 00 EE");
    const CGangListDetail& g = list.guilds.at(0);
    EXPECT_EQ(std::tie(list.pageCount, g.gangId, g.name, g.emblem, g.leaderName, g.level, g.memberCount,
                       g.memberLimit),
              std::tuple(8, 1, "A", 3, "B", 4, 5, 6));

    // The player's own post, 10, follows after the list. It is read correctly only if the row's
    // tail, 01 00 EE, is skipped by its length.
    auto page =
        readWhole<CGangMemberList>("09 00 00 00  08 00 00 00  07 00 00 00  01 00  01 00 00 00  02 00 41 00 "
                                   "02 00 00 00  03 00 00 00  04 00 00 00  05 00 00 00  06 00 00 00 "
                                   "01 00 EE  0A 00 00 00");
    const CGangMemberDetail& m = page.members.at(0);
    EXPECT_EQ(std::tie(page.pageCount, m.userId, m.name, m.level, m.rating, m.contribution, m.postId,
                       m.portrait, page.ownPostId),
              std::tuple(8, 1, "A", 2, 3, 4, 5, 6, 10));

    auto a =
        readWhole<CGangAplicaData>("01 00  01 00 00 00  02 00 41 00  02 00 00 00  03 00 00 00  02 00 42 00 "
                                   "04 00 00 00  05 00 00 00  00 00")
            .applicants.at(0);
    EXPECT_EQ(std::tie(a.userId, a.name, a.level, a.rating, a.portrait, a.ranking),
              std::tuple(1, "A", 2, 3, 4, 5));

    auto log = readWhole<CGangEventData>(
        "09 00 00 00  08 00 00 00  07 00 00 00  01 00  02 00 41 00  02 00 42 00  00 00");
    EXPECT_EQ(std::tie(log.pageCount, log.events.at(0).text, log.events.at(0).time), std::tuple(8, "A", "B"));

    // The roster has a number between name and post and another before the tail, 0B and 0D, which
    // must be read past for the post to be 12.
    auto i = readWhole<CGangInfoData>(
        "01 00 00 00  02 00 41 00  02 00 00 00  03 00 00 00  04 00 00 00  05 00 00 00 "
        "02 00 42 00  06 00 00 00  02 00 43 00  07 00 00 00  08 00 00 00  09 00 00 00 "
        "02 00 44 00  01 00  0A 00 00 00  02 00 45 00  0B 00 00 00  0C 00 00 00 "
        "0D 00 00 00  00 00");
    EXPECT_EQ(std::tie(i.gangId, i.name, i.level, i.leaderId, i.leaderName, i.memberCount, i.memberLimit,
                       i.notice, i.roster.at(0).userId, i.roster.at(0).postId),
              std::tuple(1, "A", 2, 5, "B", 7, 8, "D", 10, 12));
}

TEST_F(GuildListTest, LeafsLooksAtAGuildAndApplies) {
    // Visits a guild as a stranger, where neither 升职 nor 退出 may be offered, and goes back to the
    // list. The application is sent from the second page, and the list must stay open after it.
    play(R"(sent ActionId=2802 PageSize=5 PageIndex=0
            tap "查看" 2
            expect "高处不胜寒"
            settle
            sent ActionId=2804 SID=2 PageSize=5 PageIndex=0
            refuse "升职"
            refuse "退出"
            refuse "创建战盟"
            tap picture 60160
            expect "听雨楼"
            settle
            tap picture 60155 2
            expect "夜行会"
            settle
            tap "申请" 2
            expect "已提交申请"
            settle
            expect "创建战盟")");
    play("sent ActionId=2803 Type=1 DoType=0 SID=7 Param1=0 Param2= UserID=" + myId);
    EXPECT_EQ(windowOnShow(), 28);

    const int letters = me.main.unreadMail;
    // The application is accepted only once the server's clock has moved on by a minute.
    // updataAllData then fetches the news, on which the list closes and a letter has arrived.
    sample::moveClock(sample::Minute);
    UIViewControll::updataAllData();
    play("settle\nwait 1\nrefuse \"创建战盟\"");
    EXPECT_EQ(sample::guildOf(me).id, 7);
    EXPECT_EQ(me.main.unreadMail, letters + 1);
}

TEST_F(GuildListTest, OpensTheFoundedGuildOnceItsIdHasCome) {
    sample::give(me, {.goods = {{FoundingToken}}});
    // The name contains & and =, so it must be escaped in the request: otherwise SID would arrive
    // as 9 and the name as a.
    submitName("a&SID=9");
    play(R"(sent ActionId=2801 Type=0 DoType=0 SID=0 "Name=a&SID=9" Hair=60022)");
    // Freezes the player's data as they are before the founding, without a guild. The client
    // therefore can't know the new guild's id yet and has to keep the list open.
    server.mishap(1005, {.body = replyOf(1005, me.main)});
    agree();
    play("wait 2");
    EXPECT_EQ(windowOnShow(), 28);
    EXPECT_EQ(sample::guildOf(me).name, "a&SID=9");
    EXPECT_TRUE(sample::lackOf(me, {.goods = {{FoundingToken}}}));

    // From here on the server tells the truth, so the next update brings the id and the window of
    // the new guild takes the place of the list.
    server.mishap(1005, {});
    UIViewControll::updataAllData();
    play("settle\nexpect \"解散\"\nrefuse \"凌云阁\"");
    EXPECT_EQ(windowOnShow(), 29);
}

TEST_F(GuildListTest, NeverConfirmsAnEmptyName) {
    // This server would ask for a yes even without a name, which shows that it is the client that
    // holds the second request back.
    server.mishap(2801, {.body = replyOf(2801, FoundingResult{1, "无名也好吗"})});
    submitName("");
    play("expect \"无名也好吗\"\nsent ActionId=2801 DoType=0 Name=");
    agree();
    // The first request was used up by the script above, so any that is found here would be a
    // confirmation.
    EXPECT_FALSE(server.sent({{"ActionId", "2801"}}));
}

TEST_F(GuildListTest, OffersTheMissingTokenAndThenARecharge) {
    // Without crystals the purchase of the token can't succeed, so the offer to buy must lead on
    // to the offer to recharge.
    me.main.premium = 0;
    submitName("青竹盟");
    play(R"(expect "单价"
            tap "1"
            key delete
            expect "购买数量"
            type 1
            tap "确定"
            expect "充值"
            sent ActionId=3004 ID=40080 BuyNum=1)");
}

TEST_F(GuildMembersTest, ThePostDecidesOnButtonsAndMenu) {
    // In each case the last text names the buttons and menu entries that must be there; those of
    // the six that it leaves out must be missing.
    const struct {
        int post;
        const char *member, *shown;
    } cases[] = {
        {Post::Leader, "沈砚", "改公告 解散 开除 禅让"},
        {Post::Deputy, "沈砚", "改公告 退出 开除"},
        {Post::Deputy, "苏小小", "改公告 退出"}, // an equal
        {Post::Elder, "小山茶", "升职 退出"},    // higher, but without the right
    };
    findBy(guild.members, &Guild::Member::userId, 902)->post = Post::Deputy;
    std::erase_if(guild.members, [](const Guild::Member& each) { return each.userId == 903; });
    for (const auto& [post, member, shown] : cases) {
        SCOPED_TRACE(shown);
        // The leader's case has to come first: stepDownTo makes the second member the leader, and
        // nothing in the loop gives the post back.
        post == Post::Leader ? open() : stepDownTo(post);
        play("tap \"" + std::string(member) + "\"\nexpect \"查看\"");
        expectOnly(shown, {"改公告", "升职", "解散", "退出", "开除", "禅让"});
        // The menu has to stay open by itself for longer than a message does, and close when
        // something beside it is tapped. It must be gone before the next case opens its own.
        play("wait 3.5\nexpect \"查看\"\ntap 20 160\nwait 0.5\nrefuse \"查看\"");
    }
}

TEST_F(GuildMembersTest, TheLeaderHandsOverToAnotherAndQuits) {
    // The menu on the player's own row must not offer to hand over the guild, as there is nobody
    // else to receive it.
    play(R"(tap 300 225 # the own row
            expect "查看"
            refuse "禅让"
            tap 20 160
            wait 0.5
            refuse "查看"
            tap "沈砚"
            tap "禅让")");
    agree();
    play("sent ActionId=2803 Type=4 DoType=1 SID=1 UserID=901\nwait 3.5");
    // The former leader now sees the buttons of a plain member without opening the window again.
    expectOnly("升职 退出", {"改公告", "升职", "解散", "退出"});

    play("tap \"了尘\"\ntap 20 160\nwait 0.5\ntap \"退出\"");
    agree();
    play("sent ActionId=2803 Type=7 DoType=1 SID=1 Param2= UserID=" + myId);
    play("expect \"你退出了“听雨楼”\"\nexpect \"创建战盟\"\nrefuse \"战盟信息\"");
    EXPECT_EQ(me.main.gangId, 0);
}

TEST_F(GuildMembersTest, DissolvesOnlyAfterAYes) {
    // The first request only asks and carries no name. The cancelled question leaves the guild as
    // it is; the one after the yes has DoType=1 and the name.
    play(R"(tap "解散"
            settle
            sent ActionId=2801 Type=1 DoType=0 SID=1 Name= Hair=0
            tap "取消"
            wait 0.5
            tap "解散")");
    EXPECT_EQ(me.main.gangId, 1);
    agree();
    play("sent ActionId=2801 Type=1 DoType=1 SID=1 Name=听雨楼 Hair=0");
    EXPECT_EQ(windowOnShow(), 28);
    // Another member is checked too, since dissolving must release everybody and not just the
    // leader.
    EXPECT_EQ(sample::findPlayer(901)->main.gangId, 0);
}

TEST_F(GuildMembersTest, RisesForContribution) {
    stepDownTo(Post::Elder);
    // The assignment yields the field itself, so the reference is to the server's own number:
    // setting it changes the purse, and reading it later shows what was paid. 599 is one short of
    // the 600 that the rise costs.
    int32_t& contribution = me.part<sample::Purse>().contribution = 599;
    play("tap \"升职\"");
    agree();
    play("expect \"不足\"\nwait 3.5");
    EXPECT_EQ(guild.postOf(me), Post::Elder);

    contribution = 600;
    play("tap \"升职\"");
    agree();
    play("expect \"改公告\"");
    EXPECT_EQ(contribution, 0);
}

TEST_F(GuildMembersTest, ComesBackFromAMember) {
    // The member is looked at once from the ordinary window and once from the one that
    // showGangDetail opens by guild id. Closing the member's window must lead back to the guild
    // both times.
    for (const bool isSmallWindow : {false, true}) {
        if (isSmallWindow) {
            closeWindow();
            make<ModelUI>(2, 7)->dimiss(); // the last window that the client state knows
            make<GangUIModel>()->showGangDetail(1);
        }
        play("settle\ntap \"沈砚\"\ntap \"查看\"\nsettle\nrefuse \"战盟信息\"");
        // The id of the member to look at is passed on in this shared value.
        EXPECT_EQ(USERID, 901);
        EXPECT_EQ(windowOnShow(), 12);
        closeWindow();
        play("expect \"战盟信息\"\nsettle");
        EXPECT_EQ(windowOnShow(), 29);
    }
}

TEST_F(GuildMembersTest, AnswersApplicants) {
    // The second applicant is turned down first, which shows that the answer goes to the chosen
    // row and not to the top one.
    play("tap \"申请\"\nsettle\ntap \"拒绝\" 2");
    agree();
    play("sent ActionId=2803 Type=3 DoType=1 SID=1 UserID=909\nwait 3.5\nrefuse \"拾光客\"");
    // Two are left. Each round first checks that the note about an empty list isn't there yet, so
    // it may appear only after the last one.
    for (int left = 2; left > 0; --left) {
        play("refuse \"暂时没有人申请入盟\"\ntap \"接受\"");
        agree();
        play("wait 3.5");
    }
    play("expect \"暂时没有人申请入盟\"");
    for (const auto& [userId, gangId] : {std::pair{907, 1}, {909, 0}, {918, 1}})
        EXPECT_EQ(sample::findPlayer(userId)->main.gangId, gangId);
}

TEST_F(GuildMembersTest, AnotherKindOfTheLogBeginsAtItsFirstPage) {
    // The log is leafed to its second page, PageIndex=1, before the kind changes. Keeping that
    // index for 捐献 could point past the end of a shorter log, so it must go back to 0.
    play(R"(tap "日志"
            settle
            sent ActionId=2809 SID=1 Type=0 PageSize=6 PageIndex=0
            tap picture 60155 2 # the next page
            settle
            sent ActionId=2809 Type=0 PageIndex=1
            tap "系统"
            tap "捐献"
            expect "沈砚捐献了"
            settle
            sent ActionId=2809 Type=1 PageIndex=0)");
    // The script has used up the requests it expected, so this shows that opening the choice of
    // kinds sent nothing by itself.
    EXPECT_FALSE(server.sent({{"ActionId", "2809"}}));
    // The request for the other kind gets lost. After 忽 略 the page must not name 系统, as it still
    // shows the entries of 捐献.
    server.mishap(2809, {.drop = true});
    play("wait 0.5\ntap \"捐献\"\ntap \"系统\"\ntap \"忽 略\"\nwait 0.5\nrefuse \"系统\"");
}

TEST_F(GuildMembersTest, TheHallShowsTheOwnGuildOrElseAll) {
    closeWindow();
    MainSceneController::instance()->replaceMainScene(SceneId::Guild, false);
    play(R"(settle
            tap "战盟大厅"
            expect "解散"
            settle)");
    closeWindow();
    EXPECT_EQ(windowOnShow(), 0);

    // The guild is taken away on the server and in the client's copy alike, so that the hall finds
    // the player without one and opens the list.
    CMainSceneInfo::instance()->gangId = me.main.gangId = 0;
    play("tap picture 59\nexpect \"创建战盟\"");
}
