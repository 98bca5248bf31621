#pragma once

#include "core/game.h"

class ModelUI;

/** Remembers the windows that are open, for pages and guides that look for the topmost. */
class ViewControl {
public:
    static ViewControl* instance();
    static void freeInstance();

    /** A window that opens, or an area that pages reach in the same way. */
    void setModelLayer(Node* layer);
    /** The last one that is still on the screen, or null. */
    Node* getModelLayer() const;
    /** Closes that one, if it is a window. */
    void closeModelLayer();
    /** The last function window on the screen, or null. */
    ModelUI* getModelUI() const;
    /** Makes the one before the last current again. */
    void setPreModel();

    /** Lifts the window that was opened last out of the keyboard's way, or puts back the one that was lifted.
     * A second call in the same frame does nothing. */
    void showAnimation(bool lift, float offset = 0, float = 0);

private:
    std::vector<Weak<Node>> layers; // the oldest first

    struct Lift {
        Weak<Node> window;
        Point from;
    } lifted;
    double movedAt = -1;
};
