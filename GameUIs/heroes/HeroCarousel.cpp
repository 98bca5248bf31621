/*
 * Keeps the heroes with their cards in `entries` and shows the cards in a scroll row, one a page,
 * so that an index in `entries` is also a page of `row`. A new list is first stripped of heroes
 * without a card; cards and row are made anew only if it differs in what the cards are built from,
 * and then every card gets its numbers and badges. `describe` renews those of a single card.
 * Scrolling by the player comes back through the delegate, which renews the counter and tells the
 * listener.
 */
#include "GameUIs/heroes/HeroCarousel.h"

#include "GameUIs/goods/popups.h"
#include "GameUIs/heroes/resonanceLines.h"
#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/findBy.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

constexpr float Gap = 10, CounterDepth = 8;

static void dress(CItemCard* card, const HeroCarousel::Hero& hero) {
    card->setGroupBadge(hero.badgeGroup, hero.badgeStep);
    // Without values only the group badge is renewed, and the rest of the card stays as it is.
    if (!hero.values) return;
    card->setQualityLv(hero.values->qualityLv, 1);
    card->setStarLv(hero.values->starText);
    card->setEvolutionLv(hero.values->evolutionLv);
    card->setHeroLv(hero.values->heroLv, 1);
    card->setHp(hero.values->hp);
    card->setProficiency(hero.values->proficiency);
    card->setGuid(1);
}

static bool hasCard(const HeroCarousel::Hero& hero) { return hero.picture || heroRow(hero.kindId); }

static CItemCard* cardOf(const HeroCarousel::Hero& hero) {
    CItemCard* card = heroCard(hero.kindId, hero.name, hero.picture);
    // Reached when `heroCard` gives none. The hero then has a picture of its own, as `hasCard` let
    // it pass without a table row.
    return card ? card : CItemCard::itemCardWithFile(FIT_STR(std::to_string(hero.picture), "jpg"), 0, "");
}

// Compares the id and what the card is built from. Values and badges are left out, since `dress`
// can renew them on a standing card.
static bool sameCard(const HeroCarousel::Hero& a, const HeroCarousel::Hero& b) {
    return a.id == b.id && a.kindId == b.kindId && a.name == b.name && a.picture == b.picture;
}

bool HeroCarousel::init(Turned listener) {
    turned = std::move(listener);
    counter = CCLabelExt::create("");
    addChild(counter);
    setTouch(TouchMode::single, TouchPriority::WaitLayer);
    setTouchEnabled(true);
    return true;
}

HeroCarousel::Entry* HeroCarousel::entryOf(int heroId) {
    return findBy(entries, [](const Entry& entry) { return entry.hero.id; }, heroId);
}

int HeroCarousel::heroId() const { return row ? entries[row->getCurrentScreen()].hero.id : 0; }

// --- what the page says

void HeroCarousel::setHeroes(std::vector<Hero> heroes) {
    // Has to come first: from here on heroes and cards are matched by their position in the list.
    std::erase_if(heroes, [](const Hero& hero) { return !hasCard(hero); });
    // Known values are carried over while the old entries still stand; a rebuild below would lose
    // them.
    for (Hero& hero : heroes)
        if (const Entry* known = entryOf(hero.id); known && !hero.values) hero.values = known->hero.values;

    // Pages get their list anew after every command. Mostly the cards can stay, also under a finger.
    if (!std::ranges::equal(heroes, entries, sameCard, {}, &Entry::hero)) {
        // Read before the entries go, as `heroId` looks into them by the old row's page.
        const int shown = heroId();
        entries.clear();
        for (const Hero& hero : heroes) entries.push_back({hero, cardOf(hero)});
        layOut();
        // An id that is gone is ignored there, which leaves the new row on its first page.
        turnTo(shown);
    }
    // Whether the cards were kept or made anew, both lists now have the same heroes in the same
    // order.
    for (size_t i = 0; i < heroes.size(); ++i) {
        entries[i].hero = std::move(heroes[i]);
        dress(entries[i].card, entries[i].hero);
    }
}

void HeroCarousel::layOut() {
    std::vector<Node*> cards;
    for (const auto& [hero, card] : entries) {
        card->setPetId(hero.id);
        card->setCardDelegate(static_cast<CItemCardDelegate*>(this));
        cards.push_back(card);
    }
    setContentSize(cards.empty() ? Size{} : cards[0]->contentSize());
    if (row) row->removeFromParent();
    row = ScrollLayer::nodeWithLayers(cards, Gap, Rect({}, contentSize()));
    if (row) {
        row->setDelegate(static_cast<ScrollLayerDelegate*>(this));
        addChild(row);
    }
    counter->setPosition(contentSize().width / 2, -CounterDepth);
    count();
}

void HeroCarousel::count() {
    counter->setText(row ? strFormat("%u/%u", row->getCurrentScreen() + 1, row->getTotalScreens()) : "");
}

void HeroCarousel::describe(int id, const CardValues& values) {
    Entry* entry = entryOf(id);
    if (!entry) return;
    entry->hero.values = values;
    dress(entry->card, entry->hero);
}

void HeroCarousel::turnTo(int id) {
    const Entry* entry = entryOf(id);
    if (!entry || id == heroId()) return;
    // The distance from the first entry is the page: the third entry is page 2.
    row->selectPage(entry - entries.data());
    count();
}

// --- what the player does

bool HeroCarousel::touchBegan(const Touch& touch) {
    const bool isAtRest = !row || row->position() == row->positionForPageWithNumber(row->getCurrentScreen());
    // Claims a touch only while the row is off its page's position, and only beside the cards. One
    // on the cards is left to the row, which can so be caught again.
    return !isAtRest && !isTouchedAt(touch.position);
}

void HeroCarousel::scrollLayerScrolledToPageNumber(ScrollLayer*, unsigned) {
    count();
    if (turned) turned(heroId());
}

void HeroCarousel::didClickEvloution(CItemCard*, int id) {
    DetailLines lines = resonanceLines(entryOf(id)->hero.values->resonances);
    // One fixed line stands in when the table knows none of the resonances, so that the popup
    // isn't empty.
    if (lines.lines.empty()) lines.addLabel(CCLocalizedString("A_NOGONGMING"));
    showLinesPopup("", 0, lines, {.beside = this, .list = true});
}
