#pragma once

#include "core/game.h"
#include "core/property.h"

class CCScrollLayerExt;

/** Hears how a scroll layer's content moves. */
struct CCScrollLayerExtDelegate : virtual Trackable {
    /** It glides on after a flick, or springs back into sight. */
    virtual void scrllViewWillBeginDecelerating(CCScrollLayerExt* view) {}
    virtual void scrollViewDidEndDecelerating(CCScrollLayerExt* view) {}
    /** It follows the finger. */
    virtual void scrollViewTouchMoving(CCScrollLayerExt* view) {}
    /** It has come to rest where it is. */
    virtual void scrollViewDidEndMoving(CCScrollLayerExt* view) {}
};

/** A window onto something larger, which the player drags and flicks. Content that is pulled off its end springs
 *  back. A text takes `CScrollTextLabel` and rows take `CMTableView`; anything else scrolls like this:
 *
 *      auto* view = put(this, CCScrollLayerExt::create({0, 0, 200, 150}), {20, 30});
 *      view->setContentLayerSize({200, 400});
 *      put(view->getContentLayer(), sheet, {100, 200}); // counted from the content's lower left
 *
 *  The player sees its upper end first. */
class CCScrollLayerExt : public Layer {
public:
    static CCScrollLayerExt* create(const Rect& frame) { return make<CCScrollLayerExt>(frame); }
    bool init(const Rect& frame);
    void setContentSize(Size view) override;

    /** Holds what is scrolled. Its position is that of its upper edge's middle. */
    Node* getContentLayer() const { return contentLayer; }
    void setContentLayerSize(Size size) { contentLayer->setContentSize(size); }
    /** The node's y counts from the top. One that would lie below the bottom gets the room there, and the
     *  others are stacked above it. */
    void addToContentLayer(Node* node);

    /** Where the content layer shall stand; it stops where the content fills the view. */
    void setContentOffset(Point position, bool animated);
    /** Brings the content back to where it fills the view. Smaller content lies at the lower left. */
    void constraintContent();

    PROPERTY(Weak<CCScrollLayerExtDelegate>, ScrollDelegate)
    /** A finger is on the view. */
    PROPERTY(bool, IsTouch, false)
    /** The content is dragged or glides. */
    PROPERTY(bool, IsScrolling, false)
    /** The player can't move the content this way. */
    PROPERTY(bool, LockHorizontal, false)
    PROPERTY(bool, LockVertical, false)
    /** On: touches pass through. */
    PROPERTY(bool, TouchDispatch, false)
    /** Off: content out of sight is back at once, without springing. */
    PROPERTY(bool, IsContentOffsetScroling, true)

    /** Thin bars that show which part of the content is in sight, when it isn't all of it. */
    PROPERTY(bool, ShowsHorizontalScrollIndicator, false)
    PROPERTY(bool, ShowsVerticalScrollIndicator, false)
    ColorLayer* getHorizontalScrollIndicator() const { return horizontalIndicator; }
    ColorLayer* getVerticalScrollIndicator() const { return verticalIndicator; }

    bool getClipsToBounds() const { return view->clip().has_value(); }
    void setClipsToBounds(bool on);

    bool touchBegan(const Touch& touch) override;
    bool childTouched(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;
    void leave() override;

protected:
    /** Points; a finger that has moved further drags and doesn't tap. */
    static constexpr float DragStart = 16;
    /** A finger has gone up near where it had gone down, on no button of the content. */
    virtual void tapped(const Touch& touch) {}

private:
    bool accepts(const Touch& touch) const;
    void hold(const Touch& touch);
    void letGo();
    Point unlocked(Point way) const;
    Point inRange(Point position) const;
    void glideTo(Point position, void (CCScrollLayerExt::*then)());
    void rest();
    void scrollingEnd();
    void updateIndicators(float);

    Ref<Node> view; // clips the content and the indicators
    Ref<Node> contentLayer;
    Ref<ColorLayer> horizontalIndicator, verticalIndicator;

    std::optional<int> finger;
    bool onButton = false; // the finger is on a button of the content, which it may still press
    bool tap = false;
    double touchedAt = 0;
};
