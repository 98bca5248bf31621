#pragma once

#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"
#include "battle/adventures/stageRules.h"

/** Up to three buttons with the names of neighbouring areas, centred on its position. The chosen one stands
 *  in the middle, so that the player can step through all of them. */
class AreaStrip : public Node {
public:
    /** Areas count from 0, and those behind `reached` are locked. `onChoice` hears the player's choice; the
     *  strip shows it when it is told to. */
    bool init(std::vector<CPageInfo> areas, int reached, std::function<void(int)> onChoice);

    void show(int chosen);
    int getChosen() const { return chosen; }
    AreaRange getShown() const { return shownAreas(chosen, reached, int(areas.size())); }

private:
    void pressed(CCScrollButton* button);

    std::vector<CPageInfo> areas;
    int reached = 0, chosen = 0;
    std::function<void(int)> onChoice;
};
