#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"

/** What can be seen on the topmost window and over it, or on the area while none is open. */
struct Sight {
    Sight();

    std::vector<Node*> controls, others;
    CCModalLayer* window = nullptr;
    bool isGuided = false;

    bool isCross(const Node* node) const { return window && window->getCloseButton().get() == node; }

private:
    void collect(Node& node);
};

/** In the window. */
Point middleOf(const Node& node);
