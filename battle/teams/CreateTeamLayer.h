#pragma once

#include "GameUIs/messages/CCAlertLayer.h"
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "battle/teams/CCreateTeamData.h"

/** The question that founds a team: who may join it, and which storey it is for.
 *
 *      CreateTeamLayer::create()->setcurMask(storeyId);
 *
 *  It is open as soon as it is made, and gone before the server has answered: the page below hears 8702. */
class CreateTeamLayer : public CCAlertLayer, public CSelectMenuDelegate {
public:
    static CreateTeamLayer* create() { return make<CreateTeamLayer>(); }
    bool init() override;

    /** The team is for this storey, and the player isn't asked for one. */
    void setcurMask(int id) { storeyId = id; }

private:
    enum Line { Level, Score, Storey };
    void showChoices(const CCreateTeamData& answer);
    void addCaption(Line line);
    void addChooser(Line line, const std::vector<std::string>& choices);
    void btnSelected(CSelectMenu* menu, int index) override;
    void found();

    CCreateTeamData offered;
    int levelLimitId = 0, scoreLimitId = 0; // 0: none
    int storeyId = 0;
};
