#include "GameUIs/areas/ModelLayer.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/goods/CDetailLayer.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/messages/refreshDisplay.h"
#include "GameUIs/windows/ModelUIView.h"
#include "core/data/CPublicData.h"
#include "core/net/NetworkOperation.h"
#include "engine/TextInput.h"
#include "host/Screen.h"
#include "sample/world/stacks.h"
#include "tests/whole/QuickGame.h"
#include "tests/whole/Shown.h"
#include "tests/whole/Sight.h"

#include <regex>

constexpr int Alike = 3;      // controls of one kind that are pressed
constexpr size_t Deepest = 3; // taps: a piece, the button of its popup, the yes
constexpr const char* Polls[] = {"Id=1005&", "Id=9100&"};
constexpr int Room = 90;

/** Without session and signature. */
static std::string meaningOf(const std::string& url) {
    return std::regex_replace(url, std::regex(R"(.*\?|&?(SessionID|sign)=[^&]*)"), "");
}

/** The player presses what there is, and says yes to what is asked. The server does it, but its answer is lost. Once
 *  the player has put the notice away, page and money show the same as if the page had been opened anew and the same
 *  chosen there, and so does the next press. But a deed may use up what was chosen: where something differs, all is
 *  played once more, and the answer arrives. One of the two has to be what is on show.
 *
 *  The same has to come of it when the answer arrives, but what the page then asks for is lost.
 *
 *      ONLY=page-47 build/debug/tests/tests --gtest_filter='LostDeed.*' */
class LostDeed : public QuickGame {
protected:
    LostDeed() {
        NetworkOperation::shortcut = [this, usual = NetworkOperation::shortcut](const std::string& url) {
            return url.starts_with("http://" + server.host()) ? answerTo(url, usual) : usual(url);
        };
    }

    void visit(const Destination& destination) {
        place = destination;
        open();
        const Node& shownPage = *page;
        const bool isNew = pagesSeen.insert(typeid(shownPage)).second;
        if (place.name.starts_with("window") && !isNew) return; // it has been visited alone
        play();
        for (const auto& [number, shown] : std::exchange(doubts, {})) {
            arriving = number;
            play();
            const Shown right = std::exchange(shownWithAnswer, {}).value_or(Shown());
            EXPECT_TRUE(shown == right)
                << place.name << ": " << lost << "\n  shows\n    " << surplus(shown, right)
                << "\n  and not\n    " << surplus(right, shown);
        }
        arriving = 0;
        doubts.clear();
    }

    void visitAll() {
        start("one");
        enterCity();
        const char* only = std::getenv("ONLY");
        for (const Destination& each : destinations())
            if (only ? each.name == only : !isOutsideTheGame(each)) visit(each);
        EXPECT_TRUE(only || deeds.size() > 120) << "The player doesn't get far.";
    }

    bool answerArrives = false;

private:
    using Path = std::vector<Point>; // taps, the first of them on the page
    using Targets = std::vector<std::pair<Point, Kind>>;

    std::optional<std::string> answerTo(const std::string& url, const auto& usual) {
        const auto isIn = [&](const char* id) { return url.find(id) != url.npos; };
        if (mode == Listening && std::ranges::none_of(Polls, isIn)) {
            if (heard.empty()) heard = meaningOf(url);
            return std::string(8, '\0'); // a refusal without words
        }
        if (mode == Opening) questions.insert(url);
        if (isLineDead) {
            isAnyLost = true;
            return std::nullopt;
        }
        if (mode != Pressing || questions.contains(url)) return usual(url);

        const auto state = [&] {
            std::vector<std::optional<std::string>> answers;
            std::ranges::transform(questions, std::back_inserter(answers), usual);
            return answers;
        };
        const auto before = state();
        const auto answer = usual(url);
        if (before == state() || std::exchange(isDeed, true)) return answer;
        const std::string action = url.substr(url.find("Action"), sizeof "ActionId=1234" - 1);
        if (!losses.insert({action, choices.empty()}).second) return answer;
        deeds.insert(place.name + " " + action);
        lost = meaningOf(url);
        if (losses.size() == arriving) return answer;
        isAnyLost = !answerArrives;
        isLineDead = answerArrives;
        return answerArrives ? answer : std::nullopt;
    }

    // --- what is on show

    Shown pageAndMoney() const {
        Shown shown;
        if (page) pictures.collect(*page, shown);
        if (const Node* money = UIViewControll::find(GoldValue)) pictures.collect(*money, shown);
        return shown;
    }

    /** What has opened over the page. */
    Node* overlay() const {
        for (Node* control : Sight().controls)
            if (dynamic_cast<CDetailLayer*>(control)) return control;
        return windows().size() > ownWindows ? windows().back().get() : nullptr;
    }
    void closeOverlays() {
        closeDetailPopup();
        Director::instance().runningScene()->removeChildByTag(SceneTag::WarningBubble);
        while (windows().size() > ownWindows) windows().back()->dimiss(0);
    }

    /** The buttons there, or else all that can be pressed on the page. */
    Targets targets() const {
        const Node *over = overlay(), *scene = Director::instance().runningScene();
        const Node* ground = over ? over : ownWindows ? page.get() : scene;
        Targets all;
        const Sight sight;
        for (const Node* control : sight.controls) {
            const Node* under = control;
            while (under && under != ground) under = under->parent();
            if (!under || sight.isCross(control)) continue;
            if (!over || dynamic_cast<const ButtonFace*>(control) ||
                dynamic_cast<const CCScrollMenu*>(control))
                for (const Point at : placesOn(*control)) all.emplace_back(at, kindOf(*control));
        }
        return all;
    }

