/*
 * Drives the chat display from outside: lines are put in a simulated server's log, short scripts
 * given to play tap and type on the screen, and the outcome is read from the requests sent, the
 * text shown and the client's singletons. The fixture fills the tables and areas first and enters
 * the city last, so the display finds them ready. The bubble then turns the views in a circle: one
 * press makes the collapsed view a strip, the next opens the window, a third collapses it. Request
 * checks don't match the same request twice, so their order within a test matters.
 */
#include "sample/server/chat.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "core/GameApplication.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "core/data/StatusMessage.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"
#include "core/requests/GameAction.h"
#include "host/Screen.h"
#include "sample/server/guilds.h"
#include "sample/server/relations.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

// Stalls is matched by the area registered under that id, while the cities rely on the area
// registered for a scene type. World is a channel number, as log.say takes it.
constexpr int City = 2014, OtherCity = 2015, Stalls = -50, World = 2;

/** A player in a bare city, whose display is only loudspeaker and chat. Nothing has been said yet. */
class ChatTest : public GameTest {
protected:
    // The reference members below are initialised before this body runs, so the player has already
    // entered when the tables are filled. Assigning to log empties the world's own chat log, not a
    // copy.
    ChatTest() {
        HistoryData::instance()->chatServerURL = server.address("chat");
        CChatCfgInfo::instance()->channels = sample::tables::chatChannels;
        CSpeakSenstiveData::instance()->words = {{""}, {"外挂"}};
        CSmallSceneData::instance()->scenes = sample::tables::scenes;
        CPetResInfoData::instance()->heroRes = sample::tables::heroes;
        log = {};
        const DisplayFlags display{0, 0, 0, 0, 0, 0, 1, 1};
        clearAreas();
        addAreas({{.sceneType = 2, .create = make<ModelLayer>, .display = display},
                  {.id = Stalls, .create = make<ModelLayer>, .display = display}});
        go(City);
    }
    void go(int scene) {
        MainSceneController::instance()->replaceMainScene(scene, true);
        play("settle");
    }
    void pressBubble() { play("wait 0.3\ntap picture 60420\nsettle"); }
    // Reaches the window only from the collapsed view; starting at the strip, the second press
    // would collapse it again.
    void openChatWindow() { pressBubble(), pressBubble(); }
    // The field is found by its hint, so it must be empty when this is called. The text enters the
    // script as it stands, and a line break in it would begin another command.
    void say(const std::string& text) {
        play("wait 0.3\ntap \"点击输入聊天内容\"\ntype " + text + "\nkey enter\ntap \"发送\"\nsettle");
    }
    void choose(const std::string& from, const std::string& to) {
        play("wait 0.3\ntap \"" + from + "\"\ntap \"" + to + "\"\nsettle");
    }
    // Adds to what the server holds and has the client ask for it. With an empty list it still
    // asks, which brings shouts the server stored by itself.
    void shout(std::vector<SpeakerSysData> shouts) {
        log.shouts.insert(log.shouts.end(), shouts.begin(), shouts.end());
        UIViewControll::instance()->Action9100();
        play("settle");
    }
    // A request already matched doesn't count again: of two calls in a row the second is false
    // unless another poll has gone out in between.
    bool polled() { return server.sent({{"ActionId", "30000"}}); }
    // Counts what the client keeps, which may be fewer lines than the server's log holds.
    static size_t stored() { return CChatMsgInfo::instance()->messages.size(); }

    sample::Player& me = enter("one");
    sample::ChatLog& log = sample::worldPart<sample::ChatLog>();
};

} // namespace

