#pragma once

#include "GameUIs/DisplayPiece.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"

/** Buttons along the upper edge lead to the great features, which open as the player rises; and a gate at the
 *  lower edge leads back to the city. */
class CommonWorldView : public DisplayPiece {
public:
    bool init() override;
    void updateData(const CMainSceneInfo&) override { checkButtonshow(); }
    /** One of `WorldButton`. */
    Node* guideButton(int which) override;

private:
    void addGate();
    void addFeature(int which);
    void btnEvent(int which);
    /** Opens what the player's level has reached. */
    void checkButtonshow();

    struct Button {
        Weak<CCButton> button;
        Weak<Node> lock; ///< gone once the feature is open
    };
    std::vector<Button> buttons;
};
