/*
 * Walks the street where players live: leafing and searching, moving house, and the cards that
 * lead to a player or a home. The fixture logs in through the shared script, and goTo() then
 * replaces the area and waits for its first answers. Several tests lose answers to 5002, which
 * fetches a page of houses, or 5010, which moves the house, and then see how the street recovers.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CLookUserInfo.h"
#include "core/data/CPublicData.h"
#include "core/data/StatusMessage.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"
#include "guild/street/CResidentialData.h"
#include "guild/street/PlayerCard.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int OwnCity = 2014, Street = 4001, MarkerZ = 7000;

TEST(StreetRecords, Houses) {
    // The house ends with one further byte, EE, announced by its count. That the packet is empty
    // afterwards shows it was consumed too. The id 85 03 is 0x0385, or 901.
    ByteArray packet =
        packetOf("09 00 00 00  03 00 00 00  02 00 00 00  01 00"
                 "  85 03 00 00  02 00 41 00  01 00 02 00 03 00  04 00 00 00  0C 00 00 00  01 00 EE");
    CResidentialData street;
    readRecord(packet, street);
    EXPECT_EQ(packet.length(), 0u);
    EXPECT_EQ(std::pair(street.pageCount, street.pageIndex), std::pair(3, 2));
    const CResidentDetail& house = street.residents.at(0);
    EXPECT_EQ(std::tie(house.userId, house.name, house.slot), std::tuple(901, "A", 12));
}

class StreetTest : public GameTest {
protected:
    // The role is looked up before the login starts, and the reference is kept, so tests can
    // change the server's player directly.
    StreetTest() : me(sample::rolesOf("one").front()) {
        start("one");
        play("include shared/login.play");
    }
    void goTo(int sceneId) {
        MainSceneController::instance()->replaceMainScene(sceneId, true);
        play("settle");
    }
    /** The look for the house is lost as well. */
    void loseMove() {
        goTo(Street);
        play("tap \"迁居\"\nsettle");
        // Staged only when the question is already on show, so that just the move and the look
        // that follows it are lost. Each brings a notice, hence two taps to dismiss them. Only
        // 5002 is lifted here.
        for (const int action : {5002, 5010}) server.mishap(action, {.drop = true});
        play("tap \"确定\"\ntap \"忽 略\"\nsettle\ntap \"忽 略\"");
        server.mishap(5002, {});
    }
    static ModelLayer& area() { return *MainSceneController::instance()->getArea(); }
    /** Beside the house of a player who is on show. */
    static Node* marker(int userId) {
        // Searches the nodes that share a parent with the player's sprite and knows the marker by
        // its depth. The player has to be on show, for the sprite is used unchecked; otherwise
        // test getSpriteByID first.
        for (const auto& node : area().getSpriteByID(userId)->sprite->parent()->children())
            if (node->z() == MarkerZ) return node.get();
        return nullptr;
    }

    sample::Player& me;
};

TEST_F(StreetTest, OpensOnTheOwnHouseAndLeafs) {
    goTo(Street);
    const int myId = me.main.userId;
    ASSERT_TRUE(area().getSpriteByID(myId) && marker(myId));
    EXPECT_EQ(marker(myId)->position().x, area().getSpriteByID(myId)->sprite->position().x);

    // The player types pages from 1 while requests count from 0. "0" is raised to the first page,
    // index 0; "1" is that same page and asks nothing; "77" is lowered to the last, index 1.
    const auto jumpTo = [&](const std::string& page) {
        play("wait 0.5\ntap 215 20\ntap \"请输入页数\"\ntype " + page + "\ntap \"确定\"\nsettle");
    };
    jumpTo("0");
    play("sent ActionId=5002 PageIndex=0 SearchName=");
    EXPECT_FALSE(marker(901));
    jumpTo("1");
    EXPECT_FALSE(server.sent({{"ActionId", "5002"}})) << "that page is on show";
    jumpTo("77");
    play(R"(sent ActionId=5002 PageIndex=1
            tap "搜索"
            tap "请输入对方昵称"
            type 白鹭
            tap "确定"
            settle
            sent ActionId=5002 PageIndex=1 SearchName=白鹭
            expect "沈砚")");
}

