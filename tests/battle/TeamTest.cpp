/*
 * Plays the team screens, that is the list, the founding dialog and the room, against the sample
 * server, and looks at both the requests sent and the server's own team. The fixture's found and
 * join bring the player into a room as leader or as member, and the tests go on from there with
 * taps and drags at fixed coordinates. Much of it turns on timing: polls are caught by emptying
 * the record of requests and waiting in small steps, and mishaps delay, drop or replace a single
 * action's answer. Both hasSent and the script's sent steps use up what they match, so their order
 * matters.
 */
#include "GameUIs/areas/AreaRegistry.h"
#include "battle/teams/CTeamInfoData.h"
#include "battle/teams/CreateTeamLayer.h"
#include "battle/teams/TeamGenral.h"
#include "battle/teams/startTeamBattle.h"
#include "core/data/HistoryData.h"
#include "core/data/LogInfoData.h"
#include "core/net/WaitLayer.h"
#include "sample/server/teams.h"
#include "sample/world/clock.h"
#include "sample/world/stages.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

/** On the screen the list's heroes stand at x 53 and 123, the rows' headers at 185 and their slots at 230, 299
 *  and 369; the rows at y 215, 145 and 75. */
class TeamTest : public GameTest {
protected:
    // The first tap on the button opens the dialog and the second founds the team. It ends with
    // the player as leader in the middle row.
    void found() {
        play(R"(open team 1
                expect "你还没有队伍"
                tap "创建"
                expect "提灯迎客"
                tap "创建"
                expect "解散"
                settle
                wait 0.5)");
    }
    /** 沈砚's, with 苏小小 in the upper row. */
    void join() {
        play(R"(open team 0
                tap "加入" 1
                expect "你加入了沈砚的队伍"
                settle
                tap 240 160
                tap "我的队伍"
                expect "离开"
                settle)");
    }
    sample::Team* team() { return sample::worldPart<sample::Teams>().of(me.main.userId); }
    // Counts from 0 and checks no bounds, so the player must own more heroes than the index.
    int hero(int index) { return std::next(heroesOf(me).begin(), index)->id; }
    // Does not settle, so the script has to do that first. A true answer uses up one matching
    // request, which is why the empty while loops below come to an end.
    bool hasSent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }

    sample::Player& me = enter("one");
};

using Ids = std::array<int, 3>;

} // namespace

TEST(TeamRecords, AreReadFieldByField) {
    // The packet starts with its action number in four bytes: FF 21 00 00 is 8703, the one the
    // list is asked for with.
    ByteArray packet =
        packetOf("FF 21 00 00  01 00 00 00  02 00 00 00  03 00 00 00  01 00 "
                 "04 00 00 00  02 00 4E 00  05 00 00 00  02 00 41 00  02 00 42 00  02 00 43 00 "
                 "01 00  06 00 00 00  02 00 4D 00  07 00 00 00  08 00  09 00 00 00  0A  01 00 EE "
                 "00 00");
    const auto list = readReply<CTeamInfoData>(packet);
    const CTeamInfoDetail& team = list.teams.at(0);
    EXPECT_EQ(std::tuple(list.pageCount, team.teamId, team.members.size()), std::tuple(2, 4, 1u));
    EXPECT_EQ(team.name + team.lineA + team.lineB + team.lineC, "NABC");
    // Both halves are needed: the length shows that no byte is left over, the flag that none was
    // read beyond the end.
    EXPECT_TRUE(packet.length() == 0 && !packet.ranPastEnd());

    packet = packetOf("02 22 00 00  01  02 00 00 00  03  04 "
                      "01 00  05 00 00 00  02 00 48 00  06 00 00 00  00 00 "
                      "01 00  07 00 00 00  08 00 00 00  02 00 46 00  09 00 00 00  0A 00 00 00  0B 00 00 00 "
                      "0C 00 00 00  0D  0E 00  02 00 53 00  01 00 EE "
                      "0F 00 00 00  10 00 00 00  11");
    const auto room = readReply<CTeamGernalData>(packet);
    const CTeamGernalFighter& card = room.cards.at(0);
    // The outer parentheses keep the macro from splitting the braces at their commas. The packet's
    // 10, 11 and 14 are not compared, hence the gaps.
    EXPECT_EQ((std::vector<int>{room.canStart, room.target, room.inTeam, room.leader, room.heroes.at(0).petId,
                                room.heroes.at(0).pictureId, card.ownerId, card.petId, card.pictureId,
                                card.point, card.ready, room.challengesLeft, room.countdown}),
              (std::vector{1, 2, 3, 4, 5, 6, 7, 8, 9, 12, 13, 15, 16}));
    EXPECT_EQ(card.name + card.secondName, "FS");
    EXPECT_TRUE(packet.length() == 0 && !packet.ranPastEnd());

    packet = packetOf("06 22 00 00  01  02 00 4D 00  02 00  02 00 61 00  01 00 EE  02 00 62 00  00 00");
    EXPECT_EQ(readReply<TeamBattles>(packet).battles.at(1).battleId, "b");
}

