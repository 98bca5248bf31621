#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"

/** A window to leaf through the news that the main scene has brought. Closing it throws them away. */
class CMessageLayer : public Node {
public:
    /** Opens it; `reloadData` then fills it. */
    static CMessageLayer* instance();
    static void freeInstance();
    void purge() { window->dimiss(); }

    /** Closes it when there is no news. */
    void reloadData();
    void showMessage();

    bool init() override;

private:
    static inline Weak<CMessageLayer> current;
    Weak<CCModalLayer> window;
    Weak<CCLabelExt> message;
    Weak<CCPageIndicator> pages;
};
