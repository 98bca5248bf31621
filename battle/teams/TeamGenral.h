#pragma once

#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "battle/teams/TeamBoard.h"
#include "battle/teams/TeamPage.h"

/** The room of the player's team. Its members place their heroes and get ready; the leader invites, kicks
 *  and starts the battle. A player without a team can found one. */
class TeamGenral : public TeamPage, public CCTimerLabelDelegate {
public:
    bool init() override;
    void startGameAction() override;

    /** Has the server play for the player, or ends that. */
    void Action8713(int isAuto);

private:
    Sent updateUI(bool quietly) override;
    void addBoard();
    void holdBoard(bool isHeld);
    CCButton* addInviteButton(int row, Point place);
    void refresh();

    void reloadUI(const CTeamGernalData& answer);
    void showCountdown();
    void showButtons();
    void changed(const StatusMessage& result);

    void look(int petId, int ownerId, Node* card);
    void swapRows(int row, int other);
    void readyEvent();
    void leaveEvent();
    void inviteEvent(int row, CCButton* button);
    void addSpeed(CCTimerLabel*) override;
    bool isReady() const;

    CTeamGernalData room;
    bool hasMissedAnswer = false;
    Ref<TeamBoard> board;
    Ref<CCButton> leaveButton, readyButton;
    std::array<Ref<CCButton>, 2> inviteButtons;
    Ref<CColorLabel> challenges;
    Ref<Node> noTeam;
    Weak<CCTimerLabel> countdown;
};