// The storey is handed over through CPublicData and set back to 0 once the list has it, yet the
// poll 15 seconds later still names it, so the list keeps its own copy. A refused joining asks for
// the list again, and with the room in front nothing is polled.
TEST_F(TeamTest, TheListIsForOneStoreyAndPollsWhileItIsShown) {
    CPublicData::instance()->setStroeyId(620301);
    play(R"(open team 0
            settle
            sent ActionId=8703 PageSize=5 PageIndex=0 StoreyID=620301
            tap "满员"
            settle)");
    EXPECT_FALSE(hasSent(8704));
    EXPECT_EQ(CPublicData::instance()->getStroeyId(), 0);
    play(R"(wait 15
            settle
            sent ActionId=8703 StoreyID=620301
            tap "加入" 1
            expect "这个副本需要60级"
            settle
            sent ActionId=8703
            tap 240 160
            tap picture 60155 2
            expect "温酒"
            sent ActionId=8703 PageIndex=1
            tap "我的队伍"
            wait 25
            settle)");
    EXPECT_FALSE(hasSent(8703));
}

// Once the second choice shows its range, only one "不限" is left, so the next tap needs no number.
// The other choice is set and taken back, which is why LSID1 is 0 while LSID2 is 3.
TEST_F(TeamTest, TheDialogSendsWhatWasChosen) {
    play(R"(open team 0
            settle
            tap "创建"
            tap "不限" 2
            tap "20000~99999"
            tap "不限"
            tap "60~100"
            wait 0.5
            tap "60~100"
            tap "不限"
            tap "提灯迎客" 1
            tap "黄沙城门"
            tap "创建"
            expect "这个副本需要40级"
            sent ActionId=8702 LSID1=0 LSID2=3 StoreyID=620201 TeamType=1
            tap 240 160)");
    // With the storey given beforehand the dialog offers no stage to choose, and the team type
    // follows from the storey: 0 for 600101, 1 for 620102.
    for (const auto& [storeyId, pairs] :
         {std::pair{600101, "StoreyID=600101 TeamType=0"}, {620102, "StoreyID=620102 TeamType=1"}}) {
        CreateTeamLayer::create()->setcurMask(storeyId);
        play("settle\nrefuse \"挑战副本\"\ntap \"创建\"\nsettle\nwait 3.5\nsent ActionId=8702 " +
             std::string(pairs));
    }
    play("expect \"队伍：江有汜\"");
    EXPECT_EQ(me.main.teamList.size(), 1u);
}

// The choices arrive a second late, so the first tap falls before them and must send nothing; the
// sent step uses up the second tap's request. If the choices never come, the dialog goes away.
TEST_F(TeamTest, NobodyFoundsATeamBeforeItsChoicesHaveCome) {
    server.mishap(8701, {.delay = 1});
    CreateTeamLayer::create()->setcurMask(620102);
    play("tap \"创建\"\nsettle\ntap \"创建\"\nsettle\nsent ActionId=8702 StoreyID=620102 TeamType=1");
    EXPECT_FALSE(hasSent(8702)) << "only one";

    server.mishap(8701, {.drop = true});
    CreateTeamLayer::create();
    play("tap \"忽 略\"\nsettle\nwait 0.5\nrefuse \"创建\"");
}

TEST_F(TeamTest, HeroesAreDraggedIntoTheOwnRowAlongItAndOut) {
    found();
    // Takes "fromX fromY toX toY" and tells whether the drag sent 8707, using that request up so
    // that the next drag starts from none.
    const auto drag = [&](const std::string& way) {
        play("drag " + way + " 0.2\nsettle");
        return hasSent(8707);
    };
    // A reference into the server's own row, so it follows the drags without being fetched again.
    const Ids& placed = team()->rows[TeamPoint::Middle].heroIds;
    EXPECT_FALSE(drag("53 218 299 145")) << "in use";
    EXPECT_FALSE(drag("123 218 369 145")) << "taken";
    EXPECT_FALSE(drag("123 218 299 215")) << "another's row";
    EXPECT_FALSE(drag("369 148 380 140")) << "its own slot";
    EXPECT_TRUE(drag("123 218 230 145"));
    // The slots run from right to left: x 369 is index 0 and x 230 is index 2. The hero dropped at
    // 230 therefore stands last in the array.
    EXPECT_EQ(placed, (Ids{hero(0), 0, hero(1)}));
    EXPECT_TRUE(drag("369 148 299 145"));
    EXPECT_TRUE(drag("230 148 230 75"));
    EXPECT_EQ(placed, (Ids{0, hero(0), 0}));
    // This would empty the row, so the answer to look for is the message and not a request.
    drag("299 148 100 100");
    play(R"(expect "至少要留一位英雄上阵"
            tap 240 160
            tap picture 60155 2)");
    // The list has been turned to its second page, whose first hero is number 6, so a page holds
    // six.
    EXPECT_TRUE(drag("53 218 369 145"));
    EXPECT_EQ(placed, (Ids{hero(6), hero(0), 0}));
}

