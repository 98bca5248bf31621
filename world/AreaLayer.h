#pragma once

#include "GameUIs/ModelLayer.h"

/** An area with things that the player taps: buildings, places of the map, plots of land.
 *
 *      bool GangScene::init() {
 *          AreaLayer::init();
 *          loadMotherSprite("2007800", "jpg");
 *          addThing(1, 59, {240, 160}, CCLocalizedString("S_BPDT"));
 *          initAddSprites();
 *          return true;
 *      }
 *      void GangScene::onTap(const _ModelLayerSprite& hall) { openWindow("guild"); }
 */
class AreaLayer : public ModelLayer {
public:
    void clickBeginAction(Point point) override;
    void clickMoveAction(Point point) override;
    void clickEndAction(Point point) override;

protected:
    /** The background that the scene table has for the area on screen. */
    void loadBackground();
    /** Where a place of a table lies on the background. */
    Point placeOf(int x, int y) const;

    /** Adds a thing, if it has a name with that on a plate; `initAddSprites` then shows all. Picture 0 stands
     *  for none: there is nothing then, and the answer is null. */
    Sprite* addThing(int id, int picture, Point place, const std::string& name = "", LabelSide side = Above);

    /** A finger has gone down on a thing, or is off it again. */
    virtual void press(Node& sprite, bool on);
    /** It was lifted from the thing on which it had gone down. */
    virtual void onTap(const _ModelLayerSprite& thing) {}

    _ModelLayerSprite touched; ///< the one below the finger, if it has a sprite
};
