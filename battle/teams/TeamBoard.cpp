/*
 * Draws a team's room and turns touches on it into reports to the handlers. show() rebuilds the
 * board from a reply and fills `pieces` with whatever can be taken hold of. A touch copies one
 * piece into `drag`, moves its node along with the finger, and on release puts the node back
 * before anything is reported. A short touch asks to look at a hero, while a longer one ends in
 * drop(), which works out the point or row meant. Nodes are held weakly, as pages of the list and
 * old rows can vanish.
 */
#include "battle/teams/TeamBoard.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"

constexpr int GlowPicture = 60116, HeaderPicture = 60233;
constexpr int InUsePicture = 60037, LockPicture = 60135;
constexpr Size SlotSize{63, 63}, CardSize{44, 44}, StampSize{24, 24};
constexpr GridLayout Heroes{.first = {35, 210},
                            .step = {75, 75},
                            .columns = 2,
                            .rows = 3,
                            .pager = {10, 0, 120, 20},
                            .cellSize = SlotSize};

// The rows go down from here in steps of 75, so the lower one starts at y = 175 - 150 = 25.
constexpr Rect UpperRow{165, 175, 242, 70};
constexpr float RowStep = 75;
constexpr const char* RowNames[] = {"S_SHANG", "S_ZHONG", "S_XIA"};
// On a row.
constexpr Point HeaderPlace{12.5f, 35}, RightSlot{210, 35};
constexpr float SlotStep = 75;
// From the middle of a slot.
constexpr Point CardShift{0, 6}, NameShift{0, -22};
constexpr Point CardCorner{41, 36}; // on a card, for its stamp or its lock

constexpr int RestingZ = 0, GlowZ = 1, CardZ = 2, LiftedZ = 3;
constexpr float DragStart = 5; // points on either axis

bool TeamBoard::init(Handlers whom) {
    handlers = std::move(whom);
    list = put(this, make<SlotGrid>(Heroes), {}, RestingZ);
    setTouch(TouchMode::single, TouchPriority::Control, false);
    setTouchEnabled(true);
    return true;
}

// --- what it shows

void TeamBoard::show(const CTeamGernalData& next) {
    // The room is stored first, because addListed and addRow read it. The old pieces and ownRow go
    // before the rows that they refer to.
    room = next;
    pieces.clear();
    ownRow.reset();
    for (Weak<Node>& row : rows)
        if (row) std::exchange(row, nullptr)->removeFromParent();
    // Clearing the heroes, rather than returning here, makes the list below drop those of an
    // earlier room.
    if (!room.inTeam) room.heroes.clear();
    list->showAll(room.heroes, [this](const CTeamGernalMember& hero, Node* slot) { addListed(hero, slot); });
    if (!room.inTeam) return;
    // Rows come before heroes, since addPlaced looks up the row and slot that addRow has made. A
    // card whose point lies outside 1 to 9 isn't drawn, yet its hero still counts as in use in the
    // list.
    for (int row = 0; row < TeamPoint::Rows; ++row) addRow(row);
    for (const CTeamGernalFighter& hero : room.cards)
        if (TeamPoint::exists(hero.point)) addPlaced(hero);
}

static Node* addCard(Node* parent, Point slot, int picture) {
    Node* card = Node::create();
    card->setContentSize(CardSize);
    card->setAnchor(0.5f, 0.5f);
    put(card, getCCSpriteByID(picture, CardSize), Rect({}, CardSize).center());
    return put(parent, card, slot + CardShift, CardZ);
}

/** `widest` is the longest text that the label will show. */
static CCLabelExt* addName(Node* parent, Point slot, const std::string& widest) {
    return put(parent, shrinkToWidth(CCLabelExt::create(widest, "Arial", 10), SlotSize.width - 4),
               slot + NameShift, GlowZ);
}

