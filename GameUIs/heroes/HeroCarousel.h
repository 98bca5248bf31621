#pragma once

#include "GameUIs/goods/CItemCard.h"
#include "GameUIs/lists/ScrollLayer.h"
#include "core/data/CardValues.h"

/** The cards of somebody's heroes, one at a time, with a counter below; a card's tips button lists the hero's
 *  resonances. Everything goes by hero id, for a hero whose kind the table lacks has no card,
 *  unless it brings a picture.
 *
 *      heroes = put(this, HeroCarousel::create(on(this, &Culture::ask)), {16, 67});  // the card's lower left
 *      heroes->setHeroes(list.rows, &CPetManListDetail::petId, &CPetManListDetail::kindId);
 *      ask(heroes->heroId());
 *      ...
 *      heroes->describe(heroId, reply.card);
 */
class HeroCarousel : public Node, private ScrollLayerDelegate, private CItemCardDelegate {
public:
    struct Hero {
        int id = 0, kindId = 0;
        /** Without them the card keeps those it has. */
        std::optional<CardValues> values{};
        int badgeGroup = 0, badgeStep = 0;
        /** Where they are not the kind's. */
        std::string name{};
        int picture = 0;
    };
    using Turned = std::function<void(int heroId)>;

    /** `turned` hears that the player has brought another hero to show; no call below calls it. */
    static HeroCarousel* create(Turned turned = {}) { return make<HeroCarousel>(std::move(turned)); }
    bool init(Turned turned);

    /** The hero on show stays; if that one is gone, the first is shown. */
    void setHeroes(std::vector<Hero> heroes);
    /** The same from any records, by their members in the order of `Hero`. */
    template <class Row, class... Members>
    void setHeroes(const std::vector<Row>& rows, Members Row::*... members) {
        std::vector<Hero> heroes;
        for (const Row& row : rows) heroes.push_back({row.*members...});
        setHeroes(std::move(heroes));
    }
    /** Puts numbers, badges and the tips button on a hero's card. An id without a card is ignored, here and
     *  below. */
    void describe(int heroId, const CardValues& values);
    void turnTo(int heroId);

    /** The hero on show; 0 without any. */
    int heroId() const;

    /** While the row is held or slides, nothing beside it can be pressed: the player would mean the hero who
     *  comes, and hit the one who leaves. */
    bool touchBegan(const Touch& touch) override;

private:
    struct Entry {
        Hero hero;
        Ref<CItemCard> card;
    };
    Entry* entryOf(int heroId);
    void layOut();
    void count();
    void scrollLayerScrolledToPageNumber(ScrollLayer*, unsigned) override;
    void didClickEvloution(CItemCard* card, int heroId) override;

    Turned turned;
    std::vector<Entry> entries;
    Ref<ScrollLayer> row; // null without cards
    Ref<Label> counter;
};
