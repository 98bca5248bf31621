/*
 * Builds the rows and facts that the guild's pages share, and a paged list whose cells are bare
 * nodes. `portraitRow` builds on `framedRow` and adds a slot, a portrait and a level badge. The
 * list takes its measures from the layout given to `init`.
 */
#include "guild/hall/rows.h"

#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"

constexpr int FramePicture = 60158, BadgePicture = 60240;
constexpr Size SlotSize{36, 36}, PortraitSize{30, 30}, BadgeSize{16, 16};
constexpr float PortraitX = 23, LevelSize = 9;
constexpr Point BadgeShift{-12, -10}; // from the portrait's middle

Node* framedRow(Size size) {
    Node* row = Node::create();
    row->setContentSize(size);
    // Depth -1 keeps the frame behind whatever is put into the row later.
    put(row, DecoratedBox::decoratedBoxWithFile(FramePicture, size.width, size.height),
        Rect({}, size).center(), -1);
    return row;
}

Node* portraitRow(Size size, int portrait, int level) {
    Node* row = framedRow(size);
    const Point place{PortraitX, size.height / 2};
    put(row, getCCSpriteByID(PictureId::Slot, SlotSize), place);
    // The slot stays empty if there is no such picture.
    if (hasPicture(portrait)) put(row, fitInto(getCCSpriteByID(portrait), PortraitSize), place);
    // A level of 0 or less leaves the badge out. In a row 50 high the portrait's middle is {23,
    // 25} and the badge's {11, 15}.
    if (level > 0) {
        put(row, getCCSpriteByID(BadgePicture, BadgeSize), place + BadgeShift);
        auto* number = CCLabelExt::create(std::to_string(level), "Arial", LevelSize);
        put(row, shrinkToWidth(number, BadgeSize.width - 2), place + BadgeShift);
    }
    return row;
}

void putFact(Node* parent, const std::string& key, const std::string& value, Color color, Point place,
             float room) {
    put(parent, shrinkToWidth(captioned(key, value, color), room), place);
}

bool BareList::init(Ask ask, const PagedList::Layout& places) {
    // Stored before the paging starts, since `makeCell` reads it.
    layout = places;
    initPaging(layout.pageSize, layout.pager, std::move(ask));
    return true;
}

Node* BareList::makeCell(int place, bool isEmpty) {
    if (isEmpty) return nullptr;
    Node* cell = Node::create();
    cell->setContentSize(layout.rowSize);
    cell->setAnchor(0.5f, 0.5f);
    // Rows go downwards from the first: with rows 40 high and the first at y 200, place 2 is at y
    // 120.
    cell->setPosition(layout.firstRow - Point{0, layout.rowSize.height * float(place)});
    return cell;
}
