#pragma once

#include "GameUIs/areas/AreaLayer.h"

/** The guild's grounds: a court with the hall, in which the player meets the members. */
class GangScene : public AreaLayer {
public:
    bool init() override;

private:
    void initGangSprite();
    void onTap(const _ModelLayerSprite& hall) override;
};
