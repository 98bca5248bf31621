#pragma once

#include "GameUIs/areas/AreaLayer.h"
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"

/** The map of the escort roads, on which the player's own cart walks from station to station. A tap on a
 *  station lists the carts that can be robbed there. */
class ChargeDartScene : public AreaLayer {
public:
    bool init() override;
    void unInit() override;

    /** Null when its figure is missing. */
    const CCMPlayer* getCart() const { return cart.get(); }

protected:
    void onTap(const _ModelLayerSprite& station) override;

private:
    void initBackGround();
    void initDartData();
    Point placeOf(int stationId) const;
    void setFlagMove();

    Weak<CCMPlayer> cart;
};
