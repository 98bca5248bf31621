#include "GameUIs/areas/MainSceneController.h"
#include "commerce/tasks/lessons.h"
#include "core/GameApplication.h"
#include "core/Platform.h"
#include "core/data/CPublicData.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"
#include "core/text/CCLocalizedString.h"
#include "engine/TextInput.h"
#include "host/Screen.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"
#include "sample/world/tables.h"
#include "tests/CleanSlate.h"
#include "tests/whole/QuickGame.h"
#include "tests/whole/Sight.h"
#include "window/Keys.h"

#include <typeindex>

/** A player taps, drags, types and presses keys all over the game, follows its guides or doesn't, while answers
 *  come late or never and the server refuses what it is asked. Nothing may crash, hang or draw a report of the
 *  sanitizers, and there must always be a way back to the city.
 *
 *      GESTURES=200000 GESTURES_SEED=7 build/debug/tests/tests --gtest_filter='WildFinger.*'
 *
 *  It plays rounds until it has made so many. Each has the next seed, begins from nothing and goes everywhere
 *  once, so one that has failed can be played again without those before it. */
namespace {

constexpr int UsualGestures = 1500, StepsBack = 600;
constexpr int First = 1, Second = 2; // fingers
const Rect Window({}, Director::DesignSize);

constexpr int WaysOut[] = {60159, 60160, 60352, 60299, 60420}; // two crosses, gate, globe, chat bubble
constexpr const char* WordsOut[] = {"忽 略", "取消", "跳过", "返回",  "离开",
                                    "退出",  "确定", "进入", "集雅街"};
const std::string Typed[] = {"1",      "2",  "0",    "99",    "-1",     "99999999999999999999", " ",
                             "小山茶", "😀", "%s%n", "a&b=c", "<label", std::string(300, 'W')};
constexpr const char* Keys[] = {"back", "menu", "enter", "delete", "shake"};

/** Bare areas to which no button leads, and none away. */
bool isDeadEnd(const Destination& destination) {
    for (const int id : {SceneId::Arena, SceneId::Gold, SceneId::Password})
        if (destination.name == "area-" + std::to_string(id)) return true;
    return false;
}

/** The features that older servers name, whose guides aren't in the handbook. */
constexpr int OlderGuides[] = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 20, 21};

/** Only a status is that narrow at the beginning of an answer, and 0 refuses. */
void refuse(std::string& answer, const std::vector<sample::Outline::Field>& fields) {
    if (fields.empty() || fields[0].kind != sample::Outline::Field::Number) return;
    if (const size_t width = fields[0].end - fields[0].begin; width <= sizeof(int16_t))
        answer.replace(fields[0].begin, width, width, '\0');
}

std::type_index classOf(const Node& node) { return typeid(node); }

/** Hears the touches that nobody has swallowed. */
struct Ground : Layer {
    bool isReached = false;
    bool touchBegan(const Touch&) override { return !(isReached = true); }
};

class Round : public QuickGame {
public:
    Round(int seed, int most) : dice(seed), most(most) {
        tamper = [this](int, std::string& answer, const sample::Outline& outline) {
            if (area() && dice.chance(refusalPercent)) refuse(answer, outline.fields);
        };
    }

    void TestBody() override {
        renewWorld(dice.roll(0, 7 * 24));
        veteran();
        const bool isBeginner = dice.chance(15);
        const char* account = isBeginner ? "new" : "one";
        if (isBeginner) sample::create(sample::rolesOf(account).front(), "初来乍到", 101);
        start(account);
        ASSERT_NO_FATAL_FAILURE(enterCity());
        city = classOf(*area());
        fateOfAnswer = [this] { return fate(); };

        for (auto left = destinations(); gestures < most && !left.empty() && !HasFailure();) {
            std::swap(dice.pick(left), left.back());
            const bool isToLearn = dice.chance(25);
            const Destination destination = isToLearn ? someLesson() : left.back();
            int& named = sample::rolesOf(account).front().main.guideIndex;
            if (dice.chance(30)) named = dice.chance(20) ? 0 : dice.pick(OlderGuides);
            stayAt(destination);
            ASSERT_TRUE(findWayBack()) << "No way back to the city from " << destination.name << ", after "
                                       << gestures << " gestures, with the older guide " << named << ":\n"
                                       << treeOnScreen();
            if (!isToLearn) left.pop_back();
        }
    }

