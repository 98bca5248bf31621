/*
 * Opens and closes a window that lies over a scene. show, popOver and fadeIn store how the window
 * appeared, add it to a parent and tell the delegate once it is fully there. dimiss reads the
 * stored type to choose the matching way out and ends in purge, which removes the window and sends
 * the last message.
 */
#include "SkeletonFramework/UIWrapper/CCModalLayer.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"

constexpr int WindowPicture = 60189, ClosePicture = 60160;
constexpr Point WindowShift{-21, -12}, CloseInset{14, 14};
constexpr int CloseTag = 999;

bool CCModalLayer::init(Size size) {
    if (!Layer::init()) return false;
    if (!(size == Size{})) setContentSize(size);
    setAnchorsPosition(true);
    setPosition(Rect({}, Director::instance().size()).center());
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    return true;
}

void CCModalLayer::initBgImageAndCloseButton() {
    auto* background = getCCSpriteByID(WindowPicture);
    background->setPosition(Rect({}, contentSize()).center());
    addChild(background);
    setBackgroundImage(background);
    setPosition(position() + WindowShift);

    auto* cross = CCButton::buttonWithFiles(on(this, [this] { dimiss(); }), ClosePicture, ClosePicture);
    const Rect box = background->box();
    cross->setPosition(Point{box.right(), box.top()} - CloseInset);
    addChild(cross, 1, CloseTag);
    setCloseButton(cross);
}

// --- opening

void CCModalLayer::addToScene(Node* parent) {
    // Cleared so that a window that has been closed can be shown and closed again.
    closing = false;
    if (getDelegate()) getDelegate()->notifyCCModalLayerWillLayout(this);
    if (!parent) parent = Director::instance().runningScene();
    if (parent) parent->addChild(this, SceneZ::Window);
}

void CCModalLayer::didShow() {
    if (getDelegate()) getDelegate()->notifyCCModalLayerDidLayout(this);
}

void CCModalLayer::show(Node* parent) {
    setShowType(ShownAtOnce);
    addToScene(parent);
    didShow();
}

void CCModalLayer::popOver(float seconds) {
    setShowType(PoppedOver);
    addToScene(nullptr);
    setScale(0.05f);
    run(sequence({scaleTo(seconds, 1), call([this] { didShow(); })}));
}

void CCModalLayer::fadeIn(float seconds) {
    setShowType(FadedIn);
    addToScene(nullptr);
    // Without this the children would stay opaque while the window itself fades.
    setCascadesOpacity(true);
    run(sequence({engine::fadeIn(seconds), call([this] { didShow(); })}));
}

// --- closing

void CCModalLayer::dimiss(float seconds) {
    // A second call during the way out ends here, so the delegate hears of one closing once.
    if (std::exchange(closing, true)) return;
    // Holds the window until this call returns: purge may drop the last other reference and still
    // hands the window to the listener.
    const Ref<CCModalLayer> kept = this;
    Notifications::instance().post("FORCE_KEYBOARD_HIDE");
    if (getDelegate()) getDelegate()->notifyCCModalLayerWillDimiss(this);
    const auto gone = [this] { purge(); };
    if (getShowType() == FadedIn)
        run(sequence({fadeOut(seconds), call(gone)}));
    else if (getShowType() == PoppedOver)
        run(sequence({scaleTo(seconds, 0.1f), call(gone)}));
    else
        purge();
}

void CCModalLayer::purge() {
    // Taken as a weak reference before the removal, because the delegate may go along with the
    // window; the test below then finds it empty.
    const Weak<CCModalLayerDelegate> listener = getDelegate();
    removeFromParent();
    if (listener) listener->notifyCCModalLayerDidDimiss(this);
}
