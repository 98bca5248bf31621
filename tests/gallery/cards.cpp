/*
 * Shows hero cards on a gallery page: a row of five with growing values above, and battle cards
 * with a button that sets two of them in motion below. The figures come partly from the hero table
 * and partly from the constants here, so the kinds used must exist in that table.
 */
#include "GameUIs/goods/CItemCard.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/tables/rows.h"
#include "tests/gallery/Gallery.h"

namespace {

// One object at namespace scope serves the whole row, so it outlives the cards that hold its
// address.
struct Tips : CItemCardDelegate {
    void didClickEvloution(CItemCard*, int petId) override { say("英雄" + std::to_string(petId)); }
} tips;

/** One of each level, with all that a page can put on it. */
void levels(Node* page) {
    // The values run from the smallest to very long ones, health for example from two digits to
    // seven, to show whether they fit.
    constexpr struct {
        int kind, level, hp, proficiency, evolution;
        const char* stars;
    } Heroes[] = {{104, 1, 96, 0, 0, "0.5"},
                  {101, 18, 1203, 75, 1, "1"},
                  {106, 45, 9870, 460, 3, "1.2"},
                  {107, 80, 45678, 905, 9, "2"},
                  {109, 120, 1234567, 2400, 12, "3"}};
    for (int i = 0; const auto& hero : Heroes) {
        CItemCard* card = put(page, heroCard(hero.kind), {49.f + 95.5f * i, 242});
        card->setScale(0.9f);
        card->setPetId(hero.kind);
        card->setCardDelegate(&tips);
        card->setGuid(i);
        card->setQualityLv(heroRow(hero.kind)->heroInts2[0], 1);
        card->setStarLv(hero.stars);
        card->setHeroLv(hero.level, 1);
        card->setHp(hero.hp);
        card->setProficiency(hero.proficiency);
        card->setEvolutionLv(hero.evolution);
        // Covers negative, zero and positive numbers: the pairs run from (-1, -6) over (0, -2) to
        // (3, 10).
        card->setGroupBadge(i - 1, 4 * i - 6);
        ++i;
    }
}

CItemCard* fighter(Node* page, int kind, float x, float scale) {
    // The row is used without a check for a missing hero.
    const CPetResInfoDetail& hero = *heroRow(kind);
    auto* card = CItemCard::itemFightCardWithFile(FIT_STR(std::to_string(hero.heroCardPicture), "jpg"),
                                                  hero.heroByte1, hero.heroName);
    put(page, card, {x, 92})->setScale(scale);
    card->setQualityLv(hero.heroInts2[0], 1);
    card->setHeroLv(35, 1);
    card->setSp(100, 2);
    return card;
}

void battle(Node* page) {
    fighter(page, 108, 49, 0.85f)->setBossCard();
    fighter(page, 102, 128, 0.47f)->setNameScale(1.5f);
    CItemCard *stunned = fighter(page, 105, 205, 0.85f), *falling = fighter(page, 103, 300, 0.85f);
    // Copies the two pointers, since the button calls this long after `battle` has returned. The
    // cards sit on the same page as the button.
    const auto strike = [=] {
        stunned->showFightGraySprite(true);
        falling->runCardAction(1);
    };
    put(page, textButton("出招", strike), {440, 20});
    put(page, CItemCard::itemCardWithID(20111, 2), {370, 45})->setScale(0.7f);
}

} // namespace

static GalleryPage page("英雄卡", [](Node* page) {
    levels(page);
    battle(page);
});
