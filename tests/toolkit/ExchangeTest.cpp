/*
 * Plays whole purchases against a sample server: a first request asks the price, the player
 * answers, a second one pays. The fixture opens a page, which the scene owns, and counts requests,
 * money and calls of the page's handler. Since the page is held weakly here, tests can close it
 * halfway and see what still arrives. Every test begins from openPage, which sets the money to 100
 * and the counts to zero.
 */
#include "GameUIs/messages/Exchange.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/windows/ModelView.h"
#include "core/data/PurchaseResult.h"
#include "core/requests/Request.h"
#include "sample/world/belongings.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

/** A shop of the test's own, which asks with 0 and sells with 1. */
constexpr int Shop = 32700, Price = 20;
constexpr GameAction::Request<int, int> Buy{"ActionId=32700&ID=%d&DoType=%d"};

// Registered for the action when the program starts. Asking merely checks whether the money would
// do, paying takes it; a lack answers status 0 in both phases, anything else status 1.
const sample::Answer shop(Shop, [](const sample::Request& request) -> StatusMessage {
    const bool asks = request.number("DoType") == 0;
    sample::Player& player = sample::playerOf(request);
    const sample::Bundle price = {.premium = Price};
    if (auto lack = asks ? lackOf(player, price) : pay(player, price)) return {0, lack.message};
    return {1, asks ? "花费20晶币？" : "买到了"};
});

struct Page : ModelView {
    void bought(const StatusMessage&) { ++*done; }
    // Points into the fixture, so the count outlives a page that is closed.
    int* done = nullptr;
};

class ExchangeTest : public GameTest {
protected:
    void SetUp() override { openPage(); }
    void openPage() {
        money = &enter("one").main.premium;
        *money = 100;
        done = 0;
        // Clears a reply or loss prepared earlier, which would otherwise hit the new page's
        // requests.
        server.mishap(Shop, {});
        page = make<Page>();
        page->done = &done;
        Director::instance().runningScene()->addChild(page.get());
        page->startGameAction();
        // Uses up what was sent before, so the next count starts at zero.
        requests();
    }
    void buy(Exchange::Options options = {}, int id = 7) {
        // The phase passed in becomes DoType, which lets one function build both requests.
        exchange(page.get(), [id](int phase) { return Buy(id, phase); }, &Page::bought, std::move(options));
    }
    /** Up to the open question. */
    void askPrice(Exchange::Options options = {}) {
        buy(std::move(options));
        play("expect \"花费20晶币？\"");
    }
    void yes() { play("tap \"确定\"\nsettle"); }
    void closePage() {
        page->endGameAction();
        page->removeFromParent();
    }
    template <class Record>
    void answerWith(const Record& record) {
        server.mishap(Shop, {.body = replyOf(Shop, record)});
    }
    /** How many the shop has had since the last call. */
    int requests() {
        int count = 0;
        while (server.sent({{"ActionId", std::to_string(Shop)}})) ++count;
        return count;
    }

    Weak<Page> page;
    int32_t* money = nullptr;
    int done = 0;
};

} // namespace

