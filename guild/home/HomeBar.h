#pragma once

#include "SkeletonFramework/UIWrapper/CCButton.h"

class DecoratedBox;

/** The column of buttons at the right edge of a home land, which open its pages. It folds up. */
class HomeBar : public Node {
public:
    bool init() override;

private:
    void hideBtnBar();
    void layOut();

    Weak<DecoratedBox> strip;
    Weak<Node> buttons;
    Weak<CCButton> foldButton;
    bool isFolded = false;
};
