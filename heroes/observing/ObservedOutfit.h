#pragma once

#include "GameUIs/heroes/EquipmentSlots.h"
#include "GameUIs/heroes/HeroCarousel.h"
#include "heroes/observing/records.h"

/** One player's half of the comparison: the cards of their heroes, and around them what the one on show
 *  wears. It stands at the page's origin, so its places are the page's. */
class ObservedOutfit : public Node {
public:
    struct Layout {
        EquipmentSlots slots;
        Point card, namePlate; // their lower left
    };
    using Tapped = std::function<void(int itemId)>;

    bool init(const Layout& layout, Tapped tapped);
    void setHeroes(std::vector<CLookOthPet> heroes);
    /** The one on show; null without any. */
    const CLookOthPet* hero() const;

private:
    void showHero();

    EquipmentSlots slots;
    Tapped tapped;
    std::vector<CLookOthPet> heroes;
    Ref<HeroCarousel> cards;
    Ref<Label> name;
    Ref<Node> worn;
};
