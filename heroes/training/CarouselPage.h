#pragma once

#include "GameUIs/heroes/HeroCarousel.h"
#include "GameUIs/windows/ModelView.h"
#include "core/net/Sent.h"

/** A page with the player's heroes as cards, beside what the server tells about the one on show. Card, values
 *  and the id in requests always belong to one hero. */
class CarouselPage : public ModelView {
protected:
    void addCarousel(Point place);
    void askForHeroes(int most);

    /** Sends for a hero's values. The answer goes to `describe`. */
    virtual Sent askAbout(int heroId) = 0;
    virtual void heroTurned() {}
    void describe(int heroId, const CardValues& card);
    void reload();

    /** The hero of the card and the values; 0 without any, and while the values are still another's. */
    int heroId() const { return heroes->heroId() == describedId ? describedId : 0; }

private:
    Ref<HeroCarousel> heroes;
    int describedId = 0;
};
