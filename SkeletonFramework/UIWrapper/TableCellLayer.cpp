/*
 * Lays out a list row's background: a selection frame that starts hidden, and above it a divider
 * that leaves a margin on the left.
 */
#include "SkeletonFramework/UIWrapper/TableCellLayer.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"

constexpr int SelectionPicture = 60239, DividerPicture = 60163;
constexpr float DividerLeft = 30, DividerY = 2;

bool TableCellLayer::init(Size size) {
    setContentSize(size);
    setAnchor(0.5f, 0.5f);

    selection = getCCSpriteByID(SelectionPicture);
    selection->setPosition(Rect({}, size).center());
    selection->setVisible(false);
    addChild(selection);

    Sprite* divider = getCCSpriteByID(DividerPicture);
    // In a row 330 wide the divider is stretched to 300 and centred on 180, so it runs from 30 to
    // the right edge.
    divider->setScale((size.width - DividerLeft) / divider->contentSize().width, 1);
    divider->setPosition((size.width + DividerLeft) / 2, DividerY);
    addChild(divider, 1);
    return true;
}

void TableCellLayer::setSelect(bool on) {
    // While IsCanSelect is off, even setSelect(false) does nothing, so hide the frame before
    // turning it off.
    if (getIsCanSelect()) selection->setVisible(on);
}
