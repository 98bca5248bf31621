/*
 * Turns part numbers into slots and slots into points, and draws the empty slots at those points,
 * which count row by row from the upper left.
 */
#include "GameUIs/heroes/EquipmentSlots.h"

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/text/CCLocalizedString.h"

/** Row by row. The last slot has a padlock in place of a word. */
constexpr const char* SlotWords[] = {"M_A_TOUK", "M_A_XIANGL", "M_A_KAIJ", "M_A_JIANJ", "M_A_KUIZ",
                                     "M_A_HUW",  "M_A_XIEZ",   "M_A_JIEZ", "M_A_WUQ"};
// Part 2 is worn in slot 3, part 9 in slot 7. No part leads to slot 9, the one with the padlock.
constexpr int SlotsOfParts[] = {0, 3, 2, 8, 4, 5, 6, 1, 7}; // from part 1 on

constexpr int LockPicture = 60368;
constexpr uint8_t WordOpacity = 153;

int EquipmentSlots::slotOf(int part, int otherwise) {
    return part >= 1 && part <= std::ssize(SlotsOfParts) ? SlotsOfParts[part - 1] : otherwise;
}

Point EquipmentSlots::placeOf(int slot) const {
    // Slot 5 is in the right column, two steps down: 5 % 2 = 1 and 5 / 2 = 2. Height counts
    // upwards, hence the minus.
    return first + Point{step.width * float(slot % 2), -step.height * float(slot / 2)};
}

void EquipmentSlots::drawOn(Node* parent) const {
    constexpr Size Square{SlotSize, SlotSize};
    for (int slot = 0; slot < Count; ++slot) {
        const Point place = placeOf(slot);
        put(parent, getCCSpriteByID(PictureId::Slot, Square), place);
        if (slot < std::ssize(SlotWords))
            put(parent, CCLabelExt::create(CCLocalizedString(SlotWords[slot])), place)
                ->setOpacity(WordOpacity);
        else
            put(parent, getCCSpriteByID(LockPicture, Square), place);
    }
}
