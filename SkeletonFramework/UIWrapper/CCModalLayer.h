#pragma once

#include "SkeletonFramework/UIWrapper/CCButton.h"

class CCModalLayer;

/** Hears when a window opens and closes. */
struct CCModalLayerDelegate : virtual Trackable {
    virtual void notifyCCModalLayerWillLayout(CCModalLayer* layer) {}
    virtual void notifyCCModalLayerDidLayout(CCModalLayer* layer) {}
    virtual void notifyCCModalLayerWillDimiss(CCModalLayer* layer) {}
    virtual void notifyCCModalLayerDidDimiss(CCModalLayer* layer) {}
};

/** What every window is built on. It lies over the scene, its centre in the middle of the screen, and lets no
 *  touch through to what lies below. */
class CCModalLayer : public Layer {
public:
    /** As large as the screen when no size is given. */
    static CCModalLayer* create(Size size = {}) { return make<CCModalLayer>(size); }

    /** The standard window's picture, with a cross to close it. */
    void initBgImageAndCloseButton();

    /** On the running scene when no parent is given. */
    void show(Node* parent = nullptr);
    void popOver(float seconds);
    void fadeIn(float seconds);

    /** Closes the window and tells its listener. One that has popped over or faded in takes so many seconds
     *  to go; others are gone when this returns. */
    void dimiss(float seconds = 0.1f);

    enum kCCModalLayerShowType { ShownAtOnce = 1, PoppedOver = 2, FadedIn = 3 };

    PROPERTY(Weak<CCModalLayerDelegate>, Delegate)
    /** On: touches reach what lies below. */
    PROPERTY(bool, TouchDispatch, false)
    PROPERTY(Weak<Sprite>, BackgroundImage)
    PROPERTY(Weak<CCButton>, CloseButton)
    PROPERTY(kCCModalLayerShowType, ShowType, ShownAtOnce)

    bool touchBegan(const Touch& touch) override { return !getTouchDispatch(); }
    bool init(Size size);

private:
    void addToScene(Node* parent);
    void didShow();
    void purge();
    bool closing = false;
};