// The view is collapsed, strip, window and collapsed again in turn. Both waits of 11 exceed the
// 10.5 within which the open window polls once, so silence there means that polling has stopped.
TEST_F(ChatTest, OnlyTheOpenViewPolls) {
    log.say(901, World, "早");
    play("wait 11");
    EXPECT_FALSE(polled());
    pressBubble();
    play("sent server=chat ActionId=30000 Channel=1,3,5,6,2 GIndex=0");
    pressBubble();
    // The first reply brought one line, so the next poll asks from 1 instead of 0.
    play("sent ActionId=30000 GIndex=1\nexpect \"沈砚：早\"\nwait 10.5\nsettle");
    EXPECT_TRUE(polled());
    EXPECT_FALSE(polled());
    pressBubble();
    play("refuse \"沈砚\"\nwait 11");
    EXPECT_FALSE(polled());
}

TEST_F(ChatTest, TapsPassBesideTheStripOnly) {
    int taps = 0;
    // Centred on 240, 160 and 480 by 320 in size, the button covers everything from 0, 0 to 480,
    // 320. A tap that chat doesn't keep for itself is therefore counted.
    auto* ground = CCButton::buttonWithFiles([&] { ++taps; }, 0);
    ground->setContentSize({480, 320});
    ground->setPosition(240, 160);
    MainSceneController::instance()->getArea()->addChild(ground);
    for (const int passing : {2, 1, 0}) { // collapsed, strip, window
        taps = 0;
        // One tap is at the left edge and one near the bottom. The strip keeps one of the two from
        // the ground, and the window keeps both.
        play("wait 0.3\ntap 8 140\nwait 0.3\ntap 400 10");
        EXPECT_EQ(taps, passing);
        pressBubble();
    }
}

// Of 60 lines the newest 50 are 11 to 60. The strip opened in the next area shows the last one
// without asking for it anew: the poll goes on from 60, the number of lines received, not from the
// 50 stored.
TEST_F(ChatTest, TheNewestFiftyOutliveTheAreaButNotTheSession) {
    for (int i = 1; i <= 60; ++i) log.say(901, World, "第" + std::to_string(i) + "句");
    openChatWindow();
    EXPECT_EQ(stored(), 50u);
    play("tap \"背包\"\nsettle");
    go(OtherCity);
    play("refuse \"清屏\"\nrefuse \"请选择物品\"");
    pressBubble();
    play("expect \"第60句\"\nrefuse \"第11句\"\nsent ActionId=30000 GIndex=60");
    GameApplication::getGameApplication().reLogin(false);
    EXPECT_EQ(stored(), 0u);
}

TEST_F(ChatTest, TheLineBeingReadStaysInItsPlace) {
    // Hides the fixture's say: these lines go straight into the server's log and reach the client
    // with its next poll.
    const auto say = [&](int first, int last) {
        for (int i = first; i <= last; ++i) log.say(901, World, "第" + std::to_string(i) + "句");
    };
    // Gives an empty Point for a line that isn't on screen. The test has to rule that out first,
    // or two missing lines would pass for one that stayed in place.
    const auto placeOf = [](const std::string& line) {
        const auto texts = textsOnScreen();
        const auto shown =
            std::ranges::find_if(texts, [&](auto& each) { return each.text.find(line) != each.text.npos; });
        return shown == texts.end() ? Point() : shown->center;
    };
    say(1, 50);
    openChatWindow();
    play("drag 300 160 300 60 1\nwait 3");
    const Point before = placeOf("第40句");
    EXPECT_NE(before, Point());
    // Three more lines make 53, so 1 to 3 drop out at the old end while 51 to 53 join at the new
    // one. Neither may move the line being read.
    say(51, 53);
    play("wait 10.5\nsettle\nrefuse \"第53句\"");
    EXPECT_EQ(placeOf("第40句"), before);
}

TEST_F(ChatTest, ClearedLinesDoNotComeBack) {
    log.say(901, World, "早");
    openChatWindow();
    play("expect \"沈砚\"\ntap \"清屏\"\nrefuse \"沈砚\"");
    // The server's log still has the line, so a poll from 0 in the new area would bring it back.
    go(OtherCity);
    pressBubble();
    play("refuse \"沈砚\"");
}

