#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/ViewControl.h"
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "core/net/NetworkOperation.h"
#include "tests/whole/QuickGame.h"

constexpr int StripTag = 1000; // of a window's tabs

/** A lost answer leaves a page empty, or as it was. Who chooses its tab or the next part of its list again gets
 *  what was lost. */
class SecondChance : public QuickGame {
protected:
    SecondChance() {
        NetworkOperation::shortcut = [this, usual = NetworkOperation::shortcut](const std::string& url) {
            asked.push_back(url);
            return usual(url);
        };
    }

    using Step = std::function<void()>;
    /** Visits each page of each window, with the step that opens it. */
    void eachPage(const std::function<void(const Step& open)>& visit) {
        veteran();
        start("one");
        ASSERT_NO_FATAL_FAILURE(enterCity());
        for (const Destination& destination : destinations()) {
            if (destination.name.starts_with("area") || isOutsideTheGame(destination)) continue;
            SCOPED_TRACE(destination.name);
            closeWindows();
            visit(destination.open);
            const Weak<CCScrollMenu> tabs = window() ? window()->childByTag<CCScrollMenu>(StripTag) : nullptr;
            if (!destination.name.starts_with("window") || !tabs) continue;
            for (int tab = 1; tabs && tabs->getMenuItemAtIndex(tab); ++tab)
                visit([&] { tabs->setMenuItemSelected(tab, true); });
        }
    }

    static ModelUIView* window() {
        return dynamic_cast<ModelUIView*>(ViewControl::instance()->getModelLayer());
    }
    static ModelView* pageOnShow() {
        for (const Ref<Node>& child : window()->children())
            if (auto* page = dynamic_cast<ModelView*>(child.get()); page && page->isVisible()) return page;
        return nullptr;
    }

    static void collectPagers(Node& node, std::vector<Weak<CCPageIndicator>>& found) {
        if (auto* pager = dynamic_cast<CCPageIndicator*>(&node)) found.push_back(pager);
        for (const Ref<Node>& child : node.children())
            if (child->isVisible()) collectPagers(*child, found);
    }

    /** What the step sends at once. */
    std::vector<std::string> askedBy(const Step& step) {
        settle();
        asked.clear();
        step();
        const std::vector<std::string> urls = asked;
        settle();
        return urls;
    }

    std::vector<std::string> lostBy(const Step& step) {
        fateOfAnswer = [] { return Fate{.end = Fate::Fails}; };
        const std::vector<std::string> urls = askedBy(step);
        fateOfAnswer = [] { return Fate(); };
        return urls;
    }

private:
    std::vector<std::string> asked; // URLs
};

TEST_F(SecondChance, EachPageAsksAgainForWhatWasLost) {
    int pages = 0;
    eachPage([&](const Step& open) {
        const std::vector<std::string> first = lostBy(open);
        const Weak<ModelView> page = window() ? pageOnShow() : nullptr;
        if (!page) return;
        ++pages;
        for (const std::string& url : first) EXPECT_EQ(std::ranges::count(first, url), 1) << url;
        const std::vector<std::string> again = lostBy([&] {
            page->hideGameAction();
            page->startGameAction();
        });
        for (const std::string& url : first) EXPECT_EQ(std::ranges::count(again, url), 1) << url;
    });
    EXPECT_GT(pages, 100);
}

TEST_F(SecondChance, EachListStaysWhereItIsUntilTheNextPartComes) {
    int lists = 0;
    eachPage([&](const Step& open) {
        askedBy(open);
        std::vector<Weak<CCPageIndicator>> pagers;
        if (ModelView* page = window() ? pageOnShow() : nullptr) collectPagers(*page, pagers);
        for (const Weak<CCPageIndicator>& pager : pagers) {
            if (!pager || pager->getMaxPage() == 1) continue;
            const int number = pager->getCurPage();
            const auto turn = [&] { pager->forward(); };
            const std::vector<std::string> lost = lostBy(turn);
            if (lost.empty() || lost[0].find("ageIndex=") == std::string::npos)
                continue; // all has come already
            ++lists;
            EXPECT_EQ(pager->getCurPage(), number) << lost[0];
            EXPECT_EQ(askedBy(turn), lost);
            EXPECT_EQ(pager->getCurPage(), number + 1) << lost[0];
        }
    });
    EXPECT_GT(lists, 30);
}
