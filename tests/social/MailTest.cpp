/*
 * Plays the mail window against a simulated server, after one plain test of how its packets are
 * read. The tests place mails in the player's box on the server, open the window, work it through
 * play scripts and compare three things: the words on screen, the requests sent, and the state of
 * both sides. Server and client keep separate amounts of gold, so a test can make them disagree.
 * Rows are counted from 1 with the newest mail on top, which ties the row numbers in the scripts
 * to the order of the receive calls.
 */
#include "sample/server/mail.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/windows/ModelUI.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "core/data/StatusMessage.h"
#include "sample/world/monsters.h"
#include "sample/world/people.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

using enum MailState;
using sample::Mail;

constexpr int Lotus = 40036;

/** A player with an empty mail box. */
class MailTest : public GameTest {
protected:
    MailTest() {
        *CEmailCfgData::instance() = sample::tables::settings;
        UIViewControll::instance();
        // Clears the server's box itself, since mails is a reference into the player's part.
        mails.clear();
    }
    /** Each lands above the ones before. */
    std::string receive(const Mail& mail) { return std::to_string(sample::deliver(me, mail)); }
    void open(const std::string& kind = "", int window = 20) {
        make<ModelUI>(2, window, 35, true);
        play("settle\nwait 0.5");
        // The chooser is found by its present label, so this works only while it still stands at
        // system mails.
        if (!kind.empty()) play("tap \"系统邮件\"\ntap \"" + kind + "\"\nsettle\nwait 0.5");
    }
    // Finds the field by the text it shows, which is the hint while it is empty and the content
    // afterwards.
    void fill(const std::string& field, const std::string& text) {
        play("tap \"" + field + "\"\ntype " + text + "\nkey enter\nwait 0.3");
    }
    // Matches a request once: after a script has confirmed two with sent, this tells whether there
    // was a third.
    bool asked(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }
    // The client's own figure; the server's is me.main.gold.
    static int shownGold() { return CMainSceneInfo::instance()->gold; }

    sample::Player& me = enter("one");
    // Both this and gold are initialised from me, so me has to stay declared before them. gold is
    // a copy and keeps the starting amount when the player's changes.
    std::vector<Mail>& mails = me.part<sample::Mailbox>().mails;
    const int gold = me.main.gold;
};

} // namespace

TEST(MailLayoutTest, ReadsListAndMail) {
    ByteArray list =
        packetOf("FD 08 00 00  09 00 00 00  03 00 00 00  02 00 00 00  01 00 "
                 "07 00 00 00  02 00 41 00  02 00 42 00  09 00 00 00  02 00 43 00  01  02  01 00 EE");
    const auto page = readReply<CEmailListData>(list);
    EXPECT_EQ(std::tie(page.pageCount, page.pageIndex), std::tuple(3, 2));
    const CEmailListDetail& row = page.mails.at(0);
    EXPECT_EQ(std::tie(row.mailId, row.theme, row.secondText, row.sender, row.hasAttachments, row.state),
              std::tuple(7, "A", "B", "C", 1, Read));

    // An empty slot takes ten bytes: two, four and four. Three of them precede the filled one, so
    // a slot read too short or too long would spoil the fourth attachment and the amounts after
    // it.
    const std::string emptySlot = "00 00  00 00 00 00  00 00 00 00 ";
    ByteArray one = packetOf("01 09 00 00  07 00 00 00  02 00 41 00  02 00 42 00  02 00 58 00  09 00 00 00 "
                             "02 00 43 00 " +
                             emptySlot + emptySlot + emptySlot +
                             "02 00 44 00  05 00 00 00  06 00 00 00  0A 00 00 00  0B 00 00 00 "
                             "09 00 00 00  09 00 00 00  09 00 00 00  32 00 00 00");
    const auto mail = readReply<CEmailDetail>(one);
    EXPECT_EQ(
        std::tie(mail.mailId, mail.theme, mail.content, mail.sender, mail.gold, mail.premium, mail.price),
        std::tuple(7, "A", "B", "C", 10, 11, 50));
    const MailAttachment& last = mail.attachments[3];
    EXPECT_EQ(std::tie(last.name, last.picture, last.count), std::tuple("D", 5, 6));
}