// Dropping a header on the row of the leader, or the leader's own on another, swaps nothing. Upper
// and lower row do change places, and the request counts rows from 1, hence A=1 B=3.
TEST_F(TeamTest, TheLeaderInvitesSwapsAndKicks) {
    found();
    play(R"(tap "邀请" 1
            tap "不再提示"
            tap "确定"
            expect "应邀加入"
            settle
            tap 240 160
            sent ActionId=8715 A=1 DoType=1 FriendID=0
            wait 1
            tap "邀请" 1 # it rests
            drag 185 215 250 145 0.2
            drag 185 145 250 75 0.2
            settle)");
    EXPECT_FALSE(hasSent(8715) || hasSent(8711));
    EXPECT_EQ(me.main.teamList.size(), 2u);
    // A copy, because the swap and the dismissal below change the rows, while the guest's ids are
    // needed until the end. The dismissal names the guest by the hero in slot 0, not by the user's
    // id.
    const sample::Team::Row guest = team()->rows[TeamPoint::Upper];
    play(R"(drag 185 215 250 75 0.2
            settle
            sent ActionId=8711 A=1 B=3
            tap 369 78
            tap "请离"
            settle
            sent ActionId=8708 DoUserID=)" +
         std::to_string(guest.heroIds[0]));
    EXPECT_EQ(me.main.teamList.size(), 1u);
    play(R"(tap "邀请" 2
            expect "应邀加入" # without a question
            settle
            tap 240 160
            tap "解散"
            expect "你还没有队伍")");
    EXPECT_TRUE(me.main.teamList.empty() && sample::findPlayer(guest.userId)->main.teamList.empty());
}

// The member's own row is the lowest. Tapping another's hero shows the button for sending away,
// but pressing it must not send 8708. Once ready, even the own hero stays put until readiness is
// taken back.
TEST_F(TeamTest, AMemberMovesOnlyOwnHeroesAndOnlyUntilReady) {
    join();
    play(R"(drag 185 215 250 75 0.2
            drag 369 218 230 75 0.2
            settle)");
    EXPECT_FALSE(hasSent(8707) || hasSent(8711));
    play(R"(tap 369 218
            expect "请离"
            sent ActionId=8025 LookUserID=902
            tap "请离"
            tap "准备"
            expect "取消"
            settle
            drag 369 78 299 75 0.5
            settle)");
    EXPECT_FALSE(hasSent(8707) || hasSent(8708));
    play(R"(tap "取消"
            expect "准备"
            sent ActionId=8709 Type=0
            settle
            tap "离开"
            expect "你还没有队伍")");
}

// The method is called directly on a room made for the test, with Ref keeping it alive while the
// answer is awaited.
TEST_F(TeamTest, TheAutomaticModeIsToldAndOnlyASuccessAsksForTheRoomAgain) {
    join();
    const Ref<TeamGenral> room = make<TeamGenral>();
    room->Action8713(1);
    play(R"(expect "已开启自动准备"
            settle
            sent ActionId=8713 IsAuto=1
            sent ActionId=8706)");
    EXPECT_TRUE(std::ranges::any_of(team()->rows, [&](const sample::Team::Row& row) {
        return row.userId == me.main.userId && row.isReady;
    }));

    // Empties the record, since an older 8706 would otherwise be taken for one caused by the
    // refusal.
    while (hasSent(8706)) {
    }
    // Status 0 marks the refusal: its text is shown and the room is not asked for again.
    server.mishap(8713, {.body = replyOf(8713, StatusMessage{0, "队伍已经出发"})});
    room->Action8713(0);
    play("expect 队伍已经出发\nsettle");
    EXPECT_FALSE(hasSent(8706));
}

