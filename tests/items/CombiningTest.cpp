/*
 * Drags goods from the bag into the slots of the combining, card and pet pages, and checks the
 * requests against the stacks that remain. Combining and splitting go in two steps: request 1901
 * with DoType=0 brings a question, and DoType=1 with a count carries it out. Several tests lose or
 * replace an answer between those steps to see what the page keeps. The guide tests set the shared
 * state before the window opens.
 */
#include "GameUIs/windows/ModelUI.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPublicData.h"
#include "items/CountQuestion.h"
#include "items/combining/CPetEquipListData.h"
#include "tests/items/BagPageTest.h"

namespace {

constexpr int Splinter = 40034, Copper = 40032, Ingot = 40033, MonkCard = 40051, Collar = 40066;

class CombiningTest : public BagPageTest {
protected:
    void open() {
        make<ModelUI>(2, 6);
        play("settle");
    }
    // Counts only the bag, so worn pieces are left out.
    int owned(int goodsId) { return stacks.countOf(goodsId, Container::Bag); }
    void startGuide() {
        state.setGuideIndex(42);
        state.setIsBeginGuider(true);
    }
    CPublicData& state = *CPublicData::instance();
};

} // namespace

TEST_F(CombiningTest, ItemsGoInAndOutAndStayWhileTheListLeafsOn) {
    const int ore = add(Ore, 4);
    add(Tea);
    // Ore, tea and seven swords fill the nine cells of the first page, which puts the copper on
    // the second. The ore must stay in its slot while the list is leafed.
    for (int i = 0; i < 7; ++i) add(Sword);
    const int copper = add(Copper, 4);
    open();
    play(R"(tap "合成" 2
            settle)");
    // With empty slots the button must not even ask for the offer.
    EXPECT_FALSE(sent(1901));
    // Dropping on a filled slot sends the earlier item back to the list. Slots left empty go out
    // as 0, so Item2 and Item3 are 0 between the ore in slot 1 and the copper in slot 4.
    play(strFormat(R"(drag 301 202 56 189 0.4
            refuse "醒神茶"
            drag 236 202 56 189 0.4 # the ore takes its place
            settle
            expect "醒神茶"
            drag 301 202 154 189 0.4
            drag 154 189 301 202 0.4
            settle
            expect "物品2"
            tap picture 60155 2
            expect "精铜"
            drag 236 202 160 123 0.4
            tap "合成" 2
            expect "赤金锭"
            sent ActionId=1901 Type=1 Item1=%d Item2=0 Item3=0 Item4=%d DoType=0
            tap "确定"
            expect "合成成功"
            sent ActionId=1901 Item1=%d Item4=%d DoType=1 Num=1
            expect "物品4")",
                   ore, copper, ore, copper));
    // One ingot takes two of each, so 4 - 2 = 2 remain of both.
    EXPECT_EQ(std::vector({owned(Ore), owned(Copper), owned(Ingot)}), std::vector({2, 2, 1}));
}

TEST_F(CombiningTest, ARefusalLeavesTheItemsInTheirSlots) {
    add(Copper, 3);
    // With no gold the question still comes, and only the confirmed split is refused.
    me.main.gold = 0;
    open();
    play(R"(drag 236 202 56 189 0.4
            tap "分解"
            tap "确定"
            expect "金币不足"
            expect "x3"
            refuse "物品1"
            wait 3.5)");
    // The copper is still in its slot, so the split is tried again without a new drag.
    me.main.gold = 100;
    play(R"(tap "分解"
            tap "确定"
            expect "分解成功"
            sent ActionId=1901 Type=2 DoType=1
            tap "确定"
            settle
            drag 236 202 56 189 0.4)");
    EXPECT_EQ(owned(Ore), 3);

    // An offer that can't be met shows just its message, with no choice to cancel.
    server.mishap(1901, {.body = replyOf(1901, CountOffer{1, "不够一份", 0, 50})});
    play(R"(tap "分解"
            expect "不够一份"
            refuse "取消")");
}