TEST_F(MailTest, TheChooserTellsWhoseMailsAreOnShowAndDeleted) {
    receive({.theme = "公告", .state = Read});
    receive({.kind = MailKind::Player, .theme = "家书", .state = Read});
    open();
    const std::string refusal(packetOf("00 00 00 00 02 00 78 00").written());
    // Each failed answer is paired with the way past it: a lost one leaves a dialog to dismiss, a
    // refused one a message that is waited out. After either, both the chooser and the list must
    // be back at system mails.
    const std::pair<sample::Mishap, std::string> cases[] = {{{.drop = true}, R"(tap "忽 略")"},
                                                            {{.body = refusal}, "wait 3.5"}};
    for (const auto& [mishap, way] : cases) {
        server.mishap(2301, mishap);
        play("tap \"系统邮件\"\ntap \"玩家邮件\"\n" + way + R"(
            wait 0.5
            expect "系统邮件"
            expect "公告")");
    }
    // The first tap on delete-all comes while the players' list is still on its way and must
    // delete nothing. The second one, with that list on show, removes the letter and leaves the
    // system mail.
    server.mishap(2301, {.delay = 0.5});
    play(R"(tap "系统邮件"
            tap "玩家邮件"
            tap "全删"
            settle
            expect "家书"
            tap "全删"
            expect "还没有人给你写信")");
    EXPECT_EQ(mails.at(0).theme, "公告");
}

TEST_F(MailTest, AParcelIsPaidAfterAQuestionAndTakenOnce) {
    receive({.gifts = {.gold = 20, .goods = {{Lotus, 2}}}, .price = 50});
    open();
    // Changed on the server only, after the window was opened. The client still believes it can
    // pay, so the question appears and the refusal comes from the server.
    me.main.gold = 10;
    play(R"(tap "阅读"
            tap "收取"
            expect "需要支付50金币"
            tap "确定"
            expect "金币不足"
            wait 3.5)");
    EXPECT_EQ(shownGold(), gold);
    EXPECT_EQ(me.main.unreadMail, 0);

    me.main.gold = gold;
    // Two requests are expected, the refused one and the paid one. Another tap on the emptied
    // parcel neither asks nor sends.
    play(R"(tap "收取"
            tap "确定"
            expect "雪莲×2"
            sent ActionId=2303
            sent ActionId=2303
            wait 3.5
            tap "收取"
            wait 0.5
            refuse "需要支付")");
    EXPECT_FALSE(asked(2303));
    // The parcel gives 20 and costs 50, so both sides end 30 lower.
    EXPECT_EQ(shownGold(), gold - 30);
    EXPECT_EQ(me.main.gold, gold - 30);
    EXPECT_EQ(mails[0].state, Taken);
}

TEST_F(MailTest, AMailStaysOpenWhenTheAnswerToTakingItIsLost) {
    receive({.gifts = {.gold = 20}});
    open();
    // Though no answer arrives, the mail's own page stays in front instead of the list, and its 20
    // gold are no longer on offer.
    server.mishap(2303, {.drop = true});
    play(R"(tap "阅读"
            tap "收取"
            tap "忽 略"
            settle
            refuse "全删"
            expect "返回"
            refuse "20")");
}

