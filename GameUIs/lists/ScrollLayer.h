#pragma once

#include "core/game.h"
#include "core/property.h"

class ScrollLayer;

/** Hears how the player leafs through a carousel. */
struct ScrollLayerDelegate : virtual Trackable {
    /** After every step of the finger. */
    virtual void scrollLayerScrollingStarted(ScrollLayer* layer) {}
    /** Another page than before has come to rest. */
    virtual void scrollLayerScrolledToPageNumber(ScrollLayer* layer, unsigned page) {}
    /** False refuses a touch. */
    virtual bool scrollLayerHandleTouched(const Touch& touch, ScrollLayer* layer) { return true; }
    /** The row rests, also after a mere tap. */
    virtual void scrollLayerScrollingEnded(ScrollLayer* layer) {}
};

/** A carousel: a row of pages behind a frame that shows one of them. A finger drags the row, which then stops
 * at a whole page; from the last page it goes on to the first, and back.
 *
 *  The layer itself moves with its pages. What it shows and where it takes touches stays at the frame,
 *  wherever its parents stand and however they are scaled. */
class ScrollLayer : public Layer {
public:
    /** The pages stand side by side with `gap` between them. Null without any. */
    static ScrollLayer* nodeWithLayers(const std::vector<Node*>& pages, float gap, const Rect& frame) {
        return make<ScrollLayer>(pages, gap, frame);
    }
    bool init(const std::vector<Node*>& pages, float gap, const Rect& frame);

    PROPERTY(Weak<ScrollLayerDelegate>, Delegate)
    /** The frame's lower left, where the layer stands when it shows page 0. */
    PROPERTY(Point, OriginalPosition)
    /** How far a finger moves before the row follows, and from there on before the page changes. */
    PROPERTY(float, MinimumTouchLengthToSlide, 24)
    PROPERTY(float, MinimumTouchLengthToChangePage, 48)
    /** Whether a drag takes the finger from the buttons on the pages. */
    PROPERTY(bool, StealTouches, true)
    PROPERTY(float, PagesWidthOffset, 0)
    /** Beyond its ends the row follows the finger only so far: the first number for every second. At first
     * both are a page's width. */
    PROPERTY(float, MarginOffset, 0)
    PROPERTY(float, LayerItemWidth, 0)

    unsigned getCurrentScreen() const { return current; }
    unsigned getTotalScreens() const { return pages.size(); }
    const std::vector<Ref<Node>>& getPages() const { return pages; }
    Node* getCurrentLayer() const { return current < pages.size() ? pages[current].get() : nullptr; }

    /** At once, without telling the listener. Pages that don't exist are ignored, here and below. */
    void selectPage(unsigned page);
    void moveToPage(unsigned page);

    void addPage(Node* page) { addPage(page, pages.size()); }
    void addPage(Node* page, unsigned index);
    void removePage(Node* page);
    void removePageWithNumber(unsigned index);
    void replacePage(Node* page, unsigned index);

    /** Where the layer stands when it shows that page, and the page nearest to where it stands now. */
    Point positionForPageWithNumber(unsigned page) const;
    unsigned pageNumberForPosition() const;

    using Layer::setPosition;
    void setPosition(Point position) override;
    bool touchBegan(const Touch& touch) override;
    bool childTouched(const Touch& touch) override { return touchBegan(touch); }
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;
    void leave() override;

private:
    float step() const;
    float along(const Touch& touch) const;
    void updatePages();
    void showOnly(unsigned page);
    void moveToPageEnded();
    void beginSlide(const Touch& touch);
    /** Whether the row now looks for its page. One that is on its way goes on under a finger that hasn't
     *  dragged. */
    bool letGo(const Touch& touch);

    std::vector<Ref<Node>> pages;
    unsigned current = 0;
    unsigned pending = 0; // where the row is moving to
    std::optional<int> finger;
    bool sliding = false;
    float grip = 0; // where the drag began
};
