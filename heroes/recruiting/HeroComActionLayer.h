#pragma once

#include "core/game.h"
#include "core/property.h"

class HeroComActionLayer;

struct HeroComActionDelegate : virtual Trackable {
    virtual void didCloseHeroComActionLayer(HeroComActionLayer* layer) {}
};

/** Presents a hero who has just been won: the card drops into the middle of the screen and bumps, then the
 *  server's words appear, and any touch closes it. */
class HeroComActionLayer : public Layer {
public:
    static HeroComActionLayer* create() { return make<HeroComActionLayer>(); }
    bool init() override;
    PROPERTY(Weak<HeroComActionDelegate>, Delegate)

    /** Begins. */
    void setLookfaceAndQuality(int lookId, int quality, const std::string& text);
    void startAction() {}

    bool touchBegan(const Touch&) override { return true; }
    void touchEnded(const Touch&) override;

private:
    void finish(const std::string& text, Point cardPlace);
    void close();

    bool isFinished = false;
};