TEST_F(StreetTest, AnArrowAsksAgainForALostFirstPage) {
    server.mishap(5002, {.drop = true});
    goTo(Street);
    play("tap \"忽 略\"\nwait 0.5");
    server.mishap(5002, {});
    // No page has arrived yet, so the arrow can't go by a page count and has to ask anew.
    play("tap picture 60155 2\nsettle\nexpect \"沈砚\"");
}

TEST_F(StreetTest, OddPages) {
    server.mishap(5002, {.body = replyOf(5002, CResidentialData{})});
    goTo(SceneId::Residents);
    EXPECT_EQ(CPublicData::instance()->getCurId(), OwnCity);
    play("sent ActionId=5002 MapID=2014\ntap picture 60155 1\nsettle");
    EXPECT_FALSE(server.sent({{"ActionId", "5002"}})) << "an empty street has one page";

    // 1000 is also a button that the player's level hasn't unlocked.
    const CResidentialData beyond{.pageCount = 2,
                                  .pageIndex = 5,
                                  .residents = {{.userId = 1000, .name = "千里", .slot = 12},
                                                {.userId = 7, .name = "巷外", .slot = 13},
                                                {.userId = 8, .name = "巷外", .slot = 0}}};
    // The answer claims page 5 of 2, whatever is asked. The street asks for index 1, the last
    // there is, and must not go on asking when 5 comes back again. Of the houses only slot 12 is
    // drawn; 0 and 13 lie outside the row.
    server.mishap(5002, {.body = replyOf(5002, beyond)});
    goTo(Street);
    play("sent ActionId=5002 PageIndex=1\nexpect \"千里\"\nrefuse \"巷外\"");
    EXPECT_FALSE(server.sent({{"ActionId", "5002"}}));
}

TEST_F(StreetTest, TheGateAndTheSignLeadBackFromTheCitysOwnStreet) {
    CSmallSceneData::instance()->scenes.push_back(
        {.sceneId = SceneId::Residents, .sceneName = "邻里", .sceneType = SceneType::Residents});
    CCutScreenData::instance()->exits = {{OwnCity, 0, SceneId::Residents}, {OwnCity, 0, OwnCity}};
    goTo(OwnCity);
    // Each round starts in the city, so the check at its end also vouches for the start of the
    // next.
    for (const std::string wayHome : {"picture 60352", "\"洗砚城\""}) {
        play("wait 0.5\ntap \"邻里\"\nsettle\nexpect \"迁居\"\nwait 0.5\ntap " + wayHome + "\nsettle");
        EXPECT_EQ(MainSceneController::instance()->getAreaId(), OwnCity);
    }
}

TEST_F(StreetTest, MovingHouseAsksFirst) {
    goTo(Street);
    const int gold = me.main.gold;
    // DoType 0 only asks and 1 moves. After the move no nearer place is free, so the third press
    // brings a notice without a button to agree, and the 1000 gold are paid once.
    play(R"(tap "迁居"
            settle
            tap "取消"
            wait 0.5
            tap "迁居"
            settle
            sent ActionId=5010 DoType=0 MapID=4001
            tap "确定"
            settle
            sent ActionId=5010 DoType=1 MapID=4001
            expect "沈砚"
            wait 4
            tap "迁居"
            settle
            expect "没有更近的空地"
            refuse "确定")");
    EXPECT_EQ(me.main.gold, gold - 1000);
    EXPECT_TRUE(area().getSpriteByID(me.main.userId));
}

