/*
 * Plays the screen where an account without a role picks a class and a name. The constructor logs
 * in and stops there; the tests then mix scripted taps with direct calls of the screen's handlers
 * and count the requests that create a role. Packets made by hand vary the classes on offer.
 */
#include "login/roles/RoleCreation.h"
#include "core/data/CPublicData.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"
#include "login/roles/CreatRoleView.h"
#include "sample/world/players.h"
#include "tests/GameTest.h"

namespace {

class RoleCreationTest : public GameTest {
protected:
    RoleCreationTest() {
        start("new");
        play("settle\ntap \"进入\"\nexpect \"开始游戏\"\nsettle");
    }
    CreatRoleView& screen() {
        return *Director::instance().runningScene()->childByTag<CreatRoleView>(SceneTag::Area);
    }
    /** From left to right. */
    std::string classes() {
        // Looks for texts at three exact spots, so a card in the middle of a turn isn't found and
        // the tests wait first. A spot without a class has an empty text and adds just a space:
        // one card alone gives " 剑侠  ".
        std::string names;
        for (const float x : {100, 240, 380})
            for (const auto& child : screen().children()[1]->children())
                if (child->position() == Point{x, 58}) names += child->shownText() + " ";
        return names;
    }
    /** Requests for a role since the last call. */
    int creations() {
        int count = 0;
        while (server.sent({{"ActionId", "1004"}, {"DoType", "0"}})) ++count;
        return count;
    }
};

constexpr const char* EmptyTheField =
    "tap 220 280\nkey delete\nkey delete\nkey delete\nkey delete\nkey delete\n";

TEST_F(RoleCreationTest, AProposedNameNeverReplacesATypedOne) {
    server.mishap(1004, {.delay = 0.3});
    screen().randBtnEvent();
    waitLayer.close(); // as it does after a while
    play(std::string(EmptyTheField) +
         "type 一二三四五\ntype 六\nkey enter\nsettle\nexpect \"一二三四五\"\nrefuse 六");
    // Asked for again, with nothing typed since, a proposal does replace the name.
    screen().randBtnEvent();
    play("settle\nwait 1\nrefuse \"一二三四五\"");
}

TEST_F(RoleCreationTest, OneRoleIsCreatedWhateverIsLost) {
    play(std::string(EmptyTheField) + "key enter\ntap \"开始游戏\"\nexpect \"昵称不能为空\"\nwait 4");
    EXPECT_EQ(creations(), 0);
    sample::rolesOf("other").front().main.roleName = "张三";
    play("tap 220 280\ntype 张三\nkey enter\ntap \"开始游戏\"\nexpect \"“张三”\"\nwait 4");
    EXPECT_EQ(creations(), 1) << "and it is refused";

    play("tap 220 280\ntype 丰\nkey enter");
    server.mishap(1004, {.delay = 0.3, .drop = true});
    screen().startGameEvetn();
    // The answer to the first call is still on its way, so this one must not send a second
    // request.
    screen().startGameEvetn();
    play("expect \"忽 略\"\ntap \"忽 略\"\nwait 0.5");
    EXPECT_EQ(creations(), 1);

    server.mishap(1004, {});
    // The role gets created but the answer to 1005 is lost, so the next tap has to go on from
    // there without creating a second role.
    server.mishap(1005, {.drop = true});
    play("tap \"开始游戏\"\nexpect \"忽 略\"\ntap \"忽 略\"\nwait 0.5");
    EXPECT_EQ(creations(), 1);
    EXPECT_EQ(CPublicData::instance()->getGuideIndex(), 1);
    EXPECT_TRUE(CPublicData::instance()->getCreateRoleNeedBeginGuide());
    server.mishap(1005, {});
    play("tap \"开始游戏\"\nexpect \"百炼坊\"");
    EXPECT_EQ(creations(), 0);
}

TEST_F(RoleCreationTest, CardsTurnToTheMiddle) {
    EXPECT_EQ(classes(), "绫舞 剑侠 羽猎 ");
    play("tap 100 160\nwait 0.5");
    EXPECT_EQ(classes(), "羽猎 绫舞 剑侠 ");
    play("tap 380 160\nwait 0.5");
    EXPECT_EQ(classes(), "绫舞 剑侠 羽猎 ");
    // The middle card has nowhere to turn; the tap on the left one then brings 101 to the middle,
    // and the middle card is the one created.
    play("tap 240 160\ntap 100 160\nwait 0.5\ntap \"开始游戏\"\nsent DoType=0 CardTypeID=101");
}

TEST_F(RoleCreationTest, FewerCardsStayWhereTheyAre) {
    const auto offer = [&](std::vector<CRoleCreateInfo> templates) {
        ByteArray packet;
        packet.write_int16(1010);
        packet.write_int16(0);
        writeRecord(packet, CRoleCreateData{.templates = templates});
        NetService::Instance()->pushCmd(&packet);
        play("wait 0.5");
    };
    offer({{103}, {999}, {101}});
    EXPECT_EQ(classes(), "羽猎 绫舞  ");
    // With two cards a tap selects without turning, as CardTypeID=103 shows for the left one.
    play("tap 100 160\nwait 0.5\ntap picture 60600\nsent DoType=1 CardTypeID=103\nsettle");
    EXPECT_EQ(classes(), "羽猎 绫舞  ");
    offer({{102}});
    EXPECT_EQ(classes(), " 剑侠  ");
    // The second 102 is dropped, which leaves three cards.
    offer({{101}, {102}, {103}, {102}});
    EXPECT_EQ(classes(), "绫舞 剑侠 羽猎 ");
}

} // namespace
