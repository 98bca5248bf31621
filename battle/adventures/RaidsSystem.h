#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/PagedList.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "battle/adventures/CRaidsSysData.h"

/** The window of a sweep: the server fights a passed stage again and again, for as long as the player has
 *  chosen, and lists what each round has brought. The player may stop it, or pay to have it finished. */
class RaidsSystem : public ModelView, private CCModalLayerDelegate, private CCTimerLabelDelegate {
public:
    static RaidsSystem* open(int areaId, int stageId);

    /** In a window of its own, which is open at once. */
    static RaidsSystem* initRaidsSystem() { return make<RaidsSystem>(); }
    bool init() override;
    void setData(int areaId, int stageId);
    void startGameAction() override;

private:
    void gameAction(float = 0);
    void reloadUI();
    void showCountdown();
    void showMonsters();
    void showRecords();
    void switched(const SweepSwitched& result);
    void finished(const SweepFinished& result);

    void startOrStop();
    void btnSelected(CSelectMenu*, int index) override { durationType = index + 1; }
    void addSpeed(CCTimerLabel*) override;
    /** Of a record, counted from 1. */
    void showPriceDetail(int position);

    bool isGuided() const;
    void Action3103();
    void notifyCCModalLayerWillDimiss(CCModalLayer*) override;

    CRaidsSysData sweep;
    int areaId = 0, stageId = 0, durationType = 1;
    int stepBefore = 0; // the guide's

    Weak<CCModalLayer> window;
    Weak<CCButton> startButton;
    Weak<CColorLabel> rounds, places;
    Weak<CSelectMenu> durations;
    Weak<CCTimerLabel> countdown;
    Weak<Node> monsters;
    Weak<PagedList> list;
};
