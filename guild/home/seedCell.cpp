/*
 * Builds a slot with an icon a little above its middle and a coloured name below, and returns it
 * for the caller to place.
 */
#include "guild/home/seedCell.h"

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/text/CCLocalizedString.h"

constexpr Point IconShift{0, 7}, NameShift{0, -18}; // from the middle
constexpr float NameSize = 11;

Node* seedCell(Sprite* icon, const std::string& nameKey, Color color) {
    Sprite* cell = getCCSpriteByID(PictureId::Slot);
    // Children are placed from the slot's corner, so both shifts are added to half its size.
    const Point middle = Rect({}, cell->contentSize()).center();
    put(cell, icon, middle + IconShift);
    put(cell, CCLabelExt::create(CCLocalizedString(nameKey), "Arial", NameSize), middle + NameShift)
        ->setColor(color);
    return cell;
}