TEST_F(ChatTest, TwoPollsUnderWayBringALineOnceAndThePlayersOwnAtOnce) {
    log.say(901, World, "早");
    server.mishap(30000, {.delay = 1.5});
    // Tapped without settle, so the first poll is still unanswered when the player's line is sent.
    // Both answers then carry the same old line, and it may be stored once only.
    play("tap picture 60420");
    say("好");
    play("expect \"江有汜：好\"");
    EXPECT_EQ(std::ranges::count(CChatMsgInfo::instance()->messages, "早", &CChatMsgDetail::content), 1);
}

TEST_F(ChatTest, OnlyTheLastAnswerEndsTheWaitAndPollsNever) {
    // Opens the wait layer by hand, runs the request until the network is idle and tells whether
    // the layer is still open. True means that this request's answer doesn't end a wait it didn't
    // begin.
    const auto keepsWaiting = [&](auto request) {
        waitLayer.open();
        request();
        play("wait 0.5");
        while (NetService::Instance()->busy()) play("wait 0.1");
        return waitLayer.isOpen();
    };
    const auto poll = [] { GameAction::Action30000(1, "2", 0); };
    EXPECT_TRUE(keepsWaiting(poll));
    EXPECT_TRUE(keepsWaiting([] { GameAction::Action9100(0); }));
    EXPECT_TRUE(keepsWaiting(GameAction::Action2829)) << "the guild's boss";
    EXPECT_TRUE(keepsWaiting(GameAction::Action8802)) << "an escort whose time is up";
    EXPECT_FALSE(keepsWaiting([] { GameAction::Action3401(); }));
    // 3401 now answers after 1 and 4001 sooner, so at 0.5 one answer is still due. The delay stays
    // in force for the quiet request below, which doesn't hold the layer open.
    server.mishap(3401, {.delay = 1});
    GameAction::Action3401();
    GameAction::Action4001(1, 0, 0);
    play("wait 0.5");
    EXPECT_TRUE(waitLayer.isOpen()) << "one answer has come, and the other one is awaited";
    play("settle");
    GameAction::Action3401.quietly();
    GameAction::Action4001(1, 0, 0);
    play("wait 0.5");
    EXPECT_FALSE(waitLayer.isOpen()) << "what a page asks for by itself may take longer";
    play("settle");
    // Given for action 0, the loss strikes the poll and the sent line alike. The poll fails
    // without a word; the line reports it and leaves its text in the field.
    server.mishap(0, {.drop = true});
    EXPECT_TRUE(keepsWaiting(poll));
    play("refuse \"网络不给力\"");
    waitLayer.close();

    pressBubble();
    say("还在吗");
    play("expect \"网络不给力\"\nexpect \"还在吗\"");
}

TEST_F(ChatTest, SendsWhatWasTyped) {
    openChatWindow();
    play("tap \"发送\"\nsettle");
    EXPECT_FALSE(server.sent({{"ActionId", "30001"}}));
    std::string longest;
    for (int i = 0; i < 250; ++i) longest += "字";
    // The first text has the characters that separate and escape request parameters, and must
    // arrive unchanged. The second is 250 characters, which still go out whole.
    for (const std::string& text : {std::string("a&b=c%"), longest}) {
        say(text);
        EXPECT_TRUE(server.sent({{"Channel", "2"},
                                 {"Name", "江有汜"},
                                 {"Content", text},
                                 {"Content1", text},
                                 {"ReceiveUserID", "0"}}));
        play("sent ActionId=1005\nexpect \"江有汜：" + text + "\"");
    }
    play("tap \"点击输入聊天内容\"\ntype " + longest + "\ntype 字\ntap \"发送\"\nsettle");
    Notifications::instance().post("FORCE_KEYBOARD_HIDE");
    // Each character takes three bytes in UTF-8, so cutting 60 bytes removes 20 whole characters
    // and leaves 230. The hero's link no longer fits after them and must not be added in part.
    play("tap \"点击输入聊天内容\"\ntype " + longest.substr(60) +
         "\nkey enter\ntap \"英雄\"\ntap \"陆砚青\"\nrefuse \"[陆砚青]\"");
}