TEST_F(MailTest, TakingThePageLeavesOutWhatIsTakenOrPriced) {
    receive({.state = Taken});
    const std::string parcel = receive({.gifts = {.goods = {{Lotus}}}, .price = 50});
    const std::string gift = receive({.gifts = {.gold = 700}});
    open();
    // Row 2 is the parcel. The request names gift and parcel but not the mail already taken; the
    // gold rises by the full 700, so the price of 50 wasn't charged along the way.
    play(R"(tap "阅读" 2
            tap "返回"
            settle
            tap "全收"
            expect "付费包裹"
            settle
            sent ActionId=2303 Guid=)" +
         gift + "," + parcel);
    EXPECT_EQ(me.main.gold, gold + 700);
    EXPECT_TRUE(asked(1005));

    // Removes the first and last of three, which leaves the parcel in the middle. The screen still
    // has the old rows, so opening one and going back fetches the shorter list before everything
    // is taken again.
    mails.erase(mails.begin()), mails.pop_back(); // a page of the parcel alone
    play("wait 3.5\ntap \"阅读\" 2\ntap \"返回\"\nsettle\ntap \"全收\"\nexpect \"付费包裹\"");
    EXPECT_TRUE(mails[0].hasGifts());
}

TEST_F(MailTest, DeletingAsksOnlyWhereSomethingWouldBeLost) {
    // Six mails at five to a page leave the oldest alone on the second page. Deleting it empties
    // that page, and the window has to return to page 0.
    receive({.theme = "最旧", .state = Read});
    for (int i = 0; i < 2; ++i) receive({.state = Taken});
    receive({});
    receive({.gifts = {.gold = 1}, .state = Read});
    receive({.theme = "最新"});
    open();
    // The read mail at the start goes without a question. On the first page, row 2 still has its
    // attachment and row 1 is unread, so each asks. Deleting the whole page, where both an
    // attachment and an unread mail remain, asks about the attachment alone.
    play(R"(tap picture 60155 2
            expect "最旧"
            tap "删除"
            expect "最新"
            sent ActionId=2304
            sent ActionId=2301 PageSize=5 PageIndex=0 Type=1
            tap "删除" 2
            expect "附件还没有收取"
            tap "取消"
            wait 0.5
            tap "删除" 1
            expect "还没有读过"
            tap "确定"
            settle
            wait 0.5
            refuse "最新"
            tap "全删"
            expect "本页还有附件"
            refuse "本页还有未读"
            tap "确定"
            expect "没有系统邮件")");
    EXPECT_TRUE(mails.empty());
    EXPECT_EQ(me.main.unreadMail, 0);
}

TEST_F(MailTest, APlayersMailReadsAsTypedAndIsAnswered) {
    // In a system mail this could become a picture; from a player it must appear letter by letter.
    const std::string markup = "<vuk><1>60700<1/><8>1<8/><vuk/>";
    receive({MailKind::Player, "半夏", "", markup});
    open("玩家邮件", 13); // where the writing page is the first tab
    // The sender is known here by name only, so the friend request goes out with id 0 and the
    // name. Answering fills in the recipient.
    play(R"(tap "阅读"
            expect ")" +
         markup + R"("
            tap "加好友"
            settle
            sent ActionId=4002 Othersideid=0 FriendName=半夏 Relation=0
            wait 3.5
            tap "回复"
            expect "收件人"
            expect "半夏")");
}

TEST_F(MailTest, OnlyAReportsSoundLinksPlayBattles) {
    // Fights a real battle, so that its id is one the server can play back.
    const auto battle = [&] {
        return sample::fight(sample::lineupOf(me), {sample::monster(sample::monsterKinds()[0], 1, 1)})
            .battleId;
    };
    const auto link = [](const std::string& ids) {
        return "<vuk><1>点这里观看这两场惊心动魄的战斗，不要错过<1/><6>1<6/><7>" + ids + "<7/><vuk/>";
    };
    const std::vector<std::string> ids = {battle(), battle()};
    receive({.content = link(ids[0])});
    // Read from the top, these become row 1 with a malformed id, row 2 with separators alone and
    // row 3 with two battles and a spare separator at the end.
    for (const std::string& payload : {ids[0] + "||" + ids[1] + "|", std::string("|"), std::string("1&a=2")})
        receive({.kind = MailKind::Report, .content = link(payload)});
    open();
    // The first link has a valid id but stands in a system mail, so tapping it must start nothing.
    // The two unsound reports follow, and none of the three may ask for a battle.
    play(R"(tap "阅读"
            tap "点这里观看这两场惊心动魄的战斗，不要错过"
            tap "系统邮件"
            tap "战报"
            settle
            wait 0.5
            tap "阅读" 1
            tap "点这里观看这两场惊心动魄的战斗，不要错过"
            expect "操作失败"
            tap "确定"
            wait 0.5
            tap "返回"
            settle
            tap "阅读" 2
            tap "点这里观看这两场惊心动魄的战斗，不要错过"
            tap "返回"
            settle)");
    EXPECT_FALSE(asked(8300));
    play(
        "tap \"阅读\" 3\ntap \"点这里观看这两场惊心动魄的战斗，不要错过\"\nsettle\nsent ActionId=8300 BaID=" +
        ids[0]);
    // The request names only the first battle; the list holds both, with no empty entry from the
    // separators.
    EXPECT_EQ(HistoryData::instance()->battleIdList, ids);
    EXPECT_TRUE(CPublicData::instance()->getIsJump());
}

