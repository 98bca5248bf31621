#pragma once

#include "heroes/CirclingMarker.h"
#include "heroes/recruiting/records.h"

/** The altar of the hero hall: four cards round a gem, and a light that circles them and stops on the one
 *  that was summoned. It is drawn around its position. */
class SummonWheel : public Node {
public:
    bool init() override;

    void showHall(HallType type);
    /** The first four that the table of goods has. During a summon they wait until the light has stopped. */
    void setCards(const std::vector<CRecuitHeroCardInfo>& cards);

    /** From the press until the light has stopped. */
    bool isBusy() const { return busy; }
    /** Lights a card while the server decides. */
    void begin();
    /** Circles, and stops on this card, or just stops if it isn't on the altar. */
    void land(int goodsId, std::function<void()> landed);
    /** Nothing was granted. */
    void cancel();

private:
    void showCards();

    std::vector<int> shownCards, latestCards;
    bool busy = false;
    Ref<Node> ring, icons;
    Ref<Sprite> gem;
    Ref<CirclingMarker> light;
};