TEST_F(CombiningTest, TheChosenCountGoesOutAndAfterALostAnswerThePageShowsWhatIsLeft) {
    add(Copper, 7);
    open();
    // Only the answer to the question is lost here, so nothing was split and the copper stays in
    // its slot.
    server.mishap(1901, {.drop = true});
    play(R"(drag 236 202 56 189 0.4
            tap "分解"
            tap "忽 略"
            wait 0.6)");
    // An empty mishap restores normal answers; without it the next question would be lost too.
    server.mishap(1901, {});
    play(R"(refuse "物品1" # nothing is lost but the question
            tap "分解"
            settle
            tap "1"
            tap "5"
            wait 0.5)");
    // Now the answer to the confirmed split is lost, although the server has carried it out. The
    // page must show the real rest, 7 - 5 = 2, and an empty slot. Num=5 also proves that the typed
    // 5 replaced the 1 instead of making 15.
    server.mishap(1901, {.drop = true});
    play(R"(tap "确定"
            tap "忽 略"
            sent ActionId=1901 Type=2 DoType=1 Num=5
            expect "x2"
            expect "物品1")");
}

TEST_F(CombiningTest, LeavingDuringTheAnimationSendsNothing) {
    add(Splinter, 5);
    open();
    // The confirmed request waits for the end of the animation. Leaving before that must drop it,
    // so the splinters are whole and the slot is empty on return.
    play(R"(drag 236 202 56 189 0.4
            tap "合成" 2
            tap "确定"
            sent ActionId=1901 DoType=0
            wait 0.4
            tap "分解" # the page takes no touch
            tap "英雄卡合成"
            wait 3
            tap "合成"
            expect "战魂碎片"
            expect "物品1")");
    EXPECT_FALSE(sent(1901));
}

TEST_F(CombiningTest, TheGuideLeadsToTheSplintersOrEndsWithoutThem) {
    // Nine swords push the splinters to the second page, so the guide has to begin with leafing.
    for (int i = 0; i < 9; ++i) add(Sword);
    add(Splinter, 5);
    startGuide();
    open();
    // The report carries 42 + 999 = 1041 and comes before the guide asks to close the window.
    play(R"(expect "翻一页"
            tap picture 60155 2
            expect "拖到“物品1”上"
            drag 236 202 56 189 0.4
            expect "点击合成"
            tap "合成" 2
            expect "点击确定"
            tap "确定"
            expect "合成好了"
            settle
            sent ActionId=3102 ID=1041
            tap "确定"
            expect "点击关闭"
            wait 0.5
            tap picture 60160
            wait 1)");
    EXPECT_FALSE(state.getIsBeginGuider());
    EXPECT_EQ(state.getGuideStepIndex(), 8);

    // The splinters were used up above, so this guide can only say so and end at once.
    startGuide();
    open();
    play(R"(expect "没有魔法石")");
    EXPECT_FALSE(state.getIsBeginGuider());
}

TEST_F(CombiningTest, TheGuideGoesOnWithWhatWasCombinedUnheard) {
    add(Splinter, 5);
    startGuide();
    open();
    play(R"(drag 236 202 56 189 0.4
            tap "合成" 2
            expect "点击确定"
            settle)");
    // The server combines but its answer is lost. The guide must see that the work is done and go
    // on, or it would wait for a result that never comes.
    server.mishap(1901, {.drop = true});
    play(R"(tap "确定"
            tap "忽 略"
            expect "点击关闭"
            sent ActionId=3102 ID=1041)");
}

TEST_F(CombiningTest, TwoCardsAreSentAfterTheAnimationAndThenTheButtonRests) {
    // The second card is dragged to the main slot and the first to the side slot, which is why the
    // ids are passed in reverse order below.
    const int first = add(MonkCard), second = add(MonkCard);
    open();
    play(R"(tap "英雄卡合成"
            settle
            drag 301 202 59 188 0.4
            tap "开始合成"
            expect "主位和副位"
            tap 100 30
            drag 236 202 152 188 0.4
            tap "开始合成"
            wait 1)");
    // After one second the animation is still running, so nothing may be sent yet.
    EXPECT_FALSE(sent(8015));
    lookAgain();
    // While the button rests, a tap with empty slots brings no complaint; after 61 seconds it does
    // again.
    play(strFormat(R"(expect "合成成功"
            sent ActionId=8015 Item1=%d Item2=%d
            settle
            tap 100 30
            tap "开始合成"
            refuse "主位和副位"
            wait 61
            tap "开始合成"
            expect "主位和副位")",
                   second, first));
    // An assertion, because the next line reads the first stack: two cards must have become one,
    // of quality 2.
    ASSERT_EQ(stacks.in(Container::Bag).size(), 1u);
    EXPECT_EQ(stacks.in(Container::Bag)[0]->row().quality, 2);
}

