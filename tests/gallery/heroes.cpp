/*
 * Shows two hero carousels side by side, filled by separate requests. The view is built first and
 * then told to start, and the refresh button runs the same start again. Choosing a hero on the
 * left says its id, while on the right the callback hands the carousel the values to show.
 */
#include "GameUIs/Page.h"
#include "GameUIs/heroes/HeroCarousel.h"
#include "core/data/CPackInfoData.h"
#include "core/data/CPetManListData.h"
#include "core/requests/HeroRequests.h"
#include "core/requests/ItemRequests.h"
#include "tests/gallery/Gallery.h"

namespace {

/** On the left the heroes of the bag, which come with their values. On the right a bare list, whose heroes
 * are described when they come to show. */
class Heroes : public ModelView {
public:
    bool init() override {
        ModelView::init();
        const auto tell = [](int heroId) { say("英雄" + std::to_string(heroId)); };
        // Both carousels must exist before startGameAction, whose replies fill them.
        inBag = put(this, HeroCarousel::create(tell), {46, 47});
        listed = put(this, HeroCarousel::create(on(this, &Heroes::describe)), {270, 47});
        put(this, textButton("刷新", on(this, &Heroes::startGameAction)), {212, 15});
        return true;
    }

    void startGameAction() override {
        ModelView::startGameAction();
        GameAction::Action2001(9, 0).then(this, [this](const CPackInfoData& bag) {
            inBag->setHeroes(bag.heroes, &CPackHeros::heroId, &CPackHeros::heroKind, &CPackHeros::card,
                             &CPackHeros::badgeGroup, &CPackHeros::badgeStep);
        });
        GameAction::Action2402(500, 0, 0).then(this, [this](const CPetManListData& list) {
            listed->setHeroes(list.rows, &CPetManListDetail::petId, &CPetManListDetail::kindId);
            // The first hero is described here by hand, after setHeroes, so that heroId is one of
            // the new list.
            describe(listed->heroId());
        });
    }

private:
    // The same made-up values serve whichever hero is asked for.
    void describe(int heroId) { listed->describe(heroId, {{{1}, {2}, {3}}, 2, "1.5", 4321, 30013, 380, 35}); }

    HeroCarousel *inBag = nullptr, *listed = nullptr;
};

} // namespace

static GalleryPage page("英雄轮播",
                        [](Node* page) { put(page, make<Heroes>(), {28, 35})->startGameAction(); });
