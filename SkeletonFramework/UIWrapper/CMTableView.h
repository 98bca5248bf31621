#pragma once

#include "core/game.h"
#include "core/property.h"

#include <deque>
#include <map>

class CMTableView;

/** A row of a table. The table uses it again for another one when it has gone out of sight. */
class CMTableViewCell : public Node {
public:
    static constexpr unsigned None = -1;
    static CMTableViewCell* create() { return make<CMTableViewCell>(); }
    /** The row that it shows. */
    PROPERTY(unsigned, Idx, None)
    void reset() { setIdx(None); }
};

/** What a table asks the screen that shows it. */
struct CMTableViewDataSource : virtual Trackable {
    /** A row's height, or in a horizontal table its width. */
    virtual float cellSizeForTable(CMTableView* table, unsigned idx) = 0;
    /** The row itself: the table's `emptyCell`, filled. */
    virtual CMTableViewCell* tableCellAtIndex(CMTableView* table, unsigned idx) = 0;
    virtual unsigned numberOfCellsInTableView(CMTableView* table) = 0;
};

enum CMTableViewVerticalFillOrder { kCMTableViewFillTopDown, kCMTableViewFillBottomUp };

/** A long list that makes only the rows in sight. They stand one on the other: row 0 lies at the bottom,
 * unless the fill order says otherwise. It shows nothing until `reloadData`. */
class CMTableView : public ScrollView {
public:
    static CMTableView* create(CMTableViewDataSource* source, Size view, Node* container = nullptr) {
        return make<CMTableView>(source, view, container);
    }
    bool init(CMTableViewDataSource* source, Size view, Node* container);

    /** Asks for everything anew. A list taller than the view stays where it is. */
    void reloadData();
    /** A row has come, or gone; or what it shows has changed. */
    void insertCellAtIndex(unsigned) { reloadData(); }
    void removeCellAtIndex(unsigned) { reloadData(); }
    void updateCellAtIndex(unsigned idx);

    /** Null when that row is out of sight. */
    CMTableViewCell* cellAtIndex(unsigned idx) const;
    /** A cell that shows no row at present, or null. */
    CMTableViewCell* dequeueCell();
    /** A cell to fill: one that shows no row at present, emptied, or else a new one. */
    CMTableViewCell* emptyCell();
    /** Whole points; 0 when there is no such row. */
    float getHeightOfIndex(unsigned idx);

    /** To the lower end, and to the upper one. */
    void scrollToFirstIndex();
    void scrollToLasttIndex();

    CMTableViewVerticalFillOrder getVerticalFillOrder() const { return order; }
    void setVerticalFillOrder(CMTableViewVerticalFillOrder value);

    /** Off: what lies behind the table feels the touches too. */
    bool getSwallowTouch() const { return swallowsTouches(); }
    void setSwallowTouch(bool on) { setTouch(touchMode(), touchPriority(), on); }

protected:
    void scrolled() override;

private:
    bool isHorizontal() const { return direction() == Direction::horizontal; }
    void measure();
    unsigned rowCount();
    Rect placeOf(unsigned idx) const;
    void resize();
    void showRowsInSight();
    void putAway(unsigned idx);

    Weak<CMTableViewDataSource> source;
    CMTableViewVerticalFillOrder order = kCMTableViewFillBottomUp;
    std::vector<float> edges; // where each row begins, counted from row 0, and where the last one ends
    std::map<unsigned, Ref<CMTableViewCell>> cells;
    std::deque<Ref<CMTableViewCell>> reusable;
    std::optional<Direction> lastDirection;
};
