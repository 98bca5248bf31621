#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "core/data/CPublicData.h"
#include "core/luck.h"
#include "engine/TextInput.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/CleanSlate.h"
#include "tests/whole/QuickGame.h"
#include "tests/whole/Sight.h"
#include "tests/whole/lies.h"

#include <typeindex>

/** The server damages its answers while a player logs in, goes everywhere and presses what there is. Nothing
 *  may crash, hang or draw a report of the sanitizers.
 *
 *      LIES=1000000 LIES_SEED=7 build/debug/tests/tests --gtest_filter='LyingServer.*'
 *
 *  It plays rounds until so many answers have been damaged. Each has the next seed and begins from nothing,
 *  so one that has failed can be played alone. */
namespace {

constexpr int VisitsInASession = 25, StepsInAVisit = 12, LongestVisit = 60;
/** An action is rare until it has had so many lies in a round. */
constexpr int FewLies = 4;
const Rect Window({}, Director::DesignSize);
/** Answers that a server may send in place of any other. */
constexpr int ComesInPlace[] = {1006, 1901, 2003, 5402, 8028, 9200};

const Node* sureButtonIn(const Sight& sight) {
    for (const Node* control : sight.controls)
        if (const auto* box = dynamic_cast<const CCAlertLayer*>(control)) return box->getSureBtn();
    return nullptr;
}

class Round : public QuickGame {
public:
    explicit Round(int seed) : dice(seed) {
        renewWorld(dice.roll(0, 7 * 24));
        tamper = [this](int action, std::string& answer, const sample::Outline& outline) {
            const bool isRare = liesAbout[action] < FewLies;
            rareAnswers += isRare;
            const std::string truth = answer;
            if (dice.chance(isRare ? rarePercent : commonPercent)) lie(action, answer, outline);
            earlier[action] = truth;
        };
        fateOfAnswer = [this] { return Fate{dice.chance(5) ? dice.roll(1, 40) / 10. : 0}; };
    }

    void TestBody() override {
        ASSERT_NO_FATAL_FAILURE(beginSession());
        std::vector<Destination> left = destinations();
        const Destination battle =
            *std::ranges::find(left, "area-" + std::to_string(SceneId::Battle), &Destination::name);
        left.insert(left.end(), 5, battle); // its answer has as many fields as many pages together
        for (int visits = 1; !left.empty() && !HasFailure(); ++visits) {
            if (visits % VisitsInASession == 0 || !area()) {
                ASSERT_NO_FATAL_FAILURE(beginSession());
            }
            std::swap(dice.pick(left), left.back());
            stayAt(left.back());
            left.pop_back();
        }
    }

    int lies = 0;
    std::map<int, int> liesAbout; // each action

private:
    void lie(int action, std::string& answer, const sample::Outline& outline) {
        const std::string truth = answer;
        const auto other = earlier.find(dice.pick(ComesInPlace));
        if (dice.chance(5) && other != earlier.end()) answer = other->second;
        while (answer == truth) answer = damaged(truth, outline, dice);
        ++lies;
        ++liesAbout[action];
    }

    // --- the player

    void await() {
        settle();
        if (std::exchange(liesDrawn, lies) < lies && dice.chance(8)) screen.draw(); // as slow as many frames
    }

    /** Mostly one of the kind that has been tried least. */
    const Node* chooseControl(const Sight& sight) {
        std::map<Kind, int> scores;
        const Node* chosen = nullptr;
        int least = INT_MAX;
        for (const Node* control : sight.controls) {
            if (sight.isCross(control) || !isInSight(*control)) continue;
            const Kind kind = kindOf(*control);
            const int score = scores.try_emplace(kind, 2 * tries[kind] + dice.roll(0, 3)).first->second;
            if (const int own = score * 1000 + dice.roll(0, 999); own < least) {
                least = own;
                chosen = control;
            }
        }
        return chosen;
    }

    Point somewhereOn(const Node& control) {
        const std::vector<Point> places = placesOn(control);
        return places.empty() ? Window.center() : dice.pick(places);
    }

    Point anywhereIn(const Sight& sight) {
        const auto& nodes = dice.chance(50) ? sight.controls : sight.others;
        return nodes.empty() ? Window.center() : somewhereOn(*dice.pick(nodes));
    }

    /** True if it has brought the answer to a rare action. What has done so is tried again. */
    bool doSomething() {
        constexpr const char* Typed[] = {"1", "2", "99", "小山茶"};
        if (Keyboard::instance().field()) {
            Keyboard::instance().insert(dice.pick(Typed));
            Keyboard::instance().insert("\n");
        }
        const int before = rareAnswers;
        const Sight sight;
        std::optional<Kind> kind;
        if (const Node* yes = sureButtonIn(sight); yes && dice.chance(80)) {
            tap(middleOf(*yes));
        } else if (const Node* control = chooseControl(sight); control && dice.chance(85)) {
            kind = kindOf(*control);
            const Point place = somewhereOn(*control);
            dynamic_cast<const CCButton*>(control) || dice.chance(80) ? tap(place)
                                                                      : drag(place, anywhereIn(sight));
        } else {
            tap(anywhereIn(sight));
        }
        await();
        if (kind && rareAnswers == before) ++tries[*kind];
        return rareAnswers > before;
    }

