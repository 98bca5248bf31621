#include "GameUIs/areas/ModelLayer.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/goods/CDetailLayer.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/messages/refreshDisplay.h"
#include "GameUIs/windows/ModelUIView.h"
#include "core/data/CPublicData.h"
#include "core/net/NetworkOperation.h"
#include "core/text/strFormat.h"
#include "engine/TextInput.h"
#include "host/Screen.h"
#include "sample/world/belongings.h"
#include "tests/whole/QuickGame.h"
#include "tests/whole/Sight.h"

#include <sstream>

/** The player presses what there is on each page and in each area, and says yes to what is asked. The server does it,
 *  but its answer is lost. Once the player has put the notice away, page and money show what they would if the page
 *  were opened anew, and the next press means the same.
 *
 *      ONLY=page-47 build/debug/tests/tests --gtest_filter='LostDeed.*'
 *
 *  A failure names the page or area, the taps, and the request whose answer was lost. */
namespace {

constexpr int Alike = 4;       // controls of one kind that are pressed
constexpr size_t Deepest = 3;  // taps: a piece, the button of its popup, the yes
constexpr int StripTag = 1000; // of a window's tabs
constexpr const char *Polls[] = {"Id=1005&", "Id=9100&"}, *SelectionFrame = "60199@2x.png";
const sample::Bundle Riches{.gold = 10'000'000,
                            .premium = 100'000,
                            .tokens = 9999,
                            .merit = 9999,
                            .prestige = 9999,
                            .honour = 9999,
                            .contribution = 9999,
                            .stamina = 100};

/** The request without session and signature. */
std::string meaningOf(const std::string& url) {
    std::istringstream pairs(url.substr(url.find('?') + 1));
    std::string meaning;
    for (std::string pair; std::getline(pairs, pair, '&');)
        if (!pair.starts_with("SessionID=") && !pair.starts_with("sign=")) meaning += " " + pair;
    return meaning;
}

std::string actionOf(const std::string& request) {
    return request.substr(request.find("Action"), sizeof "ActionId=1234" - 1);
}

/** Texts, names of pictures, and buttons that can't be pressed. */
using Shown = std::multiset<std::string>;

/** Some of what only the first one has. */
std::string surplus(const Shown& first, const Shown& second) {
    std::vector<std::string> only;
    std::ranges::set_difference(first, second, std::back_inserter(only));
    std::string text;
    for (size_t i = 0; i < std::min<size_t>(only.size(), 4); ++i) text += " \"" + only[i] + '"';
    return text.empty() ? " nothing" : text;
}

class LostDeed : public QuickGame {
protected:
    LostDeed() {
        for (const auto& [name, texture] : pictures) names[texture.get()] = name;
        NetworkOperation::shortcut = [this, usual = NetworkOperation::shortcut](const std::string& url) {
            return url.starts_with("http://" + server.host()) ? answerTo(url, usual) : usual(url);
        };
    }

    void visit(const Destination& place) {
        renewWorld();
        sample::give(veteran(), Riches);
        sample::enter("one");
        jumpToCity();
        losses.clear();
        presses.clear();
        choices.clear();
        open(place);
        // Windows also show pages that have been visited alone.
        const Node& shownPage = *page;
        if (!pagesSeen.insert(typeid(shownPage)).second && place.name.starts_with("window")) return;
        explore(place, {});
        ensureOpen(place);
        presses.clear();
        isSecondRound = true;
        explore(place, {});
        isSecondRound = false;
    }

    static std::vector<CCModalLayer*> windows() {
        std::vector<CCModalLayer*> all;
        for (const auto& child : Director::instance().runningScene()->children())
            if (auto* window = dynamic_cast<CCModalLayer*>(child.get())) all.push_back(window);
        return all;
    }

    std::map<std::string, bool> fallsShort; // by place and action

private:
    using Path = std::vector<Point>; // taps, the first of them on the page

    // --- the server

    std::vector<std::string> answersToQuestions() {
        std::vector<std::string> answers;
        for (const std::string& url : questions) {
            sample::Outline outline;
            answers.push_back(server.answerAtOnce(url.substr(url.find('/', sizeof "http://")), outline));
        }
        return answers;
    }

    /** The answer to a deed is lost once for each action, and once more when the player has chosen something, which
     *  has to stay chosen. */
    std::optional<std::string> answerTo(const std::string& url, const auto& usual) {
        const bool isPoll =
            std::ranges::any_of(Polls, [&](const char* id) { return url.find(id) != url.npos; });
        if (mode == Listening && !isPoll) {
            heard.push_back(meaningOf(url));
            return std::string(8, '\0'); // a refusal without words
        }
        if (mode == Opening) questions.insert(url);
        if (mode != Pressing || questions.contains(url)) return usual(url);
        if (beginning.empty()) beginning = meaningOf(url);
        const auto before = answersToQuestions();
        const auto answer = usual(url);
        if (before == answersToQuestions() || std::exchange(isDeed, true)) return answer;
        if (!losses.insert({actionOf(url), choices.empty()}).second) return answer;
        lost = meaningOf(url);
        return {};
    }

