#pragma once

#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/heroes/EquipmentSlots.h"
#include "GameUIs/heroes/HeroCarousel.h"

/** The left half of the bag and of the smithy's pages: a hero's card between the ten slots of what the hero
 *  wears, under the title of cultivation. It stands at the page's origin, so its places are the page's.
 *
 *      outfit = put(this, make<HeroOutfit>(on(this, &Forge::askFor)), {}); // hears of another hero
 *      outfit->heroes()->setHeroes(list.pets, &CPetVectoDetail::petId, &CPetVectoDetail::typeId);
 *      ...
 *      outfit->setCultivation(reply.xiuWeiA, reply.xiuWeiB);
 *      outfit->undress();
 *      for (const auto& piece : reply.worn)
 *          if (auto* icon = outfit->wear(piece.itemId, piece.typeId)) icon->setHandler(…);
 */
class HeroOutfit : public Node {
public:
    static constexpr int SlotCount = EquipmentSlots::Count;
    static constexpr float SlotSize = EquipmentSlots::SlotSize, IconSize = 34;
    static constexpr GoodsLook Worn{.size = IconSize};

    /** Where a part is worn. The last slot takes all that have none of their own. */
    static int slotOf(int part);
    /** Its middle. */
    static Point placeOf(int slot);
    static Rect boxOf(int slot) {
        return {placeOf(slot) - Point{SlotSize / 2, SlotSize / 2}, Size{SlotSize, SlotSize}};
    }

    bool init(HeroCarousel::Turned turned);

    HeroCarousel* heroes() const { return carousel.get(); }
    /** Of the hero on show; 0 without any. */
    int heroId() const { return carousel->heroId(); }

    /** The title of that row in the table of cultivation; none without such a row. */
    void setCultivation(int level, int stage);
    /** An empty title hides its plate. The picture stands behind the card. */
    void setTitle(const std::string& title, int picture = 0);

    /** Empties the slots. */
    void undress();
    /** Puts a piece into the slot of a part, or of the part that its row names, and sets the icon's `itemId`,
     *  `slotIndex` and `isEquipped`. Null for goods that the table lacks. */
    GoodsIcon* wear(int itemId, int goodsTypeId, std::optional<int> part = {});
    /** The same with an icon of the page's own, made with the look `Worn`. */
    GoodsIcon* wear(GoodsIcon* icon, int part);
    /** In the order in which they were put on. */
    const std::vector<Ref<GoodsIcon>>& icons() const { return worn; }

private:
    Ref<HeroCarousel> carousel;
    Ref<Node> title;
    std::vector<Ref<GoodsIcon>> worn;
};
