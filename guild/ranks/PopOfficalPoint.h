#pragma once

#include "core/game.h"

struct COfficialInfoData;

/** A small window with the ranks that the player holds, and their points. It is open as soon as it is made.
 */
class PopOfficalPoint : public Node {
public:
    bool init() override;

private:
    void showPoints(const COfficialInfoData& held);
};
