#pragma once

#include "core/game.h"

class CCMPlayer;

/** Follows a figure from step to step. Frames are counted within the animation. */
class CCMPlayerDelegate : virtual public Trackable {
public:
    /** How far the new step moves the figure, mirrored as the figure is; y grows downwards. */
    virtual void updateCCMPlayerPos(CCMPlayer* player, int dx, int dy) {}

    /** Before a piece is drawn: `image` may be changed to take it from another picture of the figure. True
     *  takes the part `clip` of that picture in place of the usual one. */
    virtual bool notifyCCMPlayerWillPlayClip(CCMPlayer* player, short& image, Rect& clip, int clipIndex,
                                             int frame, int animation) {
        return false;
    }
    /** `sprite` is the player itself for the first piece of a frame, then one of its children. */
    virtual void notifyCCMPlayerDidPlayClipSprite(CCMPlayer* player, Sprite* sprite, int clipIndex, int frame,
                                                  int animation) {}
    virtual void notifyCCMPlayerWillPlaySprite(CCMPlayer* player, int frame, int animation) {}
    virtual void notifyCCMPlayerDidPlaySprite(CCMPlayer* player, int frame, int animation) {}

    virtual void notifyCCMPlayerAnimationChange(CCMPlayer* player, int frame, int animation) {}
    virtual void notifyCCMPlayerStartAnimation(CCMPlayer* player, int animation) {}
    /** The last frame of an animation that doesn't loop has had its time. This comes again with every tick
     *  until the listener stops the player, removes it or selects another animation. */
    virtual void notifyCCMPlayerEndAnimation(CCMPlayer* player, int animation) {}
};