TEST_F(TeamTest, TheRoomPollsAfterALostAnswerButNotUnderAFinger) {
    found();
    while (hasSent(8706)) {
    }
    TouchDispatcher& touches = Director::instance().touches();
    // The finger goes down on a hero in the list and stays there for longer than a poll's
    // interval.
    touches.began(0, {123, 218});
    play("wait 25\nsettle");
    EXPECT_FALSE(hasSent(8706));
    touches.cancelled(0, {123, 218});
    const std::string otherAnswer = replyOf(9200, LogInfoData{});
    // A dropped answer and one belonging to another action must both leave the polling alive. The
    // tries are changed on the server after the failed poll, so the number can only reach the
    // screen by a later one.
    for (const auto& [mishap, tries] :
         {std::pair{sample::Mishap{.drop = true}, 77}, {{.body = otherAnswer}, 66}}) {
        server.mishap(8706, mishap);
        play("wait 20.5\nsettle\nsent ActionId=8706");
        server.mishap(8706, {});
        me.part<sample::Progress>().teamTries() = tries;
        play("wait 20\nexpect \"" + std::to_string(tries) + "\"");
    }
    // The delay leaves a second in which the poll is out and unanswered; the small steps stop
    // within it, so the wait layer is looked at in that moment.
    server.mishap(8706, {.delay = 1});
    play("wait 20");
    while (!hasSent(8706)) play("wait 0.1");
    EXPECT_FALSE(waitLayer.isOpen()) << "or one poll after the other would keep the player waiting";
}

// The answer takes one second and the drag two, so it arrives halfway. The first drag must still
// place its hero. The second ends in its own slot and sends nothing, so the 77 on the screen shows
// that the room was asked for again.
TEST_F(TeamTest, AnAnswerUnderAFingerEndsNoDragAndIsAskedForAgain) {
    found();
    // Returns just after a poll has gone out with its answer still to come. The mishap is lifted
    // then, so that later requests are answered at once.
    const auto awaitPoll = [&] {
        while (hasSent(8706)) {
        }
        server.mishap(8706, {.delay = 1});
        play("wait 19");
        while (!hasSent(8706)) play("wait 0.1");
        server.mishap(8706, {});
    };
    awaitPoll();
    play("drag 123 218 230 145 2\nsettle");
    EXPECT_TRUE(hasSent(8707));
    awaitPoll();
    me.part<sample::Progress>().teamTries() = 77;
    play("drag 230 148 235 158 2\nexpect \"77\"");
    EXPECT_FALSE(hasSent(8707));
}

// The first page's poll is held back by 1.5 seconds and the second page is answered before it.
// After settling, the late answer has come too, and the second page must still stand.
TEST_F(TeamTest, ALateAnswerForTheFirstPageIsntShownOnTheSecond) {
    play("open team 0\nsettle\nwait 14.5");
    while (hasSent(8703)) {
    }
    server.mishap(8703, {.delay = 1.5});
    while (!hasSent(8703)) play("wait 0.1");
    server.mishap(8703, {});
    play("tap picture 60155 2\nexpect \"温酒\"\nsettle\nexpect \"温酒\"");
}

// The rest lasts an hour from now, so the first press must send nothing until the cool-down has
// been ended by hand.
TEST_F(TeamTest, StartsASeriesOnceTheCoolDownIsOver) {
    me.part<sample::TeamRest>().end = sample::now() + sample::Hour;
    found();
    clearAreas();
    // A bare ModelLayer takes the place of the battle scene, so that starting the series needs no
    // real battle.
    addAreas({{.id = SceneId::Battle, .create = make<ModelLayer>, .becomesCurrent = false}});
    play("tap \"开战\"\nsettle");
    EXPECT_FALSE(hasSent(8710));
    play(R"(tap picture 60234
            tap "确定"
            expect "冷却已结束"
            settle
            tap 240 160
            refuse "00:5"
            wait 0.5
            tap "开战"
            settle
            sent ActionId=8710 SID=620101
            refuse "我的队伍")");
    EXPECT_TRUE(CPublicData::instance()->getIsInBattle());
    EXPECT_EQ(HistoryData::instance()->battleTotal, 2);
    EXPECT_EQ(CPublicData::instance()->getTeamTargetId(), 620101);
    EXPECT_EQ(CPublicData::instance()->getAdentNum(), 2);
    EXPECT_EQ(me.part<sample::Progress>().teamTries(), 2);
}

// A refusal without battles only shows its message. One that carries battles, though its status is
// 0 as well, still has the first of them asked for.
TEST_F(TeamTest, ARefusalIsToldAndItsBattlesAreAskedFor) {
    found();
    me.part<sample::Progress>().teamTries() = 0;
    play(R"(tap "开战"
            expect "次数已经用完了"
            wait 3.5)");
    EXPECT_FALSE(hasSent(8300));
    server.mishap(8710, {.body = replyOf(8710, TeamBattles{0, "半途而废", {{"first"}, {"second"}}})});
    play(R"(tap "开战"
            settle
            sent ActionId=8300 BaID=first)");
}
