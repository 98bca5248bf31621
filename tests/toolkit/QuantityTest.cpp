/*
 * Tests the box that asks for a number and the purchase and recharge dialogs built around it.
 * Scripts type and tap as a player does, and callbacks record what the box hands over. Payments
 * would leave the game through javaCall, so the fixture puts a recorder in its place and takes it
 * away at the end. The boxes belong to an owner node in the running scene and go when it goes.
 */
#include "GameUIs/messages/BuyAlert.h"
#include "GameUIs/messages/QuantityBox.h"
#include "GameUIs/windows/PayEvents.h"
#include "GameUIs/windows/ViewControl.h"
#include "core/JavaBridge.h"
#include "core/data/HistoryData.h"
#include "host/Screen.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

class QuantityTest : public GameTest {
protected:
    QuantityTest() {
        enter("one");
        // The fixture holds its owner weakly; the scene keeps it alive, so taking it out of the
        // scene is enough to end it.
        owner = Node::create();
        Director::instance().runningScene()->addChild(owner.get());
        javaCall = [this](const char* method, const char*, const std::vector<JavaValue>& values) {
            // The first value is the order id, which is left out so that payments can be compared.
            if (method == std::string("pay")) payments.emplace_back(values.begin() + 1, values.end());
            return "";
        };
    }
    // The recorder captures this fixture, so it must not outlive it.
    ~QuantityTest() override { javaCall = {}; }

    Weak<Node> owner;
    std::vector<std::vector<JavaValue>> payments; // without their order ids
};

} // namespace

TEST_F(QuantityTest, HandsOverOnlyWhatTheQuestionAllows) {
    // Without allowsMore the limit is 100. 2147483647 is the largest int and still passes.
    // 4294967301 is 2^32 + 5 and would turn into 5 if its upper bits were dropped, so it has to be
    // refused rather than cut. An empty field is refused even where zero is allowed.
    const struct {
        bool allowsZero, allowsMore;
        std::string typed;
        std::optional<int> number;
    } cases[] = {
        {false, false, "100", 100},     {false, false, "101", {}},
        {false, false, "0", {}},        {true, false, "0", 0},
        {true, true, "", {}},           {false, true, "2147483647", 2147483647},
        {true, true, "2147483648", {}}, {true, true, "4294967301", {}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.typed);
        std::optional<int> handed;
        const Weak box = askQuantity(
            owner.get(), {.title = "购买", .allowsZero = each.allowsZero, .allowsMore = each.allowsMore},
            [&](int number) { handed = number; });
        play("tap \"1\"\nkey delete\n" + (each.typed.empty() ? "" : "type " + each.typed) + "\ntap \"确定\"");
        EXPECT_EQ(handed, each.number);
        // A refused number leaves the box open under a message, so it has to be cancelled before
        // its end can be checked.
        if (!each.number) play("expect \"的数量\"\ntap \"取消\"");
        play("wait 3");
        EXPECT_FALSE(box);
    }
}

TEST_F(QuantityTest, TheKnobFollowsWhatIsTyped) {
    askQuantity(owner.get(), {.title = "购买", .most = 21}, [](int) {});
    const auto xOf = [](int picture) { return inReadingOrder(showsPicture(picture)).at(0).x; };
    constexpr int Bar = 60487, Knob = 60489;
    // Typing appends to the 1 that is already there. On a scale from 1 to 21, 11 lies at (11 - 1)
    // / (21 - 1), which is one half.
    play("tap \"1\"\ntype 1");
    EXPECT_NEAR(xOf(Knob), xOf(Bar), 0.5) << "11 is the middle";
    // 111 is beyond the scale, yet it stays in the field as typed, with the knob on the right.
    play("type 1\nexpect 111");
    EXPECT_GT(xOf(Knob), xOf(Bar) + 20);
}

TEST_F(QuantityTest, TellsEveryChangeAndGoesWithItsOwner) {
    std::vector<int> heard;
    askQuantity(owner.get(), {.title = "制作", .start = 6, .most = 9}, [](int) {})->onChange([&](int number) {
        heard.push_back(number);
    });
    play("tap picture 60297\ntap \"7\"\ntype 2\nkey delete\nkey delete");
    // The starting 6 is told too. 72 is reported although the most is 9, for the limit does not
    // hold back typing, and an emptied field counts as 0.
    EXPECT_EQ(heard, (std::vector{6, 7, 72, 7, 0}));
    owner->removeFromParent();
    play("wait 0.1\nrefuse \"制作\"");
}

TEST_F(QuantityTest, AnOfferLeadsToThePurchaseAndOnToTheRecharge) {
    auto* window = CCModalLayer::create();
    window->show();
    ViewControl::instance()->setModelLayer(window);
    const Weak<Node> open = window;
    const auto tell = [](const PurchaseResult& result) { EXPECT_FALSE(showPurchaseResult(result)); };
    // Neither a buyId of 0 nor an empty offer leads to a question; what appears is a message
    // without a cancel button.
    showBuyAlert(owner.get(), {.goodsId = 1, .buyId = 0}, tell);
    offerToBuy(owner.get(), "材料不足", {}, tell);
    play("expect \"材料不足\"\nrefuse \"取消\"\nwait 4");

    // Answered by hand: action, nothing, the message "穷", cannot pay.
    server.mishap(3004, {.body = std::string(packetOf("bc 0b 00 00 02 00 77 7a 02").written())});
    // One tap on the picture raises the number to 2, which is sent as BuyNum, while ID is the
    // buyId and not the goodsId.
    offerToBuy(owner.get(), "材料不足", {.goodsId = 987654, .unitPrice = 250, .buyId = 7}, tell);
    play(R"(tap "购买"
            expect "250"
            tap picture 60297
            tap "确定"
            expect "穷"
            sent ActionId=3004 ID=7 BuyNum=2
            tap "充值"
            expect "请输入充值数量"
            wait 0.2)");
    // Going on to the recharge closes the window that was open below.
    EXPECT_FALSE(open);
}

TEST_F(QuantityTest, EachRechargeBoxPaysForItself) {
    HistoryData::instance()->MQuHao = 12;
    // Of three boxes one is cancelled and one gets 300. The two confirmations then pay 300 and 0:
    // the number typed in one box does not reach the other, and an untouched field pays 0.
    play(R"(open recharge
            open recharge
            open recharge
            tap "取消"
            tap "请输入充值数量"
            type 300
            tap "确定"
            tap "确定"
            refuse "充值")");
    EXPECT_EQ(payments, (decltype(payments){{"12", "晶币", 0.1f, 0.1f, 300}, {"12", "晶币", 0.1f, 0.1f, 0}}));

    // With no Java side to call, the payment ends in a message.
    javaCall = nullptr;
    play("open recharge\ntap \"确定\"\nexpect \"请在手机上使用\"");
}
