/*
 * Draws the paged list of heroes beside the places of the formation and turns touches into moves
 * between them. show() stores the data, and redraw() builds the portraits anew from it, noting
 * each one that can be picked up in figures. A touch looks up figures, not nodes, and keeps its
 * match in held until touchEnded() either reports a tap or lets drop() change placed, redraw and
 * tell the listener. As redraw() also empties held, no drag outlives the icons that it was moving.
 */
#include "heroes/lineup/LineupBoard.h"

#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/findBy.h"
#include "core/text/CCLocalizedString.h"

constexpr int StampPicture = 60037, ArrowPicture = 60155;
constexpr int ListCells = 6, Places = 9;
constexpr Point FirstListCell{45, 200}, FirstPlace{380, 200};
constexpr float CellStep = 68;
constexpr Rect ListArea{13, 32, 132, 200};
constexpr Rect PagerPlace{20, 0, 120, 20};

// From the middle of a cell.
constexpr Point IconOffset{0, 7}, NameOffset{0, -22}, StampOffset{-21, 20};
constexpr Size IconSize{45, 45}, StampSize{24, 24};
constexpr float NameWidth = 58;

constexpr float DragStart = 5; // points on either axis; up to there it is a tap
constexpr Point DragLift{0, 5};
constexpr int IconZ = 2, DraggedZ = 3;

static Point listCell(int index) {
    // The integer division comes before the float, so index 3 is the second cell of the second
    // row, at (113, 132).
    return FirstListCell + Point{index % 2 * CellStep, index / 2 * -CellStep};
}

/** Places count down the right column first. */
static Point placeCell(int place) {
    // Place 5 gives 4 / 3 = 1 column to the left and 4 % 3 = 1 row down, so (312, 132).
    return FirstPlace - Point{(place - 1) / 3 * CellStep, (place - 1) % 3 * CellStep};
}

static bool isSame(const LineupBoard::Unit& unit, const auto& other) {
    return unit.petId == other.petId && unit.unitType == other.unitType;
}

bool LineupBoard::init(Listener onMove, Listener onTap) {
    moved = std::move(onMove);
    tapped = std::move(onTap);
    for (int index = 0; index < ListCells; ++index)
        put(this, getCCSpriteByID(PictureId::Slot), listCell(index));
    list = put(this, Node::create(), ListArea.origin());
    list->setContentSize(ListArea.size());
    places = put(this, Node::create(), {});
    // The number of a place is also its slot's tag, by which redraw(), placeAt() and
    // firstFreePlace() know it again.
    for (int place = 1; place <= Places; ++place)
        put(places, getCCSpriteByID(PictureId::Slot), placeCell(place), 0, place);
    pager = CCPageIndicator::CCPageIndicatorWithConfigure(PagerPlace, true, 1, 1, ArrowPicture);
    pager->onTurn([this](int) { redraw(); });
    addChild(pager);
    drawing = put(this, Node::create(), {});
    setTouch(TouchMode::single, TouchPriority::Control, false);
    setTouchEnabled(true);
    redraw();
    return true;
}

// --- what it shows

void LineupBoard::show(std::vector<CMatrixSysDetail> all, std::vector<Unit> standing, int open) {
    heroes = std::move(all);
    placed = std::move(standing);
    // A place outside 1 to 9 has no slot: 0 would be drawn above the right column, at y 268.
    // Whoever is dropped here appears in the list as free.
    std::erase_if(placed, [](const Unit& unit) { return unit.place < 1 || unit.place > Places; });
    openPlaces = open;
    // Rounds up, so 13 heroes take (13 + 5) / 6 = 3 pages. An empty list still has one.
    const int pages = std::max(1, (int(heroes.size()) + ListCells - 1) / ListCells);
    pager->setMaxPage(pages);
    // The player stays on the same page after an update, unless the list has become too short for
    // it.
    if (pager->getCurPage() > pages) pager->setCurPage(pages, false);
    redraw();
}

void LineupBoard::redraw() {
    held.reset();
    // Figures go together with their icons, as one left over would still catch touches at its old
    // home.
    figures.clear();
    drawing->removeAllChildren();
    for (Node* place : places->children()) place->setVisible(isOpen(place->tag()));
    const int first = (pager->getCurPage() - 1) * ListCells;
    for (int index = 0; index < ListCells && first + index < std::ssize(heroes); ++index)
        addListed(heroes[first + index], listCell(index));
    for (const Unit& unit : placed) addFigure(unit, placeCell(unit.place));
}