TEST_F(StreetTest, AfterALostMoveTheOwnHouseIsFoundOnceTheLineIsBack) {
    loseMove();
    // Nobody taps here: the street has to look for the house on its own once the wait is over.
    play("wait 31\nsettle");
    EXPECT_TRUE(area().getSpriteByID(me.main.userId));
}

TEST_F(StreetTest, AfterALostMoveTheOwnHouseIsFoundAlsoForWhoPressesAgainBefore) {
    loseMove();
    play("wait 0.5\ntap \"迁居\"\nsettle");
    EXPECT_TRUE(area().getSpriteByID(me.main.userId));
}

TEST_F(StreetTest, ASecondLookFindsTheOwnHouseOnlyWhileThatIsSought) {
    server.mishap(5002, {.drop = true});
    goTo(Street);
    play("tap \"忽 略\"\nwait 0.5");
    server.mishap(5002, {});
    lookAgain();
    EXPECT_TRUE(area().getSpriteByID(me.main.userId));

    play("tap picture 60155 1\nexpect \"沈砚\"\nsettle\ntap \"迁居\"\nsettle");
    // The gold goes after the question has been answered, so it's the move itself that is refused.
    // The search for the own house must end with that, and a second look stays on the page that
    // was on show.
    me.main.gold = 0;
    play("tap \"确定\"\nsettle\nsent ActionId=5010 DoType=1");
    lookAgain();
    EXPECT_FALSE(area().getSpriteByID(me.main.userId)) << "the move was refused";
}

TEST_F(StreetTest, TheHomeButtonFollowsTheProfileOnShow) {
    goTo(Street);
    // The button needs level 32, with 31 just below, and a home to lead to. It reads differently
    // on the player's own card.
    const struct {
        int level, userId;
        uint8_t hasHome;
        const char* step;
    } cases[] = {
        {32, 913, 1, "expect \"拜访家园\""},
        {31, 913, 1, "refuse \"家园\""},
        {32, me.main.userId, 1, "expect \"我的家园\""},
        {32, 913, 0, "refuse \"家园\""},
    };
    for (const auto& [level, userId, hasHome, step] : cases) {
        // The level is set both in the client and on the server, so that neither contradicts the
        // other while the card is built.
        CMainSceneInfo::instance()->level = me.main.level = level;
        *CLookUserInfo::instance() = {.userId = userId, .hasHome = hasHome};
        PopResidentLayer::instance();
        play(step);
    }
    goTo(OwnCity);
    // Leaving the street takes the card along.
    play("refuse \"加为好友\"");
}

TEST_F(StreetTest, TheCardLeadsToThePlayerAndTheirHome) {
    goTo(Street);
    int lookedAt = 0;
    // Clears the registered windows first, so that "player" leads to this callback, which only
    // notes the id it was given.
    clearWindows();
    addWindows({{"player", [&](int userId) { lookedAt = userId; }}});
    play(R"(tap "温酒"
            settle
            tap "查看装备"
            refuse "加为好友"
            tap "温酒"
            settle
            tap "拜访家园"
            settle
            refuse "加为好友")");
    EXPECT_EQ(lookedAt, 913);
    EXPECT_EQ(CPublicData::instance()->getCurUserId(), 913);
    EXPECT_EQ(CPublicData::instance()->getVisitType(), 0);
}

TEST_F(StreetTest, TheCardOfAHomeTellsEveryResult) {
    *CLookUserInfo::instance() = {.userId = 914, .name = "望舒", .level = 39};
    PopFamilyLayer::instance();
    server.mishap(4002, {.body = replyOf(4002, StatusMessage{1, ""})});
    play("expect \"望舒(Lv.39)的家园\"\n"
         R"(tap "邻里拜访"
            settle
            sent ActionId=4002 Othersideid=914 FriendName= Relation=0
            expect "操作成功"
            expect "进入房屋")");
    // Going to another area must close the home's card as well.
    goTo(Street);
    play("refuse \"进入房屋\"");
}

} // namespace
