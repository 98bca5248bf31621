#pragma once

#include "GameUIs/areas/DisplayPiece.h"
#include "GameUIs/areas/ModelLayer.h"
#include "SkeletonFramework/UIWrapper/CCLabelExt.h"

/** The player's money along the upper edge, and beside it the way to the VIP levels. */
class GoldValueView : public DisplayPiece {
public:
    bool init() override;
    void updateData(const CMainSceneInfo& before) override;
    void setGoldValue();
    void setRmbValue();
    static void btnCallback();

private:
    Weak<CCLabelExt> gold, premium;
};

/** An area that is bare, for a page over it. */
class GoldValueWebView : public ModelLayer {};
