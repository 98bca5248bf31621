#pragma once

#include "GameUIs/lists/Grid.h"
#include "battle/teams/CTeamGernalData.h"

/** The player's heroes at the left of a team's room, and the formation at the right. Heroes are dragged into
 *  the player's row, along it and out of it; the leader drags the outer rows onto each other.
 *
 *  It only reports. Whatever was dragged goes back to its place, until the server tells of a change. */
class TeamBoard : public Node {
public:
    struct Handlers {
        std::function<void(bool)> holds; // a finger has taken hold of something, or has let go
        std::function<void(int petId, int ownerId, Node* card)> looks; // owner 0: a hero of the list
        std::function<void(int petId, int point)> places;              // point 0: off the formation
        std::function<void(int row, int other)> swaps;
    };
    bool init(Handlers handlers);
    /** Not while it is held. */
    void show(const CTeamGernalData& room);
    bool isHeld() const { return drag.has_value(); }

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch&) override;

private:
    /** What a finger can take hold of. */
    struct Piece {
        enum Kind { Listed, Placed, Row } kind = Listed;
        Weak<Node> grip, moved; // where it is taken, and what then follows the finger
        bool isMovable = true;
        int petId = 0, ownerId = 0;
        int place = 0; // a placed hero's point; a row's number
    };
    struct Drag {
        Piece piece;
        Point home;
        bool hasMoved = false;
    };

    void addListed(const CTeamGernalMember& hero, Node* slot);
    void addRow(int row);
    void addPlaced(const CTeamGernalFighter& hero);

    void lift(Node* node, bool on);
    void lightOwnRow(bool on);
    std::optional<Drag> letGo();
    void drop(const Piece& piece, Point finger);
    int ownPointAt(Point finger) const;

    Handlers handlers;
    CTeamGernalData room;
    Ref<SlotGrid> list;
    std::array<Weak<Node>, TeamPoint::Rows> rows;
    std::array<Weak<Node>, TeamPoint::Count + 1> slots, glows; // by point
    std::optional<int> ownRow;
    std::vector<Piece> pieces;
    std::optional<Drag> drag;
};
