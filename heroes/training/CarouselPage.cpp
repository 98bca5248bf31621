/*
 * Keeps the hero carousel and the server's values in step. A new list or a turn leads to `reload`,
 * which asks through `askAbout`; the subclass passes the answer to `describe`.
 */
#include "heroes/training/CarouselPage.h"

#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CPetManListData.h"
#include "core/requests/HeroRequests.h"

constexpr int CarouselZ = 99;

void CarouselPage::addCarousel(Point place) {
    const auto turned = [this](int) {
        heroTurned();
        reload();
    };
    heroes = put(this, HeroCarousel::create(turned), place, CarouselZ);
}

void CarouselPage::askForHeroes(int most) {
    GameAction::Action2402(most, 0, 0).then(this, [this](const CPetManListData& list) {
        heroes->setHeroes(list.rows, &CPetManListDetail::petId, &CPetManListDetail::kindId);
        reload();
    });
}

void CarouselPage::reload() {
    // If the request fails, the carousel goes back to the hero whose values are still shown.
    if (heroes->heroId()) askAbout(heroes->heroId()).orElse(this, [this] { heroes->turnTo(describedId); });
}

void CarouselPage::describe(int id, const CardValues& card) {
    describedId = id;
    heroes->turnTo(id);
    heroes->describe(id, card);
}
