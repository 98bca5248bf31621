/*
 * Covers two ways of getting heroes: the hall, where a sacrifice wins a card from the altar, and
 * the city, where heroes are recruited for free or for money, or made from cards in a building.
 * The record test decodes each reply from bytes; the other tests play scripts on the screen and
 * then compare the sample player's gold, premium, goods and heroes. Replies are replaced or
 * dropped per action through server.mishap, which has to happen before the request goes out. The
 * granted card and the guide's progress are shared state, in RECUITCARD and CPublicData, and carry
 * over from one visit to the next within a test.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "heroes/CirclingMarker.h"
#include "heroes/recruiting/HeroComActionLayer.h"
#include "heroes/recruiting/records.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/heroes/layouts.h"

namespace {

using sample::Container;
constexpr int Lotus = 40036, ArcherCard = 44103, WitchCard = 44106;

/** All of this type on the screen, in the order of drawing. */
template <class Type>
std::vector<Type*> shown(Node* node = Director::instance().runningScene()) {
    std::vector<Type*> found;
    // A hidden node ends the search for its whole subtree, even if its children are marked
    // visible.
    if (!node->isVisible()) return found;
    // The cast also accepts derived types, so a search for CItemSprite returns goods icons too and
    // the caller has to sort them out.
    if (auto* one = dynamic_cast<Type*>(node)) found.push_back(one);
    for (const auto& child : node->children())
        for (Type* one : shown<Type>(child.get())) found.push_back(one);
    return found;
}

class RecruitingTest : public GameTest {
protected:
    RecruitingTest() {
        sample::tables::load();
        sample::stopClock();
    }
    // A match uses the request up: two calls in a row are true and then false if it was sent once.
    // That is how the tests prove that nothing was asked again.
    bool sent(const char* action) { return server.sent({{"ActionId", action}}); }
    template <class Record>
    void answer(int action, const Record& record) {
        // Tests that need the sample world's own reply again pass an empty mishap for the same
        // action.
        server.mishap(action, {.body = replyOf(action, record)});
    }
    int held(int goodsId) { return sample::stacksOf(me).countOf(goodsId, Container::Bag); }

    sample::Player& me = enter("one");
    CPublicData& state = *CPublicData::instance();
};

class HeroHallTest : public RecruitingTest {
protected:
    void goIn() { play("open heroHall\nsettle\ntap picture 60653\nsettle"); }
    /** The cards on the altar, with their places. */
    static std::map<int, Point> altar() {
        // The map is keyed by goods type, so two icons of the same card would count as one. The
        // lotus is left out because it is the sacrifice and not a prize.
        std::map<int, Point> cards;
        for (GoodsIcon* icon : shown<GoodsIcon>())
            if (icon->goodsTypeId != Lotus) cards[icon->goodsTypeId] = icon->position();
        return cards;
    }
    const std::string summon = "wait 0.5\ntap \"召 唤\"\nsettle\n";
};

class HeroCityTest : public RecruitingTest {
protected:
    void goThere() {
        // The same 1001 comes back as MapID in the request for the city's list.
        MainSceneController::instance()->replaceMainScene(1001, true);
        play("settle");
    }
    // Builds one kind of recruiting whose name and picture follow from its id: kind(3, 86000, 0)
    // is called 第3种, has picture 17003, a countdown of 86000 seconds and 0 of 3 free tries left.
    // By default no countdown runs and one try is left.
    static CheroCityInfo kind(int id, int seconds = 0, int16_t timesLeft = 1) {
        return {id,        "第" + std::to_string(id) + "种", {0, 999, Lotus}, seconds, 5, "", timesLeft, 3,
                17000 + id};
    }
    const std::string recruit = "wait 0.5\ntap \"招募\"\nsettle\n", yes = "tap \"确定\"\nsettle\n";
};

} // namespace