TEST_F(ChatTest, PrivateTalk) {
    auto& friends = me.part<sample::Relations>().friends;
    // Takes the friends out of the server's own list and keeps them for later, leaving the player
    // with none.
    const auto all = std::exchange(friends, {});
    pressBubble();
    choose("世界", "私聊");
    play("expect \"你还没有好友\"\nwait 3.5\nexpect \"世界\"");
    server.mishap(4001, {.body = replyOf(4001, StatusMessage{}).replace(0, 2, 2, '\0')}); // refused
    choose("世界", "私聊");
    play("wait 3.5");
    say("喂");
    play("expect \"请先选择私聊的对象\"\nwait 3.5");

    friends = all;
    server.mishap(4001, {});
    // Leaving the private channel and choosing it again asks for the friends anew, now that the
    // refusal is lifted.
    choose("私聊", "世界");
    choose("世界", "私聊");
    choose("沈砚", "叶知秋");
    play(R"(tap "点击输入悄悄话"
            type 有外挂
            key enter
            tap "发送"
            expect "“外挂”是敏感词")");
    EXPECT_FALSE(server.sent({{"ActionId", "30001"}}));
    // Deleting one character turns 有外挂 into 有外, which no longer contains the listed word, so the
    // same field can be sent.
    play(R"(tap "有外挂"
            key delete
            wait 0.3
            key enter
            tap "发送"
            expect "你对叶知秋说：有外"
            sent ActionId=30001 Channel=1 ReceiveUserID=903
            settle)");
    // Unlike a line to everyone, a private one isn't followed by a poll.
    EXPECT_FALSE(polled());
}

TEST_F(ChatTest, APaidChannelAsksUntilTheSwitchIsTicked) {
    // Two shouts bring 25 down to 5, so each costs 10 and the third can't be paid. It meets the
    // refusal without a question, since the switch was ticked at the second.
    me.main.premium = 25;
    pressBubble();
    choose("世界", "喇叭");
    say("一");
    play("tap \"确定\"\nsettle");
    say("二");
    play("tap 240 105 # the switch\ntap \"确定\"\nsettle");
    EXPECT_EQ(me.main.premium, 5);
    say("三");
    play("expect \"晶币不足\"\nexpect \"三\"");
    shout({});
    play("expect \"【江有汜】:二\"");
}

TEST_F(ChatTest, TapsIntoALine) {
    int teamWindows = 0;
    clearWindows();
    // Adds the room it is given, so a total of 1 stands for one opening with room 1; a second
    // opening would show.
    addWindows({{"team", [&](int room) { teamWindows += room; }}});
    server.mishap(8704, {.body = replyOf(8704, StatusMessage{1, "已入队"})});
    log.say(917, World, "<vuk><1>来来来来来来来来<1/><6>2<6/><7>team<7/><4>1<4/><vuk/>");
    // Both taps are on the same line: x 65 hits the sender's name, x 140 the link.
    const std::string tapName = "wait 3.5\ntap 65 208\n",
                      tapTeam = "tap 140 208\nsettle\nsent ActionId=8704 TeamID=2\n";
    pressBubble();
    play(tapTeam + "refuse \"已入队\"");
    EXPECT_EQ(teamWindows, 1);
    play(tapName +
         "tap \"加为好友\"\nexpect \"已添加“云中君”\"\nsent ActionId=4002 Othersideid=917 Relation=0");
    play(tapName + "tap \"加入黑名单\"\nexpect \"已经在名单里\"\nsent ActionId=4002 Othersideid=917 "
                   "Relation=1\nwait 3.5");
    go(Stalls);
    pressBubble();
    // In this area joining is only reported in words, and the team window stays shut.
    play(tapTeam + "expect \"已入队\"");
    EXPECT_EQ(teamWindows, 1);
}

