#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"

struct CampWarJoining;
struct CampWarState;

/** The coming war: the strength of both camps, its countdown, and one button that joins it, leaves it, or
 *  once it runs opens the battlefield. */
class WarCampView : public ModelView, public CCTimerLabelDelegate {
public:
    bool init() override;
    void startGameAction() override;
    void timerEnd(CCTimerLabel*) override { setState(Running); }

private:
    /** The first two are what the server is told with a press. */
    enum State { NotJoined, Joined, Running };
    void gameAction();
    void show(const CampWarState& war);
    void drawCamps(int alliance, int tribes);
    void drawCountdown(int seconds);
    void setState(State next);
    void btnEvent();
    void answered(const CampWarJoining& answer);

    State state = NotJoined;
    std::string campId;
    Weak<CCButton> button;
    Weak<Node> drawing; // all that an answer changes
};
