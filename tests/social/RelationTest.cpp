/*
 * Plays the friends and blacklist window against a sample server and checks both what the screen
 * shows and which requests leave. The fixture enters the game and opens the window, and the tests
 * then script taps, typing and the requests they expect. In those requests 4001 asks for a page,
 * 4002 adds somebody and 4003 removes somebody, while Relation is 0 for friends and 1 for the
 * blacklist.
 */
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "core/data/SharedValues.h"
#include "sample/server/relations.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

/** The player has 13 friends, who fill three pages, and two people on the blacklist. */
class RelationTest : public GameTest {
protected:
    RelationTest() {
        make<ModelUI>(2, MenuWindow::Friends);
        play("settle");
    }
    // Initialised before the constructor's body runs, so the player has entered by the time the
    // window is made. Being a reference, it lets a test change the list that the server answers
    // from.
    std::vector<CFriendDetailData>& friends = enter("one").part<sample::Relations>().friends;
};

} // namespace

TEST_F(RelationTest, ReadsThePage) {
    // Numbers are little-endian. The name is a length of 2 bytes and then 1D 67, the UTF-16 unit
    // 671D, which is 朝. The person's checked numbers all differ, so two swapped fields would show.
    const auto list = readWhole<CFriendListData>(
        "01 00 00 00  03 00 00 00  02 00 00 00  01 00 "
        "01 00 00 00  02 00 00 00  03 00 00 00  04 00 00 00  02 00 1D 67  05 00 00 00 "
        "06 00 00 00  01 00 EE");
    EXPECT_EQ(list.pageCount, 3);
    EXPECT_EQ(list.pageIndex, 2);
    const CFriendDetailData& person = list.friends.at(0);
    EXPECT_EQ(person.friendliness, 2);
    EXPECT_EQ(person.portrait, 3);
    EXPECT_EQ(person.level, 4);
    EXPECT_EQ(person.name, "朝");
    EXPECT_EQ(person.userId, 6);
}

TEST_F(RelationTest, LeafsAndStaysOnItsPage) {
    play(R"(sent ActionId=4001 PageSize=5 PageIndex=0 Relation=0
            tap picture 60155 2 # the next page
            expect "江枫"
            sent ActionId=4001 PageIndex=1 Relation=0
            tap 215 30       # the page's number
            key delete
            type 3
            key enter
            expect "温酒"
            sent ActionId=4001 PageIndex=2 Relation=0
            refuse "江枫"
            tap "黑名单"
            expect "云中君"
            sent ActionId=4001 PageIndex=0 Relation=1
            tap "好友"
            expect "温酒"
            settle
            tap "黑名单"
            settle)");
    // Six friends at five a page leave only the pages 0 and 1, so the window, which was on page 2,
    // has to settle for page 1.
    friends.resize(6); // the third page has gone
    play(R"(tap "好友"
            expect "顾长风"
            sent ActionId=4001 PageIndex=1 Relation=0)");
}

TEST_F(RelationTest, AddsByNameAsTyped) {
    // The typed name holds &, =, % and a space, so it reaches the server whole only if the request
    // escapes it. The box opened next sends an empty name, so the old text is not kept.
    play(R"(tap "添加"
            tap "请输入昵称"
            type 夜&x=%2 1
            tap "确定"
            expect "画中没有叫“夜&x=%2 1”的人"
            sent ActionId=4002 Othersideid=0 "FriendName=夜&x=%2 1" Relation=0
            wait 3.5
            tap "添加"
            tap "确定"
            settle
            sent ActionId=4002 FriendName= Relation=0
            wait 3.5
            tap "黑名单"
            settle
            tap "加入"
            tap "请输入昵称"
            type 夜行人
            tap "确定"
            settle
            sent ActionId=4002 FriendName=夜行人 Relation=1
            expect "夜行人")");
}

TEST_F(RelationTest, RemovesAfterAQuestion) {
    // The sixth friend is alone on the second page. Removing him leaves that page empty, and the
    // window must ask for page 0 by itself.
    friends.resize(6);
    play(R"(tap picture 60155 2
            settle
            tap "删除"
            expect "确定要删除好友“顾长风”吗？"
            tap "取消"
            wait 0.3
            tap "删除"
            tap "确定"
            expect "已删除“顾长风”"
            sent ActionId=4003 Friendid=906 Relation=0
            settle
            sent ActionId=4001 PageIndex=0 Relation=0   # its page has gone
            expect "白鹭")");
    EXPECT_EQ(friends.size(), 5u);
    // Emptied without the window's knowledge, so it still offers somebody whom the server no
    // longer has.
    friends.clear();
    play(R"(wait 0.5
            tap 400 300      # closes the notice
            tap "删除"
            tap "确定"
            expect "名单里没有这个人"
            expect "你还没有好友，去认识几位吧。"
            tap 400 300
            tap "黑名单"
            settle
            tap "删除"
            tap "确定"
            expect "删除成功")");
}

TEST_F(RelationTest, LeadsToMailsAndPlayers) {
    play("tap \"写信\"\nexpect \"邮件\"\nrefuse \"黑名单\"");
    EXPECT_EQ(strExtern, "白鹭");

    friends[0].portrait = 1; // there is no such picture
    make<ModelUI>(2, MenuWindow::Friends);
    play(R"(settle
            tap 58 213
            expect "黑名单"
            tap 58 176
            expect "英雄技能"
            refuse "黑名单")");
    EXPECT_EQ(USERID, friends[1].userId);

    play(R"(open relations
            settle
            tap "黑名单"
            settle
            tap picture 60198 1
            expect "加好友"
            sent ActionId=1601 LookUserID=917
            refuse "黑名单")");
}
