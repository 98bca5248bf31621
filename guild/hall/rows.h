#pragma once

#include "GameUIs/lists/PagedList.h"

/** What the guild's lists of guilds and of people are made of. */

/** A row in a frame, to put things on. Its position is its lower left corner. */
Node* framedRow(Size size);

/** The same with somebody's portrait at its left end, and on that the level if there is one. */
Node* portraitRow(Size size, int portrait, int level = 0);

/** A caption with its value on a row or a panel, made smaller where it would be wider than `room`. */
void putFact(Node* parent, const std::string& key, const std::string& value, Color color, Point place,
             float room);

/** A `PagedList` whose cells are bare, for such rows: `cell->addChild(framedRow(cell->contentSize()))`. */
class BareList : public Paged<Node> {
public:
    bool init(Ask ask, const PagedList::Layout& layout);

private:
    Node* makeCell(int place, bool isEmpty) override;
    PagedList::Layout layout;
};
