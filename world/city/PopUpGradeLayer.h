#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "world/city/PopUpGradeDelegate.h"

class CScrollTextLabel;
struct CBuildData;
struct StatusMessage;

/** The pop-up over a building: its level, and what the next one brings and costs. The player upgrades it, or
 *  goes in. Every upgrade adds to a cool-down; at its limit they can pay to end it, or for a higher limit. */
class PopUpGradeLayer : public Layer, public CCTimerLabelDelegate, public CCModalLayerDelegate {
public:
    /** For a building of the table, with the city on screen as its delegate. */
    static void showBuilding(int buildId);

    /** It is open as soon as it is made. */
    static PopUpGradeLayer* create() { return make<PopUpGradeLayer>(); }
    bool init() override;

    /** Asks for the building. With `storeCityLevel` the places to travel to follow its level. */
    void setBuildID(int buildId, const std::string& name, bool storeCityLevel);
    PROPERTY(Weak<PopUpGradeDelegate>, Delegate)

private:
    void addFrame();
    void addFigures();
    void addButtons();

    void reload();
    void reloadUI(const CBuildData& building);
    void showCoolDown(int seconds, bool isAtLimit);
    void followLesson(const CBuildData& building);
    void upgraded(const StatusMessage& result);

    void upGradde();
    void enterBuild();
    void addTimeLimt();
    void addSpeed(CCTimerLabel*) override;
    void timerEnd(CCTimerLabel* label) override { label->removeFromParent(); }
    void notifyCCModalLayerWillDimiss(CCModalLayer*) override;

    int buildId = 0, cost = 0;
    std::string name;
    bool storeCityLevel = false, isFirstLoad = true;

    Weak<CCModalLayer> modal; // holds this
    Weak<Label> title, addedCoolDown, price, coolDownCaption;
    Weak<CScrollTextLabel> description;
    Weak<CCTimerLabel> countdown;
    Weak<CCButton> closeButton, upgradeButton, enterButton, extendButton;
};
