#pragma once

#include "GameUIs/areas/AreaLayer.h"
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"

struct ChartDartLineInfo;

/** The map of the escort roads, on which the player's own cart walks from station to station, along a dotted
 *  line. A tap on a station lists the carts that can be robbed there. */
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
    /** In place of the last one; null shows none. */
    void showRoad(const ChartDartLineInfo* route);
    void setFlagMove();

    Weak<CCMPlayer> cart;
    Weak<Node> road;
};