    int gestures = 0;
    using QuickGame::actionsAnswered;

private:
    static TouchDispatcher& touches() { return Director::instance().touches(); }

    Fate fate() {
        if (!dice.chance(troublePercent)) return {};
        const int way = dice.roll(1, 20);
        if (way <= 12) return {dice.roll(1, 20) / 10.};
        if (way <= 16) return {double(dice.roll(3, 40))}; // the wait layer gives up before some of these
        if (way <= 18) return {0, Fate::ComesEmpty};
        return {way == 19 ? 0. : 60., Fate::Fails};
    }

    /** As the handbook begins it. A server may forbid to skip one. */
    Destination someLesson() {
        CBeginGuidInfo lesson = dice.pick(sample::tables::guides);
        lesson.guideExtra4 = dice.chance(50);
        const auto begin = [lesson] {
            resetLessons();
            isTracked(lesson) ? trackLesson(lesson) : beginGuiderLayer(lesson);
        };
        return {"lesson-" + std::to_string(lesson.guideId), begin};
    }

    void stayAt(const Destination& destination) {
        constexpr int Percents[] = {0, 5, 20, 60}, Refusals[] = {0, 0, 20, 100};
        troublePercent = dice.pick(Percents);
        refusalPercent = dice.pick(Refusals); // also on the way back
        if (isOutsideTheGame(destination)) logOut();
        destination.open();
        for (int n = dice.roll(10, 70); n > 0; --n, ++gestures) {
            hesitate();
            gesture();
            if (n % 4 == 0) keepPictures();
            if (dice.roll(1, 400) == 1) screen.draw(); // takes as long as hundreds of frames
        }
        touches().cancelAll();
        troublePercent = 0;
        if (isOutsideTheGame(destination) || isDeadEnd(destination)) logOut();
    }

    void logOut() {
        refusalPercent = 0;
        GameApplication::getGameApplication().reLogin();
        settle();
    }

    // --- the wild finger

    /** Often not even for a frame, and mostly no longer than the wait layer stays. */
    void hesitate() {
        const int way = dice.roll(1, 100);
        if (way <= 10) return;
        if (way <= 25) return frame(Director::FrameInterval);
        if (way == 100) {
            sample::moveClock(dice.roll(1, 60) * sample::Minute);
            return pass(10);
        }
        frame();
        for (int i = 0; i < 10 && (waitLayer.isOpen() || NetService::Instance()->cmdVectorSize() > 0); ++i)
            frame(NetService::Instance()->isTransferring() ? 1 : 0.05f);
    }

    Point anywhere() { return {float(dice.roll(0, Window.width)), float(dice.roll(0, Window.height))}; }

    /** Mostly a control, and seldom the cross that would end the visit. */
    Point somewhere() {
        if (const auto mark = guideMark(); mark && dice.chance(50)) return mark->control.center();
        const Sight sight;
        for (int tries = 0; tries < 5 && !dice.chance(8); ++tries) {
            const auto& nodes = dice.chance(75) ? sight.controls : sight.others;
            if (nodes.empty()) continue;
            const Node* node = dice.pick(nodes);
            if (sight.isCross(node) && dice.chance(70)) continue;
            if (const Point place = middleOf(*node); Window.contains(place)) return place;
        }
        return anywhere();
    }

    void dragSomething() {
        const auto mark = guideMark();
        if (mark && mark->dropPlace && dice.chance(50))
            return drag(mark->control.center(), mark->dropPlace->center());
        const Point from = somewhere(), to = dice.chance(50) ? somewhere() : anywhere();
        drag(from, to, dice.chance(10));
    }

    void doubleTap() {
        const Point place = somewhere();
        tap(place);
        if (dice.chance(50)) frame(0.1f);
        tap(place);
    }

    void longPress() {
        const Point place = somewhere();
        touches().began(First, place);
        pass(1.5f);
        touches().ended(First, place);
    }

