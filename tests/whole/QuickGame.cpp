/*
 * Hands the game its answers by a direct call to the sample server and moves it on frame by frame,
 * on a clock that the test sets. The constructor puts a function that holds this object into
 * NetworkOperation::shortcut, and the destructor takes it out again. An answer from the server
 * goes through tamper first and then fateOfAnswer. Waiting, touches and the login all advance the
 * game through frame(), which also sets the alarm against hangs.
 */
#include "tests/whole/QuickGame.h"

#include "GameUIs/areas/MainSceneController.h"
#include "core/TimerManager.h"
#include "core/luck.h"
#include "core/net/NetService.h"
#include "core/net/NetworkOperation.h"
#include "core/update/CCDownloadFiles.h"
#include "host/Screen.h"
#include "sample/server/Outline.h"
#include "sample/world/clock.h"

#include <csignal>
#include <sys/time.h>

// It leaves 14,400 seconds over whole days: 04:00 UTC, which is 12:00 at UTC+8.
constexpr int64_t Noon = 1'800'072'000;    // in China
constexpr int HangSeconds = 20;            // of the processor's time
constexpr int Finger = 1, Patience = 1000; // frames

int numberIn(const char* variable, int otherwise) {
    const char* value = std::getenv(variable);
    return value ? std::atoi(value) : otherwise;
}

/** Ends the program unless it is called again in time; 0 calls it off. */
static void watchForHang(int seconds) {
    // The interval stays zero, so the alarm rings once, and a new call replaces the one before.
    // This timer counts just the time that the process computes, not the time it sleeps.
    const itimerval timer{.it_value = {.tv_sec = seconds}};
    setitimer(ITIMER_VIRTUAL, &timer, nullptr);
}

QuickGame::QuickGame() {
    // A segmentation fault is what sanitizers report with a stack, so the alarm is passed on as
    // one.
    std::signal(SIGVTALRM, [](int) { std::raise(SIGSEGV); });
    // Downloads would come in at any moment, and a damaged address might lead anywhere: they all fail.
    server.stop();
    if (const char* value = std::getenv("http_proxy")) proxy = value;
    setenv("http_proxy", server.host().c_str(), 1);
    renewWorld();
    TimerManager::purgeInstance(); // or it would go on in the beat of the last game
    NetworkOperation::shortcut = [this](const std::string& url) -> std::optional<std::string> {
        const std::string host = "http://" + server.host();
        // With the slash, a host that ends in port 80 doesn't match a URL with port 8080.
        if (!url.starts_with(host + "/")) return {};
        sample::Outline outline;
        std::string answer = server.answerAtOnce(url.substr(host.size()), outline);
        // The low byte comes first: EE 03 is 0x03EE, action 1006. Without the casts a byte above
        // 127 could turn negative. It is read before tamper can change these bytes.
        const int action = uint8_t(answer[0]) | uint8_t(answer[1]) << 8;
        actionsAnswered.insert(action);
        if (tamper) tamper(action, answer, outline);
        const Fate fate = fateOfAnswer();
        NetworkOperation::shortcutDelay = fate.delay;
        // A failed answer is no value at all, one that comes empty is a string without bytes.
        if (fate.end == Fate::Fails) return {};
        return fate.end == Fate::Arrives ? answer : "";
    };
}

QuickGame::~QuickGame() {
    NetworkOperation::shortcut = nullptr;
    NetworkOperation::shortcutDelay = 0;
    watchForHang(0);
    setenv("http_proxy", proxy.c_str(), 1);
}

void QuickGame::renewWorld(int hoursLater) {
    sample::forgetPlayers();
    sample::stopClock();
    // The clock is moved by a difference, so it has to be stopped first. Wherever it stood, it
    // then shows noon plus the given hours.
    sample::moveClock(Noon + hoursLater * sample::Hour - sample::now());
    seedLuck(1);
}

ModelLayer* QuickGame::area() { return MainSceneController::instance()->getArea(); }

bool QuickGame::isOutsideTheGame(const Destination& destination) {
    constexpr const char* Outside[] = {"window-welcome", "window-servers", "window-update"};
    return std::ranges::count(Outside, destination.name) > 0;
}

// It doesn't return while CCDownloadFiles is running, so what a frame leads to doesn't depend on
// the speed of another thread. The alarm covers that wait too.
void QuickGame::frame(float seconds) {
    watchForHang(HangSeconds);
    Director::instance().step(seconds);
    while (CCDownloadFiles::Instance()->getStatus() == CCDownloadFiles::Running) std::this_thread::yield();
}

void QuickGame::pass(float seconds) {
    // 1.2 seconds become frames of 0.5, 0.5 and about 0.2; zero or less makes none.
    for (; seconds > 0; seconds -= 0.5f) frame(std::min(seconds, 0.5f));
}

void QuickGame::settle() {
    for (int i = 0; i < Patience; ++i) {
        // One answer is handed out a frame; in long ones the polls would come faster than they go.
        frame(NetService::Instance()->cmdVectorSize() > 0 ? 2 * Director::FrameInterval : LongFrame);
        if (!NetService::Instance()->busy() && !Director::instance().isChangingScene() &&
            MainSceneController::instance()->getCurSceneId() == SceneId::None)
            return;
    }
    // This doesn't end the test: the caller goes on with a game that is still busy.
    ADD_FAILURE() << "The game doesn't come to rest:\n" << treeOnScreen();
}

void QuickGame::tap(Point place) {
    Director::instance().touches().began(Finger, place);
    frame(Director::FrameInterval);
    Director::instance().touches().ended(Finger, place);
}

void QuickGame::drag(Point from, Point to, bool isCancelled) {
    TouchDispatcher& touches = Director::instance().touches();
    touches.began(Finger, from);
    // From x = 0 to x = 100 the finger stops at 20, 60 and 100, so it is at its goal before it is
    // lifted.
    for (const float share : {0.2f, 0.6f, 1.f}) {
        frame(0.05f);
        touches.moved(Finger, from + (to - from) * share);
    }
    isCancelled ? touches.cancelled(Finger, to) : touches.ended(Finger, to);
}

std::optional<Point> QuickGame::wayIn() {
    return reachTopmost([](const Node& node) {
        return node.shownText() == "进入" || node.shownText().find(".Lv") != std::string::npos;
    });
}

void QuickGame::enterCity() {
    for (int i = 0; i < Patience && !area(); ++i) {
        settle();
        // Settling may have brought the city already, so area() is asked again before the tap.
        if (const auto enter = wayIn(); enter && !area()) tap(*enter);
    }
    // A failed assertion leaves just this function. Callers that must stop as well wrap the call
    // in ASSERT_NO_FATAL_FAILURE.
    ASSERT_TRUE(area()) << "The login doesn't lead into the city:\n" << treeOnScreen();
    settle();
}
