#pragma once

#include "core/game.h"

class CirclingMarker;

/** The altar with its nine gods, and the show of a hunt: a light circles them, the one that it stops on
 *  jumps onto the altar, and its soul flies to the side menu. Its positions are those of the page. */
class GodAltar : public Node {
public:
    bool init() override;

    void startCircling();
    /** Plays the show for the god of this goods id. One who isn't in the ring jumps from where the light
     *  stops. */
    void grant(int godId, std::function<void()> onJump, std::function<void()> onEnd);
    /** All is at rest again, and nobody is called any more. */
    void rest();

private:
    void burst(std::function<void()> onEnd);
    void fly(std::function<void()> onEnd);
    /** In place of the last one. */
    void play(Node* sprite, Point place, Action* action, std::function<void()> next);

    struct God {
        int goodsId = 0;
        Weak<Node> picture;
    };
    std::vector<God> gods; // by spot
    Weak<CirclingMarker> marker;
    Weak<Node> actor;
};