TEST(RecruitingRecords, AreReadFieldByField) {
    using std::tuple;
    // Each is a two-byte length followed by one two-byte character, which reads as "A" and "B".
    const std::string a = " 02 00 41 00 ", b = " 02 00 42 00 ";
    // ints writes the whole range from its first to its last argument as four-byte numbers, so
    // ints(2, 3) fills refreshSeconds with 2 and premium with 3.
    const auto door = readWhole<CRecuitEnterData>("01 00" + a + ints(2, 3) + One + ints(4, 4) + Tail);
    EXPECT_EQ(tuple(door.state, door.eventText, door.refreshSeconds, door.premium, door.cards.at(0).goodsId),
              tuple(1, "A", 2, 3, 4));

    // The two lists follow each other, so the sacrifice only reads 5 to 8 if the card before it
    // was consumed together with its tail. Its kind takes two bytes, unlike the numbers around it.
    const auto hall = readWhole<CRecuitMainData>(ints(1, 3) + One + ints(4, 4) + Tail + One + ints(5, 5) +
                                                 "06 00" + ints(7, 8) + Tail);
    const CRecuitGoodInfo& gift = hall.sacrifices.at(0);
    EXPECT_EQ(tuple(hall.seconds, hall.premium, hall.refreshCost, hall.cards.at(0).goodsId),
              tuple(1, 2, 3, 4));
    EXPECT_EQ(tuple(gift.sacrificeId, gift.kind, gift.goodsId, gift.amount), tuple(5, 6, 7, 8));

    // The status and the price type take one byte each, while the numbers between and after them
    // take four.
    const auto won = readWhole<SummonResult>("01" + a + ints(2, 4) + "05" + ints(6, 6));
    EXPECT_EQ(
        tuple(won.status, won.message, won.cardId, won.goodsId, won.unitPrice, won.priceType, won.buyId),
        tuple(1, "A", 2, 3, 4, 5, 6));

    // The numbers 2 to 6 cover three gifts, the countdown and the price, so gifts[2] is 4 and
    // price is 6.
    const auto kind =
        readWhole<CHeroCityData>(One + ints(1, 1) + a + ints(2, 6) + b + "07 00 08 00" + ints(9, 9) + Tail)
            .kinds.at(0);
    EXPECT_EQ(tuple(kind.kindId, kind.name, kind.gifts[2], kind.freeSeconds, kind.price, kind.note,
                    kind.timesLeft, kind.timesTotal, kind.pictureId),
              tuple(1, "A", 4, 5, 6, "B", 7, 8, 9));

    const auto hero = readWhole<RecruitResult>("01 02" + a + ints(3, 4));
    EXPECT_EQ(tuple(hero.status, hero.stage, hero.message, hero.lookId, hero.quality),
              tuple(1, 2, "A", 3, 4));

    // The range 3 to 15 is the look followed by six talents of two numbers each. The first talent
    // is therefore 4 to 5 and the sixth 14 to 15, which gives the 5 and 14 expected below.
    const auto school = readWhole<CheroAttributeData>(One + ints(1, 1) + "02 00" + a + ints(3, 15) + "10 00" +
                                                      ints(17, 17) + Tail + ints(18, 18));
    const CheroAttributeInfo& row = school.templates.at(0);
    EXPECT_EQ(tuple(row.templateId, row.quality, row.name, row.lookId, row.talents[0].most,
                    row.talents[5].least, row.cardsHeld, row.cardItemId, school.skillId),
              tuple(1, 2, "A", 3, 5, 14, 16, 17, 18));
    // The status is the second byte here; the leading 0 must not be taken for it.
    EXPECT_EQ(readWhole<CityCardResult>("00 01" + a).status, 1);
}

// --- The hall

TEST_F(HeroHallTest, TheDoorTellsOfAnEventAndOpensOnItsTab) {
    // Card 999 stands before the witch's card, whose name must appear all the same.
    answer(3700, CRecuitEnterData{.cards = {{999}, {WitchCard}}});
    play("open heroHall\nsettle\nexpect \"司夜卡\"\nrefuse \"下次刷新时间\"\ntap picture 60160");
    // The second visit gets the sample world's own reply, at level 50, and that one carries an
    // event.
    server.mishap(3700, {});
    me.main.level = 50;
    play(R"(open heroHall
            expect "百鸟朝凤"
            refuse "下次刷新时间"
            tap picture 60653
            expect "活动剩余时间"
            sent ActionId=3701 PageType=1
            refuse "立即刷新花费"
            refuse "百鸟朝凤"
            settle
            tap "英雄榜单"
            expect "立即刷新花费"
            refuse "活动剩余时间"
            settle
            tap picture 60483
            expect "百鸟朝凤"
            refuse "献祭召唤")");
}

