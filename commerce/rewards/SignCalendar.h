#pragma once

#include "core/game.h"

struct RewardSignData;

/** A month, with a tick on each day that the player has signed in and a cross on each one missed. It lies over
 *  the page of the sign-in, at the same origin. */
class SignCalendar : public Node {
public:
    bool init() override;
    void show(const RewardSignData& state);

private:
    Ref<Node> sheet; // all that changes with the state
};
