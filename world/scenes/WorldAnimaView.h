#pragma once

#include "core/game.h"

/** The clouds and the two birds over the world map. When the player comes back they are where they were. */
class WorldAnimaView {
public:
    static WorldAnimaView* instance();

    /** Lets them fly over these layers, or ends that. Without a layer of their own the birds fly over the
     *  clouds'. */
    void setAnimation(bool run, Node* cloudLayer, Node* birdLayer = nullptr);

private:
    WorldAnimaView();

    struct Flier {
        int picture, order; // the order is its z, and its tag
        float start, end;   // its way, from x to x
        float seconds;
        Point place;
        Weak<Sprite> sprite;
        bool isBird() const;
    };
    void launch(Flier& flier, Node* layer);
    /** Sends one on its way, again and again. */
    void repeatAnimation(Flier& flier);

    std::vector<Flier> fliers;
};