TEST_F(MailTest, RefusesInOrderAndKeepsTheFields) {
    make<ModelUI>(2, 13);
    const auto refused = [&](const std::string& words) {
        // The words must appear after one tap on send, so each call shows which missing or wrong
        // field is reported first.
        play("wait 0.5\ntap \"发送\"\nexpect \"" + words + "\"\nwait 11");
    };
    refused("请先填写收件人");
    fill("请输入对方的昵称", "系统");
    refused("正文还是空的");
    fill("点这里写下想说的话", "a&b=c%");
    // This is 4294967296 + 100, which cut to 32 bits would become a harmless 100. The request
    // below shows 2000000000 instead, so the amount is held at a ceiling.
    fill("请输入数额", "4294967396");
    refused("不能给系统写信");
    play("tap \"系统\"\nkey delete\nkey delete\ntype GM\nkey enter");
    refused("不能给客服寄金币");
    // The four refusals so far were made by the client alone; the next one comes from the server,
    // after a request.
    EXPECT_FALSE(asked(2302));

    play("tap picture 60054\ntap \"苏小小\"");
    refused("金币不足");
    play(R"(sent ActionId=2302 Name=苏小小 Theme= "Message=a&b=c%" Money=2000000000 Obj01_id=0 Use=0
            tap "2000000000")");
    EXPECT_EQ(shownGold(), gold);
    // Seven of the ten digits of 2000000000 go, leaving 200.
    for (int i = 0; i < 7; ++i) play("key delete");
    // Success empties the text but keeps the recipient, unlike a refusal, which keeps everything.
    play(R"(key enter
            tap "发送"
            expect "邮件已寄出"
            expect "点这里写下想说的话"
            expect "苏小小")");
    EXPECT_EQ(shownGold(), gold - 200);
    const Mail& arrived = sample::playerNamed("苏小小")->part<sample::Mailbox>().mails.at(0);
    EXPECT_EQ(std::tie(arrived.sender, arrived.content, arrived.gifts.gold),
              std::tuple("江有汜", "a&b=c%", 200));
}

TEST_F(MailTest, BeginnersSendNoGoldAndTheGameMastersWantATheme) {
    // Set on the client only, one level short of the 30 named on the screen. The tap on the amount
    // must then open no keyboard.
    CMainSceneInfo::instance()->level = 29;
    open();
    play("tap \"写信\"\ntap \"30级后才能寄金币\"\nwait 0.3");
    EXPECT_FALSE(Keyboard::instance().field());
    play(R"(tap "客服"
            tap "发送"
            expect "请先填写主题"
            wait 1.5)");
    fill("请输入主题", "问路");
    fill("点这里写下想说的话", "怎么走");
    play(R"(tap "发送"
            expect "请输入主题"
            sent ActionId=2302 Name=GM Theme=问路 Message=怎么走 Money=0)");
    // The letter to the game masters is found in the sender's own box.
    EXPECT_EQ(mails.at(0).kind, MailKind::GameMaster);
}