TEST_F(ExchangeTest, PaysOnlyAfterAYesAndLeavesNothingPending) {
    // Drops the reply but not the request. This is why "result lost" has paid 20 without the
    // handler being called.
    const auto lose = [&] { server.mishap(Shop, {.drop = true}); };
    const char* const ignoreLoss = "tap \"忽 略\"";
    const struct {
        const char* name;
        std::function<void()> steps;
        int requests, paid, done;
        const char* told = nullptr;
    } cases[] = {
        {"yes", [&] { askPrice(), yes(); }, 2, Price, 1, "买到了"},
        {"no", [&] { askPrice(), play("tap \"取消\""); }, 1, 0, 0},
        {"refused at once", [&] { *money = 0, buy(), play("settle"), *money = 100; }, 1, 0, 0, "晶币不足"},
        {"refused after the yes", [&] { askPrice(), *money = 0, yes(), *money = 100; }, 2, 0, 0, "晶币不足"},
        {"question lost", [&] { lose(), buy(), play(ignoreLoss); }, 1, 0, 0},
        {"result lost", [&] { askPrice(), lose(), yes(), play(ignoreLoss); }, 2, Price, 0},
        {"double tap", [&] { buy(), askPrice(), buy(), yes(); }, 2, Price, 1, "买到了"},
        {"a tap while it is paid",
         [&] { askPrice({.afterYes = [&](auto proceed) { proceed(), buy(); }}), yes(); }, 2, Price, 1},
        {"closed before the question", [&] { buy(), closePage(); }, 1, 0, 0},
        {"closed at the question", [&] { askPrice(), closePage(); }, 1, 0, 0},
        {"hidden at the question", [&] { askPrice(), page->hideGameAction(); }, 1, 0, 0},
        {"closed after the yes",
         [&] { askPrice({.afterYes = [&](auto proceed) { proceed(), closePage(); }}), yes(); }, 2, Price, 0,
         "买到了"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        openPage();
        each.steps();
        // The confirm button must be gone, which shows that no question was left open.
        play("settle\nwait 0.1\nrefuse \"确定\"");
        if (each.told) play("expect \"" + std::string(each.told) + "\"");
        EXPECT_EQ(requests(), each.requests);
        EXPECT_EQ(100 - *money, each.paid);
        EXPECT_EQ(done, each.done);
        // A closed page is gone. On one that lives, a new purchase must get as far as the
        // question, so the last one left nothing that blocks it, and asking costs nothing.
        if (!page) continue;
        server.mishap(Shop, {});
        page->startGameAction();
        askPrice();
        EXPECT_EQ(100 - *money, each.paid);
    }
}

TEST_F(ExchangeTest, TheActionSaysWhatAReplyMeans) {
    // A judge sees the verdict reached without it and may pass it on unchanged.
    const auto alreadyDone = [](const StatusMessage& reply, Exchange::Verdict usual) {
        return reply.status == 5 ? Exchange::Done : usual;
    };
    const struct {
        Exchange::Options options;
        StatusMessage reply;
        Exchange::Verdict means;
    } cases[] = {
        {{}, {2, "话"}, Exchange::Refused},
        {{.anyStatus = true}, {2, "话"}, Exchange::Question},
        {{.anyStatus = true}, {0, "话"}, Exchange::Refused},
        {{}, {1, ""}, Exchange::Question},
        {{.emptyQuestion = Exchange::Done}, {1, ""}, Exchange::Done},
        {{.emptyQuestion = Exchange::Done}, {1, "话"}, Exchange::Question},
        {{.emptyQuestion = Exchange::Refused}, {1, ""}, Exchange::Refused},
        {{.judge = alreadyDone}, {5, "话"}, Exchange::Done},
        {{.judge = alreadyDone}, {1, "话"}, Exchange::Question},
    };
    // Copied per round, because the callbacks are added to the options.
    for (auto [options, reply, means] : cases) {
        SCOPED_TRACE(testing::Message() << "status " << int(reply.status) << " means " << means);
        openPage();
        bool isAsked = false, isRefused = false;
        options.onQuestion = [&](CCAlertLayer*) { isAsked = true; };
        options.onRefusal = [&] { isRefused = true; };
        answerWith(reply);
        buy(options);
        play("settle");
        EXPECT_EQ(isAsked, means == Exchange::Question);
        EXPECT_EQ(done, means == Exchange::Done);
        EXPECT_EQ(isRefused, means == Exchange::Refused);
        // An empty message opens no box unless it is asked as a question.
        play(reply.message.empty() && !isAsked ? "refuse \"提示\"" : "expect \"提示\"");
    }
}

TEST_F(ExchangeTest, TakesAnyRecordAndEitherValueToAsk) {
    std::string heard;
    const auto hear = [&](const PurchaseResult& result) { heard += result.message; };
    const auto start = [&] {
        exchange(page.get(), [](int phase) { return Buy(9, phase); }, hear,
                 {.asksWith = 1,
                  .title = "M_A_GOUMAI",
                  .result = Exchange::AsTip,
                  .refusal = Exchange::NotAtAll,
                  .onRefusal = hear});
    };
    answerWith(PurchaseResult{"要吗", 1});
    start();
    play("expect \"要吗\"\nexpect \"购买\"\nsent ID=9 DoType=1");
    // The prepared reply serves whichever phase comes next, so it is swapped while the question is
    // open.
    answerWith(PurchaseResult{"好了", 1});
    yes();
    play("sent ID=9 DoType=0\nexpect \"好了\"\nrefuse \"提示\"");
    answerWith(PurchaseResult{"不行", 0});
    start();
    play("settle\nrefuse \"不行\"");
    // The question's text never reaches the handler. The refusal does, although it is not shown.
    EXPECT_EQ(heard, "好了不行");
}

TEST_F(ExchangeTest, OnlyATickWithAYesSparesTheQuestion) {
    bool isSpared = false;
    // The tap at 240 105 sets the tick. A yes without it and a tick followed by a no both leave
    // isSpared false.
    for (const char* steps : {"tap \"确定\"", "tap 240 105\ntap \"取消\"", "tap 240 105\ntap \"确定\""}) {
        EXPECT_FALSE(isSpared);
        askPrice({.dontAskAgain = &isSpared, .result = Exchange::NotAtAll});
        play(steps + std::string("\nsettle\nwait 0.1"));
    }
    // Two requests for each yes and one for the no: 2 + 1 + 2.
    EXPECT_EQ(requests(), 5);
    buy({.dontAskAgain = &isSpared});
    // Comes while the first purchase is still running and is ignored, so one request is sent, and
    // it pays at once.
    buy({.dontAskAgain = &isSpared});
    play("settle");
    EXPECT_EQ(requests(), 1);
    EXPECT_EQ(*money, 100 - 3 * Price);
}

TEST_F(ExchangeTest, WaitsForWhatComesBetweenAndPaysOnce) {
    std::function<void()> proceed;
    // Keeps the continuation instead of calling it, as an animation would until it ends.
    const Exchange::Options animated = {.afterYes = [&](auto next) { proceed = next; }};
    askPrice(animated);
    yes();
    EXPECT_EQ(*money, 100);
    proceed();
    // A second call must not pay again.
    proceed();
    play("settle\nwait 4");
    EXPECT_EQ(*money, 100 - Price);

    askPrice(animated);
    yes();
    closePage();
    // The page closed before the continuation ran, so no payment is sent and the money stays at
    // 80.
    proceed();
    play("settle");
    EXPECT_EQ(*money, 100 - Price);
}
