/*
 * Checks what becomes of a hero's goods, points and rating, and that the tables offer a card for
 * each hero and a book for each skill level.
 */
#include "sample/world/tables.h"
#include "tests/sample/PlayerTest.h"

#include <numeric>

using namespace sample;

using SampleHero = PlayerTest;

TEST_F(SampleHero, OneWhoIsUsedUpLeavesItsGoodsAndTheLastOneStays) {

    const int first = heroesOf(me).front().id;
    // The pointers are followed after the hero is gone, so stacks must survive the move from the
    // hero to their container.
    const Stack *piece = stacks.wornBy(first).at(0), *soul = stacks.wornBy(first, GoodsKind::Soul).at(0);
    // The front hero goes in each round; the loop ends when useUp refuses the last one with a
    // false result, not an exception.
    while (useUp(me, heroesOf(me).front().id)) {
    }
    EXPECT_EQ(heroesOf(me).size(), 1u);
    EXPECT_EQ(piece->container, Container::Bag);
    EXPECT_EQ(soul->container, Container::Souls);
    EXPECT_THROW((void)useUp(me, first), Refusal);
}

TEST_F(SampleHero, APlanSpendsThePointsOfNewLevels) {
    Hero hero = newHero(102);
    // Set before the experience arrives, because the plan spends points as levels are gained.
    hero.planId = 1;
    hero.gainExperience(50 + 200);
    EXPECT_EQ(hero.points, (BaseAttributes{.strength = 6, .physique = 3}));
    EXPECT_EQ(hero.freePoints(), 0);
}

TEST_F(SampleHero, EveryTrainingCountsForTheRating) {

    const Hero& hero = heroesOf(me).front();
    const auto scores = scoresOf(me, hero);
    for (int score : scores) EXPECT_GT(score, 0);
    EXPECT_EQ(std::accumulate(scores.begin(), scores.end(), 0), valuesOf(me, hero).rating());
}

TEST_F(SampleHero, EveryHeroHasACardAndEverySkillABook) {
    for (const auto& row : tables::heroes) EXPECT_NO_THROW(cardGoodsOf(row.heroResId)) << row.heroName;
    for (const auto& row : tables::skillLevels)
        EXPECT_NO_THROW(bookGoodsOf(row.levelSkillId)) << row.levelSkillId;
}