TEST_F(HeroHallTest, TheLightStopsOnTheGrantedCardBeforeNewOnesShow) {
    goIn();
    // The places are kept from before the summon because the won card leaves the altar afterwards,
    // and its spot could not be looked up any more.
    const auto before = altar();
    const int gold = me.main.gold;
    play("tap \"召 唤\"\nsettle\nsent ActionId=3702 PageType=0 SacrificeID=1");
    // The wheel may have stopped by now: game time goes on while an answer is under way.
    for (int frame = 0; frame < 600 && !shown<CirclingMarker>().empty(); ++frame) {
        const CirclingMarker* light = shown<CirclingMarker>()[0];
        // RECUITCARD holds the granted card. As long as the light is on the screen that card must
        // still lie on the altar, or the player would see the prize vanish before the light points
        // at it.
        ASSERT_TRUE(altar().contains(RECUITCARD));
        // The places can only be compared once the light has stopped. If it has gone before the
        // loop begins, just the checks after the loop remain.
        if (!light->isCircling()) {
            ASSERT_EQ(light->position(), before.at(RECUITCARD));
        }
        Director::instance().step();
    }
    play("expect \"" + sample::rowOfGoods(RECUITCARD).goodsText + "\"");
    EXPECT_FALSE(altar().contains(RECUITCARD));
    EXPECT_EQ(me.main.gold, gold - 2000);
}

TEST_F(HeroHallTest, OneSummonAtATimeAndNoEndLeavesItLocked) {
    goIn();
    server.mishap(3701, {.body = replyOf(3701, CRecuitMainData{.sacrifices = {{1}}})});
    // The ways a summon can end: with a card that lies on no spot, without a card, refused, with
    // an unknown status, and with the answer lost. After each the light must go out and the next
    // round must be able to summon again.
    const sample::Mishap ends[] = {
        {.body = replyOf(3702, SummonResult{1, "", 40052})}, // on no spot
        {.body = replyOf(3702, SummonResult{1, "", 0})},     {.body = replyOf(3702, SummonResult{0, "不行"})},
        {.body = replyOf(3702, SummonResult{7, "不明"})},    {.drop = true},
    };
    for (const sample::Mishap& end : ends) {
        server.mishap(3702, end);
        play(summon + "sent ActionId=3702");
        // Comparing addresses picks out the first end. It works because the loop binds a reference
        // to the array's element and not a copy.
        if (&end == ends) {
            // The second tap only means something while the light still circles. The check for an
            // empty list has to come first, as it guards the index.
            if (!shown<CirclingMarker>().empty() && shown<CirclingMarker>()[0]->isCircling()) {
                play("tap \"召 唤\" \nsettle");
                // The script above has already matched the first 3702, so a match here would be a
                // second summon.
                EXPECT_FALSE(sent("3702"));
            }
            play("expect \"明昭将与你同行\"\ntap 30 250");
        }
        play("wait 4");
        EXPECT_TRUE(shown<CirclingMarker>().empty());
    }
}

TEST_F(HeroHallTest, AMissingSacrificeIsBoughtOrLeadsToTheRecharge) {
    goIn();
    // The summon finds no lotus and offers to buy some. The script empties the amount and types it
    // again, then looks for the purchase and for the event list being asked for anew.
    play("tap \"活动榜单\"\nsettle\n" + summon +
         "expect \"单价\"\ntap \"1\"\nkey delete\nexpect \"购买数量\"\ntype 1\ntap \"确定\"\nsettle\n"
         "sent ActionId=3004 ID=40036 BuyNum=1\n"
         "sent ActionId=3701 PageType=1");
    EXPECT_EQ(held(Lotus), 6);
    // Without premium the same purchase has to lead to the recharge window instead.
    me.main.premium = 0;
    play(summon + "tap \"确定\"\nsettle\ntap \"充值\"\nexpect \"请输入充值数量\"\nrefuse \"献祭召唤\"");
}

