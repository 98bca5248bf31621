#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"

#include <typeindex>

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
bool isInSight(const Node& node);
/** Where a control shows something: a list has many such places. */
std::vector<Point> placesOn(const Node& control);

/** The cells of a list are of one kind, so that its few buttons aren't lost among them. */
using Kind = std::tuple<std::type_index, float, float, std::string>;
Kind kindOf(const Node& control);