// A hero who is already in the room gets a stamp and no piece, so it can be neither dragged nor
// tapped in the list.
void TeamBoard::addListed(const CTeamGernalMember& hero, Node* slot) {
    Node* card = addCard(slot, {}, hero.pictureId);
    addName(slot, {}, hero.name);
    if (findBy(room.cards, &CTeamGernalFighter::petId, hero.petId))
        put(card, getCCSpriteByID(InUsePicture, StampSize), CardCorner);
    else
        pieces.push_back({.kind = Piece::Listed, .grip = card, .moved = card, .petId = hero.petId});
}

void TeamBoard::addRow(int index) {
    Node* row = put(this, Node::create(), UpperRow.origin() - Point{0, RowStep * float(index)}, RestingZ);
    row->setContentSize(UpperRow.size());
    rows[index] = row;
    // The number of ranks equals that of rows, as 9 points fill 3 rows. The upper row gets points
    // 1, 4 and 7 at x = 210, 135 and 60.
    for (int rank = 0; rank < TeamPoint::Rows; ++rank) {
        const int point = TeamPoint::at(index, rank);
        const Point place = RightSlot - Point{SlotStep * float(rank), 0};
        slots[point] = put(row, getCCSpriteByID(PictureId::Slot, SlotSize), place);
        glows[point] = put(row, getCCSpriteByID(GlowPicture, SlotSize), place);
        glows[point]->setVisible(false);
    }
    Node* header = put(row, getCCSpriteByID(HeaderPicture), HeaderPlace);
    put(row, CCLabelExt::create(CCLocalizedString(RowNames[index])), HeaderPlace)->setColor({1, 1, 1});
    // Only the leader can take a row, and only an outer one. It is gripped by its header, but the
    // whole row moves, along with the cards that are its children.
    if (room.leads() && index != TeamPoint::Middle)
        pieces.push_back({.kind = Piece::Row, .grip = header, .moved = row, .place = index});
}

void TeamBoard::addPlaced(const CTeamGernalFighter& hero) {
    Node* row = rows[TeamPoint::row(hero.point)].get();
    const Point slot = slots[hero.point]->position();
    Node* card = addCard(row, slot, hero.pictureId);
    if (hero.ready == 1) put(card, getCCSpriteByID(LockPicture), CardCorner);
    CCLabelExt* name =
        addName(row, slot, std::ranges::max(hero.name, hero.secondName, {}, &std::string::size));
    name->setTwoName(hero.name, hero.secondName);
    name->showTwoName(true);

    // The player's row is known only from a card of the player's own. Cards of others, and those
    // that are ready, become pieces as well: they can't be moved, but can still be looked at.
    const bool isOwn = hero.ownerId == CMainSceneInfo::instance()->userId;
    if (isOwn) ownRow = TeamPoint::row(hero.point);
    pieces.push_back({.kind = Piece::Placed,
                      .grip = card,
                      .moved = card,
                      .isMovable = isOwn && hero.ready != 1,
                      .petId = hero.petId,
                      .ownerId = hero.ownerId,
                      .place = hero.point});
}

// --- dragging

/** Over all else on the board, and so with all that it lies on. */
void TeamBoard::lift(Node* node, bool on) {
    // Z orders only siblings, so the ancestors up to the board must rise too, or a card would
    // slide beneath the next row. On the way down, a row returns to RestingZ and a card to CardZ.
    node->setZ(on ? LiftedZ : node->parent() == this ? RestingZ : CardZ);
    for (node = node->parent(); node && node != this; node = node->parent())
        node->setZ(on ? LiftedZ : RestingZ);
}

void TeamBoard::lightOwnRow(bool on) {
    // ownRow is set only while the glows of its row exist, so testing it is enough before they are
    // used.
    for (int rank = 0; ownRow && rank < TeamPoint::Rows; ++rank)
        glows[TeamPoint::at(*ownRow, rank)]->setVisible(on);
}