TEST_F(HeroHallTest, RefreshingAsksUntilThePlayerHasHadEnough) {
    goIn();
    const int premium = me.main.premium;
    const std::string refresh = "wait 4\ntap picture 60666\nsettle\n";
    // DoType=0 only asks for the price and DoType=1 carries the refresh out, so cancelling in
    // between must cost nothing.
    play(refresh + "sent ActionId=3703 DoType=0\ntap \"取消\"");
    EXPECT_EQ(me.main.premium, premium);
    // The tap at 240 106 comes before agreeing, and the next refresh then runs without a question.
    // That makes two paid refreshes, which together take the 20 premium checked below.
    play(refresh + "tap 240 106\ntap \"确定\"\nsettle\nsent ActionId=3703 DoType=1\n" + refresh +
         "expect \"已刷新\"");
    play("expect \"" + std::to_string(premium - 20) + "\"");
}

TEST_F(HeroHallTest, TheGuideLeadsThroughASummonOrEndsAtARefusal) {
    state.setGuideIndex(46);
    state.setIsBeginGuider(true);
    play("open heroHall\nexpect \"点击进入\"\nsettle\ntap picture 60653\nexpect \"献上祭品\"\nsettle\n" +
         summon + "expect \"英雄卡到手了\"\ntap picture 60160");
    // Step 5 with the guide still on means that closing the hall after the summon has not ended
    // it.
    EXPECT_EQ(state.getGuideStepIndex(), 5);
    EXPECT_TRUE(state.getIsBeginGuider());

    goIn();
    play("expect \"英雄卡到手了\"\ntap picture 60160"); // one card is enough

    // The remembered card has to be cleared along with the gold. Otherwise the guide would go
    // straight to its last step, as it just did, and no summon would be refused.
    me.main.gold = RECUITCARD = 0;
    goIn();
    play(summon + "expect \"金币不足\"");
    EXPECT_FALSE(state.getIsBeginGuider());
}

// --- The city

TEST_F(HeroCityTest, CardsStandByIdAndTheSecondIsSelected) {
    // The kinds arrive out of order. Kind 2 is shown first, which makes it the second of 1, 2 and
    // 3, so the entry with id 0 takes no place. Kinds 1 and 3 both have no tries left, but 86500
    // seconds shows a countdown and 86000 says the tries are used up; a day of 86400 lies between
    // them.
    answer(5800, CHeroCityData{{kind(3, 86000, 0), kind(1, 86500, 0), kind(2), kind(0)}});
    goThere();
    play(R"(expect "第2种"
            expect "免费次数：1/3"
            refuse "后免费"
            tap 172 129
            expect "第1种"
            expect "后免费"
            refuse "免费次数"
            tap 237 109
            expect "第3种"
            expect "免费次数已用完"
            refuse "后免费"
            wait 2)");
    std::vector<int> large;
    // Goods icons are item sprites as well and are skipped. Of the cards only the selected one may
    // have full size, and its x is that of the last tap, 237.
    for (const CItemSprite* card : shown<CItemSprite>())
        if (!dynamic_cast<const GoodsIcon*>(card) && card->scale() == 1) large.push_back(card->position().x);
    EXPECT_EQ(large, std::vector{237});
    EXPECT_EQ(shown<GoodsIcon>().size(), 1u);
    EXPECT_TRUE(sent("5800"));
    EXPECT_FALSE(sent("5800")) << "a countdown of 0 doesn't run";
}

TEST_F(HeroCityTest, OnlyTheSelectedCountdownAsksAgain) {
    // Kind 2 is the selected one. The 2 seconds of kind 1 run out during the wait of 5 and must
    // not cause a request.
    answer(5800, CHeroCityData{{kind(1, 2), kind(2, 40)}});
    goThere();
    play("sent ActionId=5800 MapID=1001\nwait 5\nsettle");
    EXPECT_FALSE(sent("5800"));
    // The new reply is in place before the selected countdown ends: 5 and 36 seconds of waiting
    // make 41, just past its 40.
    answer(5800, CHeroCityData{{kind(1), kind(2, 0, 3)}});
    play("wait 36\nsettle\nexpect \"3/3\"\nrefuse \"后免费\"");
}

