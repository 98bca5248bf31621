#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"

/** The player's card, behind the head in the header: name, account, level, experience and stamina. */
class PopRoleInfoLayer : public CCModalLayer {
public:
    static PopRoleInfoLayer* create() { return make<PopRoleInfoLayer>(); }
    bool init() override;
    void closeLayer() { dimiss(); }
};
