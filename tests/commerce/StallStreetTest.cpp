/*
 * Plays through a street of stalls: paging and searching it, opening a stall, and buying goods or
 * the stall itself. Action 2705 lists stalls, 2706 opens one and 2704 buys. A search leaves two
 * things that must outlive other windows and requests: the list of its results and the filter on
 * the street. The tests therefore keep closing windows and check what appears underneath.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "commerce/stalls/StallReplies.h"
#include "core/text/strFormat.h"
#include "sample/world/belongings.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int Street = 4003, Salve = 40039;
// Ends in a line break so that further script lines can be appended directly.
const std::string Close = "tap picture 60160\nsettle\n";

class StallStreetTest : public GameTest {
protected:
    // The reference is bound before start() runs, so it relies on start() leaving this player
    // where it is.
    StallStreetTest() : me(sample::rolesOf("one").front()) {
        start("one");
        play("include shared/login.play");
        enterStreet();
    }
    void enterStreet() {
        MainSceneController::instance()->replaceMainScene(Street, true);
        play("settle");
    }
    // Walks from the category down to a single kind of goods, because a search by kind needs one
    // chosen.
    void searchForSalve() {
        play(R"(tap "分类搜索"
                tap "道具"
                tap "药品"
                tap "金创药"
                tap "搜索"
                settle)");
    }

    sample::Player& me;
};

// Starts from the second page on purpose: a search that kept the page would send PageIndex=1 and
// could miss its few results.
TEST_F(StallStreetTest, ASearchByNameBeginsOnTheFirstPage) {
    play(R"(tap picture 60155 2
            settle
            expect "望舒楼"
            tap "搜索"
            tap "请输入摊位的店名"
            type 铁铺
            tap "确定"
            settle
            sent ActionId=2705 PageSize=12 PageIndex=0 SearchType=0 ShopName=铁铺 ItemTypeID=0
            expect "江枫铁铺"
            refuse "沈记杂货"
            tap picture 60155 2 # back to the whole street
            settle
            expect "沈记杂货")");
}

// Owner 12 has the default picture and serves as the model of a plain board. Pictures 0 and
// 7777777 fall back to it. A -1 doesn't settle it alone: owner 1 is plain, but owner 3, who
// follows the one with picture 43101, is not. The street has twelve places, so the thirteenth
// stall gets no sprite.
TEST_F(StallStreetTest, SignboardsAndMoreStallsThanPlaces) {
    CStallListData list;
    for (int picture : {-1, 43101, -1, 0, 7777777}) list.stalls.push_back({.pictureId = picture});
    list.stalls.resize(13);
    for (int i = 0; i < 13; ++i) list.stalls[i].ownerId = i + 1;
    server.mishap(2705, {.body = replyOf(2705, list)});
    // The street has to be entered anew, as the list from the fixture's visit is already on show.
    enterStreet();
    ModelLayer& street = *MainSceneController::instance()->getArea();
    const auto isPlain = [&](int owner) {
        const auto textureOf = [&](int id) {
            return static_cast<Sprite*>(street.getSpriteByID(id)->namePlate.get())->frame()->texture();
        };
        return textureOf(owner) == textureOf(12);
    };
    EXPECT_EQ((std::array{isPlain(1), isPlain(2), isPlain(3), isPlain(4), isPlain(5)}),
              (std::array{true, false, false, true, true}));
    EXPECT_FALSE(street.getSpriteByID(13));
}

// Stalls are addressed by their owner's id, 902, but goods by their Position in the stall. The
// seller receives exactly what the buyer pays, two pieces at the table's price plus 2, so nothing
// is held back.
TEST_F(StallStreetTest, GoodsAreBoughtByTheStallsKey) {
    sample::Player& seller = *sample::findPlayer(902);
    const int gold = me.main.gold, earned = seller.main.gold, price = sample::rowOfGoods(Salve).price + 2;
    const int salves = sample::stacksOf(me).countOf(Salve, sample::Container::Bag);
    play(R"(tap "小小香铺"
            settle
            sent ActionId=2706 Type=1 Position=902
            tap picture 40019
            settle
            sent ActionId=2011 LookUserID=902
            expect "山泉"
            tap 30 10
            tap "购买" 1
            tap picture 60297
            tap "确定"
            settle
            tap "确定"
            settle
            sent ActionId=2704 Type=0 DoType=1 ItemNum=2 PositionType=0 Position=2
            sent ActionId=1005
            expect "x10")");
    EXPECT_EQ(std::pair(gold - me.main.gold, seller.main.gold - earned), std::pair(2 * price, 2 * price));
    EXPECT_EQ(sample::stacksOf(me).countOf(Salve, sample::Container::Bag), salves + 2);
}

// Even when the answer to the purchase is lost, the street is asked for again, and it has to be
// with SearchType=1. A plain request would bring back the stalls that the search had filtered out.
TEST_F(StallStreetTest, WhatASearchHasFoundStaysAfterALostAnswer) {
    searchForSalve();
    play(Close + R"(refuse "煮雪斋"
            tap "小小香铺"
            settle
            tap "购买" 1
            tap "确定"
            settle)");
    server.mishap(2704, {.drop = true});
    play(R"(tap "确定"
            tap "忽 略"
            settle
            sent ActionId=2705 SearchType=1
            refuse "煮雪斋")");
}

// Type=1 buys the stall itself, where Type=0 buys goods from it. Sprites go by owner id, so after
// the sale one must stand under the buyer's own.
TEST_F(StallStreetTest, AClosedStallShowsNoGoodsAndASoldOneIsGone) {
    play("tap \"苇航茶寮\"\nsettle\nexpect \"歇业\"\nrefuse \"醒神茶\"\n" + Close);
    play(R"(tap "白鹭洲"
            settle
            tap "购买"
            settle
            tap "确定"
            settle
            sent ActionId=2704 Type=1 DoType=1 ItemID=0 ItemNum=1 PositionType=0 Position=5
            wait 4
            refuse "摊位转让中")");
    play(Close + "sent ActionId=2705");
    EXPECT_TRUE(MainSceneController::instance()->getArea()->getSpriteByID(me.main.userId));
}

// Switching to another category empties the list of kinds but keeps the chosen one, 40006, for the
// search. With no kind chosen yet, the search only asks for one.
TEST_F(StallStreetTest, TheKindOutlastsItsCategory) {
    play(R"(tap "分类搜索"
            tap "搜索"
            expect "请先选择"
            wait 4
            tap "装备"
            tap "兵器"
            tap "垂柳弓"
            tap "道具"
            refuse "垂柳弓"
            tap "搜索"
            settle
            sent ActionId=2705 PageIndex=0 SearchType=1 ShopName= ItemTypeID=40006)");
}

// The ten results are ordered by owner id as a number, so 1000 comes last although it was sent
// first. Eight are kept, 905 to 912, which drops 913 and 1000.
TEST_F(StallStreetTest, EightResultsComeBackWhenAStallCloses) {
    CStallListData found{.pageCount = 1, .stalls = {{.ownerId = 1000, .name = "千号"}}};
    for (int owner = 905; owner < 914; ++owner)
        found.stalls.push_back({.ownerId = owner, .name = strFormat("第%d号", owner)});
    server.mishap(2705, {.body = replyOf(2705, found)});
    searchForSalve();
    server.mishap(2705, {});

    // Buying the stall has the street asked for again, which isn't a search.
    play(R"(tap "第905号"
            settle
            refuse "在售摊位"
            tap "购买"
            settle
            tap "确定"
            settle
            wait 4)");
    play(Close + R"(expect "第912号"
            refuse "第913号"
            refuse "千号")");
    // However often a result is opened and closed, a single Close must then be enough to leave the
    // list. A stall opened from the street itself must not bring the list back.
    for (int round = 0; round < 50; ++round) play("tap \"第906号\"\nsettle\n" + Close);
    play(Close + "tap \"沈记杂货\"\nsettle\n" + Close + "refuse \"在售摊位\"");
}

} // namespace