    // --- what is on show

    /** But for what passes by itself: seconds, animations, popups, and the frame around what was touched last. */
    void collect(const Node& node, Shown& shown) const {
        if (!node.isVisible() || typeid(node) == typeid(Particles) ||
            dynamic_cast<const CDetailLayer*>(&node))
            return;
        const std::string text = node.shownText();
        const bool isClock = text.find(':') != text.npos && std::isdigit(text.back());
        if (!text.empty() && !isClock) shown.insert(text);
        const auto* button = dynamic_cast<const ButtonFace*>(&node);
        if (button && button->getState() == ButtonFace::Disabled) shown.insert("disabled");
        const auto* sprite = dynamic_cast<const Sprite*>(&node);
        const Frame* frame = sprite && node.runningActions() == 0 ? sprite->frame() : nullptr;
        const auto name = frame ? names.find(frame->texture()) : names.end();
        if (name != names.end() && name->second != SelectionFrame)
            shown.insert(name->second + strFormat(" %.0f %.0f", frame->source().x, frame->source().y));
        for (const auto& child : node.children()) collect(*child, shown);
    }
    std::array<Shown, 2> pageAndMoney() const {
        std::array<Shown, 2> shown;
        if (page) collect(*page, shown[0]);
        if (const Node* money = UIViewControll::find(GoldValue)) collect(*money, shown[1]);
        return shown;
    }

    static Node* popupOn(const Node& node) {
        for (const auto& child : node.children()) {
            if (!child->isVisible()) continue;
            if (dynamic_cast<CDetailLayer*>(child.get())) return child.get();
            if (Node* popup = popupOn(*child)) return popup;
        }
        return nullptr;
    }
    /** What has opened over the page. */
    Node* overlay() const {
        if (Node* popup = popupOn(*Director::instance().runningScene())) return popup;
        return windows().size() > ownWindows ? windows().back() : nullptr;
    }
    void closeOverlays() {
        closeDetailPopup();
        Director::instance().runningScene()->removeChildByTag(SceneTag::WarningBubble);
        while (windows().size() > ownWindows) windows().back()->dimiss(0);
    }

    // --- the player

    void touch(Point place) {
        frame(); // or the second of two taps would count as hasty
        tap(place);
        settle();
        const TextField* field = Keyboard::instance().field();
        if (!field) return;
        if (field->text().empty()) Keyboard::instance().insert("1");
        Keyboard::instance().insert("\n");
    }

    void open(const Destination& place) {
        const CPublicData& state = *CPublicData::instance();
        const bool isInCity = state.getCurId() == CMainSceneInfo::instance()->mainSceneId;
        isInCity && !state.getIsInBattle() ? closeWindows() : jumpToCity();
        closeOverlays();
        questions.clear();
        mode = Opening;
        refreshDisplay();
        place.open();
        settle();
        mode = Idle;
        ownWindows = std::min<size_t>(windows().size(), !place.name.starts_with("area"));
        closeOverlays(); // what the server says at once
        page = ownWindows ? windows().front() : static_cast<Node*>(area());
        for (const auto& child : page->children())
            if (dynamic_cast<ModelView*>(child.get()) && child->isVisible()) page = child.get();
        latest = pageAndMoney()[0];
    }

    bool isOpen() const { return page && page->isRunning() && page->isShown(); }
    void ensureOpen(const Destination& place) {
        if (isOpen()) return;
        open(place);
        choices.clear();
    }

    /** The first request that the same press would send now. */
    std::string nextRequest(const Path& path) {
        heard.clear();
        mode = Listening;
        for (size_t i = 0; i < path.size() && heard.empty(); ++i) touch(path[i]);
        mode = Idle;
        closeOverlays();
        return heard.empty() ? " nothing" : heard.front();
    }