    // --- sessions

    /** So that few requests are refused. */
    void spoil(sample::Player& role) {
        sample::Bundle gifts{.gold = 10'000'000,
                             .premium = 100'000,
                             .tokens = 9999,
                             .merit = 9999,
                             .prestige = 9999,
                             .honour = 9999,
                             .contribution = 9999,
                             .stamina = 100};
        for (int i = 0; i < 6; ++i) {
            const int goodsId = dice.pick(sample::tables::goods).goodsId;
            gifts.goods.push_back({goodsId, dice.roll(1, 3)});
        }
        sample::give(role, gifts);
        role.main.level = veteran().main.level;
    }

    void tryToLogIn(bool keepsFiles) {
        end();
        if (!keepsFiles)
            for (const auto& file : std::filesystem::directory_iterator(folder.path))
                std::filesystem::remove_all(file);
        // Mostly it goes on, with what the player has founded, planted and sent on its way.
        if (dice.chance(30)) renewWorld(dice.roll(0, 7 * 24));
        veteran();
        if (sample::Player& loner = sample::rolesOf("loner").front(); !loner.exists())
            sample::create(loner, "独行客", 103);
        for (sample::Player& role : sample::rolesOf(account))
            if (role.exists() && dice.chance(80)) spoil(role);
        seedLuck(dice.roll(0, 1000));
        start(account);
        for (int step = 0; step < 25 && commonPercent > 0 && !area(); ++step) {
            await();
            if (const auto enter = wayIn(); enter && dice.chance(70))
                tap(*enter);
            else
                doSomething();
        }
        await();
    }

    /** The tables that a login has brought stay for the session, damaged or not. */
    void beginSession() {
        constexpr int Percents[] = {3, 10, 30, 60};
        constexpr const char* Accounts[] = {"one", "one", "one", "three", "three", "loner", "newcomer"};
        rarePercent = commonPercent = dice.pick(Percents);
        account = dice.pick(Accounts);
        tryToLogIn(dice.chance(25));
        if (area()) return;
        rarePercent = commonPercent = 0;
        if (account == "newcomer") account = "one";
        tryToLogIn(false);
        enterCity();
    }

    // --- visits

    void open(const Destination& destination) {
        closeWindows();
        seedLuck(dice.roll(0, 1000));
        destination.open();
        await();
    }

    void explore(const Destination& destination, int steps) {
        open(destination);
        const Weak<CCModalLayer> window = Sight().window;
        const bool hadWindow = window.get();
        for (int step = 0; step < std::min(steps, LongestVisit) && (window || !hadWindow); ++step)
            if (doSomething()) steps = std::max(steps, step + StepsInAVisit);
        if (dice.chance(5)) pass(20);
        for (int i = 0; i < 10 && area() && CPublicData::instance()->getIsInBattle(); ++i) {
            pass(10);
            doSomething();
        }
    }

    void stayAt(const Destination& destination) {
        constexpr int Percents[] = {30, 60, 100, 100};
        rarePercent = commonPercent = dice.pick(Percents);
        // Or a damaged level would keep most pages locked.
        if (dice.chance(80)) {
            *CMainSceneInfo::instance() = sample::rolesOf(account).front().main;
            CMainSceneInfo::instance()->level = veteran().main.level;
        }
        const CPublicData& state = *CPublicData::instance();
        const bool isInCity =
            state.getCurId() == CMainSceneInfo::instance()->mainSceneId && !state.getIsInBattle();
        isInCity ? closeWindows() : jumpToCity();
        for (int times = 0; times < 2 && area(); ++times) {
            tries.clear();
            explore(destination, dice.roll(0, StepsInAVisit));
        }
        // What lies deep is reached only by way of true answers.
        commonPercent = 10;
        rarePercent = 70;
        if (area()) explore(destination, 2 * StepsInAVisit);
    }

    std::map<int, std::string> earlier; // what each action has been answered last, undamaged
    MemoryScreen screen{96, 64};
    int liesDrawn = 0;
    sample::Dice dice;
    std::string account;
    int commonPercent = 0, rarePercent = 0; // of the answers that are damaged
    int rareAnswers = 0;
    std::map<Kind, int> tries;
};

} // namespace

TEST(LyingServer, BreaksNothing) {
    const int wanted = numberIn("LIES", 1);
    int lies = 0;
    std::set<int> actions;
    std::map<std::string, Ref<Texture>> pictures;
    for (int seed = numberIn("LIES_SEED", 1); lies < wanted && !HasFailure(); ++seed) {
        log(std::to_string(lies) + " lies so far. To play the next round alone: LIES_SEED=" +
            std::to_string(seed) + " ./test LyingServer");
        wipeSlate();
        Round round(seed);
        if (pictures.empty()) pictures = allPictures();
        round.TestBody();
        EXPECT_GT(round.liesAbout.size(), 150u) << "The player doesn't get far.";
        lies += round.lies;
        for (const auto& [action, count] : round.liesAbout)
            if (count > 0) actions.insert(action);
    }
    log(std::to_string(lies) + " lies, in the answers to " + std::to_string(actions.size()) + " actions.");
}