bool TeamBoard::touchBegan(const Touch& touch) {
    // A second touch is refused while something is held, so that `drag` keeps its first piece and
    // home.
    if (isHeld()) return false;
    std::erase_if(pieces, [](const Piece& piece) { return !piece.grip; }); // of other pages of the list
    const auto held = std::ranges::find_if(
        pieces, [&](const Piece& piece) { return piece.grip->isTouchedAt(touch.position); });
    if (held == pieces.end()) return false;
    // The piece is copied, so later changes to `pieces` don't touch the drag. `drag` is set before
    // the handler runs, which therefore finds isHeld() true.
    drag = Drag{*held, held->moved->position()};
    handlers.holds(true);
    return true;
}

void TeamBoard::touchMoved(const Touch& touch) {
    if (!drag || !drag->piece.moved) return;
    const Point way = touch.position - touch.start;
    // Up to 5 points on both axes is still a tap: (4, 5) is, (6, 0) isn't. Once passed, the limit
    // no longer matters, even if the finger comes back.
    if (!drag->hasMoved && std::max(std::abs(way.x), std::abs(way.y)) <= DragStart) return;
    drag->hasMoved = true;
    const Piece& piece = drag->piece;
    // hasMoved is set before this test, so dragging a card that can't be moved does nothing on
    // release, instead of counting as a tap.
    if (!piece.isMovable) return;
    const bool isRow = piece.kind == Piece::Row;
    // The finger is converted to the parent's coordinates. For a row, HeaderPlace is taken off so
    // that its header, not its corner, stays under the finger.
    piece.moved->setPosition(piece.moved->parent()->ownPoint(touch.position) -
                             (isRow ? HeaderPlace : Point{}));
    lift(piece.moved.get(), true);
    lightOwnRow(!isRow);
}

// Ends the drag and restores position, height and lights. The result is empty if nothing was held
// or its node has gone, and a second call is harmless.
std::optional<TeamBoard::Drag> TeamBoard::letGo() {
    const std::optional<Drag> ended = std::exchange(drag, {});
    lightOwnRow(false);
    if (!ended || !ended->piece.moved) return {};
    ended->piece.moved->setPosition(ended->home);
    lift(ended->piece.moved.get(), false);
    return ended;
}

void TeamBoard::touchCancelled(const Touch&) {
    letGo();
    handlers.holds(false);
}

void TeamBoard::touchEnded(const Touch& touch) {
    // The drag is taken out first, because touchCancelled lets go again and would discard it. By
    // the time that call reports holds(false), isHeld() is false and the handler may call show(),
    // so what follows works on the copy in `ended`.
    const std::optional<Drag> ended = letGo();
    touchCancelled(touch);
    if (!ended || !isShown()) return;
    const Piece& piece = ended->piece;
    if (ended->hasMoved && piece.isMovable) drop(piece, touch.position);
    if (!ended->hasMoved && piece.kind != Piece::Row)
        handlers.looks(piece.petId, piece.ownerId, piece.grip.get());
}

/** 0 outside the player's row. */
int TeamBoard::ownPointAt(Point finger) const {
    // An empty ownRow equals no row, so the answer is then 0. With the middle row, only points 2,
    // 5 and 8 are tried.
    for (int point = 1; point <= TeamPoint::Count; ++point)
        if (TeamPoint::row(point) == ownRow && slots[point]->isTouchedAt(finger)) return point;
    return 0;
}

void TeamBoard::drop(const Piece& piece, Point finger) {
    if (piece.kind == Piece::Row) {
        // Only outer rows become pieces, so the target is the opposite one.
        const int other = piece.place == TeamPoint::Upper ? TeamPoint::Lower : TeamPoint::Upper;
        if (rows[other]->isTouchedAt(finger)) handlers.swaps(piece.place, other);
        return;
    }
    const int point = ownPointAt(finger);
    const bool isTaken = findBy(room.cards, &CTeamGernalFighter::point, point);
    // A placed hero is reported for each change of point: from 2 to 8 even if 8 is taken, or to 0
    // when dropped outside the row. A listed hero needs a free point in the row, and dropping it
    // elsewhere reports nothing.
    if (piece.kind == Piece::Placed ? point != piece.place : point != 0 && !isTaken)
        handlers.places(piece.petId, point);
}