TEST_F(HeroCityTest, RecruitsAfterAQuestionFirstFreeThenForMoney) {
    goThere();
    const size_t heroes = sample::heroesOf(me).size();
    const int premium = me.main.premium;
    // OptionType=0 only puts the question, so the number of heroes must not change until the
    // player agrees.
    play(recruit + "sent ActionId=5801 ExtractType=2 OptionType=0\nexpect \"本次免费\"");
    EXPECT_EQ(sample::heroesOf(me).size(), heroes);
    play(yes + "expect \"投入了你的麾下\"\nrefuse \"招募\"\ntap 65 230\nexpect \"1/2\"");
    EXPECT_FALSE(sent("5802")) << "the tap has only closed the presentation";
    EXPECT_EQ(me.main.premium, premium);
    // This recruit costs 60 although the counter has just shown 1/2 free tries.
    play(recruit + yes + "expect \"点击任意位置返回\"\ntap picture 60160");
    EXPECT_EQ(me.main.premium, premium - 60);
    me.main.premium = 0;
    play(recruit + yes + "expect \"晶币不足\"\nrefuse \"点击任意位置返回\"");
    // Three recruits were tried, and the one without premium was refused, which leaves two new
    // heroes.
    EXPECT_EQ(sample::heroesOf(me).size(), heroes + 2);
    EXPECT_EQ(held(ArcherCard), 3);
}

TEST_F(HeroCityTest, ATouchWhileTheCardDropsDoesNotClose) {
    auto* presentation = HeroComActionLayer::create();
    Director::instance().runningScene()->addChild(presentation);
    presentation->setLookfaceAndQuality(20101, 4, "来了");
    // The touch is passed in directly, right after the card is set up and before the test steps a
    // frame. The presentation must survive it and close at a later tap.
    Director::instance().touches().began(0, {100, 100});
    Director::instance().touches().ended(0, {100, 100});
    play("expect \"来了\"\ntap 100 100\nrefuse \"来了\"");
}

TEST_F(HeroCityTest, ABuildingWhoseListWasLostAsksAgain) {
    sample::give(me, {.goods = {{WitchCard, 6}}});
    goThere();
    // With the list lost, the building's panel has nothing to show. Pressing its button must ask
    // again instead of claiming that there are no hero cards.
    server.mishap(5802, {.drop = true});
    play("tap picture 13201\ntap \"忽 略\"\nwait 1\nsent ActionId=5802");
    server.mishap(5802, {});
    play("tap picture 30062\nsettle\nsent ActionId=5802\nrefuse \"暂无英雄卡\"\nexpect \"/3)\"");
}

TEST_F(HeroCityTest, ABuildingMakesHeroesFromCardsOrUsesOne) {
    sample::give(me, {.goods = {{WitchCard, 6}}});
    goThere();
    const size_t heroes = sample::heroesOf(me).size();
    // Picture 30062 makes heroes out of cards with request 5803, and 30063 uses a hero card with
    // request 2002.
    const std::string make = "wait 0.5\ntap picture 30062\nsettle\n",
                      use = "wait 0.5\ntap picture 30063\nsettle\n";
    play("tap picture 13201\nsettle\nsent ActionId=5802 BattleType=1\nrefuse \"招募\"\ntap picture "
         "13201\nsettle");
    EXPECT_FALSE(sent("5802")) << "its panel is open already";
    // The first hero shown, 103, lacks cards. The next one has 7 where 3 are needed, the six given
    // and one more, so two can be made: that takes 6 and leaves the (1/3) expected.
    play(make +
         "sent ActionId=5803 TemplateID=103 Num=1\nexpect \"英雄卡不足\"\ntap picture 60366\nexpect "
         "\"(7/3)\"\n" +
         make + "tap \"1\"\ntap \"2\"\n" + yes +
         "sent ActionId=5803 TemplateID=106 Num=2\nexpect \"(1/3)\"\nexpect \"司夜\"");
    EXPECT_EQ(sample::heroesOf(me).size(), heroes + 2);

    // The list shrinks under the shown hero, and then to nothing.
    play(use + "sent ActionId=2002 PetID=0\nexpect \"120~135\"\n" + use +
         "expect \"暂无英雄卡\"\nsent ActionId=2002\n" + make + use + "tap picture 60366 2");
    // Once the list is empty, both buttons and the arrow have to do nothing.
    EXPECT_FALSE(sent("5803") || sent("2002"));
    // Two heroes were made from cards and two came from using cards.
    EXPECT_EQ(sample::heroesOf(me).size(), heroes + 4);
    play("tap picture 13203\nexpect \"明昭\"\nsettle\ntap picture 60160\nexpect \"招募\"\nrefuse \"明昭\"");
}
