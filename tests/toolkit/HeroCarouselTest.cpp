/*
 * Swipes through a row of hero cards and compares the card, its counter and the hero's id. Heroes
 * come in through setHeroes, and their values may follow later through describe. A swipe reports
 * the new hero to the callback, which writes the id into the notes, while turnTo and setHeroes
 * change the hero silently. Taking the notes therefore shows which changes came from a finger.
 */
#include "GameUIs/heroes/HeroCarousel.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "sample/world/tables.h"
#include "tests/toolkit/ServerStage.h"

namespace {

constexpr int NoKind = 999999;

class HeroCarouselTest : public ServerStage {
protected:
    void SetUp() override {
        ServerStage::SetUp();
        sample::tables::load();
        const auto turned = [this](int id) { notes += std::to_string(id) + " "; };
        carousel = put(scene, HeroCarousel::create(turned), {40, 60});
        // Hero 12 has no known kind and so gets no card: four heroes make a counter of 1/3, and a
        // swipe from 11 arrives at 13.
        carousel->setHeroes({{11, 101}, {12, NoKind}, {13, 105}, {14, 107}});
    }
    // Leaves the finger down after 90 points to the left, so that a test can change the list or
    // press elsewhere in the middle of a swipe.
    void beginSwipe() {
        director.touches().began(0, {140, 120});
        director.touches().moved(0, {110, 120});
        director.touches().moved(0, {50, 120});
    }
    void endSwipe() {
        director.touches().ended(0, {50, 120});
        // Lets the row come to rest; the callback is heard by then.
        frames(30);
    }
    void pressTips() { tap({133, 213}); }

    /** All that can be read below a node. */
    static std::string textOf(const Node* node) {
        // A hidden node hides its whole subtree from the reading.
        if (!node->isVisible()) return "";
        std::string text = node->shownText().empty() ? "" : node->shownText() + " ";
        for (const auto& child : node->children()) text += textOf(child);
        return text;
    }
    bool shows(const std::string& text) const { return textOf(scene).find(text) != std::string::npos; }

    Ref<HeroCarousel> carousel;
};

TEST_F(HeroCarouselTest, CardCounterAndIdStayTogetherBehindAHeroWithoutACard) {
    EXPECT_EQ(textOf(carousel), "1/3 苏绛袖 ");
    beginSwipe(), endSwipe();
    EXPECT_EQ(take(), "13 ");
    EXPECT_EQ(textOf(carousel), "2/3 藏山翁 ");

    carousel->describe(11, {.hp = 1111}); // an answer that comes late
    carousel->describe(12, {.hp = 2222});
    // Without a card to turn to, the carousel stays at 13.
    carousel->turnTo(12);
    EXPECT_EQ(textOf(carousel), "2/3 藏山翁 ");
    carousel->turnTo(11);
    EXPECT_EQ(carousel->heroId(), 11);
    EXPECT_TRUE(shows("1/3 ") && shows("1111"));
    EXPECT_EQ(take(), "");
}

TEST_F(HeroCarouselTest, NewListKeepsTheHeroOnShow) {
    carousel->turnTo(14);
    carousel->describe(14, {.hp = 4444});
    // Hero 14 is now second of four. It takes the new name but keeps the 4444 described earlier,
    // as this list brings no values.
    carousel->setHeroes({{13, 105}, {.id = 14, .kindId = 107, .name = "阿缨"}, {15, 101}, {16, 101}});
    EXPECT_EQ(carousel->heroId(), 14);
    EXPECT_TRUE(shows("2/4 ") && shows("阿缨") && shows("4444")) << textOf(scene);

    carousel->setHeroes({{15, 101}, {16, 101}});
    EXPECT_EQ(carousel->heroId(), 15) << "the first, when the hero is gone";
    EXPECT_EQ(take(), "");

    beginSwipe();
    carousel->setHeroes({{15, 101}, {16, 101, CardValues{.hp = 6666}}});
    endSwipe();
    EXPECT_EQ(take(), "16 ") << "the same heroes again don't take the row from the finger";
    EXPECT_TRUE(shows("6666"));

    // The picture alone is enough for a card here; without it, as further down, the carousel is
    // empty and its hero id is 0.
    carousel->setHeroes({{.id = 12, .kindId = NoKind, .name = "阿缨", .picture = 20101}});
    EXPECT_EQ(carousel->heroId(), 12);
    EXPECT_EQ(textOf(carousel), "1/1 ") << "a card without a name";

    carousel->setHeroes({{12, NoKind}});
    beginSwipe(), endSwipe();
    EXPECT_EQ(carousel->heroId(), 0);
    EXPECT_EQ(textOf(carousel) + take(), "");
}

TEST_F(HeroCarouselTest, NothingBesideTheCardsIsPressedWhileTheyMove) {
    scene->addChild(button("press"));
    const auto press = [this](int finger) {
        director.touches().began(finger, {240, 160});
        director.touches().ended(finger, {240, 160});
    };
    beginSwipe();
    press(1);
    director.touches().ended(0, {50, 120});
    // Five frames after the release the row is still moving, so the press goes unheard and no hero
    // has been reported yet.
    frames(5);
    press(0);
    EXPECT_EQ(take(), "");
    beginSwipe(), endSwipe();
    EXPECT_EQ(take(), "13 14 ") << "a hasty finger leafs on";
    press(0);
    EXPECT_EQ(take(), "press ");
}

TEST_F(HeroCarouselTest, TipsButtonListsTheKnownResonancesOfItsHero) {
    // Resonance 777 is unknown and gets skipped, so hero 11 has none to list while hero 13 still
    // has number 3.
    carousel->describe(11, {.resonances = {{777}}});
    carousel->describe(13, {.resonances = {{777}, {3}}});
    pressTips();
    EXPECT_TRUE(shows("暂无共鸣"));
    carousel->turnTo(13);
    pressTips();
    EXPECT_TRUE(shows("☆山中旧友: "));
    EXPECT_FALSE(shows("暂无共鸣"));
}

} // namespace
