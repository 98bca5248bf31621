#pragma once

#include "GameUIs/areas/DisplayPiece.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"

/** Buttons along the upper edge lead to the great features, which open as the player rises; and a gate at the
 *  lower edge leads back to the city. */
class CommonWorldView : public DisplayPiece {
public:
    bool init() override;
    void updateData(const CMainSceneInfo&) override { checkButtonshow(); }
    /** One of `WorldButton`. */
    Node* guideButton(int which) override;
    Node* getHelpBtn() { return guideButton(WorldButton::Help); }
    Node* getTowerBtn() { return guideButton(WorldButton::Tower); }
    Node* getRecuitBtn() { return guideButton(WorldButton::HeroHall); }
    CCButton* getCommerBtn() const { return gate.get(); }

    /** Opens what the player's level has reached. */
    void checkButtonshow();

private:
    void addGate();
    void addFeature(int which);
    void btnEvent(int which);

    struct Button {
        Weak<CCButton> button;
        Weak<Node> lock; // gone once the feature is open
    };
    std::vector<Button> buttons;
    Weak<CCButton> gate;
};