    /** It stays down while the first one goes on. */
    void useSecondFinger() {
        if (resting) return touches().ended(Second, *std::exchange(resting, {}));
        resting = somewhere();
        touches().began(Second, *resting);
    }

    void type() {
        Keyboard::instance().insert(dice.pick(Typed));
        if (dice.chance(50)) pressKey(dice.chance(70) ? "enter" : "delete");
    }

    void lookAway() {
        gameEvents.background();
        frame();
        gameEvents.foreground();
    }

    void gesture() {
        if (Keyboard::instance().field() && dice.chance(60)) return type();
        if (resting && dice.chance(30)) return useSecondFinger();
        const int way = dice.roll(1, 100);
        if (way <= 64) return tap(somewhere());
        if (way <= 77) return doubleTap();
        if (way <= 89) return dragSomething();
        if (way <= 92) return longPress();
        if (way <= 96) return useSecondFinger();
        if (way <= 99) return void(pressKey(dice.pick(Keys)));
        lookAway();
    }

    // --- the way back, by taps alone

    static bool canTouchGround() {
        auto* ground = make<Ground>();
        ground->setTouch(Node::TouchMode::single, INT_MAX);
        ground->setTouchEnabled(true);
        Director::instance().runningScene()->addChild(ground);
        for (const float x : {160, 240, 320}) {
            touches().began(First, {x, 170});
            touches().cancelAll();
        }
        ground->removeFromParent();
        return ground->isReached;
    }

    bool isInCity(const Sight& sight) const {
        return area() && city == classOf(*area()) && !sight.window && !sight.isGuided &&
               CPublicData::instance()->getCurId() == CMainSceneInfo::instance()->mainSceneId &&
               !waitLayer.isOpen() && !Keyboard::instance().field() && canTouchGround();
    }

    std::vector<Point> waysOut(const Sight& sight) const {
        std::vector<Wanted> signs;
        for (const int picture : WaysOut) signs.push_back(showsPicture(picture));
        for (const char* word : WordsOut) signs.push_back(showsText(word));
        std::vector<Point> places;
        for (const auto* nodes : {&sight.controls, &sight.others})
            for (const Node* node : *nodes)
                if (std::ranges::any_of(signs, [&](const Wanted& shows) { return shows(*node); }))
                    places.push_back(middleOf(*node));
        // It lets nothing else be touched, though a way out may show through its dark layer.
        if (const auto mark = guideMark()) places.push_back(mark->control.center());
        return places;
    }

    bool findWayBack() {
        resting.reset();
        while (NetService::Instance()->isTransferring()) frame(2);
        for (int step = 0; step < StepsBack && !HasFailure(); ++step) {
            settle();
            if (isInCity(Sight())) return true;
            if (waitLayer.isOpen() || CPublicData::instance()->getIsInBattle()) pass(2);
            if (Keyboard::instance().field()) pressKey("enter");
            const std::vector<Point> ways = waysOut(Sight());
            tap(!ways.empty() && dice.chance(85) ? dice.pick(ways) : somewhere());
        }
        return false;
    }

    MemoryScreen screen;
    sample::Dice dice;
    const int most; // gestures
    int troublePercent = 0, refusalPercent = 0;
    std::optional<Point> resting; // the second finger
    std::optional<std::type_index> city;
};

} // namespace

TEST(WildFinger, BreaksNothingAndFindsBackToTheCity) {
    const int wanted = numberIn("GESTURES", UsualGestures);
    int gestures = 0;
    std::set<int> actions;
    for (int seed = numberIn("GESTURES_SEED", 1); gestures < wanted && !HasFailure(); ++seed) {
        log(std::to_string(gestures) +
            " gestures so far. To begin with the next round: GESTURES=" + std::to_string(wanted - gestures) +
            " GESTURES_SEED=" + std::to_string(seed) + " ./test WildFinger");
        wipeSlate();
        Round round(seed, wanted - gestures);
        round.TestBody();
        gestures += round.gestures;
        actions.merge(round.actionsAnswered);
    }
    log(std::to_string(gestures) + " gestures have sent " + std::to_string(actions.size()) + " actions.");
    if (gestures >= UsualGestures) {
        EXPECT_GT(actions.size(), 100u) << "The finger doesn't get far.";
    }
}