    void judge(const Destination& place, const Path& path) {
        const auto ignore = reachTopmost(showsText("忽 略"));
        ASSERT_TRUE(ignore) << place.name << " says nothing about" << lost;
        touch(*ignore);
        closeOverlays();
        if (!isOpen()) return; // the press has led elsewhere
        const auto shown = pageAndMoney();
        const std::string next = nextRequest(path);
        open(place);
        for (const Path& choice : choices) {
            for (const Point at : choice) touch(at);
            closeOverlays();
        }
        const auto anew = pageAndMoney();
        const std::string nextAnew = nextRequest(path);

        std::string faults;
        for (int i = 0; i < 2; ++i)
            if (shown[i] != anew[i])
                faults +=
                    "\n  shows" + surplus(shown[i], anew[i]) + "\n  and not" + surplus(anew[i], shown[i]);
        if (next != nextAnew && next != beginning)
            faults += "\n  then sends" + next + "\n  and not" + nextAnew;
        fallsShort[place.name + " " + actionOf(lost)] |= !faults.empty();
        if (faults.empty()) return;
        std::string taps;
        for (const Point at : path) taps += strFormat(", tap %.0f %.0f", at.x, at.y);
        ADD_FAILURE() << place.name << taps << ":" << lost << faults;
    }

    void press(const Destination& place, const Path& path) {
        if (path.size() == 1) beginning.clear();
        lost.clear();
        isDeed = false;
        mode = Pressing;
        touch(path.back());
        mode = Idle;
        if (!lost.empty()) judge(place, path);
        const Shown before = std::exchange(latest, pageAndMoney()[0]);
        if (!isDeed && isOpen() && latest != before) choices.push_back(path);
    }

    /** Presses what is on the page, or on what these taps have opened over it. */
    void explore(const Destination& place, const Path& taps) {
        const Node* ground = overlay()    ? overlay()
                             : ownWindows ? page.get()
                                          : Director::instance().runningScene();
        std::vector<std::pair<Point, Kind>> targets;
        const Sight sight;
        for (const Node* control : sight.controls) {
            const Node* under = control;
            while (under && under != ground) under = under->parent();
            if (under && !sight.isCross(control))
                for (const Point at : placesOn(*control))
                    if (targets.empty() || targets.back().first != at)
                        targets.emplace_back(at, kindOf(*control));
        }
        // Many a button needs a choice that one drawn between them takes back.
        if (isSecondRound && taps.empty()) {
            const auto isButton = [](const auto& target) {
                return std::get<0>(target.second) == typeid(CCButton);
            };
            std::ranges::reverse(std::ranges::stable_partition(targets, std::not_fn(isButton)));
        }
        for (const auto& [at, kind] : targets) {
            if (++presses[{taps.size(), kind}] > Alike) continue;
            if (taps.empty()) ensureOpen(place);
            for (size_t i = 1; i <= taps.size() && (i > 1 || !overlay()); ++i)
                press(place, {taps.begin(), taps.begin() + i});
            if (!taps.empty() && !overlay()) return;
            Path path = taps;
            path.push_back(at);
            press(place, path);
            const bool isForOtherVisit = dynamic_cast<ModelUIView*>(overlay());
            if (!isDeed && overlay() && !isForOtherVisit && path.size() < Deepest) explore(place, path);
            if (taps.empty()) closeOverlays();
        }
    }

    const std::map<std::string, Ref<Texture>> pictures = allPictures();
    std::map<const Texture*, std::string> names;

    enum { Idle, Opening, Pressing, Listening } mode = Idle;
    std::set<std::string> questions; // with which the page has opened; URLs
    std::string beginning;           // the first request of this press
    bool isDeed = false;             // it has changed an answer to the questions,
    std::string lost;                // and the answer to this request was lost
    std::vector<std::string> heard;

    bool isSecondRound = false;
    Weak<Node> page; // or the area
    size_t ownWindows = 0;
    Shown latest;              // on the page
    std::vector<Path> choices; // what has changed the page, and nothing on the server
    std::set<std::pair<std::string, bool>> losses;
    std::map<std::pair<size_t, Kind>, int> presses;
    std::set<std::type_index> pagesSeen;
};

TEST_F(LostDeed, ShowsOnceTheNoticeIsPutAway) {
    veteran();
    start("one");
    ASSERT_NO_FATAL_FAILURE(enterCity());
    const char* only = std::getenv("ONLY");
    const auto strip = [] {
        return windows().empty() ? nullptr : windows().front()->childByTag<CCScrollMenu>(StripTag);
    };
    for (const Destination& place : destinations()) {
        if (isOutsideTheGame(place) || (only && !(only + std::string(" ")).starts_with(place.name + " ")))
            continue;
        visit(place);
        for (int tab = 1; place.name.starts_with("window") && strip() && strip()->getMenuItemAtIndex(tab);
             ++tab)
            visit({place.name + " tab " + std::to_string(tab), [&] {
                       place.open();
                       settle();
                       if (strip()) strip()->setMenuItemSelected(tab, true);
                   }});
    }
    const auto failures = std::ranges::count(fallsShort, true, [](const auto& deed) { return deed.second; });
    log(std::to_string(failures) + " of " + std::to_string(fallsShort.size()) + " deeds fall short.");
    EXPECT_TRUE(only || fallsShort.size() > 120) << "The player doesn't get far.";
}

} // namespace