static Node* addPortrait(Node* parent, int picture, const std::string& name, Point cell) {
    put(parent, shrinkToWidth(CCLabelExt::create(name), NameWidth), cell + NameOffset);
    return put(parent, fitInto(CItemSprite::itemSpriteWithID(picture), IconSize), cell + IconOffset, IconZ);
}

// A hero who stands in a place is shown here with a stamp but gets no figure, so they can be
// picked up only from that place.
void LineupBoard::addListed(const CMatrixSysDetail& hero, Point cell) {
    if (std::ranges::none_of(placed, [&](const Unit& unit) { return isSame(unit, hero); }))
        return addFigure({hero.unitType, hero.petId, NoPlace, hero.picture, hero.name}, cell);
    addPortrait(drawing, hero.picture, hero.name, cell);
    put(drawing, fitInto(getCCSpriteByID(StampPicture), StampSize), cell + StampOffset, IconZ);
}

void LineupBoard::addFigure(const Unit& unit, Point cell) {
    Node* icon = addPortrait(drawing, unit.picture, unit.name, cell);
    // Home is the icon's position, offset from the cell included; the touch area and the drag are
    // both reckoned from it.
    figures.push_back({unit, icon, icon->position()});
}

// With openPlaces 5, binary 101, places 1 and 3 are open. A place below 1 would make the shift
// undefined.
bool LineupBoard::isOpen(int place) const { return openPlaces >> (place - 1) & 1; }
bool LineupBoard::isTaken(int place) const { return findBy(placed, &Unit::place, place); }

/** Where there is one in the right column, the guide's arrow beside it hides no other. */
Node* LineupBoard::firstFreeHero() const {
    Node* first = nullptr;
    for (const Figure& figure : figures) {
        if (figure.unit.place != NoPlace) continue;
        // List icons stand at x 45 or 113, so the limit of 79 tells the right column. A hero on
        // the left is returned only when nobody free is on the right.
        if (figure.home.x > FirstListCell.x + CellStep / 2) return figure.icon;
        if (!first) first = figure.icon;
    }
    return first;
}

Node* LineupBoard::firstFreePlace() const {
    for (int place = 1; place <= Places; ++place)
        if (isOpen(place) && !isTaken(place)) return places->childByTag(place);
    return nullptr;
}

// --- dragging

bool LineupBoard::touchBegan(const Touch& touch) {
    if (held) return false;
    touchStart = ownPoint(touch.position);
    isDragging = false;
    const Point corner{IconSize.width / 2, IconSize.height / 2};
    // The search goes on after a match, so where two figures share a place the later one is taken.
    for (const Figure& figure : figures)
        if (Rect(figure.home - corner, IconSize).contains(touchStart)) held = figure;
    return held.has_value();
}

void LineupBoard::touchMoved(const Touch& touch) {
    const Point way = ownPoint(touch.position) - touchStart;
    // A way of (5, 3) is still a tap, and (6, 0) starts a drag. Coming back within the limit
    // doesn't turn a drag into a tap again, as only touchBegan() resets isDragging.
    if (!held || std::max(std::abs(way.x), std::abs(way.y)) <= DragStart) return;
    isDragging = true;
    held->icon->setPosition(held->home + way + DragLift);
    held->icon->setZ(DraggedZ);
}

void LineupBoard::touchEnded(const Touch& touch) {
    // The figure is moved out first, because drop() leads to redraw(), which empties held.
    const auto figure = std::exchange(held, std::nullopt);
    if (!figure) return;
    if (isDragging)
        drop(figure->unit, placeAt(ownPoint(touch.position)));
    else
        tapped(figure->unit);
}

// Redrawing puts a dragged icon back home and forgets the touch, without telling the listener.
void LineupBoard::touchCancelled(const Touch&) { redraw(); }

int LineupBoard::placeAt(Point point) const {
    for (const Node* place : places->children())
        if (place->isVisible() && place->box().contains(point)) return place->tag();
    return NoPlace;
}

void LineupBoard::drop(Unit unit, int place) {
    // This also covers a hero from the list who is let go outside all open places, as both values
    // are then NoPlace.
    if (place == unit.place) return redraw();
    if (unit.place == NoPlace && isTaken(place)) { // only who stands already may go to a taken place
        CCAlertLayer::showTips(CCLocalizedString("LINEUP_TAKEN"));
        return redraw();
    }
    unit.place = uint8_t(place);
    // The old entry goes before the new one is added, so a hero never stands in two places. With
    // NoPlace nothing is added, which returns them to the list.
    std::erase_if(placed, [&](const Unit& other) { return isSame(unit, other); });
    if (place != NoPlace) placed.push_back(unit);
    redraw();
    moved(unit);
}
