/*
 * Shows a player's heroes as a carousel of cards, with the equipment of the chosen one in the
 * slots around it. setHeroes() keeps the full records and gives the carousel only what a card
 * needs; showHero() finds the record again by the carousel's hero id and rebuilds the name and the
 * icons. A tap on an icon passes its item id to the listener.
 */
#include "heroes/observing/ObservedOutfit.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CPackEmailData.h"

constexpr int PlatePicture = 60190;
constexpr float NameWidth = 90;
constexpr Color NameColor{10, 250, 10};
constexpr GoodsLook Worn{.size = 30};
constexpr int IconZ = 2, CardZ = 10;

bool ObservedOutfit::init(const Layout& layout, Tapped listener) {
    slots = layout.slots;
    tapped = std::move(listener);
    slots.drawOn(this);
    Sprite* plate = put(this, getCCSpriteByID(PlatePicture), layout.namePlate);
    plate->setAnchor(0, 0);
    name = put(this, CCLabelExt::create(""), plate->box().center());
    name->setColor(NameColor);
    // Worn pieces have a node of their own, so showHero() can clear them all without touching the
    // slots or the name plate.
    worn = put(this, Node::create(), {}, IconZ);
    cards = put(this, HeroCarousel::create([this](int) { showHero(); }), layout.card, CardZ);
    return true;
}

void ObservedOutfit::setHeroes(std::vector<CLookOthPet> list) {
    heroes = std::move(list);
    std::vector<HeroCarousel::Hero> faces;
    for (const CLookOthPet& each : heroes)
        faces.push_back({.id = each.heroId,
                         .kindId = each.kindId,
                         .values = each.card,
                         .name = each.name,
                         .picture = each.pictureId});
    cards->setHeroes(std::move(faces));
    showHero();
}

const CLookOthPet* ObservedOutfit::hero() const {
    return findBy(heroes, &CLookOthPet::heroId, cards->heroId());
}

void ObservedOutfit::showHero() {
    worn->removeAllChildren();
    const CLookOthPet* shown = hero();
    // The icons are gone by now, so without a hero nothing of the previous one remains.
    if (!shown) return name->setText("");
    name->setText(strFormat("%s lv:%d", shown->name, shown->card.heroLv));
    // The label has to be fitted after its text is set, as the width depends on the text.
    shrinkToWidth(name.get(), NameWidth);
    for (const CLookOthEquip& piece : shown->equipment) {
        CPackInfoDetail stack;
        stack.goodsTypeId = piece.goodsTypeId;
        stack.pictureId = piece.pictureId;
        // The slot follows from the part that the piece is worn on, not from its position in the
        // reply.
        put(worn, GoodsIcon::create(stack, Worn), slots.placeOf(EquipmentSlots::slotOf(piece.part, 0)))
            ->setHandler([this, itemId = piece.itemId] { tapped(itemId); });
    }
}