    // --- the player

    void open() {
        const CPublicData& state = *CPublicData::instance();
        const bool isInCity = state.getCurId() == CMainSceneInfo::instance()->mainSceneId;
        isInCity && !state.getIsInBattle() ? closeWindows() : jumpToCity();
        questions.clear();
        choices.clear();
        mode = Opening;
        refreshDisplay();
        place.open();
        settle();
        mode = Idle;
        ownWindows = std::min<size_t>(windows().size(), !place.name.starts_with("area"));
        closeOverlays(); // what the server says at once
        page = ownWindows ? windows().front().get() : static_cast<Node*>(area());
        for (const auto& child : page->children())
            if (dynamic_cast<ModelView*>(child.get()) && child->isVisible()) page = child.get();
        latest = pageAndMoney();
    }
    bool isOpen() const { return page && page->isRunning() && page->isShown(); }

    void touch(Point at) {
        frame(); // or the second of two taps would count as hasty
        tap(at);
        settle();
        if (const TextField* field = Keyboard::instance().field())
            Keyboard::instance().insert(field->text().empty() ? "1\n" : "\n");
    }

    /** With the first request that the same press would send now. */
    Shown shownBefore(const Path& path) {
        closeOverlays();
        Shown shown = pageAndMoney();
        heard.clear();
        mode = Listening;
        for (size_t i = 0; i < path.size() && heard.empty(); ++i) touch(path[i]);
        mode = Idle;
        closeOverlays();
        shown.insert("then sends " + heard);
        return shown;
    }

    void judge(const Path& path) {
        if (losses.size() == arriving) {
            refreshDisplay();
            settle();
            if (!isOpen()) open(); // the press has led elsewhere
            shownWithAnswer = shownBefore(path);
            return;
        }
        isLineDead = false;
        if (!isAnyLost) return;
        const auto findNotice = [] { return reachTopmost(showsText("忽 略")); };
        const auto notice = findNotice();
        ASSERT_TRUE(notice) << place.name << " says nothing about " << lost;
        touch(*notice);
        if (findNotice()) { // what the deed has brought lies over it
            windows().back()->dimiss(0);
            touch(*notice);
        }
        if (!isOpen()) return;
        const Shown shown = shownBefore(path);
        const std::vector<Path> chosen = choices;
        open();
        for (const Path& choice : chosen) {
            for (const Point at : choice) touch(at);
            closeOverlays();
        }
        choices = chosen;
        if (shown != shownBefore(path)) doubts[losses.size()] = shown;
    }

    void press(const Path& path) {
        lost.clear();
        isDeed = false;
        mode = Pressing;
        touch(path.back());
        mode = Idle;
        if (!lost.empty()) judge(path);
        const Shown before = std::exchange(latest, pageAndMoney());
        if (!isDeed && isOpen() && latest != before) choices.push_back(path);
    }

    /** Also what they open. These taps lead to them. */
    void pressAll(const Targets& all, const Path& taps = {}) {
        for (const auto& [at, kind] : all) {
            if (shownWithAnswer || ++presses[{taps.size(), kind}] > Alike) continue;
            if (taps.empty() && !isOpen()) open();
            for (size_t i = 1; i <= taps.size() && (i > 1 || !overlay()); ++i)
                press({taps.begin(), taps.begin() + i});
            if (!taps.empty() && !overlay()) return;
            Path path = taps;
            path.push_back(at);
            press(path);
            const bool isForOtherVisit = dynamic_cast<ModelUIView*>(overlay());
            if (!isDeed && overlay() && !isForOtherVisit && path.size() < Deepest) pressAll(targets(), path);
            if (taps.empty()) closeOverlays();
        }
    }

    void play() {
        renewWorld();
        stacksOf(veteran()).capacity[sample::Container::Bag] = Room;  // for all that is bought
        std::filesystem::remove(folder.path + "GuideOptionType.bin"); // which tasks the player wants to see
        start("one");
        enterCity();
        losses.clear();
        // Many a button needs a choice that another button takes back.
        for (const bool buttonsLast : {false, true}) {
            open();
            presses.clear();
            Targets all = targets();
            const auto isOther = [](const auto& each) { return get<0>(each.second) != typeid(CCButton); };
            if (buttonsLast) std::ranges::reverse(std::ranges::stable_partition(all, isOther));
            pressAll(all);
        }
    }

    std::set<std::string> deeds; // by place and action
    const PictureNames pictures;
    std::set<std::type_index> pagesSeen;

    Destination place;
    Weak<Node> page; // or the area
    size_t ownWindows = 0;
    Shown latest;              // on the page
    std::vector<Path> choices; // what has changed the page, and nothing on the server
    std::map<std::pair<size_t, Kind>, int> presses;

    enum { Idle, Opening, Pressing, Listening } mode = Idle;
    std::set<std::string> questions; // with which the page has opened; URLs
    std::string heard;               // the first request
    bool isDeed = false;             // the press has changed an answer to the questions,
    std::string lost;                // and the answer to this request was lost,
    bool isLineDead = false;         // or from then on all others,
    bool isAnyLost = false;          // if there were any

    std::set<std::pair<std::string, bool>> losses; // an action's first, and its first after a choice
    std::map<size_t, Shown> doubts;                // by the number of losses
    size_t arriving = 0;                           // the one whose answer isn't lost this time
    std::optional<Shown> shownWithAnswer;
};

TEST_F(LostDeed, ShowsOnceTheNoticeIsPutAway) { visitAll(); }

TEST_F(LostDeed, ShowsAlsoWhereOnlyTheNextAnswersAreLost) {
    answerArrives = true;
    visitAll();
}
