#pragma once

#include "SkeletonFramework/UIWrapper/CCBinData.h"
#include "core/game.h"

#include <map>

class CCMPlayer;

/** Follows a figure from step to step. Frames are counted within the animation. */
struct CCMPlayerDelegate : virtual Trackable {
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

/** A moving figure: a hero, a skill's effect, a cart, the wait spinner. Its position is the figure's origin.
 *
 *      CCMPlayer* burst = CCMPlayer::figure("9000011", this);
 *      if (!burst) return;                 // its files are missing
 *      burst->play(0, false, 0.085f);      // once; then notifyCCMPlayerEndAnimation
 *
 *  The player is the first piece of the frame itself and keeps a child for each further one. Showing a frame
 *  makes a hidden player visible again: stop it before you hide it. */
class CCMPlayer : public Sprite {
public:
    using Data = std::shared_ptr<CCBinData>;
    using Names = std::vector<std::string>;

    /** Draws nothing until an animation is selected. The data says which of the pictures each piece is cut
     * from. */
    static CCMPlayer* CCMPlayerWithConfigure(Data data, Names imageNames,
                                             CCMPlayerDelegate* delegate = nullptr);
    /** The animations of this name with their pictures "NAME", "NAME-1", …; null when they can't be read. */
    static CCMPlayer* figure(const std::string& name, CCMPlayerDelegate* delegate = nullptr);
    ~CCMPlayer() override;

    /** Selects an animation and starts it. */
    void play(int animation, bool loops, float secondsATick);

    void setAnimation(int animation);
    void setFrame(int frame);
    /** 0 as drawn, 1 mirrored left and right, 2 up and down. */
    void setFaceTo(int face);
    void startAnimation();
    void stopAnimation();

    int getAnimation() const { return animation; }
    int getFrame() const { return step; }
    int getFaceTo() const { return face; }
    int getFrameCount() const { return frameCount; }
    int getAnimationCount() const { return data ? int(data->animations.size()) : 0; }
    /** Ticks that the current step has had. */
    int getDelayCount() const { return delayCount; }

    /** What the frame covers together with the origin, scaled as the player was when it was drawn. */
    float getFrameWidth() const { return frameSize.width; }
    float getFrameHeight() const { return frameSize.height; }

    int getNumberOfCollisionRect() const;
    /** The corners of an area that can be hit, in the parent's space, from the upper left clockwise; nothing
     * when the frame has no n-th one. */
    using Corners = std::array<Point, 4>;
    std::optional<Corners> getCollisionRect(int n) const;

    const Data& getMotionData() const { return data; }
    void setMotionData(Data value) { data = std::move(value); }
    const Names& getImagesNameArray() const { return imageNames; }
    void setImagesNameArray(Names names);
    CCMPlayerDelegate* getMPlayerDelegate() const { return listener.get(); }
    void setMPlayerDelegate(CCMPlayerDelegate* delegate) { listener = delegate; }
    /** The children that show a frame's further pieces. */
    const std::vector<Ref<Sprite>>& getClipIndexsArray() const { return pieces; }
    std::string getAnuFileName() const { return data ? data->getAnuFileName() : ""; }
    static void removeTexture(const std::string& name) { TextureCache::instance().remove(name); }

    bool getStartPlay() const { return playing; }
    float getTimeElapsed() const { return elapsed; }

    /** The frame that follows the last one; below 0 the animation stays on its last frame. */
    PROPERTY(int, LoopOffset, 0)
    /** Seconds of a tick, in which delays are counted. */
    PROPERTY(float, UpdateElapsed, 0.06f)
    /** Drops the pictures from the cache when the player goes: for large ones that are shown once. */
    PROPERTY(bool, RemoveUsed, false)

private:
    void updateFrames(float seconds);
    void drawClips();
    void drawClip(const CCBinData::Placement& placement);

    const CCBinData::Step* currentStep() const;
    /** The pieces of the current frame. */
    std::span<const CCBinData::Placement> placements() const;
    Texture* picture(int image);
    Sprite* piece(size_t number);

    Data data;
    Names imageNames;
    Weak<CCMPlayerDelegate> listener;
    int animation = 0, step = 0, frameCount = 0, face = 0, delayCount = 0;
    bool playing = false;
    float elapsed = 0;

    size_t drawn = 0; // pieces of the frame so far
    Point upperLeft, lowerRight;
    Size frameSize;
    std::vector<Ref<Sprite>> pieces;
    std::map<int, Ref<Texture>> textures; // null for a picture that is missing
};