TEST_F(ChatTest, ALinkInTheOwnCopyIsThePlayersOwn) {
    openChatWindow();
    choose("世界", "私聊");
    // Deleting takes the whole link at once; character by character, 藏山 would be left. The tap
    // then lands on the player's own copy of the sent line, which must look up the player, not the
    // receiver.
    play(R"(tap "英雄"
            tap "藏山翁"
            tap "删 除"
            refuse "藏山"
            wait 0.3
            tap "英雄"
            tap "陆砚青"
            tap "发送"
            settle
            tap 205 225
            settle
            sent ActionId=8025 LookUserID=)" +
         std::to_string(me.main.userId));
}

TEST_F(ChatTest, WithNothingTickedThePollKeepsItsChannels) {
    HistoryData::instance()->chatChannels = {3};
    sample::worldPart<sample::Guilds>().all.front().admit(me);
    // Only 904's line is kept: the first is in another channel, the second is for 903 and the last
    // is from another guild. All four still move the index on to 4.
    log.say(901, World, "早");
    log.say(902, 3, "别人的悄悄话", 903);
    log.say(904, 3, "集合");
    log.say(917, 3, "另一个战盟的话");
    openChatWindow();
    EXPECT_EQ(stored(), 1u);
    play("tap \"频道\"\ntap 145 170\ntap \"确定\"\nsent GIndex=0\nsent GIndex=4\nwait 10\nsettle\nsent "
         "Channel=3");
    EXPECT_TRUE(HistoryData::instance()->chatChannels.empty());
}

TEST_F(ChatTest, TheBubbleEndsTheGuideButNotInABattle) {
    CPublicData& state = *CPublicData::instance();
    state.setIsBeginGuider(true);
    state.setGuideIndex(16);
    state.setIsInBattle(true);
    pressBubble();
    EXPECT_TRUE(state.getIsBeginGuider());
    state.setIsInBattle(false);
    // The rectangle covers the whole design size, so the bubble lies within what the guide points
    // at.
    BeginnersGuide::instance()->setRectWithParent({{}, Director::DesignSize});
    pressBubble();
    play("sent ActionId=3102 ID=1015");
    EXPECT_FALSE(state.getIsBeginGuider());
}

TEST_F(ChatTest, TheLoudspeakerRunsTheLatestFirstAndGoesOnInTheNextArea) {
    const auto hasHorn = [] { return !inReadingOrder(showsPicture(60307)).empty(); };
    shout({{"", "甲", "A", 1}, {"", "乙", "B", 1}, {"", "丙", "C", 1}});
    // C runs first, and B follows after 18. The first change of area starts B again, the second
    // passes on to A.
    play("expect \"【丙】:C\"\nwait 18\nexpect \"【乙】:B\"");
    go(OtherCity);
    play("expect \"【乙】:B\"");
    go(City); // the same one isn't repeated twice
    play("expect \"【甲】:A\"\nwait 19");
    EXPECT_FALSE(hasHorn());

    shout({{"", "丁", "D", 1}, {"", "戊", "E", 1}});
    // Neither an empty answer nor a shout of another kind cuts E short, but once E has run, D
    // doesn't follow.
    shout({});
    shout({{"", "己", "F", 0}});
    EXPECT_TRUE(hasHorn());
    play("expect \"【戊】:E\"\nwait 19");
    EXPECT_FALSE(hasHorn());
}

TEST_F(ChatTest, OtherShoutsRunOverTheStripAndStandInTheWindow) {
    shout({{"", "甲", "A", 2}, {"", "乙", "B", 0}});
    play("expect \"【甲】:A\"");
    pressBubble();
    // Here the earlier entry runs first, and B waits for A to finish. In the window B then stands
    // in another format, with a blank after the colon.
    play("expect \"【甲】:A\"\nrefuse \"【乙】\"\nwait 19\nexpect \"【乙】:B\"\nwait 17\nrefuse \"【乙】\"");
    pressBubble();
    play("expect \"【乙】: B\"");
}