TEST_F(CombiningTest, APetWearsOnlyWhatIsMadeForPets) {
    add(Tea);
    const int collar = add(Collar);
    // The tea is turned away with a message. The slot's label goes once the collar is worn, and it
    // is back on the next pet, which shows that gear is kept for each pet separately.
    play(R"(open equipment
            settle
            tap "灵兽装备"
            settle
            drag 236 208 53 66 0.4
            expect "醒神茶不是灵兽装备"
            settle
            tap 240 30
            drag 301 208 53 66 0.4
            settle
            refuse "项链"
            drag 101 224 366 81 0.4
            expect "凤翎刺"
            settle
            tap picture 60155 2
            expect "阿朱"
            expect "项链")");
    EXPECT_EQ(stacks.find(collar)->container, Container::Worn);

    // An empty pet list must clear the old pet's name, and the next drop then goes out with PetID
    // 0 instead of the id shown before.
    server.mishap(8016, {.body = replyOf(8016, CPetEquipListData{})});
    play(R"(drag 236 208 53 66 0.4
            settle
            refuse "阿朱"
            tap 240 30
            drag 236 208 53 66 0.4
            settle
            sent ActionId=8017 PetID=0)");
}

TEST_F(CombiningTest, TheTooltipsButtonDressesThePetAndGoesWithAnyChange) {
    const int collar = add(Collar);
    CGoodsDetailInfo detail;
    detail.kind = GoodsKind::Equipment;
    // The prepared detail calls the collar a weapon, yet the pet page must still offer to put it
    // on.
    detail.subType = GoodsNumbers::weaponPart;
    server.mishap(2011, {.body = replyOf(2011, detail)});
    // EquipStatus is 0 for putting on and 1 for taking off. The last drag changes the gear while
    // the tooltip is open, and its button must go, since it would act on an outdated state.
    play(strFormat(R"(open equipment
            settle
            tap "灵兽装备"
            settle
            tap picture 40066
            tap "佩戴"
            settle
            sent ActionId=8017 ItemID=%d EquipStatus=0
            refuse "佩戴"
            refuse "项链"
            tap picture 40066
            tap "卸下"
            settle
            sent ActionId=8017 ItemID=%d EquipStatus=1
            refuse "卸下"
            expect "项链"
            tap picture 40066
            expect "佩戴"
            drag 236 208 53 66 0.4
            refuse "佩戴")",
                   collar, collar));
}

TEST(PetEquipList, OnlyThePetsHaveTails) {
    ByteArray packet = packetOf("02 00  07 00 00 00  00 00  8D 4E 00 00  05 00  01 00 "
                                "09 00 00 00  0A 00 00 00  02 00  0B 00 00 00  00 00  06 00  01 00 FF "
                                "08 00 00 00  00 00  00 00 00 00  00 00  00 00  00 00");
    CPetEquipListData list;
    readRecord(packet, list);
    // Together with the second pet's id this checks the alignment: if the tail of the first pet
    // were not skipped, the 8 would be read from the wrong place.
    EXPECT_FALSE(packet.ranPastEnd());
    ASSERT_EQ(list.pets.size(), 2u);
    const CPetEquipItem& item = list.pets[0].items.at(0);
    EXPECT_EQ(std::vector<int>({list.pets[0].figureId, item.itemId, item.typeId, item.slot, item.pictureId,
                                list.pets[1].petId}),
              std::vector({20109, 9, 10, 2, 11, 8}));
}
