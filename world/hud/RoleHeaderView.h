#pragma once

#include "GameUIs/areas/DisplayPiece.h"
#include "GameUIs/messages/DynaMsgbox.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"

struct CStaminaDesignInfo;
struct StaminaPurchase;

/** The plate at the upper left: the player's head, name, level and VIP level, with bars for experience and
 *  stamina. The head opens the player's card, the plus beside it offers stamina, and the letter below, which
 *  beats while there is unread mail, opens the mail. */
class RoleHeaderView : public DisplayPiece, public DynaMsgboxDelegate {
public:
    bool init() override;
    void updateData(const CMainSceneInfo& before) override;
    Node* guideButton(int) override { return getHeadNode(); }
    Node* getHeadNode() const { return head.get(); }

    void dyMsgboxDelegate(DynaMsgbox* box, int mode, int button) override;

private:
    Point fromTop(Point place) const { return {place.x, plate->contentSize().height - place.y}; }
    Sprite* addPicture(int picture, Point place);
    CCButton* addButton(int picture, Point place, std::function<void()> press);
    CCLabelExt* addLabel(Point place, Color color);

    void setLevelForHead();
    void setVipLevelForHead();
    void setExpessForHead();
    void setStrenthForHead();
    void setRoleName();
    void setRoleHead();
    void setEmailStatus();
    void setSitminaStatus();

    void askForStamina(int mode);
    void setSitminaInfo(const CStaminaDesignInfo& offer);
    void staminaBought(const StaminaPurchase& purchase);
    void closeSitminaInfo() { DynaMsgbox::freeInstance(); }

    Weak<Sprite> plate, expBar, staminaBar;
    Weak<CCButton> head, mail, plus;
    Weak<CCLabelExt> level, name;
    Weak<Node> vipDigits;
    int shownFace = 0;
};
