#pragma once

#include "core/game.h"

struct CPetDetailData;

/** The right side of a hero's page: the grid of values, the talents and the four attributes. Its places are those of the page. */
class HeroSheet : public Node {
public:
    /** The observed one words the free points otherwise, and names a cultivation only if the hero has one. */
    bool init(bool isObserved);
    /** Null leaves the captions alone. */
    void show(const CPetDetailData* hero);

private:
    void showGrid(const CPetDetailData* hero);

    bool isObserved = false;
    Ref<Node> values;
};
