#pragma once

#include "GameUIs/windows/ModelView.h"
#include "heroes/PlannedPoints.h"
#include "heroes/role/RoleSheet.h"

/** The player's own role. Free points are planned on the page and then spent with one request; a button leads
 *  to the titles. */
class PlayerAttribute : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

    /** Opens the culture of the role itself. No button leads there. */
    void peiyanCallBack();

private:
    void addPointButtons(int attribute);
    void reload();
    void reloadUI(const CRoleInfoData& role);
    void showAdvice(const CRoleInfoData& role);
    void showPlan();
    void spend();
    void setDesignation();

    PlannedPoints plan;
    bool wasShown = false;
    Ref<RoleSheet> sheet;
    Ref<Node> pointButtons;
    Ref<Label> added[PlannedPoints::Attributes], pointsLeft;
    Weak<Node> advice;
};
