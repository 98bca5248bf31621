/*
 * Plays the pickers for friends, mail goods, books and trade goods as a player would, against a
 * sample server. A test sets up what the server will list, opens a picker with a callback, and
 * runs a short script of taps, drags and expected texts. What was picked gathers in one vector,
 * which shows both that a choice arrived and that nothing else did. Replies must be set before the
 * step that sends the request, since they replace the server's own answer.
 */
#include "GameUIs/lists/PackItemsLayer.h"
#include "GameUIs/lists/PopEmailFriLayer.h"
#include "GameUIs/lists/PopEmailGoodsLayer.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "core/data/CPackEmailData.h"
#include "core/data/StatusMessage.h"
#include "core/requests/ItemRequests.h"
#include "core/requests/SocialRequests.h"
#include "sample/server/relations.h"
#include "sample/world/stacks.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

class PickerTest : public GameTest {
protected:
    /** The bag's list has these stacks, whatever is asked for. */
    void offer(std::vector<CPackInfoDetail> stacks) {
        // The page count of 2 gives the trade picker a second page to turn to; both pages list the
        // same stacks.
        server.mishap(2010, {.body = replyOf(2010, CPackEmailData{.pageCount = 2, .records = stacks})});
    }
    // Puts a real stack into the player's bag, so that later requests can name its id. The count
    // goes just into the record that is listed; the bag itself gets one piece.
    CPackInfoDetail listed(int goodsId, int16_t count) {
        const sample::Stack& stack = sample::stacksOf(player).add(goodsId, 1, sample::Container::Bag);
        return {.itemId = stack.id,
                .bindState = 1,
                .name = stack.row().goodsName,
                .pictureId = stack.row().goodsIcon,
                .count = count,
                .goodsTypeId = goodsId};
    }
    static constexpr int Ore = 40031;

    sample::Player& player = enter("one");
    std::vector<int> chosen;
    const PopEmailGoodsLayer::Choose chooseStack = [this](const CPackInfoDetail& stack) {
        chosen.push_back(stack.itemId);
    };
};

} // namespace

TEST_F(PickerTest, AFriendIsHitInTheirOwnRowAndNotByADrag) {
    const std::vector<CFriendDetailData>& friends = player.part<sample::Relations>().friends;
    // A finger that strays 8 points still taps, while 9 points sideways or downwards, as in the
    // script below, choose nobody. The rows of friends follow the order of the player's own list.
    for (const auto& [row, steps] : {std::pair{2, "drag 240 174 248 174 0.2"}, {3, "tap 240 146"}}) {
        PopEmailFriLayer::create([&](int userId, const std::string& name) {
            chosen.push_back(userId);
            EXPECT_EQ(name, friends[row].name);
        });
        // Its answer comes while the picker is open and must not end up among the picker's rows.
        GameAction::Action4001(5, 0, 1); // somebody else's question
        play(R"(settle
                refuse "云中君"
                drag 240 174 249 174 0.2
                drag 240 174 240 165 0.2
                expect "请选择好友")");
        play(steps);
        play(R"(refuse "请选择好友")");
        // Emptying the vector here lets the second round prove that it chose exactly one friend.
        EXPECT_EQ(std::exchange(chosen, {}), std::vector{friends[row].userId});
    }
}

TEST_F(PickerTest, ALongPressShowsAStackAndATapChoosesIt) {
    const CPackInfoDetail ore = listed(Ore, 37);
    // The first stack has no picture: its count stays hidden and a tap on its place chooses
    // nothing, though the place is kept and the ore comes second.
    offer({{.itemId = 1, .count = 88}, ore});
    PopEmailGoodsLayer::create(chooseStack);
    play(R"(settle
            sent ActionId=2010 PageSize=12 PageIndex=0 Type1=0 Type2=0 Trade=0)");
    // From here the server would list 55 pieces. The picker must go on showing 37, because the new
    // answer belongs to another question.
    offer({listed(Ore, 55)});
    GameAction::Action2010(9, 0, 0, 0, 0, 0); // somebody else's question
    play(R"(settle
            expect "37"
            refuse "88"
            tap 162 210       # has no picture
            press 214 210 0.6
            expect "铁矿石"
            sent ActionId=2011 LookUserID=0 ItemID=)" +
         std::to_string(ore.itemId));
    // Neither the tap on the stack without a picture nor the long press may choose.
    EXPECT_TRUE(chosen.empty());
    // A press of 0.4 seconds is still a tap, whereas 0.6 seconds opened the description.
    play(R"(tap 10 310
            press 214 210 0.4
            refuse "请选择物品")");
    EXPECT_EQ(chosen, std::vector{ore.itemId}) << "bound as it is";

    offer({{.itemId = 1, .count = 88}, ore});
    PopEmailGoodsLayer::create(chooseStack);
    // Moving 31 points is a drag and leaves the picker open; 29 points still count as a tap and
    // choose.
    play(R"(settle
            drag 214 210 245 210 0.2
            expect "请选择物品"
            drag 214 210 243 210 0.2
            refuse "请选择物品")");
    // One choice from the first picker and one from this; the vector was not emptied in between.
    EXPECT_EQ(chosen.size(), 2u);
}

TEST_F(PickerTest, ThereIsOneBagPickerAndItGoesWithWhatLiesBelow) {
    const std::function<void()> ends[] = {PopEmailGoodsLayer::freeLayer, [] { closeFloating(SceneSwitches); },
                                          [] { closeFloating(LogOut); }};
    for (const auto& end : ends) {
        // The reference keeps the first picker in memory after the second has replaced it, so that
        // it can still be asked whether it runs.
        const Ref<Node> first = PopEmailGoodsLayer::create(chooseStack);
        PopEmailGoodsLayer::create(chooseStack);
        EXPECT_FALSE(first->isRunning());
        play(R"(expect "请选择物品")");
        end();
        play(R"(refuse "请选择物品"
                settle)");
    }
}

TEST_F(PickerTest, ABookIsLearntFromOnlyIfTheServerAgrees) {
    // A count of 0 is shown as "x1", which is the text the script taps.
    const CPackInfoDetail book = listed(Ore, 0);
    offer({book});
    int learnt = 0;
    PackItemsLayer::forLearning(77, [&] { ++learnt; });
    // Status 0 refuses: the message is shown, the callback stays silent and the list remains open
    // for the second attempt below.
    server.mishap(2201, {.body = replyOf(2201, StatusMessage{0, "等级不够"})});
    play(R"(settle
            tap "x1"
            tap "学习"
            expect "等级不够"
            sent ActionId=2201 Data1=77 DoType=0 ItemID=)" +
         std::to_string(book.itemId));
    EXPECT_EQ(learnt, 0);

    // Status 1 agrees, so the callback runs once and the picker closes.
    server.mishap(2201, {.body = replyOf(2201, StatusMessage{1, "学会了"})});
    play(R"(tap "x1"
            tap "学习"
            expect "学会了"
            refuse "关闭")");
    EXPECT_EQ(learnt, 1);
}

TEST_F(PickerTest, ATradeableStackIsChosenOnItsPopup) {
    const CPackInfoDetail ore = listed(Ore, 37);
    offer({ore});
    PackItemsLayer::forTrade(chooseStack);
    // The request carries Trade=1, where the mail picker sends 0. A tap on the stack opens its
    // popup, and the choice is made on the button there.
    play(R"(settle
            tap picture 60155 2
            settle
            sent ActionId=2010 PageSize=12 PageIndex=1 Type1=0 Type2=0 Trade=1
            tap "x37"
            tap "选择"
            refuse "关闭")");
    EXPECT_EQ(chosen, std::vector{ore.itemId});
}
