#include "GameUIs/areas/MainSceneController.h"
#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "core/data/CPublicData.h"
#include "core/luck.h"
#include "core/net/NetService.h"
#include "core/net/NetworkOperation.h"
#include "core/update/CCDownloadFiles.h"
#include "engine/Menu.h"
#include "engine/TextInput.h"
#include "host/Screen.h"
#include "sample/world/clock.h"
#include "tests/CleanSlate.h"
#include "tests/whole/WholeGame.h"
#include "tests/whole/lies.h"

#include <csignal>
#include <sys/time.h>

/** The server damages its answers while a player logs in, goes everywhere and presses what there is. Nothing
 *  may crash, hang or draw a report of the sanitizers.
 *
 *      LIES=1000000 LIES_SEED=7 build/debug/tests/tests --gtest_filter='LyingServer.*'
 *
 *  It plays rounds until so many answers have been damaged. Each has the next seed and begins from nothing,
 *  so one that has failed can be played alone. */
namespace {

constexpr int VisitsInASession = 25, TapsInAVisit = 12, Finger = 1;
constexpr int HangSeconds = 10; // of the processor's time, for one frame
constexpr int64_t SomeDay = 1'800'000'000;
constexpr float ShortFrame = 1 / 32.f, LongFrame = 0.25f; // exact in sums, however late a round begins

int numberIn(const char* variable, int otherwise) {
    const char* value = std::getenv(variable);
    return value ? std::atoi(value) : otherwise;
}

/** Ends the program, with a trace of where it is, unless it is called again in time; 0 calls it off. */
void watchForHang(int seconds) {
    std::signal(SIGVTALRM, [](int) { std::raise(SIGSEGV); });
    const itimerval timer{.it_value = {.tv_sec = seconds}};
    setitimer(ITIMER_VIRTUAL, &timer, nullptr);
}

/** Or most of the time would go into loading them again after every change of area. */
std::vector<Ref<Texture>> holdAllPictures() {
    std::vector<Ref<Texture>> pictures;
    for (const auto& file : std::filesystem::directory_iterator(ArtFolder + "/iphone")) {
        const std::string name = file.path().filename();
        if (name.ends_with(".png") || name.ends_with(".jpg") || name.ends_with(".ccz"))
            pictures.push_back(TextureCache::instance().texture(name));
    }
    return pictures;
}

/** What lies on the topmost window, or on the area while none is open. */
struct Targets {
    std::vector<Point> controls, others;

    void collect(Node& node, const Node* closeButton = nullptr) {
        if (!node.isVisible() || &node == closeButton) return;
        if (auto* window = dynamic_cast<CCModalLayer*>(&node); window && !window->getTouchDispatch()) {
            *this = {};
            closeButton = window->getCloseButton().get();
        }
        const bool isControl = node.isTouchEnabled() || dynamic_cast<MenuItem*>(&node);
        if (isControl || node.children().empty()) {
            const Point middle = node.toWindow().bounds({Point{}, node.contentSize()}).center();
            if (Rect({}, Director::DesignSize).contains(middle))
                (isControl ? controls : others).push_back(middle);
        }
        for (const auto& child : node.children()) collect(*child, closeButton);
    }
};

class Round : public WholeGame {
public:
    explicit Round(int seed) : dice(seed) {
        // Downloads would come in at any moment, and a damaged address might lead anywhere: they all fail.
        server.stop();
        setenv("http_proxy", server.host().c_str(), 1);
        NetworkOperation::shortcut = [this](const std::string& url) { return answer(url); };
    }
    ~Round() override {
        NetworkOperation::shortcut = nullptr;
        watchForHang(0);
        setenv("http_proxy", proxy.c_str(), 1);
    }

    void TestBody() override {
        ASSERT_NO_FATAL_FAILURE(beginSession());
        std::vector<Destination> left = destinations();
        const Destination battle =
            *std::ranges::find(left, "area-" + std::to_string(SceneId::Battle), &Destination::name);
        left.insert(left.end(), 5, battle); // its answer has as many fields as many pages together
        for (int visits = 1; !left.empty(); ++visits) {
            if (visits % VisitsInASession == 0 || !area()) {
                ASSERT_NO_FATAL_FAILURE(beginSession());
            }
            std::swap(dice.pick(left), left.back());
            stayAt(left.back());
            left.pop_back();
        }
    }

    int lies = 0;
    std::set<int> actions; // whose answers have been damaged

private:
    static ModelLayer* area() { return MainSceneController::instance()->getArea(); }

    std::optional<std::string> answer(const std::string& url) {
        const std::string host = "http://" + server.host();
        if (!url.starts_with(host + "/")) return {};
        sample::Outline outline;
        const std::string truth = server.answerAtOnce(url.substr(host.size()), outline);
        if (!dice.chance(lyingPercent)) return truth;
        std::string lie;
        do lie = damaged(truth, outline, dice);
        while (lie == truth);
        ++lies;
        actions.insert(uint8_t(truth[0]) | uint8_t(truth[1]) << 8);
        return lie;
    }

