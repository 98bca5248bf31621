#pragma once

#include "GameUIs/DisplayPiece.h"
#include "SkeletonFramework/UIWrapper/CCLabelExt.h"

/** The player's money along the upper edge, and beside it the way to the VIP levels. */
class GoldValueView : public DisplayPiece {
public:
    bool init() override;
    void updateData(const CMainSceneInfo& before) override;

private:
    Weak<CCLabelExt> gold, premium;
};
