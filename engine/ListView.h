#pragma once

#include "engine/ScrollView.h"

namespace engine {

class ListView;

/** What a list asks the screen that shows it. */
class ListViewDelegate : virtual public Trackable {
public:
    virtual int rowCount(ListView* list) = 0;
    /** The node's content size is the row's place in the list. */
    virtual Node* rowNode(ListView* list, int row) = 0;
    /** Not called after a drag, nor when a button in the row has taken the touch. */
    virtual void rowTapped(ListView* list, int row) {}
};

/** Rows of any height one below the other, or columns side by side, which the player scrolls and taps. */
class ListView : public ScrollView {
public:
    static ListView* create(Size view, ListViewDelegate* delegate,
                            Direction direction = Direction::vertical) {
        return make<ListView>(view, delegate, direction);
    }
    bool init(Size view, ListViewDelegate* delegate, Direction direction);

    /** Asks for all rows anew and stays where it is, as far as there are rows. A list loads by itself when it
     *  is first shown. */
    void reload();
    /** Null when there is no such row. */
    Node* row(int index) const;

    /** Behind the row under the finger; nothing for none. */
    void setPressedColor(std::optional<Color> color) { pressedColor = color; }
    /** A line between rows; nothing for none. */
    void setSeparator(std::optional<Color> color) { separator = color; }

    void enter() override;

protected:
    void draw(Canvas& canvas) override;
    void scrolled() override;
    void pressed(const Touch& touch) override { pressedRow = rowAt(touch.position); }
    void unpressed(const Touch& touch, bool tap) override;

private:
    static constexpr int None = -1;
    int rowAt(Point window) const;
    void layOut();
    void showRowsInSight();

    Weak<ListViewDelegate> delegate;
    std::vector<Ref<Node>> rows;
    bool loaded = false;
    int pressedRow = None;
    std::optional<Color> pressedColor, separator;
};

} // namespace engine
