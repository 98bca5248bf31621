#pragma once

#include <initializer_list>

/** A page of stages takes the guide out of the client state, and gives it back when the player sets out. So a
 *  player who closes the window instead is rid of it. */
struct HeldGuide {
    /** Where a guide's story plays. */
    enum Story { NoStory, NormalStory, EliteStory, TeamStory, TowerStory };

    bool runs = false;   // the beginners' guide
    bool tracks = false; // the handbook follows its task
    int story = NoStory;

    /** Other stories than these are dropped. */
    static HeldGuide take(bool takesBeginners, std::initializer_list<Story> stories);
    void giveBack() const;
    bool leads() const { return runs || story != NoStory; }
};
