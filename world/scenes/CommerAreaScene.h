#pragma once

#include "GameUIs/areas/AreaLayer.h"
#include "world/city/PopUpGradeDelegate.h"
#include "world/scenes/CityArrival.h"

/** The player's own city in the rain, where every login ends, and the other cities like it. A tap on a
 *  building opens its pop-up, which leads into its window, or from the station to other places.
 *
 *  Who comes back from a battle finds the window open again that had led there. */
class CommerAreaScene : public AreaLayer, public PopUpGradeDelegate {
public:
    bool init() override;
    void unInit() override;

    /** Asks for the levels of the buildings. */
    void Action5700();

    void showLightSprite(const _ModelLayerSprite& building) override;
    _ModelLayerSprite clickSpriteForLayer(Point point) override;
    Rect touchArea(const _ModelLayerSprite& building) const override;
    void clickMoveAction(Point point) override;
    void clickEndAction(Point point) override;

    void cmdHandle(ByteArray* packet) override;
    void didUpGradeBuildDelegate(PopUpGradeLayer*, int) override { Action5700(); }
    void didEnterBuildDelegate(PopUpGradeLayer*, int buildId) override { enterBuilding(buildId); }

protected:
    void onTap(const _ModelLayerSprite& building) override;
    void showPressed(Node&, bool) override {} // it glows instead, once it is tapped

private:
    void initBackGround();
    void initCommerSprite();
    void arrive(float);
    void welcome();
    void refreshNames(float) { reSetSpriteNameAndLevel(); }
    Sprite* lightUp(const _ModelLayerSprite& building);
    void enterBuilding(int buildId);

    CityArrival arrival;
    Weak<Sprite> light;
};
