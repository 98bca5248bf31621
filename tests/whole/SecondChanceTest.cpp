/*
 * Shows pages twice while their answers are lost or replaced, and checks that the second showing
 * requests the same URLs as the first. The constructor wraps a recorder around the shortcut of
 * QuickGame, askedBy() cuts out the URLs of one step, and showTwice() compares two such steps. The
 * tests enter the city with true answers first and spoil them only then.
 */
#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/ViewControl.h"
#include "core/data/LogInfoData.h"
#include "core/net/NetworkOperation.h"
#include "tests/core/bytes.h"
#include "tests/whole/QuickGame.h"

constexpr int StripTag = 1000; // of a window's tabs

/** A lost answer leaves a page empty, and so does another one that comes in its place. Who chooses the page's tab
 *  again gets what was missing. */
class SecondChance : public QuickGame {
protected:
    SecondChance() {
        // The base class has set its own shortcut by now, and usual copies it before the
        // assignment replaces it.
        NetworkOperation::shortcut = [this, usual = NetworkOperation::shortcut](const std::string& url) {
            asked.push_back(url);
            return usual(url);
        };
    }

    static ModelUIView* window() {
        return dynamic_cast<ModelUIView*>(ViewControl::instance()->getModelLayer());
    }
    static ModelView* pageOnShow() {
        for (const Ref<Node>& child : window()->children())
            if (auto* page = dynamic_cast<ModelView*>(child.get()); page && page->isVisible()) return page;
        return nullptr;
    }

    /** What the step sends at once. Its answers don't come. */
    std::vector<std::string> askedBy(const std::function<void()>& step) {
        settle();
        asked.clear();
        step();
        // Copied before the game settles again, so that requests made in later frames don't count
        // as the step's own. The settling before the step likewise keeps older ones out.
        const std::vector<std::string> urls = asked;
        settle();
        return urls;
    }

    void showTwice(const std::function<void()>& open) {
        const std::vector<std::string> first = askedBy(open);
        // pageOnShow() needs a window, hence the check. A destination without a page is passed
        // over and not counted.
        const Weak<ModelView> page = window() ? pageOnShow() : nullptr;
        if (!page) return;
        ++pages;
        for (const std::string& url : first) EXPECT_EQ(std::ranges::count(first, url), 1) << url;
        const std::vector<std::string> again = askedBy([&] {
            page->hideGameAction();
            page->startGameAction();
        });
        // If the first showing asked for A and B, then A, B and C will do, but A alone or A, A and
        // B won't.
        for (const std::string& url : first) EXPECT_EQ(std::ranges::count(again, url), 1) << url;
    }

    void showEachPageTwice();

private:
    int pages = 0;
    std::vector<std::string> asked; // URLs
};

void SecondChance::showEachPageTwice() {
    for (const Destination& destination : destinations()) {
        if (destination.name.starts_with("area") || isOutsideTheGame(destination)) continue;
        SCOPED_TRACE(destination.name);
        closeWindows();
        showTwice(destination.open);
        const Weak<CCScrollMenu> tabs = window() ? window()->childByTag<CCScrollMenu>(StripTag) : nullptr;
        if (!destination.name.starts_with("window") || !tabs) continue;
        // Opening the window has shown a page already, so the tabs are taken from index 1. The
        // weak reference is tested each time, as a step may close the window.
        for (int tab = 1; tabs && tabs->getMenuItemAtIndex(tab); ++tab)
            showTwice([&] { tabs->setMenuItemSelected(tab, true); });
    }
    // Otherwise the test would pass even if hardly a page had opened.
    EXPECT_GT(pages, 100);
}

TEST_F(SecondChance, EachPageAsksAgainForWhatWasLost) {
    veteran();
    start("one");
    ASSERT_NO_FATAL_FAILURE(enterCity());
    fateOfAnswer = [] { return Fate{.end = Fate::Fails}; };
    showEachPageTwice();
}

TEST_F(SecondChance, EachPageAsksAgainWhenAnotherAnswerCame) {
    veteran();
    start("one");
    ASSERT_NO_FATAL_FAILURE(enterCity());
    // One well-formed answer of action 9200 stands in for whatever was asked, so requests succeed
    // but bring other data.
    const std::string emptyLog = replyOf(9200, LogInfoData());
    tamper = [emptyLog](int, std::string& answer, const sample::Outline&) { answer = emptyLog; };
    showEachPageTwice();
}