    // --- time

    void frame(float seconds = LongFrame) {
        watchForHang(HangSeconds);
        Director::instance().step(seconds);
        while (CCDownloadFiles::Instance()->getStatus() == CCDownloadFiles::Running)
            std::this_thread::yield();
    }
    /** Until the answers are handed out. Drawing takes as long as hundreds of frames. */
    void settle() {
        frame();
        for (int i = 0; i < 300 && (NetService::Instance()->busy() || Director::instance().isChangingScene());
             ++i)
            frame();
        if (dice.roll(1, 150) == 1) screen.draw();
    }
    void linger(int frames) {
        while (frames-- > 0) frame(0.5f);
    }

    // --- the player

    void tap(Point place) {
        TouchDispatcher& touches = Director::instance().touches();
        touches.began(Finger, place);
        frame(ShortFrame);
        touches.ended(Finger, place);
        settle();
    }

    void tapSomething() {
        constexpr const char* Typed[] = {"1", "2", "99", "小山茶"};
        if (Keyboard::instance().field()) {
            Keyboard::instance().insert(dice.pick(Typed));
            Keyboard::instance().insert("\n");
        }
        Targets targets;
        if (Scene* scene = Director::instance().runningScene()) targets.collect(*scene);
        const auto& places = targets.controls.empty() || dice.chance(20) ? targets.others : targets.controls;
        places.empty() ? settle() : tap(dice.pick(places));
    }

    void tryToLogIn(const std::string& account, bool keepsFiles) {
        end();
        if (!keepsFiles)
            for (const auto& file : std::filesystem::directory_iterator(folder.path))
                std::filesystem::remove_all(file);
        sample::forgetPlayers();
        sample::stopClock();
        sample::moveClock(SomeDay + dice.roll(0, 7 * sample::Day) - sample::now());
        veteran();
        seedLuck(dice.roll(0, 1000));
        start(account);
        for (int step = 0; step < (lyingPercent ? 25 : 500) && !area(); ++step) {
            settle();
            if (const auto enter = reachTopmost(showsText("进入"));
                enter && (!lyingPercent || dice.chance(70)))
                tap(*enter);
            else if (lyingPercent)
                tapSomething();
        }
        settle();
    }

    /** The tables that a login has brought stay for the session, damaged or not. */
    void beginSession() {
        constexpr int Percents[] = {3, 10, 30, 60};
        constexpr const char* Accounts[] = {"one", "one", "one", "three", "newcomer"};
        lyingPercent = dice.pick(Percents);
        tryToLogIn(dice.pick(Accounts), dice.chance(25));
        if (area()) return;
        lyingPercent = 0;
        tryToLogIn("one", false);
        ASSERT_TRUE(area()) << "The truth doesn't lead into the city:\n" << treeOnScreen();
    }

    void stayAt(const Destination& destination) {
        constexpr int Percents[] = {30, 60, 100, 100};
        lyingPercent = dice.pick(Percents);
        // Or a damaged level would keep most pages locked.
        if (dice.chance(80)) *CMainSceneInfo::instance() = veteran().main;
        const CPublicData& state = *CPublicData::instance();
        const bool isInCity =
            state.getCurId() == CMainSceneInfo::instance()->mainSceneId && !state.getIsInBattle();
        isInCity ? closeWindows() : jumpToCity();
        for (int times = 0; times < 2 && area(); ++times) {
            closeWindows();
            seedLuck(dice.roll(0, 1000));
            destination.open();
            settle();
            for (int taps = dice.roll(0, TapsInAVisit); taps > 0; --taps) tapSomething();
            if (dice.chance(5)) linger(40);
            for (int i = 0; i < 10 && area() && CPublicData::instance()->getIsInBattle(); ++i) {
                linger(20);
                tapSomething();
            }
        }
    }

    engine::MemoryScreen screen{480, 320};
    const std::string proxy = std::getenv("http_proxy") ? std::getenv("http_proxy") : "";
    sample::Dice dice;
    int lyingPercent = 0;
};

} // namespace

TEST(LyingServer, BreaksNothing) {
    const int wanted = numberIn("LIES", 1);
    int lies = 0;
    std::set<int> actions;
    std::vector<Ref<Texture>> pictures;
    for (int seed = numberIn("LIES_SEED", 1); lies < wanted && !HasFailure(); ++seed) {
        log(std::to_string(lies) + " lies so far. To play the next round alone: LIES_SEED=" +
            std::to_string(seed) + " ./test LyingServer");
        wipeSlate();
        Round round(seed);
        if (pictures.empty()) pictures = holdAllPictures();
        round.TestBody();
        ASSERT_GT(round.actions.size(), 100u) << "The player doesn't get far.";
        lies += round.lies;
        actions.merge(round.actions);
    }
    log(std::to_string(lies) + " lies, in the answers to " + std::to_string(actions.size()) + " actions.");
}
