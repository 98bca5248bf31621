/*
 * Finds the middle of a cell, from the listed places or from columns and steps, and makes the
 * slots with their background.
 */
#include "GameUIs/lists/Grid.h"

#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"

Point GridLayout::placeOf(int cell) const {
    if (!places.empty()) return places[cell];
    // With 3 columns, cell 4 is the middle one of the second row.
    return first + Point{step.width * float(cell % columns), -step.height * float(cell / columns)};
}

Node* SlotGrid::newCell() const {
    Node* slot = Node::create();
    if (const int picture = layout.picture.value_or(PictureId::Slot)) {
        const Size size = layout.cellSize;
        slot->addChild(size == Size{} ? getCCSpriteByID(picture) : getCCSpriteByID(picture, size), -1);
    }
    return slot;
}
