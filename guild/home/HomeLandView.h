#pragma once

#include "GameUIs/messages/CCAlertLayer.h"

class FamilyScene;
struct ManorSysData;

/** The panel over a home land: the manor with its spirit energy, the upgrades of its fields, and the ways
 *  out. What spends the owner's money is hidden from a visitor. */
class HomeLandView : public Layer, private CCAlertDelegate {
public:
    /** There is one; the area is that of the first call. */
    static HomeLandView* instance(FamilyScene* area);
    static void freeInstance();

    bool init(FamilyScene* area);
    /** Shows what stands in `ManorSysData`. */
    void refreshUI();

private:
    void addSpiritBar();
    CCButton* addButton(int picture, Point place, Handler<CCButton> handler);
    void showControls();
    void showManorPicture(int picture);
    void showSpirit(int spirit, int limit);

    void askForManor();
    void showManor(const ManorSysData& manor);
    void addSpeed();
    void addLinQi();
    void buySpirit(int type);
    void pressMid(CCAlertLayer* offer) override;
    void fieldUp(int type);
    void callMyHome();
    void merCallback();
    void callBack();

    Weak<FamilyScene> land;
    Weak<CCButton> manorButton, buyButton, homeButton, cityButton;
    std::array<Weak<CCButton>, 2> upgradeButtons;
    Weak<CCLabelExt> name;
    Weak<Sprite> spiritFill;
    Weak<CCAlertLayer> manorWindow;
};
