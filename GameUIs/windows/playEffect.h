#pragma once

#include "core/game.h"

struct PageEffect {
    const char* name = ""; // of its animations
    int animation = 0;
    float secondsATick = 0.085f;
    std::optional<Point> at{}; // on the page, if not its middle
    int z = 999;
    bool holdsPage = true; // the page takes no touch meanwhile; tabs and close button still do
};

/** Plays an effect once on a page, takes it away, and goes on. Where its files are missing it goes on at once.
 *
 *      constexpr PageEffect Merging{.name = "9000002", .secondsATick = 0.15f, .at = Point{80, 125}};
 *      playEffect(this, Merging, [this] { combine(); });
 *
 *  When the page hides or ends meanwhile, the effect goes and `cutShort` is called in place of `then`. One of
 *  the two comes, once, while the page still lives. */
void playEffect(Node* page, const PageEffect& effect, std::function<void()> then = {},
                std::function<void()> cutShort = {});
